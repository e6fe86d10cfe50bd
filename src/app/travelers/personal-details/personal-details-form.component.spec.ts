import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Country } from '@app/core/store/shared/countries/country.model';
import { CountriesActions } from '@app/core/store/shared/shared.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { PersonalDetailsFormComponent } from './personal-details-form.component';
import { PersonalDetailsFormValues } from './personal-details.model';
import texts from './texts/en.json';

const countries: Country[] = [
  { name: 'United States', code: 'US', code3: 'USA', phone: 1 },
  { name: 'United Kingdom', code: 'GB', code3: 'GBR', phone: 44 },
];
const names = { displayFirstName: true, displayMiddleName: true, displayLastName: true };

describe('PersonalDetailsFormComponent', () => {
  beforeAll(() => (Element.prototype.scrollIntoView ??= () => undefined));

  async function open(inputs: Record<string, unknown>) {
    TestBed.configureTestingModule({ providers: [provideTestPage()] });
    TestBed.inject(TranslateService).setTranslation('en', texts);
    TestBed.inject(TranslateService).use('en');
    TestBed.inject(Store).dispatch(CountriesActions.loadCountriesSuccess({ countries }));
    const fixture = TestBed.createComponent(PersonalDetailsFormComponent);
    for (const [name, value] of Object.entries({ isProfileScreen: false, countries, ...inputs })) {
      fixture.componentRef.setInput(name, value);
    }
    await fixture.whenStable();
    const form = fixture.componentInstance;
    const page: HTMLElement = fixture.nativeElement;
    return {
      form,
      page,
      type: async (label: string, value: string) => {
        const input = [...page.querySelectorAll('ion-input')].find((field) => field.label === label);
        input?.dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
        await fixture.whenStable();
      },
      mistakes: async () => {
        await fixture.whenStable();
        return [...page.querySelectorAll('[role=alert]')].map((row) => row.textContent.trim());
      },
    };
  }
  const required = 'validation_errors.required';
  const letters = 'validation_errors.text_name_format';

  it('gives every value in its order, the phone and the birthday as the API takes them', async () => {
    const given: PersonalDetailsFormValues = {
      employeeNumber: '77',
      countryCode: '44',
      email: 'ana@b.com',
      firstName: 'Ana',
      phoneNumber: '2079460958',
      birthdate: '1990-02-28T00:00:00.000Z',
      address: { street: 'Harbour Street 27', country: 'US', city: 'Boston', zip: '02110', state: 'MA' },
      traveling: false,
    };
    const { form } = await open({ formValues: given, config: { ...names, displayAddressComponent: true } });
    const submitted = vi.fn();
    form.formSubmitted.subscribe(submitted);

    const details = form.onPersonalDetailsSubmitted();
    expect(JSON.stringify(details)).toBe(
      JSON.stringify({
        employeeNumber: '77',
        countryCode: '44',
        mobileCountryCode: '',
        personalEmail: 'ana@b.com',
        firstName: 'Ana',
        lastName: '',
        middleName: '',
        homePhone: { country: '44', country_alpha: 'GB', area: '20', number: '79460958' },
        birthDate: '1990-02-28',
        hireDate: '',
        gender: '',
        street: 'Harbour Street 27',
        address: 'Harbour Street 27',
        country: 'US',
        countryOfResidence: '',
        city: 'Boston',
        zip: '02110',
        state: 'MA',
        aptUnit: '',
        traveling: false,
        deleted: '',
        knownTravelerNumber: '',
        fqtvNumber: '',
        employeeAirline: '',
      }),
    );
    expect(form.onPersonalDetailsSubmitted()).toEqual(details);
    expect(submitted.mock.calls).toEqual([[details], [details]]);
  });

  it.each([
    ['a guest', { firstName: 'Inês' }, {}, 'Ines', []],
    ['the profile', { firstName: 'Inês' }, { isProfileScreen: true }, 'Inês', []],
    ['a listing', { firstName: 'Inês' }, { disabledInputConfig: { disabledFirstName: true } }, 'Inês', []],
    ['a guest', { firstName: 'Sá-Lima' }, {}, undefined, [`first_name ${letters}`]],
    ['a guest', {}, {}, undefined, [`first_name ${required}`]],
    ['the profile', {}, { isProfileScreen: true }, undefined, [`first_name ${required}`]],
    ['a listing', {}, { disabledInputConfig: { disabledFirstName: true } }, '', []],
  ])('asks %s with the name %j', async (_host, formValues, inputs, reported, expected) => {
    const { form, mistakes } = await open({
      config: names,
      validatorConfig: { requireFirstName: true },
      formValues,
      ...inputs,
    });
    expect(await mistakes()).toEqual(expected);
    expect(form.onPersonalDetailsSubmitted()?.firstName).toBe(reported);
  });
});
