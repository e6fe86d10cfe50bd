import { HttpErrorResponse, HttpEvent, HttpHandlerFn, HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Observable, throwError, timeout } from 'rxjs';
import { isOwnFile } from './request-target';

/** A network that takes everything and answers nothing, as in many terminals, is none. */
const PATIENCE = 60_000;

/** Without network a request fails at once, instead of after a long wait. */
@Injectable({ providedIn: 'root' })
export class OfflineInterceptor {
  private readonly translateService = inject(TranslateService);

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    // The app's own files are on the phone, or in the browser's cache.
    if (isOwnFile(request.url)) return next(request);

    const lost = () => this.fail(request);
    if (!navigator.onLine) return lost();
    // Pictures may take their time on the way up.
    return request.body instanceof FormData
      ? next(request)
      : next(request).pipe(timeout({ each: PATIENCE, with: lost }));
  }

  private fail(request: HttpRequest<unknown>): Observable<never> {
    return throwError(
      () =>
        new HttpErrorResponse({
          status: 500,
          statusText: 'Internet Connection Failed',
          url: request.url,
          headers: request.headers,
          error: { internet_error: this.translateService.instant('network_connection_failure') },
        }),
    );
  }
}
