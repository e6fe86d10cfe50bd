import { FormControl, FormGroup, ValidatorFn } from '@angular/forms';
import { CustomValidators } from './custom-validators';

const notValid = { valid: false };

/** Each rule with the values that it accepts, and those that it refuses with this error. */
const rules: [name: string, rule: ValidatorFn, accepted: string[], error: unknown, refused: string[]][] = [
  ['notOnlyBlankSpace', CustomValidators.notOnlyBlankSpace, ['a', ' a'], notValid, ['', ' \t\n']],
  ['specialChars', CustomValidators.specialChars, ['', 'Zoë #1'], notValid, ['Аня', 'ё', 'Ёлка']],
  ['number', CustomValidators.number, ['', '0123'], { number: notValid }, ['12 34', '1.5', '١']],
  [
    'minDigitsLength',
    CustomValidators.minDigitsLength(13),
    ['', '1234567890123'],
    { minDigitsLength: { valid: false, minDigitsLength: 13 } },
    ['123456789012'],
  ],
  ['text', CustomValidators.text, ['', 'St. 5'], { textAndNumbers: notValid }, ['a-b', 'é']],
  ['textName', CustomValidators.textName, ['', 'Mary J. Ann'], { textName: notValid }, ['R2', 'Zoë', 'a\tb']],
  [
    'textWithoutBlankSpaces',
    CustomValidators.textWithoutBlankSpaces,
    ['', 'a-1'],
    { textHasBlankSpaces: notValid },
    ['a b', 'a\n'],
  ],
  [
    'textNotOnlyBlankSpaces',
    CustomValidators.textNotOnlyBlankSpaces,
    [' a '],
    { textIsOnlyBlankSpaces: notValid },
    ['', '  '],
  ],
  [
    'passportName',
    CustomValidators.passportName,
    ['', 'Mary Ann'],
    { invalidPassengerName: true },
    ['Mary J.'],
  ],
  [
    'textAndHyphen',
    CustomValidators.textAndHyphen,
    ['', 'AB-12'],
    { textAndHyphen: notValid },
    ['A B', 'a.b'],
  ],
  [
    'passengerName',
    CustomValidators.passengerName,
    ['', 'a'.repeat(20)],
    { invalidPassengerName: true },
    ['a'.repeat(21), 'J.'],
  ],
  ['address', CustomValidators.address, ['', '5/7 Main St., A-1'], { invalidAddress: true }, ['#5']],
  ['alphanumeric', CustomValidators.alphanumeric, ['', 'AB12'], { invalidAlphanumeric: true }, ['ab', 'A 1']],
  [
    'password',
    CustomValidators.password,
    ['', 'Abcdef1!', 'Abcdef1~', 'Abcdef1`', 'Abcdef1]'],
    { password: notValid },
    [
      'Abcdefg1',
      'abcdef1!',
      'ABCDEF1!',
      'Abcdefg!',
      'Abcde1!',
      'Abcdef1\\',
      'Abcdef1!\\',
      'Abcdéf1!',
      'Abcdef 1!',
    ],
  ],
  ['email, blanks', CustomValidators.email, [''], { emailContainsSpaces: true }, ['a b', 'a @b.com']],
  ['email, no @', CustomValidators.email, [], { invalidEmailFormat: true }, ['ab.com']],
  [
    'email, form',
    CustomValidators.email,
    ['a_b-c@d.com', 'a.b+c@mail.d-e.aero', 'a@[10.0.0.1]'],
    notValid,
    ['a+b@d.com', 'a+b.c@d.com', 'a.@d.com', 'a@d.c', 'a@d', 'a@b@d.com', 'a@[10.0.0]', 'a@d.com\n'],
  ],
  [
    'emailDomain',
    CustomValidators.emailDomain(['norvane.example', 'other.example']),
    ['a@norvane.example', 'a@mail.other.example', 'norvane.example@b.com'],
    { invalidDomain: true },
    ['', 'a@b.com'],
  ],
  ['emailDomain, none', CustomValidators.emailDomain(undefined), ['', 'a'], null, []],
  [
    'checkBlockedDomains',
    CustomValidators.checkBlockedDomains(['Crew.Example']),
    ['', 'crew.example', 'a@mail.crew.example'],
    { block_domain: true, isBlockedDomain: 'Crew.Example' },
    ['a@crew.example', 'a@CREW.example@b'],
  ],
  ['sameEmail', CustomValidators.sameEmail('a@b.com'), ['', 'A@b.com'], { sameEmail: true }, ['a@b.com']],
  [
    'birthdateRequiredValidator',
    CustomValidators.birthdateRequiredValidator,
    ['1990-02-28'],
    { required: true },
    ['', 'soon', '1990-13-01'],
  ],
];

describe('CustomValidators', () => {
  it.each(rules)('%s', (_name, rule, accepted, error, refused) => {
    for (const value of accepted) expect(rule(new FormControl(value)), value).toBeNull();
    for (const value of refused) expect(rule(new FormControl(value)), value).toEqual(error);
    expect(rule(new FormControl(null))).toEqual(rule(new FormControl('')));
  });

  it('compares with the other fields of the form, also while the form is filled in one go', () => {
    const form = new FormGroup({
      confirmed: new FormControl('', CustomValidators.checkPasswordConfirmed),
      password: new FormControl(''),
      again: new FormControl('', CustomValidators.duplicatePassword),
      newPassword: new FormControl(''),
    });
    const { confirmed, again } = form.controls;

    form.patchValue({ newPassword: 'b', password: 'a' });
    form.patchValue({ confirmed: 'a', again: 'a' });
    expect([confirmed.errors, again.errors]).toEqual([null, { mismatchedPassword: true }]);

    form.setValue({ newPassword: 'd', again: 'd', password: 'c', confirmed: 'b' });
    expect([confirmed.errors, again.errors]).toEqual([{ mismatchedPassword: true }, null]);
  });

  it.each([
    ['2027-03-14', { sameDates: true }],
    ['2027-03-15', null],
    ['2027-04-11', null],
    ['2027-04-12', { dateRangeInvalid: true }],
  ])('a stay from March 14 to %s: %j', (checkoutIso, errors) => {
    const { checkSameDates, checkHotelBookingDateRange } = CustomValidators;
    const stay = { checkinIso: '2027-03-14', checkoutIso };
    expect(new FormControl(stay, [checkSameDates, checkHotelBookingDateRange]).errors).toEqual(errors);
  });

  it('marks all fields of a traveler who is listed already, and takes only that mark back', () => {
    const listed = [
      { firstName: 'Inês', lastName: 'Moreau', dateOfBirth: '1990-02-28' },
      { firstName: 'Tom', lastName: 'Berg', dateOfBirth: '1985-01-01' },
    ];
    const required: ValidatorFn = ({ value }) => (value ? null : { required: true });
    const form = new FormGroup({
      firstName: new FormControl('', [required, CustomValidators.validTraveler(listed, true, false, false)]),
      lastName: new FormControl('', [required, CustomValidators.validTraveler(listed, false, false, true)]),
      dateOfBirth: new FormControl('', [
        required,
        CustomValidators.validTraveler(listed, false, true, false),
      ]),
    });
    const { firstName, lastName, dateOfBirth } = form.controls;
    const errors = () => [firstName.errors, lastName.errors, dateOfBirth.errors];
    const duplicate = { duplicateTraveler: true };

    dateOfBirth.setValue('1990-02-28');
    firstName.setValue('INÊS');
    expect(errors()).toEqual([null, { required: true }, null]);
    expect(form.valid).toBe(false);

    lastName.setValue('moreau');
    expect(errors()).toEqual([duplicate, duplicate, duplicate]);
    expect([firstName, lastName, dateOfBirth].every(({ touched }) => touched)).toBe(true);

    dateOfBirth.setValue('1990-03-01');
    expect(errors()).toEqual([null, null, null]);
    expect(form.valid).toBe(true);
  });
});
