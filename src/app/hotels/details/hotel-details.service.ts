/*
 * Fetches a hotel's details by its id, as an Observable that sends nothing until it is subscribed
 * to.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { HotelDetails } from './hotel-details.model';

@Injectable({ providedIn: 'root' })
export class HotelDetailsService {
  private readonly http = inject(HttpClient);

  get(id: string): Observable<HotelDetails> {
    // HttpClient itself doesn't check the answer against the type.
    return this.http.get<HotelDetails>(apiUrl`/api/v1/hotels/${id}.json`).pipe(needs({}));
  }
}
