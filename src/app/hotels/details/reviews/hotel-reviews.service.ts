/*
 * Reads the reviews of a hotel one page at a time and posts new ones. The feature flags in the
 * store choose the version of the API for reading, while posting has one fixed path.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { selectFeatureFlags } from '@app/core/store/shared/shared.selectors';
import { HotelReviewPost, HotelReviewsPage } from './hotel-review.model';

@Injectable({ providedIn: 'root' })
export class HotelReviewsService {
  private readonly http = inject(HttpClient);
  private readonly featureNames = inject(Store).selectSignal(selectFeatureFlags);

  get(id: string, page: number): Observable<HotelReviewsPage> {
    // The signal is read anew in each call, so flags that arrive after the service was made still
    // count. Without flags the v2 path is used.
    const path = this.featureNames()?.includes('hotel_reviews_v3')
      ? apiUrl`/api/v3/hotel/reviews`
      : apiUrl`/api/v2/hotel/reviews`;
    return this.http.get<HotelReviewsPage>(path, { params: { id, page } }).pipe(needs({ guest_reviews: [] }));
  }

  post(review: HotelReviewPost): Observable<unknown> {
    return this.http.post(apiUrl`/api/v1/hotels/reviews.json`, review);
  }
}
