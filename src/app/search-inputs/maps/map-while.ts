import { computed, inject, signal, Signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { awakeEffect } from '@app/core/pages/awake-effect';
import { NetworkStatusService } from '@app/core/phone/network-status.service';
import { selectDevice } from '@app/core/store/shared/shared.selectors';
import { MapService } from './map.service';

/**
 * A map that stands while `isWanted` says so. `build` makes it, and again for another theme, since a map keeps the one
 * in which it was built. There is `null` where there can be no map, at least until the network comes back, and
 * `undefined` until that is known. Call it where a component injects.
 */
export function mapWhile<Drawn extends { destroy(): void }>(
  isWanted: () => boolean,
  build: () => Drawn | null,
): Signal<Drawn | null | undefined> {
  const mapService = inject(MapService);
  const device = inject(Store).selectSignal(selectDevice);
  const theme = computed(() => isWanted() && (device().dark_mode ? 'dark' : 'light'));
  const map = signal<Drawn | null | undefined>(undefined);
  const retries = signal(0);

  inject(NetworkStatusService)
    .changes$.pipe(takeUntilDestroyed())
    .subscribe((isOnline) => {
      if (isOnline && map() === null) retries.update((count) => count + 1);
    });
  awakeEffect((onCleanup) => {
    retries();
    if (!theme()) return;
    let isOver = false;
    onCleanup(() => {
      isOver = true;
      untracked(map)?.destroy();
      map.set(undefined);
      // The service would keep its last markers, and through them the page.
      mapService.removeMarkers();
    });
    void untracked(() => mapService.ready()).then((canBeBuilt) => {
      if (!isOver) map.set(canBeBuilt ? build() : null);
    });
  });
  return map.asReadonly();
}
