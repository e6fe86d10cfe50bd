import { DestroyRef, effect, EffectCleanupRegisterFn, EnvironmentInjector, inject } from '@angular/core';

/**
 * An `effect` that also runs while another page lies over the one that it belongs to. The kit takes such a page out of
 * the change detection, and its usual effects sleep. Call it where a component injects.
 */
export function awakeEffect(run: (onCleanup: EffectCleanupRegisterFn) => void): void {
  const watcher = effect(run, { injector: inject(EnvironmentInjector), manualCleanup: true });
  inject(DestroyRef).onDestroy(() => watcher.destroy());
}
