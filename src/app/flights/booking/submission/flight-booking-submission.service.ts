/*
 * Carries a booking from the last press of the button to its end. The sections of the strategy
 * supply the request body, the checkout service runs the payment around the order, and the way it
 * ended decides between the reservation, the list of trips and an alert. Separately, an effect
 * watches the request of the booking page itself and leads the member away if that fails for good.
 * Both paths share the same way of leaving: tell, wait for the alert to be closed, then go to the
 * flights.
 */
import { effect, inject, Injectable, untracked } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { _, TranslateService } from '@ngx-translate/core';
import { updateUser } from '@app/account/member/store/profile-user.actions';
import { FailedResponse } from '@app/core/http/failed-response';
import { RootPageService } from '@app/core/services/root-page.service';
import { answerOf } from '@app/core/store/outcome.service';
import { CheckoutService } from '@app/payments/checkout/checkout.service';
import { employeeAmong, reservationOf } from '../booking-page.model';
import { BookingPageService } from '../booking-page.service';
import { FlightCheckoutAnalyticsService } from '../flight-checkout-analytics.service';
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
  private readonly analytics = inject(FlightCheckoutAnalyticsService);

  private readonly order = answerOf(
    FlightCheckoutActions.bookFlightSuccess,
    FlightCheckoutActions.bookFlightFailure,
  );

  constructor() {
    // Runs again when either signal changes, so a failure that comes before the checkout is shown
    // is dealt with once it is. Whatever leaveAfter reads stays untracked, as a change there would
    // otherwise handle the same failure twice.
    effect(() => {
      const failed = this.bookingPage.request.failure();
      if (failed && this.checkout.isShown()) untracked(() => void this.leaveAfter(failed));
    });
  }

  submit(): Promise<void> {
    return this.checkout.submit(() => this.book());
  }

  /**
   * The order of the cases counts. Where another try is possible the member stays, though the
   * failure is logged. Then comes the expired session, then an answer with a body, which is shown
   * only if it is text. Without a body the page closes silently, and the flights open if there was
   * no page to go back to.
   */
  private async leaveAfter({ error }: FailedResponse): Promise<void> {
    this.analytics.logBookingError();
    if (this.bookingPage.canTryAgain()) return;
    if (error.isTimeoutSession) return this.leave(this.translate.instant(_('session_timeout')));
    if (error.error) return this.leave(typeof error.error === 'string' ? error.error : undefined);
    if (!(await this.nav.pop())) this.rootPage.open('/flights');
  }

  private async book(): Promise<void> {
    const { toolKey: toolkey, bookingId: searchId } = this.bookingPage;
    const params = this.strategy.export();
    // Sent before the payment begins and not awaited, so it does not depend on how the booking
    // ends.
    if (toolkey === 'listing') this.updateEmployee();
    const end = await this.checkout.pay({
      order: () => this.order(FlightCheckoutActions.bookFlight({ toolkey, searchId, params })),
      refusedBy: ['error', 'isTimeoutSession'],
      name: this.route(),
      // The names change on the way: the itinerary id travels as segmentId and the tool as
      // reservationType. The success page reads exactly these two, so both places must change
      // together.
      leadsTo: ({ resp }) => {
        const { toolKey: reservationType, itineraryId: segmentId } = reservationOf(resp);
        return {
          page: '/flights/flight-booking-success',
          queryParams: { segmentId, reservationType },
          news: this.translate.instant(_('flights.booked'), { number: segmentId }),
        };
      },
      waiting: 'booking',
      ifUnknown: _('flights.booking.errors.PurchaseEdgeTimeOut'),
    });
    // Also where the page of what was booked has not come: nothing is left to do here.
    const isOver = end?.how === 'unknown' || end?.how === 'made';
    // An unknown end is treated like a made booking, because the order may have gone through.
    // Nothing is opened if the member has already left the checkout.
    if (isOver && !this.checkout.isLeft()) this.rootPage.open('/tabs/trips');
    // Ends here also when pay gives back nothing. Only a refusal has a failure to read below.
    if (end?.how !== 'refused') return;
    // With status 0 and 'CCExp' the member reads the text for that code. With status 500
    // tellFailure gets undefined, as it does for a code without words.
    const { status, error } = end.failure;
    this.analytics.logBookingError(error.error);
    if (error.isTimeoutSession) return this.leave(this.translate.instant(_('session_timeout')));
    // Airlines refuse with a good status. Otherwise it is the API that has failed, and its words are for nobody.
    await this.checkout.tellFailure(status ? undefined : this.errors.reasonOf(error.error, toolkey));
  }

  /** "Lisbon – New York" */
  private route(): string {
    // Only the first leg counts, so a return trip is named after its way out. Lisbon to Porto and
    // Porto to New York give "Lisbon – New York"; without flights the dash stands alone.
    const flights = this.bookingPage.legs()[0]?.flights ?? [];
    return [flights[0]?.departureAirportName, flights.at(-1)?.arrivalAirportName].join(' – ');
  }

  /** The profile takes over the name and the hire date with which the member is listed. */
  private updateEmployee(): void {
    // Without an employee among the passengers the profile stays as it is. An empty hire date is
    // left out of the update, so it is not sent as a blank value.
    const employee = employeeAmong(this.bookingPage.info()?.passengers ?? []);
    if (!employee) return;
    const { firstName, lastName, employeeDateOfHire: hireDate } = employee;
    this.store.dispatch(updateUser({ params: { firstName, lastName, ...(hireDate && { hireDate }) } }));
  }

  /**
   * Waits until the alert is closed, so the page does not change beneath it. Whether the checkout
   * has been left is asked only afterwards, since that can happen in the meantime.
   */
  private async leave(reason?: string): Promise<void> {
    const alert = await this.checkout.tellFailure(reason);
    await alert.onDidDismiss();
    if (!this.checkout.isLeft()) this.rootPage.open('/flights');
  }
}
