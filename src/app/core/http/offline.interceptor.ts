import { HttpErrorResponse, HttpEvent, HttpHandlerFn, HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { _, TranslateService } from '@ngx-translate/core';
import { catchError, Observable, throwError, timeout } from 'rxjs';
import { ApiError, isRefusal } from './failed-response';
import { changesSomething } from './look-up';
import { isOwnFile } from './request-target';

/** A network that takes everything and answers nothing, as in many terminals, is none. */
const PATIENCE = 60_000;
/** What changes something may take longer, because nobody can simply try again. */
const PATIENCE_FOR_CHANGES = 120_000;

/** Without network a request fails at once, instead of after a long wait. */
@Injectable({ providedIn: 'root' })
export class OfflineInterceptor {
  private readonly translateService = inject(TranslateService);

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    // The app's own files are on the phone, or in the browser's cache.
    if (isOwnFile(request.url)) return next(request);

    if (!navigator.onLine)
      return this.fail(request, _('network_connection_failure'), 500, { not_sent: true });

    const isChange = changesSomething(request);
    const text = isChange ? _('network_outcome_unknown') : _('network_connection_failure');
    const lost = (status = 0) => this.fail(request, text, Math.max(status, 500));
    // Whoever speaks in the API's place, such as a gateway that has given up, can't tell either.
    const isOpen = (failure: unknown) =>
      isChange && failure instanceof HttpErrorResponse && !isRefusal(failure);
    const answer$ = next(request).pipe(
      catchError((failure) => (isOpen(failure) ? lost(failure.status) : throwError(() => failure))),
    );
    // Pictures may take their time on the way up.
    return request.body instanceof FormData
      ? answer$
      : answer$.pipe(timeout({ each: isChange ? PATIENCE_FOR_CHANGES : PATIENCE, with: () => lost() }));
  }

  private fail(
    request: HttpRequest<unknown>,
    text: string,
    status: number,
    more: ApiError = {},
  ): Observable<never> {
    return throwError(
      () =>
        new HttpErrorResponse({
          status,
          statusText: 'Internet Connection Failed',
          url: request.url,
          headers: request.headers,
          error: { internet_error: this.translateService.instant(text), ...more },
        }),
    );
  }
}
