/**
 * How the session and the API hold a phone: calling code, area code and the rest joined by "|"; "||" is no phone.
 * The store needs this at start, so nothing here may bring the phone-number parser along: see `PhoneNumberHelper`.
 */
export type StoredPhone = string;

/** The same three parts, as forms pass them. */
export interface PhoneParts {
  country: string;
  area: string;
  number: string;
}

/** How the API takes a phone with a person's details. */
export interface PhoneElement {
  /** The calling code; null without a number. */
  country: string | null;
  /** Two letters. */
  country_alpha: string;
  area: string;
  number: string;
}

export type Phone = StoredPhone | PhoneParts | null | undefined;

type Digits = string | number | null | undefined;

export function fullObject(callingCode: Digits, nationalNumber: Digits): PhoneParts {
  const digits = String(nationalNumber ?? '');
  return { country: String(callingCode ?? ''), area: digits.slice(0, 3), number: digits.slice(3) };
}

export function formatPhone(callingCode: Digits, nationalNumber: Digits): StoredPhone {
  const { country, area, number } = fullObject(callingCode, nationalNumber);
  return `${country}|${area}|${number}`;
}

export function getCountryCode(phone: Phone): string {
  return typeof phone === 'string' ? phone.split('|')[0] : String(phone?.country ?? '');
}

/** Area code and number run together. */
export function getLocalPhoneNumber(phone: Phone): string {
  return typeof phone === 'string'
    ? phone.split('|').slice(1).join('')
    : `${phone?.area ?? ''}${phone?.number ?? ''}`;
}

/** Says only that no part is missing. Whether such a number can exist, `PhoneNumberHelper.isUsable` knows. */
export function isComplete(phone: Phone): boolean {
  const parts = typeof phone === 'string' ? phone.split('|') : [phone?.country, phone?.area, phone?.number];
  return parts.length === 3 && parts.every(Boolean);
}

/** Whether the number on file can exist. The parser is loaded for it; without one, a complete number will do. */
export async function canExist(phone: Phone): Promise<boolean> {
  try {
    const { PhoneNumberHelper } = await import('./phone-number.helper');
    return new PhoneNumberHelper().isUsable(phone);
  } catch {
    return isComplete(phone);
  }
}
