import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { filter } from 'rxjs';
import { onNetworkReturn } from '@app/core/pages/on-network-return';
import { OwnRequest } from '@app/core/store/own-request';
import { clearPropertyId, stripPropertyId } from '@app/hotels/card/property-id';
import { ReservationChanges } from '@app/trips/cancelling/reservation-changes.service';
import * as HotelItineraryActions from './hotel-itinerary.actions';
import { HotelItinerary, shortIdOf } from './hotel-itinerary.model';

/** The booked stay that the address of a page names. The page provides this for all of its parts. */
@Injectable()
export class ShownStayService {
  /** In either form; links put a word before it. */
  private readonly id: string = (inject(ActivatedRoute).snapshot.params['itineraryId'] ?? '').replace(
    'itineraryId-',
    '',
  );
  readonly shortId = shortIdOf(this.id);
  readonly longId = clearPropertyId(this.id);
  readonly number = stripPropertyId(this.id);

  readonly request = new OwnRequest(
    HotelItineraryActions.getHotelItinerarySuccess,
    HotelItineraryActions.getHotelItineraryFailure,
  );
  readonly reservation = computed(() => this.request.answer()?.hotelItinerary);
  private readonly known = inject(Router).currentNavigation()?.extras.info as HotelItinerary | undefined;
  /** Until the reservation has come, what the list has shown of it. */
  readonly stay = computed(() => this.reservation() ?? this.known);
  /** The API knows no such stay, or not of this member. */
  readonly isUnknown = computed(() => {
    const status = this.request.failure()?.status ?? 0;
    return status >= 400 && status < 500;
  });

  /** As it was before a cancellation: it would offer that once more. */
  private readonly outdated = signal<HotelItinerary | undefined>(undefined);
  readonly isOutdated = computed(() => this.reservation() === this.outdated());

  constructor() {
    this.load();
    onNetworkReturn(() => this.request.retry());
    inject(ReservationChanges)
      .ended$.pipe(
        filter((reservation) => reservation === `hotel ${this.longId}`),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        this.outdated.set(this.reservation());
        this.load();
      });
  }

  private load(): void {
    this.request.send(HotelItineraryActions.getHotelItinerary({ itineraryId: this.shortId }));
  }
}
