/*
 * Builds the API requests behind a password reset: looking up what a user can choose from, asking
 * for a mail or an SMS, checking a code or a link's token, and storing the new password. A right
 * code is answered with an `h`, the same kind of token that `validate` and `update` take. The
 * methods return observables of `HttpClient`, so nothing is sent until someone subscribes, and a
 * second subscription sends again.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { lookUp } from '@app/core/http/look-up';
import { needs } from '@app/core/http/needs';
import {
  AccountCredentials,
  NewPassword,
  ResetCodeCheck,
  SmsAddressee,
  VerifyOptions,
} from './reset-password.model';
import { MfaMedium } from '@app/core/store/shared/mfa/mfa.model';

/**
 * Goes with the mail request, both checks and the update; `verifyOptions` and `requestCode` are
 * sent without it.
 */
const withoutSession = { headers: { 'No-Auth': 'true' } };

/** The ways back to an account whose password is lost. */
@Injectable({ providedIn: 'root' })
export class ResetPasswordService {
  private readonly http = inject(HttpClient);

  verifyOptions({ username, airline, code }: AccountCredentials): Observable<VerifyOptions> {
    // Query parameters cannot carry null, so an unknown airline goes out as an empty
    // `airline_code`. In the JSON body of `reset` the null stays.
    return this.http
      .get<VerifyOptions>(apiUrl`/api/v1/verify_user`, {
        params: { employee_number: trimmed(username), airline_code: airlineCode(code, airline) ?? '' },
      })
      .pipe(needs({ user_exist: true }));
  }

  /** Sends a link by mail. */
  reset({ organization_id, username, airline, airlineCode: code }: AccountCredentials): Observable<unknown> {
    const body = {
      organization_id,
      employee_number: trimmed(username),
      airline_code: airlineCode(code, airline),
      new_reset_link: true,
    };
    return this.http.post(apiUrl`/api/v1/members/reset_password.json`, body, withoutSession);
  }

  /** Sends a code by SMS. */
  requestCode(request: AccountCredentials & SmsAddressee): Observable<{ id?: string }> {
    // Name, code and airline go out as they were given: `trimmed` and `airlineCode` are not
    // applied here.
    return this.http.post<{ id?: string }>(apiUrl`/api/v1/mms_reset_password/generate_verification_code`, {
      appHash: request.appHash,
      platform: request.platform,
      organizationId: request.organization_id,
      medium: MfaMedium.SMS,
      airlineCode: request.code,
      airline: request.airline,
      memberEmail: request.username,
      verificationCode: '',
    });
  }

  validateCode(check: ResetCodeCheck): Observable<{ h: string }> {
    const url = apiUrl`/api/v1/mms_reset_password/validate_verification_code`;
    // The spread is shallow: a `headers` key in what `lookUp()` returns would replace the one from
    // `withoutSession`, not merge with it.
    return this.http
      .post<{ h: string }>(url, check, { ...withoutSession, ...lookUp() })
      .pipe(needs({ h: true }));
  }

  /** Whether a link is still good. */
  validate(h: string): Observable<unknown> {
    return this.http.get(apiUrl`/api/v1/members/reset_passwords/${h}.json`, withoutSession);
  }

  update(password: NewPassword): Observable<unknown> {
    return this.http.put(apiUrl`/api/v1/members/reset_password.json`, password, withoutSession);
  }
}

/**
 * `String` also covers a value that is a number at runtime, which has no `trim`. ' 1234 ' gives
 * '1234', and a missing name gives an empty string.
 */
const trimmed = (username?: string) => String(username ?? '').trim();

/** Without a code the airline's name tells it: "Norvane Air (NV)". */
function airlineCode(code?: string, airline?: string): string | null {
  // A given code wins and is put in capitals: 'nv' gives 'NV'. From a name, the text in the first
  // pair of brackets is only trimmed: 'Air ( NV )' gives 'NV'. No name, or one without brackets,
  // gives null.
  if (code) return code.toUpperCase();
  if (airline === 'ORVO TRAVEL') return 'ORV';
  return airline?.match(/\(([^)]*)\)/)?.[1].trim() ?? null;
}
