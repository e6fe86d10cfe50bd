import { HttpEvent, HttpHandlerFn, HttpRequest, HttpResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, of, tap } from 'rxjs';
import { sessionEnds } from '@app/core/store/persistence/logout-reset';

const MOST_ANSWERS = 100;

/**
 * Answers a GET request from memory for as many seconds as its header `expirationTimeCache` says. This and
 * the other hints that callers give are for the app alone and are taken off here.
 */
@Injectable({ providedIn: 'root' })
export class ResponseCacheInterceptor {
  private answers = new Map<string, { response: HttpResponse<unknown>; expires: number }>();

  constructor() {
    // An answer that is still on its way goes into the old map, and is forgotten with it.
    sessionEnds()
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this.answers = new Map()));
  }

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    const { answers } = this;
    const { headers, method, urlWithParams } = request;
    const seconds = Number(headers.get('expirationTimeCache'));
    const sent = request.clone({
      headers: headers.delete('expirationTimeCache').delete('cacheGroupKey').delete('cacheable'),
    });
    if (method !== 'GET' || !seconds) return next(sent);

    const key = `${headers.get('Authorization')} ${urlWithParams}`;
    const held = answers.get(key);
    if (held && Date.now() < held.expires) return of(held.response);

    return next(sent).pipe(
      tap((event) => {
        // An empty answer may be a mistake, and must not last.
        if (!(event instanceof HttpResponse) || !Object.keys(Object(event.body)).length) return;
        answers.delete(key);
        answers.set(key, { response: event, expires: Date.now() + seconds * 1000 });
        if (answers.size > MOST_ANSWERS) answers.delete(answers.keys().next().value!);
      }),
    );
  }
}
