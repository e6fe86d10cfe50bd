import { booleanAttribute, Component, input } from '@angular/core';
import { LogoWindowComponent } from './logo-window.component';

/** The app's name as it signs. It is as large as the text around it. */
@Component({
  selector: 'orvo-logo',
  imports: [LogoWindowComponent],
  template: `
    <svg orvoLogoWindow />
    <b translate="no">RVO</b>{{ short() ? '' : ' Travel' }}
  `,
  styles: `
    :host {
      display: inline-block;
      font-weight: 400;
      letter-spacing: -0.02em;
      white-space: nowrap;
    }
    svg {
      width: 0.62em;
      height: 0.745em;
      margin-inline-end: 0.05em;
      vertical-align: -0.01em;
    }
    b {
      color: var(--ion-color-primary);
      font-weight: 750;
    }
  `,
  host: { role: 'img', '[attr.aria-label]': "short() ? 'ORVO' : 'ORVO Travel'" },
})
export class LogoComponent {
  /** As the sign of its own prices. */
  readonly short = input(false, { transform: booleanAttribute });
}
