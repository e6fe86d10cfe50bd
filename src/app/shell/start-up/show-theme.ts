import { effect, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectDevice } from '@app/core/store/shared/shared.selectors';

/** Light or dark, as the member chose. index.html does the same before the app is there. */
export function showTheme(): void {
  const device = inject(Store).selectSignal(selectDevice);

  effect(() => {
    const dark = device().dark_mode;
    const page = document.documentElement;
    page.classList.toggle('ion-palette-dark', dark);
    document.body.setAttribute('data-dark-mode', String(dark));
    const toolbar = getComputedStyle(page).getPropertyValue('--ion-toolbar-background');
    document.querySelector('meta[name=theme-color]')?.setAttribute('content', toolbar);
  });
}
