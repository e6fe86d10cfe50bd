import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { _, TranslateService } from '@ngx-translate/core';
import { updateUser } from '@app/account/member/store/profile-user.actions';
import { FailedResponse } from '@app/core/http/failed-response';
import { RootPageService } from '@app/core/services/root-page.service';
import { CheckoutService } from '@app/payments/checkout/checkout.service';
import { ListingPassenger } from '../booking-page.model';
import { BookingPageService } from '../booking-page.service';
import * as FlightCheckoutActions from '../flight-checkout.actions';
import { BookingStrategy } from '../strategy/booking-strategy';
import { BookingErrorsService } from './booking-errors.service';

/** Leads from the last button to the reservation, or to where the member can go on. */
@Injectable()
export class FlightBookingSubmissionService {
  private readonly store = inject(Store);
  private readonly nav = inject(NavController);
  private readonly rootPage = inject(RootPageService);
  private readonly translate = inject(TranslateService);
  private readonly checkout = inject(CheckoutService);
  private readonly bookingPage = inject(BookingPageService);
  private readonly strategy = inject(BookingStrategy);
  private readonly errors = inject(BookingErrorsService);

  submit(): Promise<void> {
    return this.checkout.submit(() => this.book());
  }

  /** There is nothing to book: the API says why, or where to go. */
  async leaveAfter({ error }: FailedResponse): Promise<void> {
    if (error?.isTimeoutSession) return this.leave(_('session_timeout'));
    if (error?.redirect !== 'back') return;
    if (error.error) return this.leave(String(error.error));
    if (!(await this.nav.pop())) this.rootPage.open('/flights');
  }

  private async book(): Promise<void> {
    const { toolKey: toolkey, bookingId: searchId } = this.bookingPage;
    const params = this.strategy.export();
    if (toolkey === 'listing') this.updateEmployee();
    const end = await this.checkout.pay({
      request: FlightCheckoutActions.bookFlight({ toolkey, searchId, params }),
      success: FlightCheckoutActions.bookFlightSuccess,
      failure: FlightCheckoutActions.bookFlightFailure,
      refusedBy: ['error', 'isTimeoutSession'],
      leadsTo: ({ resp }) => {
        const [, , reservationType, , segmentId] = resp.redirect.split('/');
        return {
          page: '/flights/flight-booking-success',
          queryParams: { segmentId, reservationType },
          news: this.translate.instant(_('flights.booked'), { number: segmentId }),
        };
      },
      waiting: 'booking',
      ifUnknown: _('flights.booking.errors.PurchaseEdgeTimeOut'),
    });
    if (end?.how === 'unknown') {
      await end.alert.onDidDismiss();
      if (!this.checkout.isLeft()) this.rootPage.open('/tabs/trips');
    }
    if (end?.how !== 'refused') return;
    const { error } = end.failed;
    if (error.isTimeoutSession) return this.leave(_('session_timeout'));
    await this.checkout.tellFailure(this.errors.reasonOf(error, toolkey));
  }

  /** Who lists is also known under these from then on. */
  private updateEmployee(): void {
    const records = this.strategy.passengers.passengers().map(({ record }) => record as ListingPassenger);
    const employee = records.find(({ relationshipDescription }) => relationshipDescription === 'Employee');
    if (!employee) return;
    const { firstName, lastName, employeeDateOfHire: hireDate } = employee;
    this.store.dispatch(updateUser({ params: { firstName, lastName, hireDate } }));
  }

  /** `reason` is a translation key, or the API's own words. */
  private async leave(reason: string): Promise<void> {
    const alert = await this.checkout.tellFailure(this.translate.instant(reason));
    await alert.onDidDismiss();
    if (!this.checkout.isLeft()) this.rootPage.open('/flights');
  }
}
