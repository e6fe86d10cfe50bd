/*
 * Sends the booking of a car and keeps the trips informed of how it ended. The answer is first
 * checked for its reservation id, and only then do the trips hear of it.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { Amount } from '@app/cars/results/car.model';
import { apiUrl } from '@app/core/http/api-url';
import { asFailedResponse, wasNotSent } from '@app/core/http/failed-response';
import { needs } from '@app/core/http/needs';
import { ReservationsService } from '@app/trips/reservations.service';

export interface CarBookingResponse {
  /** Of the reservation. */
  api_id: string;
  rate_total?: Amount;
}

@Injectable({ providedIn: 'root' })
export class CarBookService {
  private readonly http = inject(HttpClient);
  private readonly reservationsService = inject(ReservationsService);

  /** The trips hear of the new car, also where its answer got lost. */
  book(booking: object): Observable<CarBookingResponse> {
    // The check stands before the tap, so an answer without an id takes the error branch.
    return this.http.post<CarBookingResponse>(apiUrl`/api/v2/car_reservations.json`, booking).pipe(
      needs({ api_id: true }),
      tap({
        next: ({ api_id }) => this.reservationsService.noteChange(`car ${api_id}`),
        // The || works as "unless": a request that never left notes nothing, any other failure
        // notes an attempt.
        error: (failure) =>
          wasNotSent(asFailedResponse(failure)) || this.reservationsService.noteAttempt('car'),
      }),
    );
  }
}
