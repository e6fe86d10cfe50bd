/*
 * Pins how phone numbers pass between what is typed, the stored form with its bars, and separate
 * parts. Some conversions only cut digits, while others go through the parser, so the same number
 * can be split at different places.
 */
import { PhoneNumberHelper } from './phone-number.helper';
import { Phone } from './stored-phone';

describe('PhoneNumberHelper', () => {
  const helper = new PhoneNumberHelper();

  it('splits a number into the stored form and puts it together again', () => {
    expect(helper.formatPhone('1', '2133734253')).toBe('1|213|3734253');
    // The cut is after three digits whatever the country, so 30555 becomes 305 and 55.
    expect(helper.formatPhone(1, 30555)).toBe('1|305|55');
    expect(helper.formatPhone('', null)).toBe('||');
    expect(helper.fullObject('1', '2133734253')).toEqual({ country: '1', area: '213', number: '3734253' });

    const phones: [Phone, string, string][] = [
      ['1|213|3734253', '1', '2133734253'],
      [{ country: '1', area: '213', number: '3734253' }, '1', '2133734253'],
      ['1', '1', ''],
      ['||', '', ''],
      [null, '', ''],
    ];
    for (const [phone, countryCode, local] of phones) {
      expect(helper.getCountryCode(phone)).toBe(countryCode);
      expect(helper.getLocalPhoneNumber(phone)).toBe(local);
    }
  });

  it.each([
    ['US', '(213) 373-4253', '1|213|3734253'],
    ['US', '213 373 4253 ext. 12', '1|213|3734253'],
    ['US', '+44 20 7946 0958', '44|20|79460958'],
    ['FR', '06 12 34 56 78', '33|6|12345678'],
    ['BO', '71234567', '591|712|34567'],
    // The parser knows no numbers of Antarctica.
    ['AQ', '+1 213 373 4253', '1|213|3734253'],
    ['US', '', '||'],
  ])('stores what a member in %s types as %s', (country, typed, stored) => {
    // The parser's blanks set the area code, as in 44, 20, 79460958. Bolivia's number has no such
    // blank, so its first three digits stand in: 712, 34567.
    expect(helper.getRawPhoneNumber(country, typed)).toBe(stored);
  });

  it('fails on what is no number', () => {
    expect(() => helper.getRawPhoneNumber('US', 'none')).toThrow();
    // Without digits only "+" reaches the parser, which throws.
    expect(() => helper.phoneObject('||')).toThrow();
  });

  it('reads a stored number', () => {
    const { countryCode, number } = helper.phoneObject('44|207|9460958');
    expect([countryCode, number.country, number.formatNational()]).toEqual(['44', 'GB', '020 7946 0958']);
  });

  // The first number is stored with area 207 and comes back with 20, since the parser splits it
  // anew. 999 is no calling code it knows, so the plain cut after three digits answers, with US as
  // the country.
  it.each([
    ['44|207|9460958', { country: '44', country_alpha: 'GB', area: '20', number: '79460958' }],
    ['591|712|34567', { country: '591', country_alpha: 'BO', area: '712', number: '34567' }],
    ['999|12|', { country: '999', country_alpha: 'US', area: '12', number: '' }],
    ['1||', { country: null, country_alpha: 'US', area: '', number: '' }],
  ])('splits %s for the profile', (phone, element) => {
    expect(helper.phoneElement(phone)).toEqual(element);
  });

  // Only empty parts and their count matter: 000 passes, while four parts fail.
  it('calls a phone valid when no part of it is missing', () => {
    expect(helper.isValid('1|213|3734253')).toBe(true);
    expect(helper.isValid({ country: '1', area: '000', number: '0' })).toBe(true);
    for (const phone of ['||', '1|213|', '1|213', '1|2|3|4', '', null])
      expect(helper.isValid(phone)).toBe(false);
  });
});
