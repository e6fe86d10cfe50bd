import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Whom to call when an account cannot be made. */
@Component({
  selector: 'orvo-support-line',
  imports: [TranslatePipe],
  template: `
    @let number = 'support_number' | translate;
    {{ 'registration.contact_support_first' | translate }}
    <a [href]="'tel:+1-' + number">(+1) {{ number }}</a>
    {{ 'registration.contact_support_second' | translate }}
  `,
  styles: `
    :host {
      display: block;
      color: var(--orvo-text-2);
      font: var(--orvo-type-small);
    }

    a {
      white-space: nowrap;
    }
  `,
})
export class SupportLineComponent {}
