import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { selectTravelerParams } from '@app/core/store/auth/auth.selectors';
import { FlightItinerary } from './flight/flight-itinerary.model';
import { HotelItinerary } from './hotel/hotel-itinerary.model';

/** What the member has booked. */
@Injectable({ providedIn: 'root' })
export class ReservationsService {
  private readonly http = inject(HttpClient);
  private readonly travelerParams = inject(Store).selectSignal(selectTravelerParams);

  getHotelReservation(itineraryId: string): Observable<HotelItinerary> {
    return this.http
      .get<HotelItinerary>(apiUrl`/api/v1/hotels/itineraries/${itineraryId}.json`)
      .pipe(needs({}));
  }

  getFlightReservation(toolKey: string, itineraryId: string): Observable<FlightItinerary> {
    return this.http
      .get<FlightItinerary>(apiUrl`/profile/reservations/flights/${toolKey}/${itineraryId}.json`, {
        params: this.travelerParams(),
      })
      .pipe(needs({ pnrDetails: true }));
  }

  /** Changes a ticket for good: from then on it has the flights that were chosen for it. */
  updateReservation(toolKey: string, itineraryId: string | number): Observable<{ message?: string } | null> {
    return this.http.patch<{ message?: string } | null>(
      apiUrl`/profile/reservations/flights/${toolKey}/${itineraryId}.json`,
      this.travelerParams(),
    );
  }

  /** Leaves a ticket as it was. */
  cancelEdit(toolKey: string, itineraryId: string | number): Observable<unknown> {
    return this.http.post(
      apiUrl`/profile/reservations/flights/${toolKey}/${itineraryId}/cancel_edit.json`,
      {},
    );
  }
}
