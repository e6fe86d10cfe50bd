/*
 * Runs the phone field inside a small page with a real form control and store, and checks what the
 * member sees against what the form holds. The helper open waits until all countries can be
 * chosen, then hands out choose and type, which imitate the member's events. Other tests set the
 * control's value directly, which takes the opposite way, through writeValue. The stored form has
 * three parts, as in '1|213|3734253'.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideStore, provideState, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { PageInFrontService } from '@app/core/background/page-in-front.service';
import { CountriesActions } from '@app/core/store/shared/shared.actions';
import { sharedReducers } from '@app/shell/store/shared.reducer';
import { PhoneFieldComponent } from './phone-field.component';

@Component({
  imports: [PhoneFieldComponent, ReactiveFormsModule],
  template: `<orvo-phone-field [formControl]="phone" [strict]="isStrict()" (dialled)="dialled = $event" />`,
})
class PhonePage {
  readonly phone = new FormControl('||');
  readonly isStrict = signal(true);
  /**
   * The field reports a dialling code when the country changes. It starts with the United States,
   * so '1' stands until another country is set.
   */
  dialled = '1';
}

/**
 * Two countries share the code 1 and Canada comes first, so a search by code alone would find
 * Canada for a number from the United States.
 */
const countries = [
  { name: 'Canada', code: 'CA', code3: 'CAN', phone: 1 },
  { name: 'United Kingdom', code: 'GB', code3: 'GBR', phone: 44 },
  { name: 'United States', code: 'US', code3: 'USA', phone: 1 },
];

describe('PhoneFieldComponent', () => {
  async function open() {
    let completePage!: () => void;
    // The list shows just the chosen country until this promise resolves. The function given to
    // Promise runs at once, so completePage is set before anyone calls it.
    const pageInFront = new Promise<void>((complete) => (completePage = complete));
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        provideStore(),
        provideState('shared', sharedReducers),
        provideTranslateService(),
        { provide: PageInFrontService, useValue: { complete: () => pageInFront } },
      ],
    });
    TestBed.inject(Store).dispatch(CountriesActions.loadCountriesSuccess({ countries }));
    const fixture = TestBed.createComponent(PhonePage);
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    const input = page.querySelector('ion-input') as HTMLIonInputElement;
    const select = page.querySelector('select') as HTMLSelectElement;
    // The others come when the page stands.
    expect(select.textContent?.trim()).toBe('(+1) United States');
    completePage();
    // A select cannot take a value it has no option for, so choose works only once all three are
    // there.
    await vi.waitFor(() => expect(select.options).toHaveLength(3));
    return {
      form: fixture.componentInstance,
      input,
      select,
      choose: async (country: string) => {
        select.value = country;
        select.dispatchEvent(new Event('change'));
        await fixture.whenStable();
      },
      type: async (value: string) => {
        input.value = value;
        input.dispatchEvent(new Event('input'));
        // The value is read again after the 'input' event, whose listeners have run by then and
        // may have rewritten it.
        input.dispatchEvent(new CustomEvent('ionInput', { detail: { value: input.value } }));
        await fixture.whenStable();
      },
      settled: () => fixture.whenStable(),
    };
  }

  // In the third row '+447400123456' names its own country: the field moves from US to GB, reports
  // '44' and shows the national form '07400 123456'. An empty text is stored as '||' and is valid.
  it.each([
    ['US', '2133734253', '(213) 373-4253', '1|213|3734253', 'US'],
    ['GB', '07400123456', '07400 123456', '44|7400|123456', 'GB'],
    ['US', '+447400123456', '07400 123456', '44|7400|123456', 'GB'],
    ['US', '', '', '||', 'US'],
  ])('in %s takes "%s" as %s, that is %s in %s', async (country, typed, shown, stored, belongsTo) => {
    const { choose, form, input, select, type } = await open();
    await choose(country);
    await type(typed);
    expect(input.value).toBe(shown);
    expect(form.phone).toMatchObject({ value: stored, valid: true });
    expect(select.value).toBe(belongsTo);
    expect(form.dialled).toBe(belongsTo === 'GB' ? '44' : '1');
  });

  it('keeps what is no number, and is not valid; another country asks again', async () => {
    const { choose, form, input, type } = await open();
    await type('21337');
    expect(input.value).toBe('21337');
    // No valid number can be read from '21337', so its digits are stored behind the code of the
    // country, and validate refuses them. Choosing GB then empties the text, which makes the field
    // valid again.
    expect(form.phone).toMatchObject({ value: '1|213|37', valid: false });
    await choose('GB');
    expect(input.value).toBe('');
    expect(form.phone.valid).toBe(true);
  });

  // With '44||' there is no number to read a country from, so the code 44 decides. In the last row
  // the number itself gives US, which goes before the search by code.
  it.each([
    ['44|7400|123456', '07400 123456', 'GB'],
    ['44||', '', 'GB'],
    // Canada stands first, but the number is its own witness.
    ['1|213|3734253', '(213) 373-4253', 'US'],
  ])('shows %s, which the form holds, as %s in %s', async (held, shown, country) => {
    const { form, input, select, settled } = await open();
    form.phone.setValue(held);
    await settled();
    expect(input.value).toBe(shown);
    expect(select.value).toBe(country);
    expect(form.phone.valid).toBe(true);
  });

  it('keeps a number on file that cannot exist; where the page is not strict, until it is changed', async () => {
    const { form, input, settled, type } = await open();
    for (const isStrict of [true, false]) {
      form.isStrict.set(isStrict);
      await settled();
      // The value is set after the flag has arrived, because validate runs with setValue and not
      // when strict changes.
      form.phone.setValue('1|000|12');
      await settled();
      expect(input.value).toBe('00012');
      expect(form.phone).toMatchObject({ value: '1|000|12', valid: !isStrict });
    }
    // The last round left strict off. '00012' was accepted as the text the form had given;
    // '000123' differs from it and is judged like any other.
    await type('000123');
    expect(form.phone.valid).toBe(false);
  });
});
