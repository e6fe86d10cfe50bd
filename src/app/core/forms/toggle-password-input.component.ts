import { Component, computed, input, linkedSignal, model } from '@angular/core';
import { ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { alertOutline, checkmark, eyeOffOutline, eyeOutline, lockClosedOutline } from 'ionicons/icons';
import { FieldErrorComponent } from './field-error.component';
import { InvalidInputDirective } from './invalid-input.directive';

/** What the member is told while typing; whether the form accepts the password, its validators decide. */
const rules = [
  { text: _('errors.password.rules1'), pattern: /^.{8,}$/s },
  { text: _('errors.password.rules2'), pattern: /[A-Z]/ },
  { text: _('errors.password.rules3'), pattern: /[a-z]/ },
  { text: _('errors.password.rules4'), pattern: /\d/ },
  { text: _('errors.password.rules5'), pattern: /[!-/:-@[-_{-}]/ },
];

/**
 * A password field that can show what was typed and lists what a new password needs. Its control becomes touched
 * only when the page says so.
 */
@Component({
  selector: 'orvo-toggle-password-input',
  imports: [FieldErrorComponent, InvalidInputDirective, IonIcon, IonInput, TranslatePipe],
  templateUrl: './toggle-password-input.component.html',
  styleUrl: './toggle-password-input.component.scss',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: TogglePasswordInputComponent, multi: true }],
})
export class TogglePasswordInputComponent implements ControlValueAccessor {
  readonly type = model<'password' | 'text'>('password');
  /** The translation key of the field's label. */
  readonly placeHolder = input<string>(_('password'));
  /** What the message begins with, if not with the label. An empty text: there is none, only the red frame. */
  readonly errorLabel = input<string>();
  readonly value = input('');
  /** Outlines the field as erroneous, whatever its control says. */
  readonly error = input(false);
  readonly disabled = input(false);
  /** Lists the rules for a new password. */
  readonly showTooltip = input(true);
  /** Tells password managers which password to offer; by default a new one where the rules are listed. */
  readonly autocomplete = input<'current-password' | 'new-password' | 'off'>();

  protected readonly text = linkedSignal(() => this.value());
  protected readonly isDisabled = linkedSignal(() => this.disabled());
  protected readonly icon = computed(() => (this.type() === 'text' ? 'eye-off-outline' : 'eye-outline'));
  protected readonly rules = computed(() =>
    rules.map(({ text, pattern }) => ({ text, met: pattern.test(this.text()) })),
  );

  private hasUserWrite = false;
  private onChange: (text: string | null) => void = () => undefined;

  constructor() {
    addIcons({ alertOutline, checkmark, eyeOffOutline, eyeOutline, lockClosedOutline });
  }

  toggle(): void {
    this.type.update((type) => (type === 'text' ? 'password' : 'text'));
  }

  /** Takes the text from the field and from the form alike; the form hears of everything but emptiness at first. */
  writeValue(text: string | null): void {
    this.text.set(text ?? '');
    this.hasUserWrite ||= !!text;
    if (this.hasUserWrite) this.onChange(text);
  }

  registerOnChange(onChange: (text: string | null) => void): void {
    this.onChange = onChange;
  }

  setDisabledState(isDisabled: boolean): void {
    this.isDisabled.set(isDisabled);
  }

  registerOnTouched(): void {
    // Leaving the field is no reason for an error yet.
  }
}
