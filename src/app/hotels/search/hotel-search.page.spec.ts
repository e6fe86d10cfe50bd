/*
 * Drives the hotel search page by clicks on its rendered elements and checks what comes of them:
 * route parameters, remembered searches, error texts and opened dialogues. Each test calls `open`,
 * which builds the page around a stubbed dialogue service and a spied router and returns helpers
 * bound to that page. The answers are handed over up front and used up in the order in which
 * dialogues open, so a test has to list them in that order.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { dayFromToday } from '@app/core/dates/day';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { PositionService } from '@app/core/phone/position.service';
import { closeOverlays } from '@app/core/services/close-overlays';
import { HotelRecentSearchesActions } from '@app/core/store/shared/shared.actions';
import { selectHotelRecentSearches } from '@app/core/store/shared/shared.selectors';
import { provideTestPage } from '@app/testing/provide-test-page';
import { HotelSearchPageComponent } from './hotel-search.page';

const lisbon = { displayText: 'Lisbon, Portugal', lat: 38.7, lng: -9.1, countryCode: 'PT' };
/**
 * Offsets in days from today, so that the stays do not slip into the past as time goes by.
 */
const stay = (from: number, to: number) => ({
  from: { string: dayFromToday(from) },
  to: { string: dayFromToday(to) },
});

describe('hotel search page', () => {
  // Once loaded here, the module comes from the module cache, so a later dynamic import of it need
  // not wait for the file within a test.
  beforeAll(() => import('@app/search-inputs/places/locations-modal/locations-modal.component'));

  /** The dialogues that have opened; each closes with the next answer, the others with nothing. */
  const opened: string[] = [];

  // The position never arrives, so the page's request for trending destinations stays pending and
  // cannot disturb a test. `params` stands for what the route carries, such as the fields of a
  // promotion card.
  async function open(answers: unknown[], params = {}) {
    // The array is shared by the tests and captured by the stub, so it is emptied in place.
    opened.length = 0;
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        { provide: ActivatedRoute, useValue: { snapshot: { params } } },
        { provide: PositionService, useValue: { current: () => new Promise(() => undefined) } },
        {
          provide: DialogueService,
          useValue: {
            open: async (_component: unknown, { heading }: { heading: string }) => {
              opened.push(heading);
              // This uses up the test's own array. Once it is empty, `shift` gives undefined,
              // which is a dialogue closed without a choice.
              return answers.shift();
            },
          },
        },
      ],
    });
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
    const store = TestBed.inject(Store);
    const recentSearches = store.selectSignal(selectHotelRecentSearches);
    const fixture = TestBed.createComponent(HotelSearchPageComponent);
    const element: HTMLElement = fixture.nativeElement;
    const settle = async () => {
      // A timer fires only after the promise callbacks already queued, so a dialogue's answer has
      // reached the page before its stability is awaited.
      await new Promise((done) => setTimeout(done));
      await fixture.whenStable();
    };
    await settle();
    return {
      store,
      recentSearches,
      mistakes: () => [...element.querySelectorAll('[role=alert]')].map((row) => row.textContent?.trim()),
      tap: async (selector: string) => {
        // A selector that matches nothing clicks nothing, and the call merely lets the page
        // settle.
        element.querySelector(selector)?.dispatchEvent(new MouseEvent('click'));
        await settle();
      },
      addRooms: async (value: string) => {
        const select = element.querySelector('ion-select');
        // `Object.assign` returns the select itself, so the value is set on the element before the
        // event that announces it goes out.
        Object.assign(select!, { value }).dispatchEvent(new CustomEvent('ionChange', { detail: { value } }));
        await settle();
      },
      leave: () => fixture.destroy(),
      // Takes the first argument of each `navigate` call, the array of path and parameters, and
      // leaves out further arguments.
      searches: () => navigate.mock.calls.map(([[path, parameters]]) => [path, parameters]),
    };
  }

  it('asks for the place, then for the days, and leads to the hotels', async () => {
    const card = { fromCard: 'true', cardLocation: 'home', cardType: 'deal' };
    // The extra route field `other` is there to be dropped: only the three card fields may reach
    // the results.
    const page = await open([{ ...lisbon, radius: 12 }, stay(5, 9), '2,5'], { ...card, other: 'field' });
    expect(opened).toEqual(['destinations', 'choose_dates']);
    await page.tap('.pick-pair > button');
    await page.addRooms('2');
    await page.tap('ion-footer ion-button');
    expect(page.searches()).toEqual([
      [
        '/hotels/search',
        {
          destination: 'Lisbon, Portugal',
          latitude: 38.7,
          longitude: -9.1,
          locationCountryCode: 'PT',
          checkinIso: dayFromToday(5),
          checkoutIso: dayFromToday(9),
          rooms: '2',
          'guests[]': '2,5|2',
          businessTrip: false,
          ...card,
        },
      ],
    ]);
    // The first room holds two adults and a child of 5; the added second one contributes "2",
    // hence "2,5|2".
    expect(page.recentSearches()).toMatchObject([{ destination: 'Lisbon, Portugal', travelers: '2,5|2' }]);

    // The same destination searched again must not make a second entry.
    await page.tap('ion-footer ion-button');
    expect(page.recentSearches()).toHaveLength(1);
  });

  it('opens no places over the page to which the member has gone back meanwhile', async () => {
    const page = await open([]);
    for (const goBack of [() => closeOverlays(), page.leave]) {
      // `tap` runs synchronously up to its first await, so the click is out but its consequences
      // are still pending when the member goes back. Leaving comes last in the list because it
      // destroys the page.
      const tap = page.tap('.pick');
      goBack();
      await tap;
    }
    expect(opened).toEqual(['destinations']);
  });

  it('remembers no search where the member is', async () => {
    // The page compares the destination with the translation of this key, and here the key itself
    // serves as that text. The dates dialogue gets no answer, yet the search is expected to go
    // out.
    const page = await open([{ ...lisbon, displayText: 'current_location' }]);
    await page.tap('ion-footer ion-button');
    expect(page.searches()).toHaveLength(1);
    expect(page.recentSearches()).toEqual([]);
  });

  it('names what is missing, and from then on opens no days by itself', async () => {
    // The answers in turn: no place at first, then Lisbon, then a stay of 29 nights, which is
    // refused, and one of 28, which is accepted.
    const page = await open([undefined, lisbon, stay(0, 29), stay(0, 28)]);
    expect(opened).toEqual(['destinations']);
    await page.tap('ion-footer ion-button');
    expect(page.mistakes()).toEqual(['destination_city_address validation_errors.required']);

    await page.tap('.pick');
    expect(opened).toEqual(['destinations', 'destinations']);
    expect(page.mistakes()).toEqual([]);

    // The second of the sibling pickers, the one for the days.
    await page.tap('.pick ~ .pick');
    expect(page.mistakes()).toEqual(['checkin_checkout_dates hotel_search.errors.date_range']);
    await page.tap('ion-footer ion-button');
    expect(page.searches()).toEqual([]);

    await page.tap('.pick ~ .pick');
    await page.tap('ion-footer ion-button');
    expect(page.searches()).toHaveLength(1);
  });

  it('keeps the earlier searches that the member has left in the list', async () => {
    const recent = { ...lisbon, destination: 'Rome', latitude: 1, longitude: 1, travelers: '2', rooms: 1 };
    const kept = { ...recent, checkin: '', checkout: '' };
    const page = await open([undefined, { updateRecentSearches: true, recentSearches: [kept] }]);
    // Dispatched after the page has opened, so the removal of invalid searches in its constructor
    // is already over and cannot touch these entries with empty days.
    page.store.dispatch(HotelRecentSearchesActions.addHotelRecentSearch({ recentSearch: kept }));
    page.store.dispatch(HotelRecentSearchesActions.addHotelRecentSearch({ recentSearch: kept }));
    await page.tap('.pick');
    // The dialogue answered with a list in place of a destination: the list ends up in the store,
    // and no dates dialogue follows.
    expect(page.recentSearches()).toEqual([kept]);
    expect(opened).toEqual(['destinations', 'destinations']);
  });

  it.each([
    [{ show_business_toggle: true }, 1],
    [{ show_business_toggle: false }, 0],
    [{}, 0],
  ])('offers business travel as the API says: %o', async (answer, count) => {
    const page = await open([]);
    const [request] = TestBed.inject(HttpTestingController).match(({ url }) =>
      url.endsWith('/api/v1/profile/show_business_toggle.json'),
    );
    request.flush(answer);
    // Matches no element, so this only waits until the answer has been rendered.
    await page.tap('none');
    expect(document.querySelectorAll('ion-toggle')).toHaveLength(count);
  });
});
