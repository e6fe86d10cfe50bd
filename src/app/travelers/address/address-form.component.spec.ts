import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { Store } from '@ngrx/store';
import { environment } from '@app/core/settings/environment';
import { CountriesActions } from '@app/core/store/shared/shared.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { Address } from './address.model';
import { AddressFormComponent } from './address-form.component';
import { StreetSuggestionsComponent } from './street-suggestions.component';

const states: Record<string, { code: string; name: string }[]> = {
  US: [
    { code: 'MA', name: 'Massachusetts' },
    { code: 'NY', name: 'New York' },
  ],
  BR: [{ code: 'MA', name: 'Maranhão' }],
};
const countries = ['US', 'BR', 'HK'].map((code) => ({ code, code3: `${code}A`, name: code, phone: 1 }));
const home = { street: '27 Harbour Street', city: 'Boston', zipCode: '02110', country: 'US', state: 'MA' };

async function open(inputs: Record<string, unknown>) {
  TestBed.configureTestingModule({ providers: provideTestPage() });
  TestBed.inject(Store).dispatch(CountriesActions.loadCountriesSuccess({ countries }));
  const backend = TestBed.inject(HttpTestingController);
  const fixture = TestBed.createComponent(AddressFormComponent);
  const form = fixture.componentInstance;
  const page: HTMLElement = fixture.nativeElement;
  let reported: Address | undefined;
  form.addressSelected.subscribe((address) => (reported = address));
  setInputs(fixture, inputs);
  await fixture.whenStable();

  /** The lists, by their labels. */
  const selects = () =>
    Object.fromEntries(
      [...page.querySelectorAll('label')].map((label) => [
        label.querySelector('span')?.textContent,
        label.querySelector('select'),
      ]),
    );
  return {
    form,
    suggestions: fixture.debugElement.query(By.directive(StreetSuggestionsComponent))
      .componentInstance as StreetSuggestionsComponent,
    selects,
    enter: async (label: string, value: string) => {
      const input = [...page.querySelectorAll('ion-input')].find((field) => field.label === label);
      input?.dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
      await fixture.whenStable();
    },
    reported: () => reported,
    choose: async (list: string, value: string) => {
      const select = selects()[list]!;
      select.dispatchEvent(new Event('focus'));
      await fixture.whenStable();
      select.value = value;
      select.dispatchEvent(new Event('change'));
      await fixture.whenStable();
    },
    answer: async (country: string, status = states[country] ? 200 : 404) => {
      const url = `${environment.apiUrl}/api/v1/states.json?country_code=${country}`;
      const [request] = backend.match(url).slice(-1);
      request.flush(states[country] ?? {}, { status, statusText: 'any' });
      await fixture.whenStable();
    },
  };
}

describe('the state of an address', () => {
  it.each([
    { state: ' Massachusetts ', code: 'MA' },
    { state: 'NY', code: 'NY' },
    { state: 'Kent', code: '' },
    { state: '', code: '' },
  ])('"$state" is sent as "$code", and must not be missing', async ({ state, code }) => {
    const { answer, form, reported } = await open({
      address: { ...home, state },
      requireFields: { street: true },
    });
    await answer('US');
    expect(reported()?.state).toBe(code);
    expect(form.getValue().state).toBe(code);
    expect(form.isValid()).toBe(!!code);
  });

  it('can be chosen once the states have come, however often that fails', async () => {
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    const { answer, choose, form } = await open({ address: { ...home, state: '' } });
    await answer('US', 500);
    vi.advanceTimersByTime(3000);
    await answer('US');
    await choose('state', 'NY');
    expect(form.getValue().state).toBe('NY');
  });

  it('is one of the country that was chosen last', async () => {
    const { answer, choose, reported } = await open({ address: home });
    await answer('US');
    await choose('country', 'BR');
    await choose('country', 'US');
    await expect(answer('BR')).rejects.toThrow('cancelled');
    await answer('US');
    await choose('state', 'NY');
    expect(reported()).toMatchObject({ country: 'US', state: 'NY' });
  });

  it('counts only for the country that it came with, and comes back with it', async () => {
    const { answer, choose, form, reported, selects } = await open({ address: home });
    // What the address holds can be read before.
    expect(selects()['state']?.selectedOptions[0].text).toBe('MA');
    await answer('US');
    expect(selects()['state']?.selectedOptions[0].text).toBe('Massachusetts');
    expect(reported()).toEqual({ ...home, aptUnit: '' });

    await choose('country', 'HK');
    expect(reported()).toMatchObject({ country: 'HK', state: '' });
    await answer('HK');
    expect(selects()['state']).toBeUndefined();
    expect(form.isValid()).toBe(true);

    await choose('country', 'BR');
    await answer('BR');
    expect(form.getValue()).toMatchObject({ country: 'BR', state: '' });
    expect(form.isValid()).toBe(false);

    await choose('country', 'US');
    await answer('US');
    expect(reported()).toMatchObject({ country: 'US', state: 'MA' });
    expect(form.isValid()).toBe(true);
  });
});

it.each([
  ['USA', 'US', true],
  ['Spain', 'Spain', false],
])('a country on file as "%s" is %s', async (country, code, isValid) => {
  const { answer, form, reported } = await open({ address: { ...home, country } });
  await answer(code);
  expect([reported()?.country, form.isValid()]).toEqual([code, isValid]);
});

it.each([
  { inputs: {}, isValid: true },
  { inputs: { address: { ...home, zipCode: '', zip: 'SW1A 1/2-b' } }, isValid: true },
  { inputs: { address: { ...home, zipCode: '02110.' } }, isValid: false },
  { inputs: { address: { ...home, zipCode: '02110.' }, showZip: false }, isValid: true },
  { inputs: { address: { ...home, city: '' } }, isValid: false },
  { inputs: { address: { ...home, city: '' }, requireFields: { street: true } }, isValid: true },
  { inputs: { address: { ...home, city: '' }, disabledFields: { city: true } }, isValid: true },
  { inputs: { showAptUnit: true }, isValid: false },
])('with $inputs an address is valid: $isValid', async ({ inputs, isValid }) => {
  const { answer, form } = await open({ address: home, ...inputs });
  await answer('US');
  expect(form.isValid()).toBe(isValid);
  expect('city' in form.getValue()).toBe(!('disabledFields' in inputs));
});

it('takes over the address of a suggested street, and nothing of the one before', async () => {
  const { answer, enter, form, reported, suggestions } = await open({
    address: { ...home, aptUnit: '4' },
    showAptUnit: true,
  });
  await answer('US');
  suggestions.picked.emit('Rua do Porto 1, Salvador');
  const unknown = { city: '', zipCode: '', state: '', aptUnit: '' };
  expect(reported()).toEqual({ ...unknown, street: 'Rua do Porto 1, Salvador', country: 'US' });

  // Its address may take long to come.
  await enter('apt_unit', '7');
  const place = { street: 'Rua do Porto 1', city: 'Salvador' };
  suggestions.found.emit({ ...place, state: 'Maranhão', country: 'BRA', zip: '' });
  await answer('BR');
  expect(reported()).toEqual({ ...place, state: 'MA', country: 'BR', zipCode: '', aptUnit: '7' });
  expect(form.getValue()).toEqual(reported());
});
