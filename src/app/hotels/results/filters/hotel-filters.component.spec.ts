/*
 * Tests the filter dialogue through its rendered controls. `open` creates it with a stubbed
 * `searches` object, whose `start` records each search and whose subjects let a test send answers
 * and failures. A test then uses controls, moves the fake clock and reads from `sent` what was
 * searched for. Opening already starts one search, so many tests call `sent()` once just to
 * discard it.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { HotelsMeta, HotelsSummary } from '@app/hotels/results/hotel-results.model';
import { HotelSearch } from '@app/hotels/search/hotel-search.model';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { HotelFiltersComponent } from './hotel-filters.component';

describe('HotelFiltersComponent', () => {
  // The answer that most tests start from. Its third neighbourhood has the subtype "airport" and
  // is expected in a list of its own, and 40 to 480 are the outer prices to which a reset returns.
  const summary: HotelsSummary = {
    accommodation_types: [{ type: 'hotel' }, { type: 'all-inclusive' }],
    airports: [{ key: 'LIS' }],
    amenities: { 2: 'Free Parking', 4: 'Pool', 8388608: 'Free WiFi' },
    neighborhoods: [
      { key: 1, name: 'Alfama' },
      { key: 2, name: 'Chiado' },
      { key: 9, name: 'Lisbon Airport', subType: 'airport' },
    ],
    special_types: { deal: {}, member: {} },
    all_results: {
      star_ratings: [1, 2, 3],
      price_range: { price_low: 40, price_high: 480, counts: { 40: 7, 60: 100, 80: 12 } },
      traits: { attributes: { adults_only: 2 } },
    },
  };
  // Keeps the totals, but the current results have a narrower price range and no traits, so the
  // toggles have nothing to find.
  const none = { ...summary, current_results: { price_range: { price_low: 90, price_high: 200 } } };

  async function open(fields: Partial<HotelSearch> = {}, meta: HotelsMeta = { summary }) {
    // Must precede the creation of the component, so that its delays run on the fake clock. Only
    // the timeouts are faked; everything else keeps real time.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const closed = vi.fn();
    TestBed.configureTestingModule({ providers: [provideTestPage(), provideTestDialogue(closed)] });
    const hotelSearch = new HotelSearch();
    hotelSearch.update(fields);
    const searches = {
      start: vi.fn(),
      byPage$: new Subject<{ meta: HotelsMeta }>(),
      failure$: new Subject<void>(),
      pending: () => false,
    };
    const fixture = TestBed.createComponent(HotelFiltersComponent);
    setInputs(fixture, { hotelSearch, meta, searches });
    fixture.detectChanges();
    const page: HTMLElement = fixture.nativeElement;
    // Returns the first match whose text contains `text`; the empty default accepts any. It throws
    // when there is none, which one test uses to prove that no reset button is left.
    const find = <Element extends HTMLElement>(selector: string, text = '') => {
      const found = [...page.querySelectorAll<Element>(selector)].find((one) =>
        one.textContent.includes(text),
      );
      if (!found) throw new Error(`${selector} ${text}`);
      return found;
    };
    return {
      find,
      closed,
      hotelSearch,
      // Destroying the component stands for closing the dialogue.
      close: () => fixture.destroy(),
      /** What a control of the kit tells when the member uses it. */
      use: (selector: string, text: string, detail: object, event = 'ionChange') => {
        // Dispatches the event itself, so a test chooses the `detail` that the component gets.
        find(selector, text).dispatchEvent(new CustomEvent(event, { detail }));
        fixture.detectChanges();
      },
      tap: (text: string) => {
        find('ion-button', text).click();
        fixture.detectChanges();
      },
      wait: (ms: number) => vi.advanceTimersByTime(ms),
      answer: (newest: HotelsSummary) => {
        searches.byPage$.next({ meta: { summary: newest } });
        fixture.detectChanges();
      },
      fail: () => searches.failure$.next(),
      /** The searches since the last look, by what they filter. */
      sent: () => {
        // Reads the recorded searches and then clears them, so a second call returns only what has
        // started since the first.
        const records = searches.start.mock.calls.map(([{ filters }]) => filters);
        searches.start.mockClear();
        return records;
      },
      knobs: () => find<HTMLIonRangeElement>('ion-range').value,
    };
  }

  it('searches once on opening, and then for what has changed once the hands rest', async () => {
    const { use, wait, sent, answer } = await open();
    expect(sent()).toHaveLength(1);
    answer(summary);
    // The answer to the opening search must not set off another one, however long the wait.
    wait(5000);

    use('ion-segment', '', { value: '3' });
    // Each change starts the 300 ms anew. The toggle comes 299 ms after the first change, and 299
    // ms later there is still no search. One more millisecond makes it 300 since the last change,
    // and a single search carries all three.
    wait(299);
    use('ion-select', '', { value: 'priceLowHigh' });
    use('ion-toggle', 'specials_only', { checked: true });
    wait(299);
    // It belongs to the search before these changes.
    answer(summary);
    expect(sent()).toEqual([]);
    wait(1);
    expect(sent()).toEqual([
      expect.objectContaining({ 'star_ratings[]': '3', sort_criteria: 'Price', 'specials[]': 'deal,member' }),
    ]);
  });

  it('looks for a name from its second letter on, 800 ms after the last one', async () => {
    const { use, wait, sent } = await open();
    sent();
    // Trimmed, "R " is one letter and never searched for. "Ri " has two and is sent as "Ri", at
    // 800 ms and not at 799.
    use('ion-input', '', { value: 'R ' }, 'ionInput');
    wait(2000);
    expect(sent()).toEqual([]);
    use('ion-input', '', { value: 'Ri ' }, 'ionInput');
    wait(799);
    expect(sent()).toEqual([]);
    wait(1);
    expect(sent()).toEqual([expect.objectContaining({ keyword: 'Ri' })]);
  });

  it('applies a change that still waits when the dialogue closes', async () => {
    const { use, close, sent, hotelSearch } = await open();
    sent();
    use('ion-radio-group', '', { value: '8' });
    // No time has passed since the change, so the search comes from closing and not from the
    // delay.
    close();
    expect(hotelSearch.reviewRating).toBe('8');
    expect(sent()).toHaveLength(1);
  });

  it('searches for the same on closing only when that has failed', async () => {
    const { tap, sent, fail, answer } = await open();
    answer(summary);
    sent();
    // The last answer already fits the unchanged filters, so the button starts nothing. After a
    // failure there is no such answer, and the same filters are searched for again.
    tap('update_search');
    expect(sent()).toEqual([]);
    fail();
    tap('update_search');
    expect(sent()).toHaveLength(1);
  });

  it('ticks and unticks what stands in the lists, the chosen ones first', async () => {
    const { find, use, wait, sent } = await open({ amenities: ['4'], neighborhoods: [2] });
    sent();
    // The labels of the checkboxes in a section, in the order shown.
    const names = (label: string) =>
      [...find('orvo-filter-section', label).querySelectorAll('ion-checkbox')].map((box) =>
        box.textContent.trim(),
      );
    expect(names('airport_hotels')).toEqual(['Lisbon Airport']);
    // Chiado is second in the answer but chosen, so it moves ahead of Alfama. Likewise Pool comes
    // before Free Parking, and "Free WiFi" is shown as "WiFi".
    expect(names('neighborhoods')).toEqual(['Chiado', 'Alfama']);
    expect(names('amenities')).toEqual(['Pool', 'Free Parking', 'WiFi']);

    use('ion-checkbox', 'Chiado', { checked: false });
    use('ion-checkbox', 'Alfama', { checked: true });
    use('ion-checkbox', 'Lisbon Airport', { checked: true });
    use('ion-checkbox', 'WiFi', { checked: true });
    // Four ticks within the delay make one search. Airports and neighbourhoods share a field: 2 is
    // taken out, 1 and 9 are added, which gives "1,9".
    wait(300);
    expect(sent()).toEqual([
      expect.objectContaining({ 'neighborhoods[]': '1,9', 'amenities[]': '4,8388608' }),
    ]);
  });

  it('lets the member switch off what finds nothing, but not on', async () => {
    const { find, answer } = await open({ adultsOnly: 'true' });
    answer(none);
    const isDisabled = (text: string) => find<HTMLIonToggleElement>('ion-toggle', text).disabled;
    // Adults only was on from the start and stays usable, so that it can be switched off. All
    // inclusive is off and finds nothing, so it is locked until an answer has results for it.
    expect([isDisabled('adults_only'), isDisabled('all_inclusive')]).toEqual([false, true]);
    answer(summary);
    expect(isDisabled('all_inclusive')).toBe(false);
  });

  it('moves the knobs with the answers until the member takes one', async () => {
    const { use, knobs, answer, wait, sent, tap } = await open();
    expect(knobs()).toEqual({ lower: 40, upper: 480 });
    answer(none);
    expect(knobs()).toEqual({ lower: 90, upper: 200 });
    sent();

    // From here on the range belongs to the member: the next answer, with its 40 to 480, must
    // leave the knobs at 90 and 200.
    use('ion-range', '', {}, 'ionKnobMoveStart');
    answer(summary);
    expect(knobs()).toEqual({ lower: 90, upper: 200 });
    // Prices are sent as whole numbers in strings, so 99.6 becomes "100".
    use('ion-range', '', { value: { lower: 99.6, upper: 200 } });
    wait(300);
    expect(sent()).toEqual([expect.objectContaining({ price_low: '100', price_high: '200' })]);

    // Gives the knobs back to the answers, and the search sends empty prices instead of the outer
    // ones.
    tap('reset');
    expect(knobs()).toEqual({ lower: 40, upper: 480 });
    wait(300);
    expect(sent()).toEqual([expect.objectContaining({ price_low: '', price_high: '' })]);
  });

  it('lets go of the prices that it was opened with', async () => {
    // The prices of the search win over the 40 to 480 of the answer until the reset, which must
    // not return to the 100 and 250 of the opening.
    const { use, knobs, tap, find } = await open({ priceRange: { lower: '100', upper: '250' } });
    expect(knobs()).toEqual({ lower: 100, upper: 250 });
    use('ion-range', '', { value: { lower: 120, upper: 250 } });
    tap('reset');
    expect(knobs()).toEqual({ lower: 40, upper: 480 });
    expect(() => find('ion-button', 'reset')).toThrow();
  });

  // The second case sets each field of the summary to null and then restores a price range that
  // lacks its counts. The dialogue must still render its name search.
  it.each<[string, object]>([
    ['says nothing', {}],
    [
      'has nulls for what there is not',
      {
        ...Object.fromEntries(Object.keys(summary).map((name) => [name, null])),
        all_results: { price_range: { price_low: 40, price_high: 480, counts: null } },
      },
    ],
  ])('can search for a name where the answer %s', async (_case, empty) => {
    const { find } = await open({}, { summary: empty });
    expect(find('orvo-filter-section', 'search_by_hotel_name')).toBeTruthy();
  });

  it('clears all filters but keeps the order', async () => {
    // Sets a value for each kind of filter besides the order, so that one which clearing forgets
    // would show in the comparison below.
    const { tap, closed, sent, hotelSearch } = await open({
      sortBy: 'priceLowHigh',
      priceRange: { lower: '100', upper: '250' },
      starRatings: '4',
      reviewRating: '9',
      specials: ['deal'],
      accommodationTypes: ['1'],
      adultsOnly: true,
      keyword: 'Ribeira',
      airports: [9],
      neighborhoods: [1],
      amenities: ['4'],
    });
    sent();
    tap('clear_all');
    expect(hotelSearch.filtersPresent()).toBe(false);
    // A new search with just the order set is the measure: the one search that is sent must equal
    // it in every field. The dialogue closes once, with true.
    const plain = new HotelSearch();
    plain.sortBy = 'priceLowHigh';
    expect(sent()).toEqual([plain.toArray()]);
    expect(closed).toHaveBeenCalledExactlyOnceWith(true);
  });
});
