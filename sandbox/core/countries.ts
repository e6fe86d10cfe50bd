import { getCountryDataList } from 'countries-list';
import { getCountryCallingCode, isSupportedCountry } from 'libphonenumber-js';

/** Several countries share a dialling code; the app takes the first with a code for its owner. */
const owners = ['US', 'GB', 'RU', 'AU', 'IT', 'NO', 'FI', 'MA'];
const rank = (code: string) => (owners.includes(code) ? owners.indexOf(code) : owners.length);

export const countries = getCountryDataList()
  .flatMap(({ name, iso2: code, iso3: code3 }) =>
    isSupportedCountry(code) ? { name, code, code3, phone: Number(getCountryCallingCode(code)) } : [],
  )
  .sort((a, b) => rank(a.code) - rank(b.code) || a.name.localeCompare(b.name));
