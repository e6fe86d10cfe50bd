import { getCountryData, type TCountryCode } from 'countries-list';

export const code3 = (code2: string) => getCountryData(code2 as TCountryCode)?.iso3 ?? '';
