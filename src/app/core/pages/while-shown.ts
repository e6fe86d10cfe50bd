import { DestroyRef, ElementRef, inject, Signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { EMPTY, filter, fromEvent, map, merge, Observable, switchMap } from 'rxjs';

/**
 * Pages stay alive under the page that they opened. This one is in front from each `ionViewWillEnter` to the next
 * `ionViewWillLeave`.
 */
function isInFront$(): Observable<boolean> {
  const page: HTMLElement = inject(ElementRef).nativeElement;
  return merge(
    fromEvent(page, 'ionViewWillEnter').pipe(map(() => true)),
    fromEvent(page, 'ionViewWillLeave').pipe(map(() => false)),
  );
}

/** Follows `source` only while the page is in front. Call it where the page injects. */
export function whileShown<T>(source: Observable<T>): Observable<T> {
  return isInFront$().pipe(
    switchMap((isInFront) => (isInFront ? source : EMPTY)),
    takeUntilDestroyed(inject(DestroyRef)),
  );
}

/** Whether the page is in front. Call it where the page injects. */
export function isPageShown(): Signal<boolean> {
  return toSignal(isInFront$(), { initialValue: false });
}

/**
 * Whether the page around a component shows: until another one has covered it, and again when that has gone. Call it
 * where the component injects.
 */
export function isOnShownPage(): Signal<boolean> {
  const host: HTMLElement = inject(ElementRef).nativeElement;
  // Events of pages do not bubble.
  const onPage = (event: string) =>
    fromEvent(document, event, { capture: true }).pipe(
      filter(({ target }) => target instanceof Node && target.contains(host)),
    );
  const changes = merge(
    onPage('ionViewDidEnter').pipe(map(() => true)),
    onPage('ionViewDidLeave').pipe(map(() => false)),
  );
  return toSignal(changes, { initialValue: true });
}
