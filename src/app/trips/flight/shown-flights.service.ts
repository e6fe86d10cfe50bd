import { computed, effect, inject, Injectable, untracked } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { _, TranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { FailedResponse } from '@app/core/http/failed-response';
import { plainWords } from '@app/core/i18n/escape-html';
import { onNetworkReturn } from '@app/core/pages/on-network-return';
import { isPageShown, whileShown } from '@app/core/pages/while-shown';
import { AlertHelper } from '@app/core/services/alert.helper';
import { closeOverlays } from '@app/core/services/close-overlays';
import { OwnRequest } from '@app/core/store/own-request';
import { CancellationEndService } from '@app/trips/cancelling/cancellation-end.service';
import { ChangeableReservation } from '@app/trips/cancelling/changeable-reservation';
import * as FlightItineraryActions from './flight-itinerary.actions';
import { groupsOf, isListing } from './flight-itinerary.model';

/** The booked flights that the address of a page names. The page provides this for all of its parts. */
@Injectable()
export class ShownFlightsService {
  private readonly router = inject(Router);
  private readonly translate = inject(TranslateService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly ends = inject(CancellationEndService);
  private readonly params = inject(ActivatedRoute).snapshot.params;

  readonly id: string = this.params['itineraryId'] ?? '';
  /** As the API knows those of company business, until it has told what they are. */
  private readonly loadedAs: string = this.params['toolKey']?.replace(/^cobus$/, 'ticketing') ?? 'ticketing';
  readonly isShown = isPageShown();
  readonly request = new ChangeableReservation(
    `flight ${this.id}`,
    FlightItineraryActions.getFlightItinerary({
      itineraryId: this.id,
      toolKey: this.loadedAs,
      history: this.params['history'] === 'true',
    }),
    FlightItineraryActions.getFlightItinerarySuccess,
    FlightItineraryActions.getFlightItineraryFailure,
  );
  /** How it is paid. */
  readonly booking = new OwnRequest(
    FlightItineraryActions.getBookingInformationSuccess,
    FlightItineraryActions.getBookingInformationFailed,
  );
  /** Nothing where the API doesn't know it, or no more. */
  readonly itinerary = computed(() =>
    this.request.failure()?.status === 404 ? undefined : this.request.answer()?.flightItinerary,
  );
  /** The flights of each confirmation code. */
  readonly groups = computed(() => {
    const itinerary = this.itinerary();
    return itinerary ? groupsOf(itinerary) : [];
  });
  /** What the API allows with its tickets. */
  readonly ticketConfig = computed(() => {
    const itinerary = this.itinerary();
    return itinerary && !isListing(itinerary.pnrDetails) ? itinerary.configs : undefined;
  });
  /** Under which it is changed. */
  readonly toolKey = computed<string>(() =>
    this.itinerary()?.authorizationInformation ? 'cobus' : (this.params['toolKey'] ?? 'ticketing'),
  );
  private isChangedElsewhere = false;

  constructor() {
    effect(() => this.request.pending() && untracked(() => this.askHowItIsPaid()));
    onNetworkReturn(() => this.booking.retry());
    whileShown(of(true)).subscribe(() => this.isChangedElsewhere && this.request.loadAnew());
  }

  /** Asks once more for what has not come. */
  retry(): void {
    this.request.retry();
    this.booking.retry();
  }

  /** Says what the API has answered, unless the page has been left. */
  tell(message: string): void {
    if (!this.isShown()) return;
    void this.alertHelper.present({
      header: this.translate.instant('notice'),
      message: plainWords(message),
      buttons: [this.translate.instant('ok_caps')],
    });
  }

  /** Says why a change has not begun. Where the answer got lost, the flights are still as they were. */
  tellNotBegun(end: FailedResponse, refusal?: string): void {
    if (!this.ends.tellRefusal(end, refusal)) this.tell(this.translate.instant(_('trips.change_not_begun')));
  }

  /** Goes where other flights are chosen. Whoever comes back from there finds what holds by then. */
  chooseFlights(path: string, mark: { modify: true } | { isModifyProcess: true }): void {
    if (!this.isShown()) return;
    this.isChangedElsewhere = true;
    // Quick fingers may have asked for a refund as well.
    closeOverlays();
    void this.router.navigate([path, mark], { replaceUrl: 'isModifyProcess' in mark });
  }

  private askHowItIsPaid(): void {
    this.booking.send(
      FlightItineraryActions.getBookingInformation({ reservationId: this.id, toolKey: this.loadedAs }),
    );
  }
}
