/*
 * Drives the search form through its rendered controls and checks the address that it would
 * navigate to. Dialogues are replaced by a queue of answers, so the order of the answers given to
 * `open` must match the order in which the page asks. The store is the real one of the test page,
 * which lets the tests renew the session and read the recent searches back. Controls are found by
 * the names of their icons.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import dayjs from 'dayjs';
import { dayFromToday } from '@app/core/dates/day';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { Account, User } from '@app/core/store/auth/session.model';
import { CurrencyActions } from '@app/core/store/shared/shared.actions';
import { selectCarRecentSearches } from '@app/core/store/shared/shared.selectors';
import { provideTestPage } from '@app/testing/provide-test-page';
import { CarSearchInternalComponent } from './car-search-internal.page';

const lisbon = { displayText: 'Lisbon Airport', id: 'LIS', searchInputType: 'autocomplete' };
/**
 * A recent search brings two places. Which of the ids counts depends on the field that is being
 * filled: "OPO" for the pick-up, "FAO" for the drop-off.
 */
const recent = {
  displayText: 'Porto Airport',
  searchInputType: 'recent',
  // Of the search, not of the place.
  id: 7,
  age: 30,
  country: 'ES',
  pick_up_location_id: 'OPO',
  drop_off_location_id: 'FAO',
};
const days = (from: number, to: number) => ({
  from: { string: dayFromToday(from) },
  to: { string: dayFromToday(to) },
});

describe('car search page', () => {
  /** Each dialogue closes with the next answer, the others with nothing. */
  async function open(answers: unknown[] = [], account: Account = { country: 'PT' }) {
    // An empty queue gives undefined, which the page takes as closed without a choice.
    const dialogues = { open: async () => answers.shift() };
    TestBed.configureTestingModule({
      providers: [provideTestPage(), { provide: DialogueService, useValue: dialogues }],
    });
    // Navigation is only recorded, so the form stays open and can be searched again within a test.
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
    const store = TestBed.inject(Store);
    // Puts a new user object into the store each time, even when the currency is the same.
    const renewSession = (currency: string) =>
      store.dispatch(AuthApiActions.loginSuccess({ user: { account, member: { currency } } as User }));
    renewSession('USD');
    const fixture = TestBed.createComponent(CarSearchInternalComponent);
    const element: HTMLElement = fixture.nativeElement;
    const settle = async () => {
      // A timer runs after the promises that are already waiting, so the answers of dialogues have
      // reached the form before the view is awaited.
      await new Promise((done) => setTimeout(done));
      await fixture.whenStable();
    };
    await settle();
    return {
      store,
      settle,
      renewSession,
      mistakes: () => [...element.querySelectorAll('[role=alert]')].map((row) => row.textContent?.trim()),
      tap: async (icon: string) => {
        element.querySelector<HTMLElement>(`button:has([name=${icon}-outline])`)?.click();
        await settle();
      },
      set: async (field: string, change: { value: string } | { checked: boolean }) => {
        const control = element.querySelector(`:is(ion-select, ion-checkbox):has([name=${field}-outline])`);
        // The value is put on the element before the event is sent, so a listener finds the same
        // in the element and in `detail`.
        Object.assign(control!, change).dispatchEvent(new CustomEvent('ionChange', { detail: change }));
        await settle();
      },
      search: async () => {
        // Earlier navigations are forgotten, so the result is that of this search alone, or
        // undefined if it led nowhere.
        navigate.mockClear();
        element.querySelector<HTMLElement>('ion-footer ion-button')?.click();
        await settle();
        return navigate.mock.calls[0]?.[0];
      },
    };
  }

  // With 0, the birthday is today and 25 years are complete. With 1, it is tomorrow, only 24 are
  // complete, and the form takes the lower age.
  const birthday25 = (inDays: number) =>
    dayjs(dayFromToday(inDays)).subtract(25, 'year').format('YYYY-MM-DD');

  it.each([
    ['25 today', { country: 'PT', birthDate: birthday25(0) }, { country: 'PT', age: '25' }],
    ['25 tomorrow', { country: 'PT', birthDate: birthday25(1) }, { country: 'PT', age: '21' }],
    ['of unknown age and country', {}, { country: 'US', age: '25' }],
  ])('knows from the account who drives: somebody %s', async (_case, account, driver) => {
    const page = await open([lisbon], account);
    await page.tap('location');
    expect(await page.search()).toEqual(['/cars/search', expect.objectContaining(driver)]);
  });

  it('says in an address where and when, and remembers the first search from a place', async () => {
    // The first tap uses up two answers, as a pick-up place leads straight on to the calendar. The
    // third is left for the drop-off place.
    const page = await open([lisbon, days(5, 9), recent]);
    await page.tap('location');
    const search = {
      age: '25',
      country: 'PT',
      pickupLocation: 'Lisbon Airport',
      pickupLocationId: 'LIS',
      pickupIsoDate: dayFromToday(5),
      pickupDate: dayjs(dayFromToday(5)).format('ll'),
      pickupTime: '10:00',
      dropoffLocation: 'Lisbon Airport',
      dropoffLocationId: 'LIS',
      dropoffIsoDate: dayFromToday(9),
      dropoffDate: dayjs(dayFromToday(9)).format('ll'),
      dropoffTime: '10:00',
    };
    expect(await page.search()).toEqual(['/cars/search', search]);

    await page.set('swap-horizontal', { checked: true });
    await page.tap('flag');
    // The recent search also brings its age of 30, but not its country: "PT" stays.
    const elsewhere = { dropoffLocation: 'Porto Airport', dropoffLocationId: 'FAO', age: '30' };
    expect(await page.search()).toEqual(['/cars/search', { ...search, ...elsewhere }]);
    // Without a separate drop-off the car goes back to Lisbon, although the form still holds
    // Porto. The age of 30 stays.
    await page.set('swap-horizontal', { checked: false });
    expect(await page.search()).toEqual(['/cars/search', { ...search, age: '30' }]);
    // Three searches leave one entry, with the age of the first, because all of them start from
    // the same place.
    expect(page.store.selectSignal(selectCarRecentSearches)()).toEqual([
      expect.objectContaining({ age: 25, pick_up_location_id: 'LIS', drop_off_location_id: 'LIS' }),
    ]);
  });

  it('keeps the driver whom the member has named, until the currency changes', async () => {
    const page = await open([lisbon]);
    await page.tap('location');
    await page.set('earth', { value: 'FR' });
    await page.set('person', { checked: false });
    // The user is new but the currency is not, so the chosen driver must survive this, and also
    // the late list of currencies.
    page.renewSession('USD');
    page.store.dispatch(
      CurrencyActions.loadBookableCurrenciesSuccess({ bookableCurrencies: ['USD', 'EUR'] }),
    );
    await page.settle();
    expect(await page.search()).toEqual([
      '/cars/search',
      expect.objectContaining({ country: 'FR', age: '21' }),
    ]);
    // A new currency takes the country from the account again. The age is not checked here, since
    // this account has no birth date to derive it from.
    page.renewSession('EUR');
    await page.settle();
    expect(await page.search()).toEqual(['/cars/search', expect.objectContaining({ country: 'PT' })]);
  });

  it('asks for the days anew once they are over', async () => {
    const page = await open([lisbon]);
    await page.tap('location');
    // Only the date is faked, because `settle` needs a real `setTimeout`. Three days on, the
    // default pick-up day of tomorrow has passed.
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 3 * 24 * 3600_000 });
    // The first attempt puts in new days and opens the calendar, which closes with nothing. The
    // second one then finds days that are possible.
    expect(await page.search()).toBeUndefined();
    expect(await page.search()).toEqual([
      '/cars/search',
      expect.objectContaining({ pickupIsoDate: dayFromToday(1), dropoffIsoDate: dayFromToday(2) }),
    ]);
  });

  it('names what is missing or impossible', async () => {
    // Has a name but no id, which is a different mistake from having no place at all.
    const unknown = { ...recent, pick_up_location_id: undefined };
    const page = await open([unknown, days(3, 3), recent], { country: 'USA' });
    expect(await page.search()).toBeUndefined();
    expect(page.mistakes()).toEqual([
      'pick_up_city_address validation_errors.required',
      'country_of_residence validation_errors.required',
    ]);

    // The drop-off is missing from now on, but it is not named before the next attempt to search.
    await page.set('swap-horizontal', { checked: true });
    expect(page.mistakes()).toHaveLength(2);
    await page.search();
    expect(page.mistakes()).toContain('drop_off_city_address validation_errors.required');
    await page.set('swap-horizontal', { checked: false });

    await page.tap('location');
    await page.set('earth', { value: 'US' });
    expect(await page.search()).toBeUndefined();
    // The place still lacks its id, and both ends fall on the same day at 10:00, so the return is
    // not later than the pick-up.
    expect(page.mistakes()).toEqual([
      'pick_up_city_address car_search.errors.place',
      'dropoff_time car_search.errors.return',
    ]);

    await page.tap('location');
    await page.tap('calendar');
    // The first control with this icon is the pick-up time. From 09:30 to 10:00 on the same day is
    // a possible rental.
    await page.set('time', { value: '09:30' });
    expect(page.mistakes()).toEqual([]);
    expect(await page.search()).toBeDefined();
  });
});
