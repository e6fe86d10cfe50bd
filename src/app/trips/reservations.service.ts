import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { HotelItinerary } from './hotel/hotel-itinerary.model';

/** What the member has booked. */
@Injectable({ providedIn: 'root' })
export class ReservationsService {
  private readonly http = inject(HttpClient);

  getHotelReservation(itineraryId: string): Observable<HotelItinerary> {
    return this.http
      .get<HotelItinerary>(apiUrl`/api/v1/hotels/itineraries/${itineraryId}.json`)
      .pipe(needs({}));
  }
}
