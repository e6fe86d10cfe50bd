/*
 * Asks the API for the member's loyalty summary in a given currency. The request goes out on
 * subscription.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';

/** Amounts in the member's currency; "ltv" is what the member has spent. */
export interface MemberLoyaltySummary {
  next_tier_reward: number;
  current_tier_ltv: number;
  next_tier_ltv: number;
  next_tier_current_ltv: number;
  next_tier_gap_ltv: number;
  current_level: number;
  next_level: number;
  /**
   * Optional, so whoever formats the amounts needs another currency to fall back on.
   */
  user_currency?: string;
  hotel_ltv: number;
}

@Injectable({ providedIn: 'root' })
export class LoyaltyService {
  private readonly http = inject(HttpClient);

  getMemberLoyalty({
    currencyCode,
  }: {
    currencyCode: string;
  }): Observable<{ summary: MemberLoyaltySummary }> {
    // `needs` is told of the reward and the gap alone, the two amounts in the sentence about the
    // next level. A missing level or total isn't noticed here.
    return this.http
      .get<{ summary: MemberLoyaltySummary }>(apiUrl`/api/v1/member_loyalty/index`, {
        params: { userCurrency: currencyCode },
      })
      .pipe(needs({ summary: { next_tier_reward: true, next_tier_gap_ltv: true } }));
  }
}
