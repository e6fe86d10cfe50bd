import { Component, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { FieldErrorComponent } from './field-error.component';

/**
 * A field for text, with its message: `<orvo-text-field [control]="email" label="email" type="email" />`. Between the
 * tags an icon may stand: `<ion-icon slot="end" name="mail-outline" aria-hidden="true" />`.
 */
@Component({
  selector: 'orvo-text-field',
  imports: [FieldErrorComponent, IonInput, ReactiveFormsModule, TranslatePipe],
  templateUrl: './text-field.component.html',
  styles: ':host { display: block }',
})
export class TextFieldComponent {
  readonly control = input.required<FormControl<string | null>>();
  /** A translation key, like the next. */
  readonly label = input.required<string>();
  /** What the message begins with, if not with the label. */
  readonly errorLabel = input<string>();
  readonly type = input<IonInput['type']>('text');
  readonly inputmode = input<IonInput['inputmode']>();
  readonly maxlength = input<number | null>(null);
  readonly autocomplete = input<IonInput['autocomplete']>('off');
  readonly autocapitalize = input('off');
  readonly enterkeyhint = input<IonInput['enterkeyhint']>('next');
}
