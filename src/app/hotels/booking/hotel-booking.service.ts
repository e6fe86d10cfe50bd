import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { DuplicateBookingParams, HotelReservationResponse, SimilarBooking } from './hotel-booking.model';
import { HotelReservationRequest } from './reservation-request';

@Injectable({ providedIn: 'root' })
export class HotelBookingService {
  private readonly http = inject(HttpClient);

  book(body: HotelReservationRequest): Observable<HotelReservationResponse> {
    return this.http
      .post<HotelReservationResponse>(apiUrl`/api/v1/hotels/reservations.json`, body)
      .pipe(needs({ itinerary_id: true }));
  }

  denyPreReservation(pre_reservation_id: string): Observable<unknown> {
    return this.http.post(apiUrl`/api/v1/hotels/reservations/denyPreReservation`, { pre_reservation_id });
  }

  checkDuplicateBooking(params: DuplicateBookingParams): Observable<SimilarBooking[]> {
    const headers = { 'X-Requested-With': 'XMLHttpRequest' };
    return this.http
      .get<SimilarBooking[]>(apiUrl`/api/v1/hotels/check_reservation`, { params, headers })
      .pipe(needs([]));
  }
}
