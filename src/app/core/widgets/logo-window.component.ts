import { Component } from '@angular/core';

/** The first letter of the app's name, a cabin window at sunrise: `<svg orvoLogoWindow />`. */
@Component({
  selector: 'svg[orvoLogoWindow]',
  template: `
    <svg:path d="M7.6 33a8.4 8.4 0 1 1 14.8 0z" />
    <svg:rect x="2.6" y="2.6" width="24.8" height="30.8" rx="11.6" />
  `,
  styles: `
    path {
      fill: var(--ion-color-secondary);
    }
    rect {
      fill: none;
      stroke: var(--ion-color-primary);
      stroke-width: 5.2;
    }
  `,
  host: { viewBox: '0 0 30 36' },
})
export class LogoWindowComponent {}
