/*
 * Decides what travellers on tickets have to fill in and turns the result into the passengers part
 * of the request. fieldsOf combines the record, the page config and the feature names into fields
 * with start values and validators; the base class lays the entered values over these and hands
 * them back through passengers. The export then writes one entry per passenger, marking those
 * whose id the insured function returns.
 */
import { inject } from '@angular/core';
import { Validators } from '@angular/forms';
import { Store } from '@ngrx/store';
import { CustomValidators } from '@app/core/forms/custom-validators';
import { selectAccount, selectInvitedTravelerInfo } from '@app/core/store/auth/auth.selectors';
import { TicketPassenger } from '../booking-page.model';
import { ReferenceDataService } from '../reference-data.service';
import { partsOf } from './day-parts';
import { CheckoutPassenger, FieldName, PassengerField, PassengerFields } from './passenger-fields';
import { PassengersSection } from './passengers-section';

/** Who are no family: airlines want to see their passports. */
const passportTypes = ['BU', 'BP', 'CO', 'FT'];
/**
 * A subset of the passport types: BP and FT may owe a passport but no nationality.
 */
const nationalityTypes = ['BU', 'CO'];

const required: PassengerField = { rules: [Validators.required] };
const passportNumber: PassengerField = { rules: [CustomValidators.textAndHyphen] };

/**
 * The names start from the record and can be corrected; the remaining fields start empty. The
 * domestic number may stay empty, the international one may not.
 */
const passportFields = ({ firstName, middleName, lastName }: TicketPassenger) =>
  ({
    passportFirstName: { start: firstName, rules: [Validators.required, CustomValidators.passportName] },
    passportMiddleName: { start: middleName, rules: [CustomValidators.passportName] },
    passportLastName: { start: lastName, rules: [Validators.required, CustomValidators.passportName] },
    passportBirthCountryCode: required,
    passportIssuanceDate: required,
    domesticPassportNumber: passportNumber,
    internationalPassportNumber: { rules: [Validators.required, CustomValidators.textAndHyphen] },
    passportExpiryDate: required,
    passportCountryCode: required,
    passportIssuanceCountryCode: required,
  }) satisfies PassengerFields;

/**
 * The empty record serves just to obtain the keys, so this list cannot fall behind passportFields.
 */
const passportNames = Object.keys(passportFields({} as TicketPassenger)) as FieldName[];

/** Who flies on tickets. */
export class TicketPassengersSection extends PassengersSection<TicketPassenger> {
  private readonly featureNames = inject(ReferenceDataService).featureNames;
  private readonly store = inject(Store);
  private readonly account = this.store.selectSignal(selectAccount);
  private readonly invitation = this.store.selectSignal(selectInvitedTravelerInfo);

  /** `insured` are those whom an insurance covers, by their ids. */
  constructor(private readonly insured: () => readonly string[]) {
    // The insured function is called during export and not here, so it may refer to a section that
    // is created later.
    super();
  }

  override isFlying(): boolean {
    return true;
  }

  override export() {
    // Keyed by position in the sorted list, '0', '1' and so on, not by passenger id.
    return {
      passengers: Object.fromEntries(this.passengers().map((each, index) => [index, this.tell(each)])),
    };
  }

  protected override fieldsOf(record: TicketPassenger): PassengerFields {
    const { gender, birthDate, middleName, nationality, passengerType } = record;
    const asksNationality =
      this.featureNames().includes('checkout_buddy_pass_nationality') &&
      nationalityTypes.includes(passengerType);
    const asksPassport = !!this.bookingPage.config().requirePassport && passportTypes.includes(passengerType);
    // Spreading false adds nothing, so a field that is not asked is absent and gets no control or
    // validator.
    return {
      middleName: {
        start: middleName,
        rules: [Validators.maxLength(20), CustomValidators.passengerName],
      },
      birthDate: { ...required, start: birthDate },
      gender: { ...required, start: gender || this.genderOf(record) },
      ...(asksNationality && { nationality: { ...required, start: nationality } }),
      ...(asksPassport && passportFields(record)),
    };
  }

  protected override emailOf({ email }: TicketPassenger): string {
    // The || skips empty strings too, so an email of '' on the record still falls back to the page
    // and then to the account.
    return email || this.bookingPage.info()?.userEmail || this.account()?.personalEmail || '';
  }

  /** The session knows that of the member alone, and some book for another employee. */
  private genderOf({ passengerType }: TicketPassenger): string | undefined {
    const isOwnTrip = !this.invitation() && !this.bookingPage.isCobusAdmin;
    return isOwnTrip && passengerType === 'EM' ? this.account()?.gender : undefined;
  }

  private tell({ record, fields, values }: CheckoutPassenger<TicketPassenger>) {
    const { firstName, lastName, passengerHash, passengerId, passengerType } = record;
    // Goes by the fields asked, not by the values, so the passport keys are left out for somebody
    // who owes no passport.
    const ofPassport = passportNames.filter((name) => name in fields).map((name) => [name, values[name]]);
    return {
      firstName,
      lastName,
      middleName: values.middleName,
      insuranced: this.insured().includes(String(passengerId)) ? '1' : '0',
      birthDate: partsOf(values.birthDate),
      email: values.email,
      gender: values.gender,
      passengerHash,
      passengerId,
      passengerType,
      nationality: values.nationality ?? record.nationality,
      ...Object.fromEntries(ofPassport),
    };
  }
}
