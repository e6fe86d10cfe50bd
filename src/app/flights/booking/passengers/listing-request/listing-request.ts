/*
 * Defines the extra fields of a listing request and turns their answers into the shape the booking
 * takes. listingRequestFields() picks the fields by kind of airline and fills them from the
 * record. toldListingRequest() later gets such a set of fields and uses its keys to choose what is
 * sent, so a new field needs no second list.
 */
import { Validators } from '@angular/forms';
import { CustomValidators } from '@app/core/forms/custom-validators';
import { ListingPassenger } from '../../booking-page.model';
import { dateOf, listingDate } from '../day-parts';
import { PassengerFields, PassengerValues } from '../passenger-fields';

/** Stands for the state where a country has none. */
export const NO_STATE = 'N/A';

const { required } = Validators;
const { address, alphanumeric, number, text, textName } = CustomValidators;

/** What some airlines want to know of an employee who is listed, with what they know already. */
export function listingRequestFields(of: ListingPassenger, isOfCargoAirline: boolean): PassengerFields {
  // Cargo airlines must have the last name and phone of the contact; for the others these may stay
  // empty. The first name is required by both.
  const ifCargo = isOfCargoAirline ? [required] : [];
  // Spreading false adds nothing, so a cargo airline gets the emergency contact alone. Countries
  // fall back to 'US' even from an empty text, while the other fields start with what is on file.
  return {
    ...(!isOfCargoAirline && {
      birthPlace: { start: of.countryCode || 'US', rules: [required] },
      birthState: { start: of.state, rules: [required] },
      birthCity: { start: of.city, rules: [required, text] },
      citizenship: { start: of.citizenshipCode || 'US', rules: [required] },
      residenceCountry: { start: of.residenceCountryCode || 'US', rules: [required] },
      passportNumber: { start: of.passportNumber, rules: [required, alphanumeric] },
      passportIssuanceDate: { start: dateOf(of.passportIssuanceDate), rules: [required] },
      passportExpirationDate: { start: dateOf(of.passportExpirationDate), rules: [required] },
      passportIssuanceCountry: { start: of.passportCountryCode || 'US', rules: [required] },
      address: { start: of.contactAddress, rules: [required, address] },
      city: { start: of.contactCity, rules: [required, text] },
      zip: { start: of.contactZipCode, rules: [required] },
      contactCountry: { start: of.contactCountryCode || 'US', rules: [required] },
      stateContact: { start: of.contactState, rules: [required] },
    }),
    emergencyContactFname: { start: of.emergencyContactFname, rules: [required, textName] },
    emergencyContactLname: { start: of.emergencyContactLname, rules: [...ifCargo, textName] },
    emergencyContactPhone: { start: of.emergencyContactPhone, rules: [...ifCargo, number] },
  };
}

/** The answers, for the booking. */
export function toldListingRequest(fields: PassengerFields, values: PassengerValues): object {
  // The keys of fields decide what is told, so values of other names are left out.
  const told = (Object.keys(fields) as (keyof PassengerFields)[]).map((name) => {
    const value = values[name];
    // Dates are known by the end of their name: '2034-01-30' goes out as day '30', month '01' and
    // year '2034'. A new date field has to end in 'Date' too.
    if (name.endsWith('Date')) return [name, listingDate(value)];
    // Both birthState and stateContact match, wherever the word stands in the name. 'N/A' only
    // satisfies the required rule in the form, and goes out as an empty text.
    const isWithoutState = value === NO_STATE && /state/i.test(name);
    return [name, isWithoutState ? '' : value];
  });
  // The flag is the text 'true' and not a boolean, and comes last so that no answer can replace
  // it.
  return { ...Object.fromEntries(told), listingRequest: 'true' };
}
