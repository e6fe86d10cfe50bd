import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { Amount } from '@app/cars/results/car.model';
import { apiUrl } from '@app/core/http/api-url';

export interface CarBookingResponse {
  /** Of the reservation. */
  api_id?: string;
  rate_total?: Amount;
}

@Injectable({ providedIn: 'root' })
export class CarBookService {
  private readonly http = inject(HttpClient);

  book(booking: object): Observable<CarBookingResponse> {
    return this.http.post<CarBookingResponse>(apiUrl`/api/v2/car_reservations.json`, booking);
  }
}
