import { computed, inject, signal, Signal, untracked } from '@angular/core';
import { Store } from '@ngrx/store';
import { awakeEffect } from '@app/core/pages/awake-effect';
import { selectDevice } from '@app/core/store/shared/shared.selectors';
import { MapService } from './map.service';

/**
 * A map that stands while `isWanted` says so. `build` makes it, and again for another theme, since a map keeps the one
 * in which it was built. There is `null` where there can be no map, and `undefined` until that is known. Call it where
 * a component injects.
 */
export function mapWhile<Drawn extends { destroy(): void }>(
  isWanted: () => boolean,
  build: () => Drawn | null,
): Signal<Drawn | null | undefined> {
  const mapService = inject(MapService);
  const device = inject(Store).selectSignal(selectDevice);
  const theme = computed(() => isWanted() && (device().dark_mode ? 'dark' : 'light'));
  const map = signal<Drawn | null | undefined>(undefined);

  awakeEffect((onCleanup) => {
    if (!theme()) return;
    let isOver = false;
    onCleanup(() => {
      isOver = true;
      untracked(map)?.destroy();
      map.set(undefined);
    });
    void untracked(() => mapService.ready()).then((canBeBuilt) => {
      if (!isOver) map.set(canBeBuilt ? build() : null);
    });
  });
  return map.asReadonly();
}
