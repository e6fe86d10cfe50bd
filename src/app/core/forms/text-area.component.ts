/*
 * Joins an Ionic text area and its error message into one form control. Value, disabled state and
 * the handlers for typing and leaving come from FormField; the template only binds them. A missing
 * value from the input event reaches the form as an empty string. The message element decides when
 * the field is outlined, and its id ties it to the field for screen readers.
 */
import { Component, input } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { TranslatePipe } from '@ngx-translate/core';
import { FieldErrorComponent } from './field-error.component';
import { FormField } from './form-field';
import { InvalidInputDirective } from './invalid-input.directive';

/** A field for a text of several lines. */
@Component({
  selector: 'orvo-text-area',
  imports: [FieldErrorComponent, InvalidInputDirective, IonTextarea, TranslatePipe],
  template: `
    <ion-textarea
      labelPlacement="floating"
      autocapitalize="sentences"
      [label]="label() | translate"
      [value]="value()"
      [rows]="5"
      [autoGrow]="true"
      [spellcheck]="true"
      [maxlength]="maxlength()"
      [disabled]="isDisabled()"
      [orvoInvalid]="mistake.isShown()"
      [attr.aria-describedby]="mistake.id"
      (ionInput)="edit($event.detail.value ?? '')"
      (ionBlur)="leave()"
    />
    <orvo-field-error #mistake [label]="errorLabel() ?? label()" />
  `,
  styles: ':host { display: block }',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: TextAreaComponent, multi: true }],
})
export class TextAreaComponent extends FormField<string> {
  /** A translation key, like the next. */
  readonly label = input.required<string>();
  /** What the message begins with, if not with the label. */
  readonly errorLabel = input<string>();
  /**
   * Undefined unless the page sets it, and handed to the text area as it is.
   */
  readonly maxlength = input<number>();
}
