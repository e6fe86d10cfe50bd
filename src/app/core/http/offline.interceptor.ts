import { HttpErrorResponse, HttpEvent, HttpHandlerFn, HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Observable, throwError } from 'rxjs';
import { isOwnFile } from './request-target';

/** Without network a request fails at once, instead of after a long wait. */
@Injectable({ providedIn: 'root' })
export class OfflineInterceptor {
  private readonly translateService = inject(TranslateService);

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    // The app's own files are on the phone, or in the browser's cache.
    if (navigator.onLine || isOwnFile(request.url)) return next(request);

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
