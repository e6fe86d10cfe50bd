import { Component, computed, inject, input } from '@angular/core';
import { AbstractControl, NgControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { followControl } from './control-value';
import { ErrorDisplayComponent } from './error-display.component';

let count = 0;

/**
 * The last row of every form field: says what is wrong with the control once that is touched. Screen readers read it
 * with the input: `<ion-input [attr.aria-describedby]="mistake.id" /> <orvo-field-error #mistake label="email" />`.
 */
@Component({
  selector: 'orvo-field-error',
  imports: [ErrorDisplayComponent, TranslatePipe],
  template: `
    @if (label()) {
      <orvo-error-display [control]="followed()" [fieldLabel]="label() | translate" [isShown]="isShown()" />
    }
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden;
      border-radius: var(--orvo-radius-control);
    }

    // Whoever is still choosing has missed nothing yet.
    ion-select.select-expanded + :host {
      display: none;
    }

    :host-context(.fields) {
      border-radius: 0;

      orvo-error-display:not(:empty) {
        border-top: 1px solid var(--orvo-control);
      }
    }
  `,
  host: { '[id]': 'id' },
})
export class FieldErrorComponent {
  private readonly field = inject(NgControl, { optional: true });

  /** A field that is the control's value accessor leaves it out. */
  readonly control = input<AbstractControl>();
  /** The translation key of what the message begins with. An empty text leaves it at the red frame. */
  readonly label = input.required<string>();

  readonly id = `field-error-${++count}`;
  protected readonly followed = computed(() => this.control() ?? this.field?.control);
  readonly isShown = followControl(this.followed, (control) => !!control?.invalid && control.touched);
}
