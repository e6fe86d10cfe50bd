/*
 * Sorts requests by a mark in their context: a marked one is handed to the background service as a
 * function to call, any other counts as awaited by the page in front until it ends.
 */
import { HttpContext, HttpContextToken, HttpEvent, HttpHandlerFn, HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { finalize, from, lastValueFrom, Observable } from 'rxjs';
import { BackgroundService, BackgroundWork } from '@app/core/background/background.service';
import { PageInFrontService } from '@app/core/background/page-in-front.service';

const work = new HttpContextToken<BackgroundWork | null>(() => null);

/** For the options of a request that no page waits for. */
export const inBackground = (kind: BackgroundWork) => ({ context: new HttpContext().set(work, kind) });

/** Lets requests of the page in front go first. */
@Injectable({ providedIn: 'root' })
export class BackgroundInterceptor {
  private readonly background = inject(BackgroundService);
  private readonly pageInFront = inject(PageInFrontService);

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    const kind = request.context.get(work);
    // Nothing is sent until `run` calls the function. The promise carries only the last event, the
    // response.
    if (kind) return from(this.background.run(kind, () => lastValueFrom(next(request))));

    // What `awaits()` returns runs on success, failure and cancellation alike.
    return next(request).pipe(finalize(this.pageInFront.awaits()));
  }
}
