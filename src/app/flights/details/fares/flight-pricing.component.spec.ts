/*
 * Tests which seats are offered for a flight, in what words and at what price, and which of them
 * is chosen beforehand. Each test goes through show(), which lays its own fields over a plain
 * flight, renders the component and returns the texts it finds. The choice beforehand is asked of
 * defaultSeat() directly, because the component only receives a choice from outside.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { AppConfigActions } from '@app/core/store/shared/shared.actions';
import { Flight, FlightCabin, FlightSegment } from '@app/flights/card/flight.model';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { FlightPricingComponent } from './flight-pricing.component';
import { defaultSeat } from './seat-options';

/**
 * Free seats of both kinds at 62.4, unless a test says otherwise. The fare has one decimal so that
 * the texts also prove the padding to "$62.40".
 */
const cabin = (more: Partial<FlightCabin> = {}): FlightCabin => ({
  available: 'Y',
  ps: 'Y',
  sa: 'Y',
  fare: 62.4,
  ...more,
});
const soldOut = cabin({ available: 'N' });

describe('the seats of a flight', () => {
  async function show(fields: Partial<Flight>, inputs: object = {}) {
    TestBed.configureTestingModule({ providers: provideTestPage() });
    // Makes 5Y a cargo airline. The NV of the plain flight is not in the list, so its cabin is
    // called economy.
    const config = { cargo_labels_airlines: '5Y|2|4' };
    TestBed.inject(Store).dispatch(AppConfigActions.getAppConfigSuccess({ config }));
    const fixture = TestBed.createComponent(FlightPricingComponent);
    const segments = [{ airlineCode: 'NV' }];
    // The spread is shallow: a test that passes economyClass replaces that whole cabin, which is
    // why the cases build theirs with cabin().
    const flight = { economyClass: cabin(), discount: {}, programLabel: '', segments, ...fields } as Flight;
    setInputs(fixture, { flight, showPricing: true, ...inputs });
    const told: string[] = [];
    // An output does not repeat what it has already sent, so the listening begins before a test
    // fires its event.
    fixture.componentInstance.seatSelectionClicked.subscribe((seat) => told.push(seat));
    await fixture.whenStable();
    const group: HTMLElement = fixture.nativeElement.querySelector('ion-radio-group');
    // One query for all three kinds of element keeps them in the order of the document. White
    // space is folded, so line breaks in the template do not matter.
    const texts = [...group.querySelectorAll('h3, ion-radio, p')].map(({ textContent }) =>
      textContent.replace(/\s+/g, ' ').trim(),
    );
    const note = !!fixture.nativeElement.querySelector('.note');
    return { group, texts, told, note, first: defaultSeat(flight) };
  }

  it('stand under their cabins where there are many', async () => {
    // Two seats in economy and one here make three, one more than the two up to which seats name
    // their cabin themselves. So the cabins become headings.
    const firstClass = cabin({ ps: 'N', fare: 1118 });
    const { group, texts, told } = await show({ firstClass });
    expect(texts).toEqual([
      'economy',
      'positive_space $62.40',
      'space_available $62.40',
      'flights.first/flights.business',
      'space_available $1,118.00',
    ]);
    group.dispatchEvent(new CustomEvent('ionChange', { detail: { value: 'F-SA' } }));
    expect(told).toEqual(['F-SA']);
  });

  it.each<[string, Partial<Flight>, string[], string?]>([
    ['one cabin', {}, ['economy positive_space $62.40', 'economy space_available $62.40'], 'Y-PS'],
    [
      'economy is sold out',
      { economyClass: { ...soldOut, ps: 'N' }, firstClass: cabin({ sa: 'N', fare: '80' }) },
      [
        'economy space_available $62.40 not_available',
        'flights.first/flights.business positive_space $80.00',
      ],
      'F-PS',
    ],
    [
      'all is sold out',
      { economyClass: { ...soldOut, ps: 'N' } },
      ['economy space_available $62.40 not_available'],
    ],
    [
      'free',
      { economyClass: cabin({ ps: 'N', fare: 0 }) },
      ['economy space_available $0.00flights.excluding_segment_fees'],
      'Y-SA',
    ],
    ['no fare', { economyClass: cabin({ ps: 'N', fare: 'N/A' }) }, ['economy space_available'], 'Y-SA'],
    [
      'a discount on one of both',
      { discount: { PS: '', SA: 'Sales' } },
      ['economy positive_space $62.40', 'economy space_available flights.discount'],
      'Y-PS',
    ],
    [
      'a program with a name',
      { economyClass: cabin({ ps: 'N' }), discount: { SA: 'Sales' }, programLabel: 'Staff' },
      ['economy space_available Staff'],
      'Y-SA',
    ],
  ])('tell what there is: %s', async (_case, flight, expected, chosen) => {
    // A case without a fourth entry expects no seat to be chosen, and the note in its place. A
    // sold-out seat stays listed but is passed over: with economy gone, F-PS is chosen. A fare of
    // 0 is still a price, whereas 'N/A' shows none.
    const { texts, first, note } = await show(flight);
    expect(texts).toEqual(expected);
    expect(first).toBe(chosen);
    expect(note).toBe(!chosen);
  });

  it('have no prices where the search shows none, and another cabin with a cargo airline', async () => {
    // Takes the place of the NV segment, so the one flight checks both the cargo name and the
    // missing prices.
    const segments = [{ airlineCode: '5Y' } as FlightSegment];
    const { texts } = await show({ segments }, { showPricing: false });
    expect(texts).toEqual(['cabin positive_space', 'cabin space_available']);
  });
});
