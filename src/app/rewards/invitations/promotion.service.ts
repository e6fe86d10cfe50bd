import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';

/** Dollars of credits that an invitation earns. */
export interface InviteRules {
  /** For the invited friend. */
  referee_amount: number;
  /** For the member who has invited. */
  referrer_amount: number;
}

@Injectable({ providedIn: 'root' })
export class PromotionService {
  private readonly http = inject(HttpClient);

  inviteRules(): Observable<InviteRules> {
    return this.http
      .get<InviteRules>(apiUrl`/api/v1/members/promotions/invite_rules.json`, {
        headers: { expirationTimeCache: '7200', cacheGroupKey: 'user' },
      })
      .pipe(needs({ referee_amount: true, referrer_amount: true }));
  }
}
