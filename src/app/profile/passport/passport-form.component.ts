/*
 * Describes the passport fields in three groups and builds their form from the configuration and
 * the given values. The fields are drawn by the shared component; this class adds the limits of
 * the dates and the countries to choose from. Whoever holds it reads the state and the values
 * through its public methods. They all work on the one computed form, which lasts until an input
 * changes.
 */
import { Component, computed, ElementRef, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { _ } from '@ngx-translate/core';
import { PassportDetails } from '@app/account/member/eligible-traveler.model';
import { ProfileFieldConfig } from '@app/account/member/profile.model';
import { dayFromToday } from '@app/core/dates/day';
import { changesIn } from '@app/core/forms/changes-in';
import { CustomValidators } from '@app/core/forms/custom-validators';
import { showMistakes } from '@app/core/forms/show-mistakes';
import { CountriesActions } from '@app/core/store/shared/shared.actions';
import { selectCountries } from '@app/core/store/shared/shared.selectors';
import { ConfiguredFieldsComponent } from '../configured-fields/configured-fields.component';
import { ConfiguredField, configuredForm } from '../configured-fields/configured-form';

/**
 * Ties the names to the keys of the passport details, so a misspelt one doesn't compile.
 */
type PassportField = ConfiguredField<keyof PassportDetails>;

/**
 * `satisfies` checks the shape but keeps `kind` as the literal 'text', which the spread below
 * needs.
 */
const ofName = {
  kind: 'text',
  isName: true,
  rules: [CustomValidators.passportName],
} satisfies Partial<PassportField>;
/**
 * The rule is dropped where a number is required, as `configuredForm` adds it only to optional
 * fields.
 */
const ofNumber = {
  kind: 'text',
  isSecret: true,
  optionalRules: [CustomValidators.textAndHyphen],
} satisfies Partial<PassportField>;

/** As they stand on the screen. */
const groups = (): PassportField[][] => {
  // Worked out anew for each form, so the limits follow the current day. In 2030 an expiration
  // date may run from today to 2040-12-31.
  const year = new Date().getFullYear();
  return [
    [
      { ...ofNumber, name: 'passportNumber', label: _('passport_number') },
      { ...ofNumber, name: 'passportNumberDomestic', label: _('passport_number_domestic') },
      {
        kind: 'date',
        name: 'passportIssuanceDate',
        label: _('issuance_date'),
        min: '1910-01-01',
        max: `${year}-12-31`,
      },
      {
        kind: 'date',
        name: 'passportExpirationDate',
        label: _('expiration_date'),
        min: dayFromToday(),
        max: `${year + 10}-12-31`,
      },
      { kind: 'select', name: 'passportIssuanceCountry', label: _('country_of_issuance') },
    ],
    [
      { ...ofName, name: 'passportFirstName', label: _('first_name') },
      { ...ofName, name: 'passportMiddleName', label: _('middle_name') },
      { ...ofName, name: 'passportLastName', label: _('last_name') },
    ],
    [
      { kind: 'select', name: 'passportNationality', label: _('country') },
      { kind: 'select', name: 'passportCountryBirth', label: _('country_of_birth') },
    ],
  ];
};

/** The passport of the member or of a traveler. What is missing shows at once. */
@Component({
  selector: 'orvo-passport-form',
  imports: [ConfiguredFieldsComponent],
  template: `
    <orvo-configured-fields [groups]="groups" [form]="form()" [config]="config()" [choices]="choices()" />
  `,
})
export class PassportFormComponent {
  private readonly store = inject(Store);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly countries = this.store.selectSignal(selectCountries);

  readonly values = input.required<PassportDetails>();
  readonly config = input.required<ProfileFieldConfig>();

  protected readonly groups = groups();
  /**
   * A new configuration or new values make a new form. What was typed into the former one is lost,
   * and `isEdited` starts again at false.
   */
  protected readonly form = computed(() => {
    const form = configuredForm(this.groups.flat(), this.config(), this.values());
    // Touched is not dirty: mistakes can show although the member has edited nothing.
    form.markAllAsTouched();
    return form;
  });
  /**
   * The keys must be the names of the select fields above. The lists fill by themselves once the
   * countries are in the store.
   */
  protected readonly choices = computed(() => {
    const countries = this.countries().map(({ code, name }) => ({ value: code, label: name }));
    return {
      passportIssuanceCountry: countries,
      passportNationality: countries,
      passportCountryBirth: countries,
    };
  });

  constructor() {
    this.store.dispatch(CountriesActions.loadCountries(true));
  }

  /** The member has changed something in it. */
  isEdited(): boolean {
    return this.form().dirty;
  }

  /** There is nothing to save. */
  isLocked(): boolean {
    // True only when the configuration enables none of the fields, since one enabled control keeps
    // the form enabled.
    return this.form().disabled;
  }

  isValid(): boolean {
    // Also false for a locked form, so `isLocked` is needed to tell the two apart.
    return this.form().valid;
  }

  /** All ten fields. A date that was picked has a time. */
  value(): PassportDetails {
    // The raw value keeps the locked fields, which the plain `value` of a form leaves out.
    return this.form().getRawValue();
  }

  /** Of these, what was changed. */
  changes(): PassportDetails {
    return changesIn(this.form(), this.value());
  }

  touchForms(): void {
    showMistakes(this.form(), this.element);
  }
}
