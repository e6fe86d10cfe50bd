/*
 * Renders one passenger form field from a table that maps field names to a label, a kind and input
 * hints. The given name picks both the table row and the form control of the same name. Country
 * choices come from the store, and a row for a state also names the field with the country it
 * depends on. Signals recompute row, control and choices when the inputs or the store change.
 */
import { Component, computed, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonInput } from '@ionic/angular/ion-input';
import { Store } from '@ngrx/store';
import { _ } from '@ngx-translate/core';
import { DateFieldComponent } from '@app/core/forms/date-field.component';
import { SelectFieldComponent } from '@app/core/forms/select-field.component';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { selectCountries } from '@app/core/store/shared/shared.selectors';
import { StateFieldComponent } from './listing-request/state-field.component';
import { FieldName, PassengerForm } from './passenger-fields';

interface Row {
  label: string;
  /** What the message about a mistake begins with, if not with the label. */
  errorLabel?: string;
  /**
   * Tells rows apart: StateRow has the kind 'state', so a check of this value narrows the union
   * and makes its country available.
   */
  kind: 'text' | 'birthday' | 'date' | 'expiry' | 'country';
  maxlength?: number;
  inputmode?: IonInput['inputmode'];
  autocomplete?: IonInput['autocomplete'];
  autocapitalize?: 'words' | 'characters';
}
/** A state, and the field that holds its country. */
interface StateRow {
  label: string;
  kind: 'state';
  /**
   * Names another field of the form, as birthState does with birthPlace and stateContact with
   * contactCountry.
   */
  country: FieldName;
}

/**
 * The spreads below copy these defaults; satisfies checks them against Row while the literal
 * 'text' stays narrow enough for the union.
 */
const name = { kind: 'text', autocapitalize: 'words' } satisfies Partial<Row>;
/**
 * Used as it stands for the passport, while the row middleName adds a maxlength of 20.
 */
const middleName = {
  ...name,
  label: _('middle_name_optional'),
  errorLabel: _('middle_name'),
} satisfies Row;
/**
 * Shared by the domestic and the international number. The row passportNumber spells out its own
 * options and has no maxlength.
 */
const passportNumber = {
  kind: 'text',
  maxlength: 20,
  autocapitalize: 'characters',
} satisfies Partial<Row>;

/** All but the few choices that stand open, gender and type of ticket. */
const rows = {
  middleName: { ...middleName, maxlength: 20 },
  birthDate: { kind: 'birthday', label: _('date_of_birth') },
  nationality: { kind: 'country', label: _('nationality') },
  ticketNumber: { kind: 'text', label: _('ticket_number'), maxlength: 14, inputmode: 'numeric' },

  passportFirstName: { ...name, label: _('first_name') },
  passportMiddleName: middleName,
  passportLastName: { ...name, label: _('last_name') },
  passportBirthCountryCode: { kind: 'country', label: _('country_of_birth') },
  passportIssuanceDate: { kind: 'date', label: _('issuance_date') },
  domesticPassportNumber: { ...passportNumber, label: _('profile.info.passportNumberDomestic') },
  internationalPassportNumber: { ...passportNumber, label: _('passport_number') },
  passportExpiryDate: { kind: 'expiry', label: _('expiration_date') },
  passportCountryCode: { kind: 'country', label: _('profile.info.passportNationality') },
  passportIssuanceCountryCode: { kind: 'country', label: _('country_of_issuance') },

  birthPlace: { kind: 'country', label: _('birth_place') },
  birthState: { kind: 'state', label: _('birth_state'), country: 'birthPlace' },
  birthCity: { ...name, label: _('birth_city') },
  citizenship: { kind: 'country', label: _('citizenship') },
  residenceCountry: { kind: 'country', label: _('residence_country') },
  passportNumber: { kind: 'text', label: _('passport_number'), autocapitalize: 'characters' },
  passportExpirationDate: { kind: 'expiry', label: _('profile.info.passportExpirationDate') },
  passportIssuanceCountry: { kind: 'country', label: _('country_of_issuance') },
  address: { ...name, label: _('street_address'), autocomplete: 'street-address' },
  city: { ...name, label: _('birth_city'), autocomplete: 'address-level2' },
  zip: { kind: 'text', label: _('zip_code'), autocomplete: 'postal-code', autocapitalize: 'characters' },
  contactCountry: { kind: 'country', label: _('country') },
  stateContact: { kind: 'state', label: _('birth_state'), country: 'contactCountry' },
  emergencyContactFname: { ...name, label: _('first_name') },
  emergencyContactLname: { ...name, label: _('last_name') },
  emergencyContactPhone: { kind: 'text', label: _('phone_number'), inputmode: 'numeric' },
} satisfies Partial<Record<FieldName, Row | StateRow>>;

/** One field of a passenger's form. Where the form lacks it, nothing shows. */
@Component({
  selector: 'orvo-passenger-field',
  imports: [
    DateFieldComponent,
    ReactiveFormsModule,
    SelectFieldComponent,
    StateFieldComponent,
    TextFieldComponent,
  ],
  templateUrl: './passenger-field.component.html',
  styles: ':host { display: block }',
})
export class PassengerFieldComponent {
  /**
   * Names outside the table, gender and ticketType, are refused at compile time.
   */
  readonly name = input.required<keyof typeof rows>();
  readonly form = input.required<PassengerForm>();
  /** A date that can be taken away again. */
  readonly clearable = input(false);

  /**
   * Widened to the union, since the rows differ in their optional properties and a template could
   * not read maxlength from all of them otherwise.
   */
  protected readonly row = computed<Row | StateRow>(() => rows[this.name()]);
  /**
   * Undefined when the form was built without this field, because the controls of a PassengerForm
   * are optional.
   */
  protected readonly control = computed(() => this.form().controls[this.name()]);

  /** No passport is valid for longer. */
  protected readonly expiryYears = [0, 26].map((years) => String(new Date().getFullYear() + years));
  private readonly countries = inject(Store).selectSignal(selectCountries);
  /**
   * The country code is the value kept in the form, and the name is what the list shows.
   */
  protected readonly countryChoices = computed(() =>
    this.countries().map(({ code, name }) => ({ value: code, label: name })),
  );
}
