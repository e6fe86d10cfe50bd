import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { environment } from '@app/core/settings/environment';
import { provideTestPage } from '@app/testing/provide-test-page';
import { Address } from './address.model';
import { AddressFormComponent } from './address-form.component';

const states: Record<string, { code: string; name: string }[]> = {
  US: [
    { code: 'MA', name: 'Massachusetts' },
    { code: 'NY', name: 'New York' },
  ],
  BR: [{ code: 'MA', name: 'Maranhão' }],
};
const countries = ['US', 'BR', 'HK'].map((code) => ({ code, code3: `${code}x`, name: code, phone: 1 }));
const home = { street: '27 Harbour Street', city: 'Boston', zipCode: '02110', country: 'US', state: 'MA' };

async function open(inputs: Record<string, unknown>) {
  TestBed.configureTestingModule({ providers: provideTestPage() });
  const backend = TestBed.inject(HttpTestingController);
  const fixture = TestBed.createComponent(AddressFormComponent);
  const form = fixture.componentInstance;
  const page: HTMLElement = fixture.nativeElement;
  let reported: Address | undefined;
  form.addressSelected.subscribe((address) => (reported = address));
  for (const [name, value] of Object.entries({ countries, ...inputs })) {
    fixture.componentRef.setInput(name, value);
  }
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
    selects,
    reported: () => reported,
    choose: async (list: string, value: string) => {
      const select = selects()[list]!;
      select.dispatchEvent(new Event('focus'));
      await fixture.whenStable();
      select.value = value;
      select.dispatchEvent(new Event('change'));
      await fixture.whenStable();
    },
    answer: async (country: string) => {
      const url = `${environment.apiUrl}/api/v1/states.json?country_code=${country}`;
      const [request] = backend.match(url).slice(-1);
      if (states[country]) request.flush(states[country]);
      else request.flush({}, { status: 404, statusText: 'Not Found' });
      await fixture.whenStable();
    },
  };
}

describe('the state of an address', () => {
  it('counts only for the country that it came with, and comes back with it', async () => {
    const { answer, choose, form, reported, selects } = await open({ address: home });
    await answer('US');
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
