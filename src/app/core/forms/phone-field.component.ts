import { Component, computed, inject, output, signal } from '@angular/core';
import { NG_VALIDATORS, NG_VALUE_ACCESSOR, ValidationErrors } from '@angular/forms';
import { IonInput } from '@ionic/angular/ion-input';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { CountryCode, parsePhoneNumberFromString } from 'libphonenumber-js';
import { PhoneNumberHelper } from '@app/core/phone-numbers/phone-number.helper';
import { getCountryCode, getLocalPhoneNumber, StoredPhone } from '@app/core/phone-numbers/stored-phone';
import { CountriesActions } from '@app/core/store/shared/shared.actions';
import { selectCountries } from '@app/core/store/shared/shared.selectors';
import { FieldErrorComponent } from './field-error.component';
import { FormField } from './form-field';
import { InvalidInputDirective } from './invalid-input.directive';
import { PickListComponent } from './pick-list.component';

const noPhone: StoredPhone = '||';

/**
 * The row of a form that takes a phone number, written as people write it in their country. The control's value is
 * the stored form; an empty field is valid. Text between the tags stands under it as a note.
 */
@Component({
  selector: 'orvo-phone-field',
  imports: [FieldErrorComponent, InvalidInputDirective, IonInput, PickListComponent, TranslatePipe],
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

  /** The dialling code of the country, when that changes. */
  readonly dialled = output<string>();

  protected readonly countries = this.store.selectSignal(selectCountries);
  /** Two letters. */
  protected readonly country = signal('US');
  protected readonly callingCode = computed(
    () => this.countries().find(({ code }) => code === this.country())?.phone,
  );
  protected readonly choices = computed(() =>
    this.countries().map(({ code, name, phone }) => ({ value: code, label: `(+${phone}) ${name}` })),
  );
  protected readonly text = signal('');
  private readonly number = computed(() =>
    parsePhoneNumberFromString(this.text(), this.country() as CountryCode),
  );

  constructor() {
    super();
    this.store.dispatch(CountriesActions.loadCountries());
  }

  validate(): ValidationErrors | null {
    return !this.text() || this.number()?.isValid() ? null : { valid: false };
  }

  override writeValue(phone: StoredPhone | null): void {
    const number = parsePhoneNumberFromString(`+${getCountryCode(phone)}${getLocalPhoneNumber(phone)}`);
    if (number?.country) this.country.set(number.country);
    this.text.set(number?.formatNational() ?? '');
  }

  protected updateCountry(country: string): void {
    this.setCountry(country);
    this.formatNumber('');
  }

  protected formatNumber(typed: string): void {
    this.text.set(typed);
    const number = this.number();
    if (!number?.isValid()) {
      this.change(noPhone);
      return;
    }
    // A number may name its own country, as phones do that fill it in.
    if (number.country) this.setCountry(number.country);
    this.text.set(number.formatNational());
    this.change(this.phoneNumberHelper.getRawPhoneNumber('', number.number));
  }

  private setCountry(country: string): void {
    if (country === this.country()) return;
    this.country.set(country);
    this.dialled.emit(String(this.callingCode()));
  }
}
