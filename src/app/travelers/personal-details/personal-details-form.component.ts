/*
 * Builds the form for one person's details from a table of rows, fills it once from the inputs,
 * and hands back a cleaned-up value when everything is right. The module-level `lines` table ties
 * each row to its control, its flag and its rules. On init the values go in first, and then each
 * row is locked or given validators according to its value and its flags. The address is edited in
 * a child form, whose values are copied into this form's controls. A host can listen for the
 * output, or call the submit method itself and read what it returns.
 */
import {
  Component,
  computed,
  ElementRef,
  inject,
  input,
  OnInit,
  output,
  Signal,
  viewChild,
} from '@angular/core';
import {
  FormControl,
  NonNullableFormBuilder,
  ReactiveFormsModule,
  ValidatorFn,
  Validators,
} from '@angular/forms';
import { IonInput } from '@ionic/angular/ion-input';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { Store } from '@ngrx/store';
import { _, translate, TranslatePipe } from '@ngx-translate/core';
import { ProfileHelper } from '@app/account/member/profile.helper';
import { DateFieldComponent } from '@app/core/forms/date-field.component';
import { FieldErrorComponent } from '@app/core/forms/field-error.component';
import { changesIn } from '@app/core/forms/changes-in';
import { CustomValidators } from '@app/core/forms/custom-validators';
import { PhoneFieldComponent } from '@app/core/forms/phone-field.component';
import { Choice } from '@app/core/forms/pick-list.component';
import { SelectFieldComponent } from '@app/core/forms/select-field.component';
import { showMistakes } from '@app/core/forms/show-mistakes';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { PhoneNumberHelper } from '@app/core/phone-numbers/phone-number.helper';
import { formatPhone } from '@app/core/phone-numbers/stored-phone';
import { selectCountries } from '@app/core/store/shared/shared.selectors';
import { AddressFields, AddressFormComponent } from '../address/address-form.component';
import { Address } from '../address/address.model';
import {
  AddressRow,
  DetailsRow,
  EmployeeAirline,
  PersonalDetailsConfig,
  PersonalDetailsDisabledConfig,
  PersonalDetailsFormValues,
  PersonalDetailsValidatorConfig,
  PersonalDetailsValue,
} from './personal-details.model';

/**
 * One field of the table. The same row decides whether the field shows, whether it is locked, and
 * which validators its control gets.
 */
interface Row {
  /**
   * Both the control in the form and the key in the result. It can differ from the flag:
   * `personalEmail` goes with `Email`, so `displayEmail` shows it.
   */
  name: keyof PersonalDetailsValue;
  /** As the flags name it. */
  flag: DetailsRow;
  label: string;
  kind: 'text' | 'select' | 'date' | 'birthday' | 'phone' | 'toggle';
  /**
   * Added by `setRules` only where the row is not disabled and is either shown or required.
   */
  rules?: ValidatorFn[];
  type?: IonInput['type'];
  autocomplete?: IonInput['autocomplete'];
  autocapitalize?: string;
}

/**
 * Shared by the three names. `setRules` recognises a name by finding `textName` among the rules,
 * so a name without that rule would lose its special treatment.
 */
const ofName = {
  kind: 'text',
  rules: [CustomValidators.textName],
  autocapitalize: 'words',
} satisfies Partial<Row>;

/** As they stand on the screen. */
const lines: Row[][] = [
  [{ ...ofName, name: 'firstName', flag: 'FirstName', label: _('first_name'), autocomplete: 'given-name' }],
  [
    {
      ...ofName,
      name: 'middleName',
      flag: 'MiddleName',
      label: _('middle_name'),
      autocomplete: 'additional-name',
    },
  ],
  [{ ...ofName, name: 'lastName', flag: 'LastName', label: _('last_name'), autocomplete: 'family-name' }],
  [
    { kind: 'select', name: 'gender', flag: 'Gender', label: _('gender') },
    { kind: 'birthday', name: 'birthDate', flag: 'Birthdate', label: _('date_of_birth') },
  ],
  [
    {
      kind: 'text',
      name: 'personalEmail',
      flag: 'Email',
      label: _('email'),
      type: 'email',
      autocomplete: 'email',
    },
  ],
  [{ kind: 'select', name: 'deleted', flag: 'Deleted', label: _('deleted') }],
  [
    {
      kind: 'text',
      name: 'knownTravelerNumber',
      flag: 'KnownTravelerNumber',
      label: _('known_traveler_number'),
      rules: [CustomValidators.text, CustomValidators.textWithoutBlankSpaces],
    },
  ],
  [{ kind: 'text', name: 'fqtvNumber', flag: 'FqtvNumber', label: _('fqtv_number') }],
  [{ kind: 'phone', name: 'homePhone', flag: 'PhoneNumber', label: _('phone_number') }],
  [{ kind: 'date', name: 'hireDate', flag: 'HireDate', label: _('profile.employment.hire_date') }],
  [{ kind: 'text', name: 'employeeNumber', flag: 'EmployeeNumber', label: _('employee_number') }],
  [{ kind: 'select', name: 'employeeAirline', flag: 'EmployeeAirline', label: _('company') }],
  [{ kind: 'toggle', name: 'traveling', flag: 'TravelingToggle', label: _('flights.traveling') }],
  [
    {
      kind: 'select',
      name: 'countryOfResidence',
      flag: 'CountryOfResidence',
      label: _('country_of_residence'),
    },
  ],
];

/** Asks for the details of one person. Who opens it says which. */
@Component({
  selector: 'orvo-personal-details-form',
  imports: [
    AddressFormComponent,
    DateFieldComponent,
    FieldErrorComponent,
    IonToggle,
    PhoneFieldComponent,
    ReactiveFormsModule,
    SelectFieldComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './personal-details-form.component.html',
  styleUrl: './personal-details-form.component.scss',
})
export class PersonalDetailsFormComponent implements OnInit {
  /**
   * Turns the text of the phone field into the phone element of the result.
   */
  private readonly phoneNumberHelper = inject(PhoneNumberHelper);
  private readonly profileHelper = inject(ProfileHelper);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly countries = inject(Store).selectSignal(selectCountries);

  readonly config = input<PersonalDetailsConfig>({});
  readonly disabledInputConfig = input<PersonalDetailsDisabledConfig>({});
  readonly validatorConfig = input<PersonalDetailsValidatorConfig>({});
  /**
   * Read once, in `ngOnInit`. Values that are set later do not reach the controls.
   */
  readonly formValues = input<PersonalDetailsFormValues>({});
  /** The member's own profile, where names that are there cannot be changed. */
  readonly isProfileScreen = input(true);
  readonly isInvitedTraveler = input(false);
  /** Where no personal address may lie. */
  readonly blockedDomains = input<string[]>([]);
  /** Shows the mistakes of the first values at once. */
  readonly defaultTouchForm = input(true);
  readonly strictPhoneValidation = input(false);
  readonly employeeAirlines = input<EmployeeAirline[]>([]);

  /**
   * Fires only for a form without mistakes, with the same object that the submit method returns.
   */
  readonly formSubmitted = output<PersonalDetailsValue>();

  /** In the order of the result. */
  protected readonly form = inject(NonNullableFormBuilder).group({
    employeeNumber: '',
    countryCode: '',
    mobileCountryCode: '',
    personalEmail: '',
    firstName: '',
    lastName: '',
    middleName: '',
    homePhone: '',
    birthDate: '',
    hireDate: '',
    gender: '',
    street: '',
    address: '',
    country: '',
    countryOfResidence: '',
    city: '',
    zip: '',
    state: '',
    aptUnit: '',
    traveling: '' as boolean | string,
    deleted: '',
    knownTravelerNumber: '',
    fqtvNumber: '',
    employeeAirline: '',
  });

  /**
   * Drops the hidden rows, then the lines left empty. Gender and birthday share a line: with only
   * `displayGender` on, that line keeps one row, and with neither on it goes altogether.
   */
  protected readonly lines = computed(() =>
    lines.map((line) => line.filter((row) => this.isShown(row))).filter((line) => line.length),
  );
  /**
   * The counterpart of the shown lines. A row in here can still be required, and then it keeps the
   * form invalid although it is not among the lines.
   */
  protected readonly hiddenRows = computed(() => lines.flat().filter((row) => !this.isShown(row)));
  /**
   * The cast is needed because these translation keys are read as whole lists of choices, not as
   * single texts.
   */
  private readonly genders = translate('genders') as Signal<Choice[]>;
  private readonly yesOrNo = translate('profile.employment.traveling_options') as Signal<Choice[]>;
  /**
   * Options by control name, for the rows of kind `select`. An airline's `key` becomes the stored
   * value and its `value` the label. A country is stored by its code.
   */
  protected readonly choices = computed<Partial<Record<Row['name'], Choice[]>>>(() => ({
    gender: this.genders(),
    deleted: this.yesOrNo(),
    employeeAirline: this.employeeAirlines().map(({ key, value }) => ({ value: key, label: value })),
    countryOfResidence: this.countries().map(({ code, name }) => ({ value: code, label: name })),
  }));
  /**
   * The address has no rows in the table, so its flags are translated for the child form here:
   * `disabledZip` becomes `zipCode`, for instance.
   */
  protected readonly readOnlyAddress = computed(() => {
    const flags = this.disabledInputConfig();
    return addressFields((name) => flags[`disabled${name}`]);
  });
  /**
   * The same translation for what must be filled in: `requireStreet` becomes `street`.
   */
  protected readonly requiredAddress = computed(() => {
    const flags = this.validatorConfig();
    return addressFields((name) => flags[`require${name}`]);
  });

  /**
   * Undefined while no address form is rendered, which is why its callers use `?.`.
   */
  private readonly addressForm = viewChild(AddressFormComponent);

  ngOnInit(): void {
    // These four are taken out because their names or shapes differ from the controls. The rest
    // goes in under its own name, and a value that is missing falls back to the control's empty
    // default.
    const { email, birthdate, phoneNumber, address, ...values } = this.formValues();
    this.form.reset({
      ...values,
      // Hosts hand over whole accounts, which have an address too.
      ...noAddress,
      ...(this.config().displayAddressComponent && address),
      personalEmail: email,
      // A time would turn it into another day elsewhere.
      birthDate: birthdate?.slice(0, 10),
      homePhone: formatPhone(values.countryCode || '1', phoneNumber),
    });
    // Has to follow the reset: whether a name is locked, and which value counts as the one on
    // file, depends on what the controls hold by now. Hidden rows are included, since they can be
    // required too.
    for (const row of lines.flat()) this.setRules(row);

    // An invited traveler's email is disabled, which also takes it out of validation. The blocked
    // domains are checked only where the email is shown.
    const { personalEmail } = this.form.controls;
    if (this.isInvitedTraveler()) personalEmail.disable();
    if (this.config().displayEmail) {
      personalEmail.addValidators(CustomValidators.checkBlockedDomains(this.blockedDomains()));
      // Adding a validator does not run it, so the value already there has to be checked again.
      personalEmail.updateValueAndValidity();
    }
    if (this.defaultTouchForm()) this.form.markAllAsTouched();
  }

  /**
   * Asks for "not invalid" instead of "valid", because a group whose controls are all disabled is
   * neither. Without an address form, that half counts as right.
   */
  isValid(): boolean {
    return !this.form.invalid && (this.addressForm()?.isValid() ?? true);
  }

  /** The details, or nothing when there are mistakes, which then show. */
  onPersonalDetailsSubmitted(): PersonalDetailsValue | undefined {
    if (!this.isValid()) {
      this.addressForm()?.validate();
      showMistakes(this.form, this.element);
      return undefined;
    }
    // The raw value includes disabled controls. The plain `value` would leave out a locked first
    // name, for example.
    const values = this.form.getRawValue();
    const homePhone = this.phoneNumberHelper.phoneElement(values.homePhone);
    // Overrides what the controls hold: the calling code follows the phone as entered and falls
    // back to the one handed in, and `address` repeats the street.
    const details: PersonalDetailsValue = {
      ...values,
      countryCode: homePhone.country ?? values.countryCode,
      homePhone,
      birthDate: values.birthDate.slice(0, 10),
      address: values.street,
    };
    // The raw value still contains the disabled email, so it has to be removed by hand.
    if (this.isInvitedTraveler()) delete details.personalEmail;
    this.formSubmitted.emit(details);
    return details;
  }

  /** Of these details, what the member has changed in the form. */
  changesIn(details: PersonalDetailsValue): Partial<PersonalDetailsValue> {
    // Calls the imported function, not this method. `partOf` names the control that stands for
    // each dependent field.
    return changesIn(this.form, details, partOf);
  }

  /**
   * Copies the child's address into this form, with `zipCode` going to `zip`. `patchValue` leaves
   * the dirty marks alone, so an edit is marked by hand on `address`, the control to which
   * `partOf` points the other address fields.
   */
  protected takeAddress({ zipCode, ...address }: Address): void {
    this.form.patchValue({ ...address, zip: zipCode });
    if (this.addressForm()?.isEdited()) this.form.controls.address.markAsDirty();
  }

  /**
   * A flag that is left out counts as hidden.
   */
  private isShown({ flag }: Row): boolean {
    return !!this.config()[`display${flag}`];
  }

  /**
   * Locks one control or gives it its validators. It expects the control to hold its first value
   * already.
   */
  private setRules(row: Row): void {
    const { name, flag, rules = [] } = row;
    const control: FormControl = this.form.controls[name];
    const isDisabled = this.disabledInputConfig()[`disabled${flag}`];
    const isRequired = this.validatorConfig()[`require${flag}`];

    // A first or last name can be filled in while it is missing, and not changed on the profile.
    const isFullName = name === 'firstName' || name === 'lastName';
    // On the profile, a first name "Ana" is locked while an empty one stays open. Other rows, the
    // middle name included, follow their flag alone.
    if (isFullName ? control.value && (isDisabled || this.isProfileScreen()) : isDisabled) control.disable();
    // A row that is neither shown nor required gets no validators, so it cannot block the form.
    if (isDisabled || !(isRequired || this.isShown(row))) return;

    const isName = rules.includes(CustomValidators.textName);
    const isOwnName = isName && this.isProfileScreen();
    // Captured now, before anyone can type, as the value that `onceEdited` compares against.
    const onFile = control.value;
    control.addValidators(isOwnName ? rules.map((rule) => CustomValidators.onceEdited(rule, onFile)) : rules);
    // `Validators.required` is content with any text that is not empty, so the phone has a rule of
    // its own.
    if (isRequired)
      control.addValidators(name === 'homePhone' ? CustomValidators.phoneRequired : Validators.required);
    // The rule for names would refuse the member's own.
    if (control.enabled && isName && !isOwnName)
      control.setValue(this.profileHelper.removeAccentsOnObject({ name: control.value }).name);
    // Runs the validators just added against the present value. A disabled control stays disabled
    // through this.
    control.updateValueAndValidity();
  }
}

/** What goes together: half of an address may not fit the other half, if that was changed on another device. */
const partOf: Partial<Record<keyof PersonalDetailsValue, keyof PersonalDetailsValue>> = {
  countryCode: 'homePhone',
  street: 'address',
  aptUnit: 'address',
  city: 'address',
  state: 'address',
  zip: 'address',
  country: 'address',
};

/**
 * Spread into the reset before the given address, so that its fields are blank unless the address
 * component is shown. Like the other constants down here it is read only once a component runs, so
 * it may stand below the class.
 */
const noAddress = { street: '', country: '', city: '', zip: '', state: '', aptUnit: '' };

/** The flags of the address under the names of its fields. */
const addressFields = (flagOf: (row: AddressRow) => boolean | undefined): AddressFields => ({
  street: flagOf('Street'),
  aptUnit: flagOf('AptUnit'),
  city: flagOf('City'),
  state: flagOf('State'),
  zipCode: flagOf('Zip'),
  country: flagOf('Country'),
});
