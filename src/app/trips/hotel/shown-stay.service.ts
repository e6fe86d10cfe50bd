import { computed, inject, Injectable } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { clearPropertyId, stripPropertyId } from '@app/hotels/card/property-id';
import { ChangeableReservation } from '@app/trips/changing/changeable-reservation';
import { ReservationsService } from '@app/trips/reservations.service';
import { HotelItinerary, shortIdOf } from './hotel-itinerary.model';

/** The booked stay that the address of a page names. The page provides this for all of its parts. */
@Injectable()
export class ShownStayService {
  private readonly reservationsService = inject(ReservationsService);
  /** In either form; links put a word before it. */
  private readonly id: string = (inject(ActivatedRoute).snapshot.params['itineraryId'] ?? '').replace(
    'itineraryId-',
    '',
  );
  readonly shortId = shortIdOf(this.id);
  readonly longId = clearPropertyId(this.id);
  readonly number = stripPropertyId(this.id);

  readonly request = new ChangeableReservation(`hotel ${this.longId}`, () =>
    this.reservationsService.getHotelReservation(this.shortId),
  );
  readonly reservation = this.request.answer;
  private readonly known = inject(Router).currentNavigation()?.extras.info as HotelItinerary | undefined;
  /** Until the reservation has come, what the list has shown of it. */
  readonly stay = computed(() => this.reservation() ?? this.known);
  /** The API knows no such stay, or not of this member. */
  readonly isUnknown = computed(() => {
    const status = this.request.failure()?.status ?? 0;
    return status >= 400 && status < 500;
  });
}
