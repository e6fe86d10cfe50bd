import { DestroyRef, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, fromEvent, map, merge, Observable, switchMap } from 'rxjs';

/**
 * Pages stay alive under the page that they opened. Follows `source` only while the page is in front:
 * from each `ionViewWillEnter` to the next `ionViewWillLeave`. Call it where the page injects.
 */
export function whileShown<T>(source: Observable<T>): Observable<T> {
  const page: HTMLElement = inject(ElementRef).nativeElement;
  return merge(
    fromEvent(page, 'ionViewWillEnter').pipe(map(() => source)),
    fromEvent(page, 'ionViewWillLeave').pipe(map(() => EMPTY)),
  ).pipe(
    switchMap((followed) => followed),
    takeUntilDestroyed(inject(DestroyRef)),
  );
}
