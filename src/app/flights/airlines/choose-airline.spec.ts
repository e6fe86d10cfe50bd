/*
 * Tests the choice of airlines from the offer up to the dialogue, with a real store that is fed by
 * the actions that logins and loaded data dispatch. The offer is tested alone first, then the
 * button with a form control, the label, and the dialogue through its rendered boxes. The helpers
 * `member`, `airlines`, `features` and `pricedInCrs` each deliver one piece of data, so a test
 * decides what arrives and in which order.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl } from '@angular/forms';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { Airline } from '@app/core/store/shared/airlines/airline.model';
import { AirlinesActions, FeatureFlagsActions } from '@app/core/store/shared/shared.actions';
import { FormSwitch, TicketingFormConfig } from '@app/flights/search/flight-search.model';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { AirlineOffer } from './airline-offer';
import { ChooseAirlineButtonComponent } from './choose-airline-button.component';
import { ChooseAirlineLabelComponent } from './choose-airline-label.component';
import { ChooseAirlineComponent } from './choose-airline.component';
import english from './texts/en.json';

const names: Record<string, string> = {
  NV: 'Norvane Air',
  BW: 'Belwick Air',
  TL: 'Tallis Air',
  DL: 'Dellora',
};
const airline = (code: string) => ({ airlineCode: code, airlineName: `${names[code]} (${code})` });
/**
 * A choice is required by default, so the button shows as soon as the member's own airline is
 * known; `more` can override that.
 */
const formData = (codes: string[], more: object = {}, onlineFlights?: FormSwitch) =>
  ({
    transportingAirlines: codes.map(airline),
    transportingAirlineRequired: true,
    config: { flight: { onlineFlights } },
    ...more,
  }) as TicketingFormConfig;

const { LoadAirlinesPricingInCRS, LoadAirlinesPricingInCRSSuccess, loadAirlinesSuccess } = AirlinesActions;

describe('The airlines of a ticketing search', () => {
  let store: Store;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideTestPage(), provideTestDialogue()],
    });
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('en', english);
    translate.use('en');
    store = TestBed.inject(Store);
  });

  const member = (airlineCode: string) =>
    store.dispatch(AuthApiActions.loginSuccess({ user: { member: {}, account: { airlineCode } } as User }));
  // The codes arrive in lower case, while the form data has them in upper case. `own` has to raise
  // them, or the member's airline would match none on offer.
  const airlines = () =>
    store.dispatch(
      loadAirlinesSuccess({
        airlines: Object.entries(names).map(
          ([code, name]) =>
            ({ code: code.toLowerCase(), name, display_name: `${name} (${code})` }) as Airline,
        ),
      }),
    );
  const features = (...featureFlags: string[]) =>
    store.dispatch(FeatureFlagsActions.loadFeatureFlagsSuccess({ featureFlags }));
  const pricedInCrs = (...airlinesPricingInCRS: string[]) =>
    store.dispatch(LoadAirlinesPricingInCRSSuccess({ airlinesPricingInCRS }));

  // The offer calls `inject` while it is built, so it needs an injection context.
  const offerOf = (data: TicketingFormConfig) =>
    TestBed.runInInjectionContext(() => new AirlineOffer(signal(data)));

  // Each row gives the form data, the codes on offer by name, and the usual codes with the
  // member's own first. In the third row NV is missing from the form data but added by `show`; as
  // a choice is required, it alone is usual.
  it.each<[string, TicketingFormConfig, string[], string[]]>([
    ['by name', formData(['TL', 'BW', 'NV']), ['BW', 'NV', 'TL'], ['NV', 'BW', 'TL']],
    ['without its own', formData(['TL', 'BW']), ['BW', 'TL'], ['BW', 'TL']],
    [
      'with its own where flights of it alone can be had',
      formData(['TL', 'BW'], {}, { show: true }),
      ['BW', 'NV', 'TL'],
      ['NV'],
    ],
    [
      'its own alone where that is forced',
      formData(['TL', 'NV'], {}, { show: true, checked: true, disabled: true }),
      ['NV'],
      ['NV'],
    ],
  ])('offers a member of Norvane Air %s', (_case, data, offered, usual) => {
    member('NV');
    airlines();
    const offer = offerOf(data);
    expect(offer.airlines().map(({ airlineCode }) => airlineCode)).toEqual(offered);
    expect(offer.usual()).toEqual(usual);
  });

  it('counts the airline behind an invitation as the member’s own', () => {
    // This account code marks an invited member, so the airline comes from the employee in the
    // form data instead.
    member('100');
    airlines();
    expect(offerOf(formData([], { passengers: { employee: { carrierCode: 'TL' } } })).own()).toEqual(
      airline('TL'),
    );
  });

  // Renders the button around a control that the test keeps hold of. By the time it returns, the
  // effect has had its chance to preselect.
  async function open(data: TicketingFormConfig, value: string[] | '' = '') {
    const fixture = TestBed.createComponent(ChooseAirlineButtonComponent);
    const control = new FormControl<string[] | ''>(value, { nonNullable: true });
    fixture.componentRef.setInput('form', { controls: { transporting_airline: control } });
    fixture.componentRef.setInput('formData', data);
    await fixture.whenStable();
    const text = async () => {
      await fixture.whenStable();
      // Template line breaks and indents shrink to single spaces, so whole lines can be compared.
      return fixture.nativeElement.textContent.replace(/\s+/g, ' ').trim();
    };
    return { control, text };
  }

  it('waits for what comes late, and chooses anew with it until the member has chosen', async () => {
    member('NV');
    const { control, text } = await open(
      formData(['BW', 'DL', 'NV'], { transportingAirlineRequired: false }),
    );
    airlines();
    // The own airline is known by now, but nothing asks for a choice: the form data doesn't
    // require one and the feature is off.
    expect(await text()).toBe('');

    features('choose_airline_pricing_in_crs');
    pricedInCrs('DL');
    // DL is priced in the CRS and left out of the usual codes, which leaves NV and BW.
    expect(await text()).toBe('Choose Airline Norvane Air (NV) and 1 more');
    pricedInCrs('NV');
    // With the member's own airline priced there, it can't be mixed and becomes the only usual
    // one. The control still holds the array preselected before, so it is replaced.
    expect(await text()).toBe('Choose Airline Norvane Air (NV)');
    expect(control.value).toEqual(['NV']);

    control.setValue(['BW']);
    // `setValue` alone doesn't make a control dirty, so the test does what the button does after a
    // choice.
    control.markAsDirty();
    // The usual codes turn back to NV and BW, yet the member's BW has to stay.
    pricedInCrs('DL');
    expect(await text()).toBe('Choose Airline Belwick Air (BW)');
  });

  it('keeps what a search was for', async () => {
    member('NV');
    airlines();
    // The control isn't dirty here; its value is kept because the button didn't set it.
    expect((await open(formData(['BW', 'NV']), ['BW'])).control.value).toEqual(['BW']);
  });

  it('forgets whose fares the reservation system prices once another airline is asked for', () => {
    store.dispatch(LoadAirlinesPricingInCRS({ employeeAirlineCode: 'NV' }));
    pricedInCrs('NV');
    const offer = offerOf(formData([]));
    // Asking again for the same airline keeps the list while the answer is awaited; asking for TL
    // empties it at once, since the old codes belong to NV.
    store.dispatch(LoadAirlinesPricingInCRS({ employeeAirlineCode: 'NV' }));
    expect(offer.pricedInCrs()).toEqual(['NV']);
    store.dispatch(LoadAirlinesPricingInCRS({ employeeAirlineCode: 'TL' }));
    expect(offer.pricedInCrs()).toEqual([]);
  });

  // Covers no airline, a name whose bracket keeps its capitals, a name without a bracket, and a
  // code that isn't among the airlines.
  it.each([
    [[], 'No Airline Selected'],
    [['NV', 'TL', 'BW'], 'Norvane Air (NVA) and 2 more'],
    [['TL'], 'Tallis Air'],
    [['ZZ'], 'ZZ'],
  ])('names the airlines %j in one line', async (selectedAirlines, text) => {
    const fixture = TestBed.createComponent(ChooseAirlineLabelComponent);
    fixture.componentRef.setInput('selectedAirlines', selectedAirlines);
    fixture.componentRef.setInput('transportingAirlines', [
      { airlineCode: 'NV', airlineName: 'NORVANE AIR (NVA)' },
      { airlineCode: 'TL', airlineName: 'TALLIS AIR' },
    ]);
    await fixture.whenStable();
    expect(fixture.nativeElement.textContent.replace(/\s+/g, ' ').trim()).toBe(text);
  });

  it('takes several airlines, or one that can’t be mixed', async () => {
    member('NV');
    airlines();
    pricedInCrs('DL');
    const fixture = TestBed.createComponent(ChooseAirlineComponent);
    fixture.componentRef.setInput('offer', offerOf(formData(['BW', 'DL', 'NV', 'TL'])));
    fixture.componentRef.setInput('chosen', ['NV', 'TL']);
    const page: HTMLElement = fixture.nativeElement;
    // Sums up the dialogue as one string: a mark for each box ("x" ticked, "-" partly, "." empty),
    // the single airline, and whether it can be confirmed.
    const state = async () => {
      await fixture.whenStable();
      const boxes = [...page.querySelectorAll('ion-checkbox')].map(({ checked, indeterminate }) =>
        indeterminate ? '-' : checked ? 'x' : '.',
      );
      const alone = page.querySelector('ion-radio-group')?.value ?? '';
      const canConfirm = !page.querySelector<HTMLIonButtonElement>('ion-footer ion-button')?.disabled;
      return `${boxes.join('')} ${alone} ${canConfirm ? 'confirm' : ''}`;
    };
    // Sends the event that the Ionic element would send, with its `detail`, in place of a real
    // click.
    const change = (selector: string, index: number, detail: object) =>
      page.querySelectorAll(selector)[index].dispatchEvent(new CustomEvent('ionChange', { detail }));

    // Multi-Airline, Norvane, Belwick and Tallis; Dellora stands alone.
    expect(await state()).toBe('.x.x  ');
    change('ion-checkbox', 3, { checked: false });
    // Norvane alone is left of three, so the row for all turns to a dash, and the first change
    // allows confirming.
    expect(await state()).toBe('-x..  confirm');
    change('ion-radio-group', 0, { value: 'DL' });
    // Picking the single airline clears the ticks.
    expect(await state()).toBe('.... DL confirm');
    change('ion-checkbox', 0, { checked: true });
    // Ticking the row for all takes the three that can be mixed and drops DL.
    expect(await state()).toBe('xxxx  confirm');
    change('ion-checkbox', 0, { checked: false });
    // With all ticked, the same row empties the selection, and an empty one can't be confirmed.
    expect(await state()).toBe('....  ');
  });
});
