/*
 * Renders the real form on a test page and checks it from outside: by what it reports on
 * submission and by the alerts it shows. `open` prepares translations and countries, creates the
 * component with the inputs of the case, and returns helpers to type and to read the mistakes. The
 * tests cover the shape of the reported details, names on file against names typed, the validators
 * of single fields, missing values, phone numbers and the traveling switch. Each call of `open`
 * needs a testing module that has not been used yet.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Country } from '@app/core/store/shared/countries/country.model';
import { CountriesActions } from '@app/core/store/shared/shared.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { PersonalDetailsFormComponent } from './personal-details-form.component';
import { PersonalDetailsFormValues } from './personal-details.model';

/**
 * The phone tests rely on these calling codes: 44 leads to `GB` in the reported number, 1 to `US`.
 */
const countries: Country[] = [
  { name: 'United States', code: 'US', code3: 'USA', phone: 1 },
  { name: 'United Kingdom', code: 'GB', code3: 'GBR', phone: 44 },
];
/**
 * The values are texts, not booleans, while the form reports `traveling` as a boolean.
 */
const yesOrNo = [
  { label: 'Yes', value: 'true' },
  { label: 'No', value: 'false' },
];

describe('PersonalDetailsFormComponent', () => {
  // Translations and countries are in place before the component is created, so it finds them from
  // its first rendering on.
  async function open(inputs: Record<string, unknown>) {
    TestBed.configureTestingModule({ providers: [provideTestPage()] });
    TestBed.inject(TranslateService).setTranslation('en', {
      genders: [{ label: 'Female', value: 'F' }],
      profile: { employment: { traveling_options: yesOrNo } },
    });
    TestBed.inject(TranslateService).use('en');
    TestBed.inject(Store).dispatch(CountriesActions.loadCountriesSuccess({ countries }));
    const fixture = TestBed.createComponent(PersonalDetailsFormComponent);
    // The inputs of the case come last and can turn `isProfileScreen` on.
    setInputs(fixture, { isProfileScreen: false, ...inputs });
    await fixture.whenStable();
    const form = fixture.componentInstance;
    const page: HTMLElement = fixture.nativeElement;
    return {
      form,
      page,
      // Lists the alerts from top to bottom, which is why a test may take the first entry as the
      // first mistake. It waits before it reads, as the rows appear only after change detection.
      mistakes: async () => {
        await fixture.whenStable();
        return [...page.querySelectorAll('[role=alert]')].map((row) => row.textContent.trim());
      },
      /** The text of an input, found by its label. */
      type: async (label: string, value: string) => {
        const input = [...page.querySelectorAll('ion-input')].find((field) => field.label === label);
        // A wrong label fails here with its own name, rather than later as an unchanged value.
        if (!input) throw new Error(label);
        // Setting the value alone tells the form nothing. Both the native event and Ionic's own
        // are sent, so a listener to either one hears of the text.
        input.value = value;
        input.dispatchEvent(new Event('input'));
        input.dispatchEvent(new CustomEvent('ionInput', { detail: { value: input.value } }));
        await fixture.whenStable();
      },
    };
  }

  // Has a different calling code for each of its two country fields, and a birth date with a time
  // part, so that a mix-up or a missing conversion shows in the result.
  const person: PersonalDetailsFormValues = {
    employeeNumber: '77',
    countryCode: '44',
    mobileCountryCode: '1',
    email: 'ana@b.com',
    firstName: 'Ana',
    lastName: 'Sá',
    phoneNumber: '2079460958',
    birthdate: '1990-02-28T00:00:00.000Z',
    hireDate: '2015-04-01',
    gender: 'F',
    address: { street: '27 Harbour Street', country: 'US', city: 'Boston', zip: '02110', state: 'MA' },
    traveling: false,
    deleted: 'false',
  };

  // Comparing the entries instead of the object makes the order of the keys count as well. The
  // phone 2079460958 under code 44 is split into area 20 and number 79460958, the birth date loses
  // its time, and the street is reported under both `street` and `address`. Fields without a value
  // come as empty texts.
  it('gives every value in its order, again and again, and leaves what it was given alone', async () => {
    const { form } = await open({ formValues: person, config: { displayAddressComponent: true } });
    // A deep copy, so that a change inside the nested `address` would be noticed too.
    const before = structuredClone(person);
    const submitted = vi.fn();
    form.formSubmitted.subscribe(submitted);

    const details = form.onPersonalDetailsSubmitted();
    expect(Object.entries(details ?? {})).toEqual([
      ['employeeNumber', '77'],
      ['countryCode', '44'],
      ['mobileCountryCode', '1'],
      ['personalEmail', 'ana@b.com'],
      ['firstName', 'Ana'],
      ['lastName', 'Sá'],
      ['middleName', ''],
      ['homePhone', { country: '44', country_alpha: 'GB', area: '20', number: '79460958' }],
      ['birthDate', '1990-02-28'],
      ['hireDate', '2015-04-01'],
      ['gender', 'F'],
      ['street', '27 Harbour Street'],
      ['address', '27 Harbour Street'],
      ['country', 'US'],
      ['countryOfResidence', ''],
      ['city', 'Boston'],
      ['zip', '02110'],
      ['state', 'MA'],
      ['aptUnit', ''],
      ['traveling', false],
      ['deleted', 'false'],
      ['knownTravelerNumber', ''],
      ['fqtvNumber', ''],
      ['employeeAirline', ''],
    ]);
    // Submitting must not use anything up: the second call gives equal details, and each call
    // emits once.
    expect(form.onPersonalDetailsSubmitted()).toEqual(details);
    expect(submitted.mock.calls).toEqual([[details], [details]]);
    expect(person).toEqual(before);
  });

  // The account carries an address, and even a city and a state of its own, but without
  // `displayAddressComponent` all of it is reported as empty. `personalEmail` is left out
  // altogether, although `displayEmail` is on.
  it('has no address without its rows, and no e-mail address of an invited traveler', async () => {
    const account = { ...person, city: 'Lisbon', state: 'LX' };
    const config = { displayEmail: true };
    const { form } = await open({ formValues: account, config, isInvitedTraveler: true });
    const details = form.onPersonalDetailsSubmitted();
    expect(details).toMatchObject({ street: '', address: '', country: '', city: '', zip: '', state: '' });
    expect(details).not.toHaveProperty('personalEmail');
  });

  // Labels and messages have no translation here, so the alerts show their keys.
  const required = 'validation_errors.required';
  const names = { displayFirstName: true, displayLastName: true };
  const isProfileScreen = true;
  // The columns are the host, the values on file, further inputs, the reported first name, and the
  // alerts. A guest's `Inês` becomes `Ines`; in the profile or in a disabled field it stays as it
  // is. A missing name is let through where the field is disabled, since nobody could fill it in.
  // In the profile it blocks the submission, so there are no details and the name is undefined.
  it.each([
    ['a guest', { firstName: 'Inês' }, {}, 'Ines', []],
    ['the profile', { firstName: 'Inês' }, { isProfileScreen }, 'Inês', []],
    ['a listing', { firstName: 'Inês' }, { disabledInputConfig: { disabledFirstName: true } }, 'Inês', []],
    ['a listing', {}, { disabledInputConfig: { disabledFirstName: true } }, '', []],
    ['the profile', {}, { isProfileScreen }, undefined, [`first_name ${required}`]],
  ])('opens for %s with the name %j', async (_host, formValues, inputs, reported, expected) => {
    const validatorConfig = { requireFirstName: true };
    const { form, mistakes } = await open({ config: names, validatorConfig, formValues, ...inputs });
    expect(await mistakes()).toEqual(expected);
    expect(form.onPersonalDetailsSubmitted()?.firstName).toBe(reported);
  });

  // The hyphen and the `ë` would break the name format, yet a value on file passes unchanged. Once
  // the member types, the format applies, and the hyphen in `Anne-Marie` is refused.
  it('takes a name on file as it is, and none like it that is typed', async () => {
    const config = { displayMiddleName: true };
    const formValues = { middleName: 'Anne-Zoë' };
    const { form, mistakes, type } = await open({ config, formValues, isProfileScreen });
    expect(await mistakes()).toEqual([]);
    expect(form.onPersonalDetailsSubmitted()?.middleName).toBe('Anne-Zoë');
    await type('middle_name', 'Anne-Marie');
    expect(form.isValid()).toBe(false);
  });

  it.each<[field: string, flag: string, accepted: string[], message: string, refused: string[]]>([
    ['firstName', 'FirstName', ['', 'Mary J. Ann'], 'text_name_format', ['Moreau-Lima', "O'Hara", 'R2', 'ø']],
    ['middleName', 'MiddleName', ['', 'J.'], 'text_name_format', ['J-P']],
    ['knownTravelerNumber', 'KnownTravelerNumber', ['', 'TT12'], 'has_blank_spaces', ['TT 12']],
    ['knownTravelerNumber', 'KnownTravelerNumber', [], 'only_letters_and_numbers', ['TT-12']],
    ['email', 'Email', ['', 'ana', 'ana@b.com'], 'block_domain', ['ana@crew.example', 'ana@Crew.Example']],
    ['phoneNumber', 'PhoneNumber', ['', '(213) 373-4253'], 'default', ['213', '000 373 4253']],
  ])('checks %s', async (field, flag, accepted, message, refused) => {
    const config = { [`display${flag}`]: true };
    const inputs = { config, blockedDomains: ['crew.example'], strictPhoneValidation: true };
    for (const value of [...accepted, ...refused]) {
      // `open` configures the module anew for each value, which TestBed refuses once the module
      // has been used.
      TestBed.resetTestingModule();
      const { mistakes } = await open({ ...inputs, formValues: { [field]: value } });
      // The list has one element, so a refused value must cause exactly one alert, not merely
      // include the right one.
      const expected = refused.includes(value)
        ? [expect.stringContaining(`validation_errors.${message}`)]
        : [];
      expect(await mistakes(), value).toEqual(expected);
    }
  });

  // Only the e-mail field is displayed, while birth date and phone are required without a row of
  // their own. With `defaultTouchForm` off nothing is reported until the first submission, which
  // then names all three. Once the e-mail is filled in, the birth date moves to the top.
  it('names what is missing without a row at the end, and only when that is asked for', async () => {
    const { form, mistakes, type } = await open({
      config: { displayEmail: true },
      validatorConfig: { requireEmail: true, requireBirthdate: true, requirePhoneNumber: true },
      formValues: { countryCode: '1' },
      defaultTouchForm: false,
    });
    expect(await mistakes()).toEqual([]);
    expect(form.onPersonalDetailsSubmitted()).toBeUndefined();
    expect(await mistakes()).toEqual([
      `email ${required}`,
      `date_of_birth ${required}`,
      `phone_number ${required}`,
    ]);
    await type('email', 'ana@b.com');
    // Spied on the prototype, because it is not known beforehand which element is scrolled to.
    // `contexts` holds the element of each call, and the last one must be an alert.
    const scrolled = vi.spyOn(Element.prototype, 'scrollIntoView');
    form.onPersonalDetailsSubmitted();
    // The first submission may still have its turn.
    await vi.waitFor(() => expect(scrolled.mock.contexts.at(-1)).toMatchObject({ role: 'alert' }));
    expect((await mistakes())[0]).toBe(`date_of_birth ${required}`);
  });

  // Before anything is typed, the country is `US` but has no calling code, and the number is
  // empty. The typed +44 replaces that country: `countryCode` becomes 44, and the rest is split
  // into area 20 and number 79460958. A number as short as 213 makes the form invalid.
  it('reports the phone that was typed, with the calling code of its country', async () => {
    const { form, type } = await open({ config: { displayPhoneNumber: true } });
    expect(form.onPersonalDetailsSubmitted()?.homePhone).toEqual({
      country: null,
      country_alpha: 'US',
      area: '',
      number: '',
    });
    await type('phone_number', '+44 20 7946 0958');
    expect(form.onPersonalDetailsSubmitted()).toMatchObject({
      countryCode: '44',
      homePhone: { country: '44', country_alpha: 'GB', area: '20', number: '79460958' },
    });
    await type('phone_number', '213');
    expect(form.isValid()).toBe(false);
  });

  // An untouched switch looks like "no" but counts as unanswered, so the first submit emits
  // nothing. After `ionChange` the same false is an answer, and the details go out with it.
  it('takes "no" for an answer once the switch was used, and the keyboard\'s "go" for a submit', async () => {
    const { form, page } = await open({
      config: { displayTravelingToggle: true },
      validatorConfig: { requireTravelingToggle: true },
    });
    const submitted = vi.fn();
    form.formSubmitted.subscribe(submitted);
    const toggle = page.querySelector('ion-toggle') as HTMLIonToggleElement;
    // Sends the form's own submit event, so the way from the keyboard is tried without a call to
    // `onPersonalDetailsSubmitted`.
    const go = () => page.querySelector('form')?.dispatchEvent(new Event('submit'));
    go();
    expect(submitted).not.toHaveBeenCalled();
    toggle.checked = false;
    toggle.dispatchEvent(new CustomEvent('ionChange', { bubbles: true, detail: { checked: false } }));
    go();
    expect(submitted).toHaveBeenCalledWith(expect.objectContaining({ traveling: false }));
  });
});
