/*
 * Shows a heading, a group of radio buttons and the error row, and passes what is picked to change
 * in FormField, which keeps it and tells the form. A value set by the form comes back through
 * writeValue and selects the matching button. Picking does not touch the control, so a message
 * waits until something else does, as showMistakes can.
 */
import { Component, input } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '@ngx-translate/core';
import { FieldErrorComponent } from './field-error.component';
import { FormField } from './form-field';
import { Choice } from './pick-list.component';

/** A form's choice among a few, which all show. Its value is that of the choice, or ''. */
@Component({
  selector: 'orvo-radio-field',
  imports: [FieldErrorComponent, IonRadio, IonRadioGroup, TranslatePipe],
  template: `
    <h3 [id]="mistake.id + '-label'">{{ label() | translate }}</h3>
    <ion-radio-group
      [attr.aria-labelledby]="mistake.id + '-label'"
      [attr.aria-describedby]="mistake.id"
      [value]="value()"
      (ionChange)="change($event.detail.value)"
    >
      @for (choice of choices(); track choice.value) {
        <ion-radio
          justify="space-between"
          [attr.lang]="choicesLang()"
          [disabled]="isDisabled()"
          [value]="choice.value"
        >
          {{ choice.label }}
        </ion-radio>
      }
    </ion-radio-group>
    <orvo-field-error #mistake [label]="label()" />
  `,
  styleUrl: './radio-field.component.scss',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: RadioFieldComponent, multi: true }],
})
export class RadioFieldComponent extends FormField<string> {
  /** A translation key. */
  readonly label = input.required<string>();
  /**
   * The values must differ, as they identify both the rows and the selection. Labels are shown as
   * given, without translation.
   */
  readonly choices = input.required<Choice[]>();
  /** Where they are not in the member's language. */
  readonly choicesLang = input<string>();
}
