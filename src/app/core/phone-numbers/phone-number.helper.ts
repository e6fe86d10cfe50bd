import { Injectable } from '@angular/core';
import { CountryCode, isSupportedCountry, parsePhoneNumberWithError, PhoneNumber } from 'libphonenumber-js';
import {
  formatPhone,
  fullObject,
  getCountryCode,
  getLocalPhoneNumber,
  isComplete,
  Phone,
  PhoneElement,
  StoredPhone,
} from './stored-phone';

/**
 * Converts and checks phone numbers. It brings the phone-number parser along, so nothing that the start needs
 * may import it; what works without the parser is in `stored-phone.ts`.
 */
@Injectable({ providedIn: 'root' })
export class PhoneNumberHelper {
  readonly getCountryCode = getCountryCode;
  readonly getLocalPhoneNumber = getLocalPhoneNumber;
  readonly formatPhone = formatPhone;
  readonly fullObject = fullObject;
  readonly isValid = isComplete;

  /** Fails when the number cannot be read. */
  phoneObject(phone: Phone): { countryCode: string; number: PhoneNumber } {
    const countryCode = getCountryCode(phone);
    return { countryCode, number: parsePhoneNumberWithError(`+${countryCode}${getLocalPhoneNumber(phone)}`) };
  }

  /** `country` (two letters) is where a number without "+" is dialled. Fails when the number cannot be read. */
  getRawPhoneNumber(country: string, typed: string): StoredPhone {
    if (!typed) return '||';
    const number = parsePhoneNumberWithError(typed, knownCountry(country));
    // "+1 213 373 4253": the blanks show where the area code ends. An extension has no place in the stored form.
    const [callingCode, area, ...rest] = number
      .formatInternational({ formatExtension: (withoutExtension) => withoutExtension })
      .slice(1)
      .split(' ');
    // Bolivia and some islands have no area codes. Without its third part a phone would count as incomplete.
    if (!rest.length) return formatPhone(callingCode, area);
    return `${callingCode}|${area}|${rest.join('')}`;
  }

  /** What the parser cannot read is handed on as it is. */
  phoneElement(phone: Phone): PhoneElement {
    const localNumber = getLocalPhoneNumber(phone);
    if (!localNumber) return { country: null, country_alpha: 'US', area: '', number: '' };
    try {
      const { number } = this.phoneObject(phone);
      const [country, area, rest] = this.getRawPhoneNumber('', number.number).split('|');
      return { country, country_alpha: number.country ?? 'US', area, number: rest };
    } catch {
      const { country, area, number } = fullObject(getCountryCode(phone), localNumber);
      return { country, country_alpha: 'US', area, number };
    }
  }

  /** Whether the number on file can exist. For what the parser cannot read, a complete one will do. */
  isUsable(phone: Phone): boolean {
    try {
      return this.phoneObject(phone).number.isValid();
    } catch {
      return isComplete(phone);
    }
  }
}

/** The parser refuses every number when it doesn't know the country, even one that names its own. */
function knownCountry(code = ''): CountryCode | undefined {
  return isSupportedCountry(code) ? code : undefined;
}
