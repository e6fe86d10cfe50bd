/*
 * Opens the filter dialogue with a prepared search, works its controls through Ionic's events and
 * compares what it hands back on confirmation. One helper builds the component and returns
 * functions to find, change and submit, so that each test states only what differs from the
 * default search. The cases cover untouched values, the connection time, the airlines used when
 * none is chosen, and when a choice of airlines is offered.
 */
import { TestBed } from '@angular/core/testing';
import { FlightSearchEcho } from '@app/flights/card/flight.model';
import { Leg, TicketingFormConfig } from '@app/flights/search/flight-search.model';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { FlightSearchParams } from '../flight-search-params';
import { FlightFiltersComponent } from './flight-filters.component';

/**
 * Their order matters: airlines filled in for an empty choice come back in the order of this list,
 * not in that of the search.
 */
const config = {
  transportingAirlines: ['NV', 'TL', 'BW'].map((code) => ({ airlineCode: code, airlineName: code })),
  config: { flight: { nonStop: { show: true } } },
} as TicketingFormConfig;

describe('FlightFiltersComponent', () => {
  // Shared by all tests of this block, which is why submit reads the latest call instead of the
  // first.
  const dismiss = vi.fn();

  // The fields override the default search and the inputs override the component's defaults. Both
  // are spread last, so a test can also empty a value, as with an airline list of [].
  async function open(fields: Partial<FlightSearchParams> = {}, inputs: object = {}) {
    TestBed.configureTestingModule({ providers: [provideTestPage(), provideTestDialogue(dismiss)] });
    const flightSearch = Object.assign(new FlightSearchParams(), {
      minimum_connection_time: '01:15',
      transporting_airline: ['TL'],
      legs: [{ booking_window: '1200|1759' } as Leg],
      ...fields,
    });
    const fixture = TestBed.createComponent(FlightFiltersComponent);
    setInputs(fixture, { flightSearch, toolKey: 'ticketing', searchFormConfig: config, ...inputs });
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    const find = (selector: string) => page.querySelector<HTMLElement & { value: unknown }>(selector);
    // Ionic's components report through custom events whose detail carries the value, so a plain
    // DOM event would not do. Waiting afterwards lets the template show the new state before the
    // next look.
    const change = async (selector: string, event: string, detail: object) => {
      find(selector)?.dispatchEvent(new CustomEvent(event, { detail }));
      await fixture.whenStable();
    };
    const submit = () => {
      find('ion-footer ion-button')?.click();
      return dismiss.mock.lastCall?.[0];
    };
    return { find, change, submit };
  }

  it('begins with the search as it is, and hands it back unless it is changed', async () => {
    const { find, submit } = await open({ sortBy: 'airline', nonStopOnly: false }, { hideSoldout: true });
    // "01:15" is 1 × 60 + 15 minutes.
    expect(find('ion-range')?.value).toBe(75);
    expect(submit()).toEqual({
      sortBy: 'airline',
      bookingWindow: '1200|1759',
      nonStopOnly: false,
      hideSoldout: true,
      minimum_connection_time: '01:15',
      transporting_airline: ['TL'],
    });
  });

  it('keeps the time between flights while there is only one', async () => {
    const { find, change, submit } = await open();
    await change('ion-range', 'ionInput', { value: 90 });
    expect(find('.slider')?.textContent).toBe('01:30');
    // Asking for non-stop flights removes the slider, yet the 90 minutes set before must still be
    // in the result.
    await change('ion-toggle', 'ionChange', { checked: true });
    expect(find('ion-range')).toBeNull();
    expect(submit()).toMatchObject({ nonStopOnly: true, minimum_connection_time: '01:30' });
  });

  // "XX" is not on offer and is dropped. The other two come back as NV, BW although the search
  // named BW first.
  it.each<[string, FlightSearchEcho['transportingAirlines'], string[]]>([
    ['all airlines', undefined, ['NV', 'TL', 'BW']],
    ['all airlines', 'all', ['NV', 'TL', 'BW']],
    ['all airlines', ['all'], ['NV', 'TL', 'BW']],
    ['those of the first search', ['BW', 'XX', 'NV'], ['NV', 'BW']],
  ])('takes %s where none is chosen: %j', async (_, transportingAirlines, codes) => {
    const { submit } = await open({ transporting_airline: [] }, { initialSearch: { transportingAirlines } });
    expect(submit()).toMatchObject({ transporting_airline: codes });
  });

  // Without form data there are no airlines on offer, but the chosen "TL" must survive, since the
  // list is consulted only where nothing is chosen.
  it('needs no form data', async () => {
    const { find, submit } = await open({}, { searchFormConfig: null });
    expect(find('ion-toggle + h2')).not.toBeNull();
    expect(submit()).toMatchObject({ transporting_airline: ['TL'] });
  });

  // The button needs three things at once: the ticketing tool, no allotment program and more than
  // one airline. Each refused case breaks just one of them; the slice leaves "TL" alone.
  it.each<[string, Partial<FlightSearchParams>, object, boolean]>([
    ['several airlines', {}, {}, true],
    ['a program', { allotment_program: '7' }, {}, false],
    ['a listing', {}, { toolKey: 'listing' }, false],
    [
      'a single airline',
      {},
      { searchFormConfig: { ...config, transportingAirlines: config.transportingAirlines?.slice(1, 2) } },
      false,
    ],
  ])('lets one choose airlines, or not, for %s', async (_, fields, inputs, isOffered) => {
    const { find } = await open(fields, inputs);
    expect(!!find('choose-airline-button')).toBe(isOffered);
  });
});
