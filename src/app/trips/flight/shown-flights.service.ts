import { computed, effect, inject, Injectable, untracked } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { onNetworkReturn } from '@app/core/pages/on-network-return';
import { isPageShown } from '@app/core/pages/while-shown';
import { OwnRequest } from '@app/core/store/own-request';
import { ChangeableReservation } from '@app/trips/changing/changeable-reservation';
import { ReservationsService } from '@app/trips/reservations.service';
import { flightName, groupsOf, isListing } from './flight-itinerary.model';

/** The booked flights that the address of a page names. The page provides this for all of its parts. */
@Injectable()
export class ShownFlightsService {
  private readonly reservationsService = inject(ReservationsService);
  private readonly params = inject(ActivatedRoute).snapshot.params;

  readonly id: string = this.params['itineraryId'] ?? '';
  /** As the API knows those of company business, until it has told what they are. */
  private readonly loadedAs: string = this.params['toolKey']?.replace(/^cobus$/, 'ticketing') ?? 'ticketing';
  readonly isShown = isPageShown();
  private readonly name = flightName(this.loadedAs, this.id);
  readonly request = new ChangeableReservation(this.name, () =>
    this.reservationsService.getFlightReservation(this.loadedAs, this.id),
  );
  /** How it is paid. */
  readonly booking = new OwnRequest(() =>
    this.reservationsService.getBooking(this.loadedAs, this.id),
  ).beginWith(`${this.name} payment`);
  readonly itinerary = this.request.answer;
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
    effect(() => this.request.pending() && untracked(() => this.booking.send()));
    onNetworkReturn(() => this.booking.retry());
  }

  /** Asks once more for what has not come. */
  retry(): void {
    this.request.retry();
    this.booking.retry();
  }
}
