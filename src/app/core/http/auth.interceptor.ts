import { HttpEvent, HttpHandlerFn, HttpRequest } from '@angular/common/http';
import { inject, Injectable, untracked } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { catchError, Observable, switchMap } from 'rxjs';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { selectUser } from '@app/core/store/auth/auth.selectors';
import { AuthenticationService } from '@app/core/store/auth/authentication.service';
import { User } from '@app/core/store/auth/session.model';
import { MfaActions } from '@app/core/store/shared/shared.actions';
import { isApiAddress } from './request-target';

/**
 * Adds the API's headers and the member's token. A session that has expired is revived once for each
 * request; one that cannot be revived is ended. What is marked `No-Auth`, or is not for the API, passes as
 * its caller made it.
 */
@Injectable({ providedIn: 'root' })
export class AuthInterceptor {
  private readonly store = inject(Store);
  private readonly authenticationService = inject(AuthenticationService);
  private readonly translateService = inject(TranslateService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly user = this.store.selectSignal(selectUser);

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    const { body, headers, method, url } = request;
    if (headers.has('No-Auth') || !isApiAddress(url)) {
      return next(request.clone({ headers: headers.delete('No-Auth') }));
    }

    const user = untracked(this.user);
    const authorized = request.clone({
      setHeaders: {
        'X-API-CALL-V2': 'true',
        'X-APP-NAME': 'ORVO Travel',
        // The type of a form names what parts its fields, and only the browser knows that.
        ...(!(body instanceof FormData) && {
          'Content-Type': headers.get('Content-Type') ?? 'application/json',
        }),
        // Without a session the caller's own stays: logging out needs the token that the store just forgot.
        ...(user?.access_token && { Authorization: `Token token=${user.access_token}` }),
      },
    });

    return next(authorized).pipe(
      catchError((failure) => {
        // Requests about the session itself only report: ending one must not end another.
        if (url.includes('/api/v1/sessions') && (failure.status === 401 || method === 'DELETE'))
          throw failure;
        if (failure.status !== 401 || !this.isCurrent(user)) return this.fail(failure, user);

        this.store.dispatch(MfaActions.resetMfaRequest());
        return this.authenticationService.refreshAccessToken(user).pipe(
          switchMap(() => next(authorized)),
          catchError((secondFailure) => this.fail(secondFailure, user)),
        );
      }),
    );
  }

  /** A late answer to an earlier session, or to a visitor, says nothing about who is logged in by now. */
  private isCurrent(user: User | null | undefined): user is User {
    return !!user?.access_token && user.access_token === untracked(this.user)?.access_token;
  }

  private fail(failure: { status?: number }, user: User | null | undefined): never {
    if (failure.status !== 401 && failure.status !== 403) throw failure;
    const session_invalid = this.translateService.instant('session_invalid');
    if (this.isCurrent(user)) {
      this.store.dispatch(AuthApiActions.logout());
      this.alertHelper.presentToast(session_invalid);
    }
    throw { error: { session_invalid } };
  }
}
