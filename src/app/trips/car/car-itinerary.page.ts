/*
 * Shows one rented car and lets the member cancel it. The reservation starts loading as soon as
 * the page is constructed, and until it arrives the page has only what the navigation handed over.
 * Cancelling goes from a question to the member, through the reservation's own lock and call, to
 * one of three ends: nothing, a failure told to the member, or a logged refund with a toast and
 * the way back to the list. Right after a checkout, the first loaded answer also leads to the
 * prompt for an app review.
 */
import { Component, computed, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { NavController } from '@ionic/angular/nav-controller';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { filter, take } from 'rxjs';
import { CarSummaryBottomComponent } from '@app/cars/summary/car-summary-bottom.component';
import { CarSummaryTopComponent } from '@app/cars/summary/car-summary-top.component';
import { shownTime } from '@app/cars/summary/shown-time';
import { OutOfDateComponent } from '@app/core/pages/out-of-date.component';
import { isPageShown } from '@app/core/pages/while-shown';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { MessageErrorHandler } from '@app/core/services/message-error.handler';
import { reports } from '@app/core/services/reports';
import { RootPageService } from '@app/core/services/root-page.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { ReviewPromptService, timeToRead } from '@app/home/app-review/review-prompt.service';
import { ChangeableReservation } from '@app/trips/changing/changeable-reservation';
import { ReservationsService } from '@app/trips/reservations.service';
import { TripTimesComponent } from '@app/trips/trip-times.component';
import { CarItineraryDetailsComponent } from './car-itinerary-details.component';
import { amountOf, CarItinerary, isCancelable, KnownRental } from './car-itinerary.model';

/** A rented car. Its place and its times, which its card has shown, are there before anything has loaded. */
@Component({
  selector: 'car-itinerary',
  imports: [
    CarItineraryDetailsComponent,
    CarSummaryBottomComponent,
    CarSummaryTopComponent,
    IonSkeletonText,
    OutOfDateComponent,
    PAGE_PARTS,
    TranslatePipe,
    TripTimesComponent,
  ],
  templateUrl: './car-itinerary.page.html',
  styleUrl: './car-itinerary.page.scss',
})
export class CarItineraryPageComponent {
  private readonly nav = inject(NavController);
  private readonly translate = inject(TranslateService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly reservationsService = inject(ReservationsService);
  private readonly messageErrorHandler = inject(MessageErrorHandler);
  protected readonly rootPage = inject(RootPageService);
  private readonly isShown = isPageShown();
  /**
   * A snapshot, read once: the id and the checkout mark stay as they were when the page was made.
   */
  private readonly params = inject(ActivatedRoute).snapshot.params;

  private readonly reservationId: string = this.params['reservationId'] ?? '';
  /** The member has just booked it. */
  protected readonly fromCheckoutPage = this.params['fromCheckoutPage'] === 'true';

  /**
   * The name is more than a label: running changes are locked by it, and the reservation loads
   * again when a change is noted under exactly this name. For id 60001 it is "car 60001".
   */
  protected readonly reservation = new ChangeableReservation(`car ${this.reservationId}`, () =>
    this.reservationsService.getCarReservation(this.reservationId),
  );
  protected readonly itinerary = this.reservation.answer;
  /**
   * The router has a current navigation only while one is under way, so this has to be read during
   * construction. Later it would be null, and with it the known rental and the check for a
   * previous navigation would be lost.
   */
  private readonly navigation = inject(Router).currentNavigation();
  /** What the list has shown of it. */
  protected readonly known = this.navigation?.extras.info as KnownRental | undefined;
  /**
   * Computed, so the reason follows the reservation's failure signal when a retry fails or
   * succeeds.
   */
  protected readonly failure = computed(() =>
    this.messageErrorHandler.shownReasonOf(this.reservation.failure(), _('trips.itinerary_not_loaded')),
  );

  protected readonly isCancelable = isCancelable;

  /**
   * Takes the smaller KnownRental, so the same function serves the times from the list and those
   * of the loaded itinerary.
   */
  protected readonly timesOf = ({ pick_up_datetime, drop_off_datetime }: KnownRental) =>
    [
      { label: _('car_checkout.details.pick_up'), ...shownTime(pick_up_datetime) },
      { label: _('car_checkout.details.drop_off'), ...shownTime(drop_off_datetime) },
    ] as const;

  constructor() {
    // Injected here because the callback below runs after construction, when `inject` no longer
    // works.
    const reviewPrompt = inject(ReviewPromptService);
    // The address stays when the page is loaded again.
    if (!this.fromCheckoutPage || !this.navigation?.previousNavigation) return;
    // The filter skips the empty value from before loading. `take(1)` keeps later reloads, such as
    // the one after a change, from asking for a review again.
    toObservable(this.itinerary)
      .pipe(filter(Boolean), take(1))
      .subscribe(() => void timeToRead().then(() => reviewPrompt.openAfterBooking()));
  }

  /**
   * Takes the itinerary as it was shown before the cancellation, since the refund is logged from
   * its amounts and vehicle.
   */
  protected async cancel(car: CarItinerary): Promise<void> {
    const isSure = await this.alertHelper.isSure({
      header: _('car_reservation.cancel_reservation'),
      message: _('unavailable_undone_action'),
      no: _('no'),
      yes: _('yes'),
    });
    if (!isSure) return;
    // Gives undefined without sending anything if the reservation is locked, which includes
    // another change of it still being under way.
    const end = await this.reservation.change(() =>
      this.reservationsService.cancelCarReservation(this.reservationId),
    );
    if (!end) return;
    if (end.failure) {
      // The callback runs only if the failure leaves the outcome open and the reservation could be
      // loaded again. If that shows it as cancelled after all, the refund is logged here, as the
      // success path below is not reached. What it returns decides which message the member gets.
      await this.reservation.tellFailure(end.failure, ({ is_canceled }) => {
        if (is_canceled) this.logRefund(car);
        return is_canceled;
      });
      return;
    }
    this.logRefund(car);
    void this.alertHelper.presentToast(this.translate.instant('car_reservation.cancelled_car'));
    // The member may have left while the call ran; going back then would take them away from
    // another page.
    if (this.isShown()) void this.nav.navigateBack('/trips/cars');
  }

  /**
   * Reports the rental as a single item. The transaction is the id from the address, while the
   * item carries the itinerary's own id, and the length of the rental stands as its quantity,
   * empty where it is not known.
   */
  private readonly logRefund = reports(({ id, vehicle, rental_duration }: CarItinerary) =>
    this.analyticsService.logRefund({
      line_of_business: 'Cars',
      transaction_id: this.reservationId,
      value: amountOf(vehicle.estimated_total),
      tax: '',
      currency: 'USD',
      coupon: '',
      items: [
        {
          item_id: id,
          item_name: vehicle.size,
          item_brand: vehicle.vendor.name,
          coupon: '',
          index: 0,
          item_category: 'Car',
          item_list_id: vehicle.code,
          item_list_name: 'Car Search Results',
          item_variant: vehicle.make_model,
          price: amountOf(vehicle.rate_total),
          quantity: rental_duration ?? '',
        },
      ],
    }),
  );
}
