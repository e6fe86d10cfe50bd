import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { AbandonHotelCard } from './home-card.model';

@Injectable({ providedIn: 'root' })
export class AbandonHotelCardService {
  private readonly http = inject(HttpClient);

  /** Each time anew: every checkout, on any device, may change it. */
  get(): Observable<AbandonHotelCard> {
    return this.http.get<AbandonHotelCard>(apiUrl`/api/v2/abandon_hotel_card.json`);
  }
}
