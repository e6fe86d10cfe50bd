/*
 * Wraps the session, social account and identity endpoints of the API, each method returning the
 * request as an observable. Nothing is sent until somebody subscribes, and each subscription sends
 * the request again. The service keeps no session itself: tokens come in as arguments and go out
 * in answers, and storing them is left to the caller. Several methods yield just an access token,
 * with which `currentSession` can then read the full record.
 */
import { HttpClient, HttpHeaders } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { lookUp } from '@app/core/http/look-up';
import { needs } from '@app/core/http/needs';
import { User } from './session.model';
import { ThirdPartyToken } from './third-party.actions';

/**
 * Spread into the headers of calls that do not lean on the stored session: either there is none
 * yet, or the call brings its own Authorization.
 */
const withoutSession = { 'No-Auth': 'true' };
/**
 * Turns 'abc' into 'Token token=abc'. A missing or empty token gives an empty text, not a header
 * with an empty token in it.
 */
const authorization = (accessToken?: string) => (accessToken ? `Token token=${accessToken}` : '');

/** Speaks to the API about sessions: opens, reads, renews and ends them. */
@Injectable({ providedIn: 'root' })
export class AuthenticationService {
  private readonly http = inject(HttpClient);

  login(credentials: object): Observable<User> {
    return this.http
      .post<User>(apiUrl`/api/v1/sessions`, credentials, {
        ...lookUp(),
        headers: { ...withoutSession, 'X-API-CALL-V2': 'true' },
      })
      .pipe(needs({ access_token: true, member: {}, account: {} }));
  }

  /** When it runs, the store has forgotten the session already; so it has to be given the token. */
  logout(accessToken?: string): Observable<unknown> {
    // Without a token no Authorization is set here at all, rather than an empty one.
    return this.http.delete(apiUrl`/api/v1/sessions/1.json`, {
      headers: accessToken ? { Authorization: authorization(accessToken) } : {},
    });
  }

  /** The session that belongs to a token. */
  currentSession(accessToken?: string): Observable<User> {
    // The token is the argument, not that of the stored session, so a session can be read before
    // the store knows it.
    return this.http
      .get<User>(apiUrl`/api/v1/sessions/show`, {
        headers: {
          ...withoutSession,
          Authorization: authorization(accessToken),
          'X-API-CALL-V2': 'true',
        },
      })
      .pipe(needs({ access_token: true, member: {}, account: {} }));
  }

  /** Makes the API accept the record's expired access token again. */
  refreshAccessToken(user: User): Observable<User> {
    // Asks the same endpoint as `currentSession`, but also sends the remember-me token, airline
    // and employee number from the record.
    return this.http.get<User>(apiUrl`/api/v1/sessions/show`, {
      headers: this.getRefreshSessionHeaders(user),
    });
  }

  /**
   * Missing values become empty texts, because header values must be strings. `member` is read
   * with care since the record that a registration leaves in the store has none.
   */
  getRefreshSessionHeaders({ access_token, remember_me_token, member }: User): HttpHeaders {
    return new HttpHeaders({
      ...withoutSession,
      Authorization: authorization(access_token),
      'X-AIRLINE': member?.airline_code ?? '',
      'X-API-CALL-V2': 'true',
      'X-REMEMBER-ME-TOKEN': remember_me_token ?? '',
      'X-USER': member?.employee_number ?? '',
    });
  }

  /** For call-center operators: opens a session of the employee. */
  selectEmployee(employeeNumber: string): Observable<{ access_token: string }> {
    // Spaces around the number are trimmed before it is sent. `needs({})` names no field, as a
    // refusal has no token to show.
    return this.http
      .post<{ access_token?: string; error?: string }>(
        apiUrl`/session/select_employee.json`,
        { employee: employeeNumber.trim() },
        { ...lookUp(), headers: { 'X-API-CALL': 'true' } },
      )
      .pipe(
        needs({}),
        map(({ access_token, error }) => {
          // A refusal comes as a success.
          if (!access_token || error) throw { error: { error_description: error } };
          // Reached only with a token and no error. The thrown object puts the text under
          // `error.error_description`, where the body of a failed HTTP response would also have
          // it, so callers can read both alike.
          return { access_token };
        }),
      );
  }

  /**
   * Exchanges a single-sign-on token for an access token; the session record itself has to be read
   * separately.
   */
  getSSOTokenInfo(ssoToken: string): Observable<{ access_token: string }> {
    return this.http
      .get<{ access_token: string }>(apiUrl`/sso/token-info.json`, {
        params: { sso_token: ssoToken },
      })
      .pipe(needs({ access_token: true }));
  }

  /** `platform` is in lower case, here and below. */
  loginThirdPartyAccount(
    token: ThirdPartyToken,
    platform: string,
  ): Observable<{ response: { access_token: string; link_account?: boolean } }> {
    // The access token lies inside `response` here, not at the top level as in `login`.
    return this.http
      .post<{ response: { access_token: string; link_account?: boolean } }>(
        apiUrl`/api/v1/third_parties/authenticate`,
        { token, platform },
        { ...lookUp(), headers: { ...withoutSession, 'X-API-CALL-V2': 'true' } },
      )
      .pipe(needs({ response: { access_token: true } }));
  }

  /**
   * Sent without the No-Auth header that `loginThirdPartyAccount` uses, since linking concerns the
   * member who is logged in.
   */
  connectThirdPartyAccount(
    token: ThirdPartyToken,
    platform: string,
  ): Observable<{ response: { third_party_account: Record<string, unknown> } }> {
    return this.http
      .post<{ response: { third_party_account: Record<string, unknown> } }>(
        apiUrl`/api/v1/third_parties/connect`,
        { token, platform },
      )
      .pipe(needs({ response: { third_party_account: {} } }));
  }

  /**
   * The platform's name is enough; no sign-in token is sent.
   */
  disconnectThirdPartyAccount(platform: string): Observable<unknown> {
    return this.http.post(apiUrl`/api/v1/third_parties/disconnect`, { platform });
  }

  /** Proves who somebody without an account is, by personal data. */
  validateAccount(body: object): Observable<{ response: { access_token: string } }> {
    return this.http
      .post<{ response: { access_token: string } }>(apiUrl`/api/v1/validate_user_information.json`, body, {
        ...lookUp(),
        headers: withoutSession,
      })
      .pipe(needs({ response: { access_token: true } }));
  }

  /**
   * `ftl` may be absent from the answer, so callers must cope with undefined.
   */
  validateUser(body: object): Observable<{ valid?: boolean; ftl?: boolean }> {
    return this.http
      .post<{ valid?: boolean; ftl?: boolean }>(apiUrl`/api/v1/validate_employee_number.json`, body, {
        ...lookUp(),
        headers: withoutSession,
      })
      .pipe(needs({ valid: true }));
  }

  /**
   * The date arrives as text and may be missing.
   */
  currentUser(): Observable<{ password_updated_at?: string }> {
    return this.http.get<{ password_updated_at?: string }>(apiUrl`/api/v1/current_user.json`).pipe(needs({}));
  }
}
