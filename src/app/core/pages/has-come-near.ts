import { DestroyRef, ElementRef, inject, Signal, signal } from '@angular/core';

/**
 * Whether the place of a component has been near the screen yet, for what only then is worth drawing. Call it where the
 * component injects.
 */
export function hasComeNear(): Signal<boolean> {
  const isNear = signal(false);
  const sight = new IntersectionObserver(
    (entries) => {
      if (!entries.some(({ isIntersecting }) => isIntersecting)) return;
      isNear.set(true);
      sight.disconnect();
    },
    { scrollMargin: '50%' },
  );
  sight.observe(inject(ElementRef).nativeElement);
  inject(DestroyRef).onDestroy(() => sight.disconnect());
  return isNear.asReadonly();
}
