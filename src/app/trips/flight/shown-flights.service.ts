import { computed, effect, inject, Injectable, untracked } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { onNetworkReturn } from '@app/core/pages/on-network-return';
import { isPageShown } from '@app/core/pages/while-shown';
import { answerOf } from '@app/core/store/outcome.service';
import { OwnRequest } from '@app/core/store/own-request';
import { ChangeableReservation } from '@app/trips/changing/changeable-reservation';
import * as FlightItineraryActions from './flight-itinerary.actions';
import { flightName, groupsOf, isListing } from './flight-itinerary.model';

/** The booked flights that the address of a page names. The page provides this for all of its parts. */
@Injectable()
export class ShownFlightsService {
  private readonly params = inject(ActivatedRoute).snapshot.params;

  readonly id: string = this.params['itineraryId'] ?? '';
  /** As the API knows those of company business, until it has told what they are. */
  private readonly loadedAs: string = this.params['toolKey']?.replace(/^cobus$/, 'ticketing') ?? 'ticketing';
  readonly isShown = isPageShown();
  private readonly name = flightName(this.loadedAs, this.id);
  private readonly load = answerOf(
    FlightItineraryActions.getFlightItinerarySuccess,
    FlightItineraryActions.getFlightItineraryFailure,
  );
  readonly request = new ChangeableReservation(this.name, () =>
    this.load(
      FlightItineraryActions.getFlightItinerary({
        itineraryId: this.id,
        toolKey: this.loadedAs,
        history: this.params['history'] === 'true',
      }),
    ),
  );
  /** How it is paid. */
  readonly booking = new OwnRequest(
    answerOf(
      FlightItineraryActions.getBookingInformationSuccess,
      FlightItineraryActions.getBookingInformationFailed,
    ),
  ).beginWith(`${this.name} payment`);
  readonly itinerary = computed(() => this.request.answer()?.flightItinerary);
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

  constructor() {
    effect(() => this.request.pending() && untracked(() => this.askHowItIsPaid()));
    onNetworkReturn(() => this.booking.retry());
  }

  /** Asks once more for what has not come. */
  retry(): void {
    this.request.retry();
    this.booking.retry();
  }

  private askHowItIsPaid(): void {
    this.booking.send(
      FlightItineraryActions.getBookingInformation({ reservationId: this.id, toolKey: this.loadedAs }),
    );
  }
}
