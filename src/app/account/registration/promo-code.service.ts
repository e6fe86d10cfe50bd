/*
 * Asks the API whether a code is good for a sign-up, and redeems one for its credits.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';

/** Codes that bring credits. */
@Injectable({ providedIn: 'root' })
export class PromoCodeService {
  private readonly http = inject(HttpClient);

  redeemCreditsPromotionCode(body: { code: string }): Observable<{ success: boolean }> {
    return this.http
      .post<{ success: boolean }>(apiUrl`/api/v1/credits_promotion_code`, body)
      .pipe(needs({ success: true }));
  }

  /** Any answer says that the code can be redeemed at sign-up. */
  validatePromotionCode({ code }: { code: string }): Observable<{ invite_code?: string } | null> {
    // The code is part of the path here, not of a body as in the method above. The answer may be
    // null or lack an `invite_code`, so callers have to allow for both.
    return this.http.get<{ invite_code?: string } | null>(
      apiUrl`/api/v1/valid_signup_credits_promotion_code/${code}`,
    );
  }
}
