import { booleanAttribute, Component, input } from '@angular/core';

/** The app's name as it signs. It is as large as the text around it. */
@Component({
  selector: 'orvo-logo',
  template: `
    <svg viewBox="0 0 30 36">
      <path d="M7.6 33a8.4 8.4 0 1 1 14.8 0z" />
      <rect x="2.6" y="2.6" width="24.8" height="30.8" rx="11.6" />
    </svg>
    <b>RVO</b>{{ short() ? '' : ' Travel' }}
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
    path {
      fill: var(--ion-color-secondary);
    }
    rect {
      fill: none;
      stroke: var(--ion-color-primary);
      stroke-width: 5.2;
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
