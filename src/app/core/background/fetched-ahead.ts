import { inject, Injector, runInInjectionContext, Type } from '@angular/core';
import { BackgroundService } from './background.service';
import { TappedCodeService } from './tapped-code.service';

/**
 * A service whose code comes behind the first page, which needs none of it. Later there may be no network to fetch it.
 * Call it where a component injects:
 *
 *     private readonly toasts = fetchedAhead(() => import('…/toast-controller').then((kit) => kit.ToastController));
 *     const toasts = await this.toasts();
 */
export function fetchedAhead<Service>(load: () => Promise<Type<Service>>): () => Promise<Service> {
  const injector = inject(Injector);
  const tappedCode = inject(TappedCodeService);
  inject(BackgroundService)
    .run('next taps', load)
    .catch(() => undefined);
  return async () => {
    const service = await tappedCode.awaits(load());
    // Some of the kit's are provided nowhere.
    return runInInjectionContext(injector, () => inject(service, { optional: true }) ?? new service());
  };
}
