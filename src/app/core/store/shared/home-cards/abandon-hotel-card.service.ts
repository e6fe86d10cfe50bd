import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { ResponseCacheInterceptor } from '@app/core/http/response-cache.interceptor';
import { AbandonHotelCard } from './home-card.model';

const address = () => apiUrl`/api/v2/abandon_hotel_card.json`;

@Injectable({ providedIn: 'root' })
export class AbandonHotelCardService {
  private readonly http = inject(HttpClient);
  private readonly responseCache = inject(ResponseCacheInterceptor);

  get(): Observable<AbandonHotelCard> {
    return this.http.get<AbandonHotelCard>(address(), { headers: { expirationTimeCache: '1800' } });
  }

  /** The next card comes from the API, however new the last one is. */
  forget(): void {
    this.responseCache.forget(address());
  }
}
