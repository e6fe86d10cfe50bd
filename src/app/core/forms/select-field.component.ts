/*
 * Joins a pick list and an error row to one form control. A pick goes to change and so to the
 * form; leaving the list touches the control only if it is dirty. The error row gives its state
 * and id back to the list, for the frame and the description.
 */
import { Component, input } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { FieldErrorComponent } from './field-error.component';
import { FormField } from './form-field';
import { Choice, PickListComponent } from './pick-list.component';

/** A form's choice from a list. Its value is that of the choice, or ''. */
@Component({
  selector: 'orvo-select-field',
  imports: [FieldErrorComponent, PickListComponent],
  template: `
    <orvo-pick-list
      [label]="label()"
      [choices]="choices()"
      [value]="value()"
      [autocomplete]="autocomplete()"
      [disabled]="isDisabled()"
      [isInvalid]="mistake.isShown()"
      [describedBy]="mistake.id"
      (picked)="change($event)"
      (left)="leave()"
    />
    <orvo-field-error #mistake [label]="label()" />
  `,
  styles: ':host { display: block }',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: SelectFieldComponent, multi: true }],
})
export class SelectFieldComponent extends FormField<string> {
  /** A translation key. */
  readonly label = input.required<string>();
  /**
   * They may arrive after the value: until one matches, the list shows the value itself.
   */
  readonly choices = input.required<Choice[]>();
  readonly autocomplete = input<string>();
}
