import { DestroyRef, ElementRef, inject, Signal, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import {
  combineLatest,
  distinctUntilChanged,
  EMPTY,
  filter,
  fromEvent,
  map,
  merge,
  Observable,
  startWith,
  switchMap,
} from 'rxjs';

/** The kit's events of the pages that fit. They do not bubble. */
const pageEvents = (name: string, fits: (page: Node) => boolean) =>
  fromEvent(document, name, { capture: true }).pipe(
    filter(({ target }) => target instanceof Node && fits(target)),
  );

/**
 * Pages stay alive under the page that they opened. This one is in front from each `ionViewWillEnter` to the next
 * `ionViewWillLeave`; a tab also comes and goes with the page of all tabs.
 */
function isInFront$(): Observable<boolean> {
  const page: HTMLElement = inject(ElementRef).nativeElement;
  const isEntered = (fits: (page: Node) => boolean) =>
    merge(
      pageEvents('ionViewWillEnter', fits).pipe(map(() => true)),
      pageEvents('ionViewWillLeave', fits).pipe(map(() => false)),
    );
  const itself$ = isEntered((target) => target === page).pipe(startWith(false));
  const around$ = isEntered((target) => target !== page && target.contains(page)).pipe(startWith(true));
  return combineLatest([itself$, around$]).pipe(
    map((entered) => entered.every(Boolean)),
    distinctUntilChanged(),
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
  // Not by `toSignal`: effects would miss a page that is left and shown again before they run.
  const isShown = signal(false);
  isInFront$()
    .pipe(takeUntilDestroyed())
    .subscribe((isInFront) => isShown.set(isInFront));
  return isShown.asReadonly();
}

/**
 * Whether the page around a component shows: until another one has covered it, and again when that has gone. Call it
 * where the component injects.
 */
export function isOnShownPage(): Signal<boolean> {
  const host: HTMLElement = inject(ElementRef).nativeElement;
  const isAround = (page: Node) => page.contains(host);
  const changes = merge(
    pageEvents('ionViewDidEnter', isAround).pipe(map(() => true)),
    pageEvents('ionViewDidLeave', isAround).pipe(map(() => false)),
  );
  return toSignal(changes, { initialValue: true });
}
