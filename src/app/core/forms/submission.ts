import { ElementRef, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { Router } from '@angular/router';
import type { LoadingOptions } from '@ionic/angular';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { showMistakes } from './show-mistakes';

/**
 * What happens when a member sends a form: one with mistakes names them, any other goes out under the loading
 * overlay, and only once however often the button is tapped. Call it where the page injects:
 *
 *     private readonly submit = submission();
 *     const ending = await this.submit(() => this.outcomes.ofCall(() => this.service.save(…)), this.form);
 *
 * Without an ending there is nothing left to do: nothing was sent, or the session is over. Once sent, the form stays
 * locked while the app is on its way to another page.
 */
export function submission(overlay?: LoadingOptions) {
  const page: HTMLElement = inject(ElementRef).nativeElement;
  const loadingHelper = inject(LoadingHelper);
  const router = inject(Router);
  let isBusy = false;
  let wasSent = false;

  return async <Ending>(send: () => Promise<Ending>, form?: FormGroup): Promise<Ending | undefined> => {
    if (isBusy || (wasSent && router.currentNavigation())) return undefined;
    if (form?.invalid) {
      showMistakes(form, page);
      return undefined;
    }
    isBusy = true;
    wasSent = true;
    void loadingHelper.present(overlay);
    try {
      return await send();
    } finally {
      await loadingHelper.dismiss();
      isBusy = false;
    }
  };
}
