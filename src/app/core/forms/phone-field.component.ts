import { Component, computed, inject, input, linkedSignal, output, signal } from '@angular/core';
import { NG_VALIDATORS, NG_VALUE_ACCESSOR, ValidationErrors } from '@angular/forms';
import { IonInput } from '@ionic/angular/ion-input';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { CountryCode, parsePhoneNumberFromString, PhoneNumber } from 'libphonenumber-js';
import { PhoneNumberHelper } from '@app/core/phone-numbers/phone-number.helper';
import {
  formatPhone,
  getCountryCode,
  getLocalPhoneNumber,
  StoredPhone,
} from '@app/core/phone-numbers/stored-phone';
import { CountriesActions } from '@app/core/store/shared/shared.actions';
import { selectCountries } from '@app/core/store/shared/shared.selectors';
import { FieldErrorComponent } from './field-error.component';
import { FormField } from './form-field';
import { InvalidInputDirective } from './invalid-input.directive';
import { PickListComponent } from './pick-list.component';
import { caretIn, digitsOf, Typist, TypistDirective } from './typist.directive';

const noPhone: StoredPhone = '||';

/**
 * The row of a form that takes a phone number, written as people write it in their country. The control's value is
 * the stored form; an empty field is valid. Text between the tags stands under it as a note.
 */
@Component({
  selector: 'orvo-phone-field',
  imports: [
    FieldErrorComponent,
    InvalidInputDirective,
    IonInput,
    PickListComponent,
    TranslatePipe,
    TypistDirective,
  ],
  templateUrl: './phone-field.component.html',
  styleUrl: './phone-field.component.scss',
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: PhoneFieldComponent, multi: true },
    { provide: NG_VALIDATORS, useExisting: PhoneFieldComponent, multi: true },
  ],
})
export class PhoneFieldComponent extends FormField<StoredPhone> {
  private readonly store = inject(Store);
  private readonly phoneNumberHelper = inject(PhoneNumberHelper);

  /** Without it, what the form holds is no mistake until the member changes it. */
  readonly strict = input(true);

  /** The dialling code of the country, when that changes. */
  readonly dialled = output<string>();

  protected readonly countries = this.store.selectSignal(selectCountries);
  /** What the form holds. */
  private readonly given = signal<{ country?: string; callingCode: string; text: string }>({
    callingCode: '',
    text: '',
  });
  protected readonly text = linkedSignal(() => this.given().text);
  private readonly knownCountry = linkedSignal(() => this.given().country);
  /** Two letters. Of the countries that share a dialling code, the list names its owner first. */
  protected readonly country = computed(() => {
    const owner = this.countries().find(({ phone }) => String(phone) === this.given().callingCode);
    return this.knownCountry() ?? owner?.code ?? 'US';
  });
  protected readonly callingCode = computed(
    () => this.countries().find(({ code }) => code === this.country())?.phone,
  );
  protected readonly choices = computed(() =>
    this.countries().map(({ code, name, phone }) => ({ value: code, label: `(+${phone}) ${name}` })),
  );
  /** Nothing while no such number can exist. */
  private readonly number = computed(() => this.read(this.text()));

  /** A number may name its own country, as phones do that fill it in. */
  protected readonly typist: Typist = (edit) => {
    const number = this.read(edit.text);
    if (!number?.country) return edit;
    this.setCountry(number.country);
    const text = number.formatNational();
    return { text, caret: caretIn(text, edit) };
  };

  constructor() {
    super();
    this.store.dispatch(CountriesActions.loadCountries(true));
  }

  validate(): ValidationErrors | null {
    const isAccepted = !this.text() || (!this.strict() && this.text() === this.given().text);
    return isAccepted || this.number() ? null : { valid: false };
  }

  override writeValue(phone: StoredPhone | null): void {
    const callingCode = getCountryCode(phone);
    const localNumber = getLocalPhoneNumber(phone);
    const number = parsePhoneNumberFromString(`+${callingCode}${localNumber}`);
    const text = number?.isValid() ? number.formatNational() : localNumber;
    this.given.set({ country: number?.country, callingCode, text });
  }

  protected updateCountry(country: string): void {
    this.setCountry(country);
    this.enter('');
  }

  protected enter(text: string): void {
    this.text.set(text);
    const number = this.number();
    if (number) this.change(this.phoneNumberHelper.getRawPhoneNumber('', number.number));
    else this.change(text ? formatPhone(this.callingCode(), digitsOf(text)) : noPhone);
  }

  private read(text: string): PhoneNumber | undefined {
    const number = parsePhoneNumberFromString(text, this.country() as CountryCode);
    return number?.isValid() ? number : undefined;
  }

  private setCountry(country: string): void {
    if (country === this.country()) return;
    this.knownCountry.set(country);
    this.dialled.emit(String(this.callingCode()));
  }
}
