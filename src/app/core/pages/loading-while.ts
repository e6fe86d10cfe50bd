import { computed, inject } from '@angular/core';
import type { LoadingOptions } from '@ionic/angular';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { awakeEffect } from './awake-effect';

/**
 * Covers the app with the loading overlay while `overlay` says so, by `true` or the overlay's options, and no longer
 * than its caller is there. Call it where a component injects; a page often adds `isPageShown`.
 */
export function loadingWhile(overlay: () => boolean | LoadingOptions): void {
  const loadingHelper = inject(LoadingHelper);
  const needed = computed(overlay, {
    equal: (one, other) => JSON.stringify(one) === JSON.stringify(other),
  });
  awakeEffect((onCleanup) => {
    const options = needed();
    if (!options) return;
    void loadingHelper.present(options === true ? undefined : options);
    onCleanup(() => void loadingHelper.dismiss());
  });
}
