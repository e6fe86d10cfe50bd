import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { filter } from 'rxjs';
import { OwnRequest } from '@app/core/store/own-request';
import * as FlightItineraryActions from '@app/trips/flight/flight-itinerary.actions';
import { FlightItinerary, groupsOf, isListing } from '@app/trips/flight/flight-itinerary.model';
import { ReservationChanges } from './reservation-changes.service';

/** The reservation of flights that a page shows, for all its parts. The page provides it. */
@Injectable()
export class ShownReservation {
  private readonly params = inject(ActivatedRoute).snapshot.params;
  private readonly changes = inject(ReservationChanges);

  readonly id: string = this.params['itineraryId'] ?? '';
  readonly request = new OwnRequest(
    FlightItineraryActions.getFlightItinerarySuccess,
    FlightItineraryActions.getFlightItineraryFailure,
  );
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

  /** As it was before a change. */
  private readonly outdated = signal<FlightItinerary | undefined>(undefined);
  /** Something in it is being cancelled or changed, or was since it came: until it comes anew, nothing else can be. */
  readonly isLocked = computed(() => {
    const itinerary = this.itinerary();
    return !itinerary || itinerary === this.outdated() || this.changes.running().includes(this.id);
  });

  constructor() {
    this.load();
    this.changes.ended$
      .pipe(
        filter((id) => id === this.id),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        this.outdated.set(this.itinerary());
        this.load();
      });
  }

  private load(): void {
    const { toolKey = 'ticketing', history } = this.params;
    this.request.send(
      FlightItineraryActions.getFlightItinerary({
        itineraryId: this.id,
        toolKey: toolKey === 'cobus' ? 'ticketing' : toolKey,
        history: history === 'true',
      }),
    );
  }
}
