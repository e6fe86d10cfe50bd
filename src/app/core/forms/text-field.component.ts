import { Component, computed, input } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { lockClosedOutline } from 'ionicons/icons';
import { ClearButtonNameDirective } from '@app/core/widgets/page-parts';
import { FieldErrorComponent } from './field-error.component';
import { FormField } from './form-field';
import { InvalidInputDirective } from './invalid-input.directive';

/**
 * A field for text. Between the tags an icon may stand:
 * `<ion-icon slot="end" name="mail-outline" aria-hidden="true" />`.
 */
@Component({
  selector: 'orvo-text-field',
  imports: [
    ClearButtonNameDirective,
    FieldErrorComponent,
    InvalidInputDirective,
    IonIcon,
    IonInput,
    TranslatePipe,
  ],
  templateUrl: './text-field.component.html',
  styles: ':host { display: block }',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: TextFieldComponent, multi: true }],
})
export class TextFieldComponent extends FormField<string> {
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
  /** Offers a button that empties it. */
  readonly clearable = input(false);
  /** Session recordings show a grey box instead. */
  readonly masked = input(false);
  /** Can only be read, like that of a disabled control, and still counts as a part of its form. */
  readonly locked = input(false);

  protected readonly isReadonly = computed(() => this.locked() || this.isDisabled());

  constructor() {
    super();
    addIcons({ lockClosedOutline });
  }
}
