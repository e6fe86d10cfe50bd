import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { GiftCardBillingJson } from '@app/payments/card/payment-information';

/** The order of a gift card. */
export interface GiftSummary {
  count: 1;
  /** The whole name of the recipient. */
  first_name: string;
  last_name: '';
  message: string;
  email: string;
  /** In whole US dollars. */
  amount: string;
  /** Its `email` is that of the member who pays. */
  billing_info: GiftCardBillingJson;
  type: '[Profile Actions] Create Virtual Gift Card';
}

@Injectable({ providedIn: 'root' })
export class VirtualGiftCardService {
  private readonly http = inject(HttpClient);

  /** The fields of a refusal. Only the first has words, for the member. */
  readonly refusedBy = ['message', 'isUnsold'];

  create(order: GiftSummary): Observable<{ success: boolean }> {
    return this.http.post<{ success: boolean }>(apiUrl`/api/v1/gift_cards/create`, order).pipe(
      needs({ success: true }),
      tap(({ success }) => {
        if (!success) throw { error: { isUnsold: true } };
      }),
    );
  }
}
