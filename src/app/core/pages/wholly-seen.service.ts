import { inject, Injectable, DestroyRef, ElementRef } from '@angular/core';

/** Borders may lie between two points of the screen. */
const WHOLE = 0.99;

/** One observer for all: a long list would feel one for each of its entries. */
@Injectable({ providedIn: 'root' })
export class WhollySeenService {
  private readonly listeners = new Map<Element, () => void>();
  private readonly sight = new IntersectionObserver(
    (entries) => {
      for (const { intersectionRatio, target } of entries)
        if (intersectionRatio >= WHOLE) this.listeners.get(target)?.();
    },
    { threshold: WHOLE },
  );

  listen(element: Element, listener: () => void): () => void {
    this.listeners.set(element, listener);
    this.sight.observe(element);
    return () => {
      this.listeners.delete(element);
      this.sight.unobserve(element);
    };
  }
}

/** Tells each time all of a component has come onto the screen. Call it where the component injects. */
export function whenWhollySeen(listener: () => void): void {
  const element: HTMLElement = inject(ElementRef).nativeElement;
  inject(DestroyRef).onDestroy(inject(WhollySeenService).listen(element, listener));
}
