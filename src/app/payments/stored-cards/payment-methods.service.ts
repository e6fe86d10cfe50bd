/*
 * Reads and changes the member's stored cards over HTTP. All requests but `update` share one
 * address and differ in their method.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import {
  StoredCard,
  StoredCardParams,
  StoredCardToken,
} from '@app/core/store/shared/payment-methods/stored-card.model';

/** The member's cards on the API. Each change is to be followed by a new `getAll`: its answer tells nothing. */
@Injectable({ providedIn: 'root' })
export class PaymentMethodsService {
  private readonly http = inject(HttpClient);
  private readonly url = apiUrl`/profile/payment_methods.json`;

  getAll(includeBusiness = false): Observable<StoredCard[]> {
    // False is sent as well, as `include_business_cards=false`.
    const params = { include_business_cards: includeBusiness };
    return this.http.get<StoredCard[]>(this.url, { params }).pipe(needs([]));
  }

  create(params: StoredCardParams): Observable<object> {
    return this.http.post(this.url, params);
  }

  /**
   * 'token.json' is a fixed part of the path; the token itself travels in the body.
   */
  update(params: StoredCardParams & StoredCardToken): Observable<object> {
    return this.http.put(apiUrl`/profile/payment_methods/token.json`, params);
  }

  delete(params: StoredCardToken): Observable<object> {
    // `delete` has no parameter for a body, so it goes in the options. HttpClient labels a string
    // as plain text unless a header says otherwise.
    return this.http.delete(this.url, { body: JSON.stringify(params) });
  }

  setDefault(params: StoredCardToken): Observable<object> {
    return this.http.patch(this.url, params);
  }
}
