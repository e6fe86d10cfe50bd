/*
 * Pins how profile data is masked, completed and cleaned for display or sending, and what is kept
 * in local storage about push tokens and the theme. The helper runs with a store that has nothing
 * but a mocked dispatch, so the theme test can read the actions directly. Local storage is the
 * browser's real one, shared by all the tests, and is therefore emptied before each.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { User } from '@app/core/store/auth/session.model';
import { Airline } from '@app/core/store/shared/airlines/airline.model';
import { DeviceActions } from '@app/core/store/shared/shared.actions';
import { ProfileHelper } from './profile.helper';

describe('ProfileHelper', () => {
  const dispatch = vi.fn();
  let helper: ProfileHelper;

  beforeEach(() => {
    localStorage.clear();
    // The mock is created once for the whole suite, so calls from an earlier test would otherwise
    // still count.
    dispatch.mockClear();
    TestBed.configureTestingModule({ providers: [{ provide: Store, useValue: { dispatch } }] });
    helper = TestBed.inject(ProfileHelper);
  });

  it('masks addresses and numbers', () => {
    expect(helper.formatEmail('johanna@example.com')).toBe('joh*******@example.com');
    // Up to three characters stay visible, and the number of stars is fixed, so it doesn't tell
    // the length. Without an @ there is nothing to match, and the text comes back whole.
    expect(helper.formatEmail('jo@example.com')).toBe('jo*******@example.com');
    expect(helper.formatEmail('johanna')).toBe('johanna');
    expect(helper.formatEmail('')).toBe(false);
    // Split at the hyphen: the first five characters of '(213) 373' and all of '4253' remain. A
    // number without a hyphen is returned unmasked, as the next line shows.
    expect(helper.maskPhoneNumber('(213) 373-4253')).toBe('(213)*******4253');
    expect(helper.maskPhoneNumber('020 7946 0958')).toBe('020 7946 0958');
    expect(helper.formatPhoneNumber('1|213|3734253')).toBe('+1 (213) 3734253');
    expect(helper.formatPhoneNumber('||')).toBe('');
  });

  it('takes from a social account only what the profile lacks', () => {
    const social = {
      first_name: 'Ana',
      last_name: 'Ruiz',
      gender: 'Female',
      birthday: '1990-01-02',
      picture: 'https://a.test/a.png',
    };
    const user = (account: object, member = {}) => ({ account, member }) as User;

    expect(helper.getParamsToUpdate(user({}), social)).toEqual({
      firstName: 'Ana',
      lastName: 'Ruiz',
      gender: 'F',
      birth: '1990-01-02',
      image: 'https://a.test/a.png',
    });
    const full = { firstName: 'Eva', lastName: 'Roth', gender: 'X', birthDate: '1980-01-01' };
    // Either picture, the member's or the account's, is enough to keep the social one out.
    expect(helper.getParamsToUpdate(user(full, { profile_image_url: 'own.png' }), social)).toEqual({});
    expect(helper.getParamsToUpdate(user({ ...full, image: 'own.png' }), social)).toEqual({});
    // Only male and female have a letter. Other values find none, and the field is left out rather
    // than sent empty.
    expect(helper.getParamsToUpdate(user({}), { gender: 'other' })).toEqual({});
  });

  // Accents go by splitting a letter from its marks: 'Ş' becomes 'S' and a cedilla, which is
  // removed. The dotless 'ı' is a letter of its own with no mark to split off, so it stays.
  it('strips accents from texts alone', () => {
    const record = { name: 'Zoë Núñez', city: 'Şırnak', age: 3, none: null };
    expect(helper.removeAccentsOnObject(record)).toEqual({
      name: 'Zoe Nunez',
      city: 'Sırnak',
      age: 3,
      none: null,
    });
  });

  it('knows the domains that an airline, or any airline, does not accept', () => {
    const airlines = [
      { code: 'UA', blocked_domains: ['ua.test', 'crew.test'] },
      { code: 'dl', blocked_domains: null },
      { code: 'nk', blocked_domains: ['crew.test'] },
    ] as unknown as Airline[];
    expect(helper.getBlockedDomains(airlines, 'ua')).toEqual(['ua.test', 'crew.test']);
    expect(helper.getBlockedDomains(airlines, 'DL')).toEqual([]);
    expect(helper.getBlockedDomains(airlines, 'xx')).toEqual([]);
    // Without a code the lists are joined as they are: 'crew.test' appears twice, and the airline
    // with null adds nothing.
    expect(helper.getBlockedDomains(airlines)).toEqual(['ua.test', 'crew.test', 'crew.test']);
  });

  // Nothing stored, broken JSON, and JSON that is no record must all count as empty. Spread
  // unchecked, '"text"' would add the keys 0 to 3, and '[1]' the key 0.
  it.each([null, '{"1":', 'null', '"text"', '[1]'])('stores push tokens by member over %s', (held) => {
    if (held) localStorage.setItem('FCM_TOKEN', held);
    const store = (token: string, employeeNumber: string) =>
      helper.storeFCMToken(token, { account: { employeeNumber } } as User);
    store('old', '1');
    store('other', '2');
    store('new', '1');
    // The date is stored as JSON, so it comes back as an ISO string and not as a Date.
    const created_at = expect.stringMatching(/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\.\d{3}Z$/);
    expect(JSON.parse(localStorage.getItem('FCM_TOKEN')!)).toEqual({
      1: { token: 'new', created_at },
      2: { token: 'other', created_at },
    });
  });

  it('restores the choice of theme, if there was one', () => {
    helper.verifyPhoneTheme();
    expect(dispatch).not.toHaveBeenCalled();
    // The stored 'false' is a choice too. It is a non-empty string, so it must lead to an action
    // just like 'true'.
    for (const dark_mode of [true, false]) {
      localStorage.setItem('darkThemeUserPreference', `${dark_mode}`);
      helper.verifyPhoneTheme();
      expect(dispatch).toHaveBeenLastCalledWith(DeviceActions.updateDarkMode({ dark_mode }));
    }
  });
});
