import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';

/** The hotel credits that the member can spend. */
export interface Credits {
  /** In the member's currency. */
  display_amount: number;
  /** Its symbol. */
  display_unit: string;
  /** In US dollars. */
  credit: number;
}

export interface CreditHistoryItem {
  /** In US dollars; below 0 when spent. */
  amount: string;
  expiration_date: string;
  time_updated: string;
}

@Injectable({ providedIn: 'root' })
export class CreditsService {
  private readonly http = inject(HttpClient);

  getAvailableCredit(): Observable<Credits> {
    return this.http.get<Credits>(apiUrl`/api/v1/members/credits.json`);
  }

  getCreditHistory(): Observable<{ credits: CreditHistoryItem[] }> {
    return this.http.get<{ credits: CreditHistoryItem[] }>(apiUrl`/api/v1/member_credits/index`);
  }

  redeemCreditsPromotionCode(body: { code: string }): Observable<{ success: boolean }> {
    return this.http.post<{ success: boolean }>(apiUrl`/api/v1/credits_promotion_code`, body);
  }

  /** Whether a code can be redeemed at sign-up. */
  validatePromotionCode({ code }: { code: string }): Observable<Record<string, unknown>> {
    return this.http.get<Record<string, unknown>>(
      apiUrl`/api/v1/valid_signup_credits_promotion_code/${code}`,
    );
  }
}
