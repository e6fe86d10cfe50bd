import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';

/** The hotel credits that the member can spend. */
export interface Credits {
  /** In the member's currency. */
  display_amount: number;
  /** Its symbol. */
  display_unit: string;
  /** In US dollars. */
  credit: number;
  /** When the next ones expire, and how much in the member's currency. */
  expiration?: string;
  expiration_credit?: number;
  /** That of `display_amount`, where it is known: see `MemberCurrencyService`. */
  currency?: string;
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
    return this.http
      .get<Credits>(apiUrl`/api/v1/members/credits.json`)
      .pipe(needs({ display_amount: true, display_unit: true, credit: true }));
  }

  getCreditHistory(): Observable<{ credits: CreditHistoryItem[] }> {
    return this.http
      .get<{ credits: CreditHistoryItem[] }>(apiUrl`/api/v1/member_credits/index`)
      .pipe(needs({ credits: [] }));
  }
}
