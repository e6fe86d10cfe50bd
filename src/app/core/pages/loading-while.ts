import { computed, inject, untracked } from '@angular/core';
import type { LoadingOptions } from '@ionic/angular';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { awakeEffect } from './awake-effect';

/**
 * Covers the app with the loading overlay while `isNeeded` says so, and no longer than its caller is there. Call it
 * where a component injects; a page often adds `isPageShown`. The overlay keeps the options that it came with.
 */
export function loadingWhile(isNeeded: () => boolean, options?: () => LoadingOptions): void {
  const loadingHelper = inject(LoadingHelper);
  const isUp = computed(isNeeded);
  awakeEffect((onCleanup) => {
    if (!isUp()) return;
    void loadingHelper.present(options && untracked(options));
    onCleanup(() => void loadingHelper.dismiss());
  });
}
