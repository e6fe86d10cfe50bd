import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { EMPTY, Observable, tap } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { asFailedResponse, mayBeDone } from '@app/core/http/failed-response';
import { needs } from '@app/core/http/needs';
import {
  DuplicateBookingParams,
  HotelReservationResponse,
  refusedBy,
  SimilarBooking,
} from './hotel-booking.model';
import { HotelReservationRequest } from './reservation-request';

@Injectable({ providedIn: 'root' })
export class HotelBookingService {
  private readonly http = inject(HttpClient);

  /** Held rates at which a booking stands, or may: nobody has refused it. */
  private readonly usedRates = new Set<string | undefined>();

  book(body: HotelReservationRequest): Observable<HotelReservationResponse> {
    const use = () => this.usedRates.add(body.pre_reservation_id);
    return this.http
      .post<HotelReservationResponse>(apiUrl`/api/v1/hotels/reservations.json`, body)
      .pipe(
        needs({ itinerary_id: true }),
        tap({ next: use, error: (failure) => mayBeDone(asFailedResponse(failure), ...refusedBy) && use() }),
      );
  }

  /** Nobody wants this held rate. */
  denyPreReservation(pre_reservation_id: string): Observable<unknown> {
    if (this.usedRates.has(pre_reservation_id)) return EMPTY;
    return this.http.post(apiUrl`/api/v1/hotels/reservations/denyPreReservation`, { pre_reservation_id });
  }

  checkDuplicateBooking(params: DuplicateBookingParams): Observable<SimilarBooking[]> {
    const headers = { 'X-Requested-With': 'XMLHttpRequest' };
    return this.http
      .get<SimilarBooking[]>(apiUrl`/api/v1/hotels/check_reservation`, { params, headers })
      .pipe(needs([]));
  }
}
