/*
 * Runs the legs component with its real child components and form, and replaces only the
 * dialogues. The helper open queues the answers those dialogues give, records what each was opened
 * with, and returns ways to tap, change inputs and read the route. A test thus taps once and
 * follows the whole chain of dialogues, then compares the form with what the page displays. Days
 * are counted from today, so the tests do not depend on the date they run on.
 */
import { TestBed } from '@angular/core/testing';
import { dayFromToday, shownDay } from '@app/core/dates/day';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { CalendarModalOptions } from '@app/search-inputs/calendar/calendar.model';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { CobusAuthorizationInfo, SearchFormSettings } from '../flight-search.model';
import { nameError, newSearchForm } from '../search-form';
import { LegsComponent } from './legs.component';

/**
 * The parts of a dialogue's settings that the tests look at.
 */
interface Opened {
  heading: string;
  inputs: { options?: CalendarModalOptions; showFlyAnywhere?: boolean; toolKey?: string };
}

/**
 * The text after the comma matters: the component takes the city from it while the store has no
 * airports.
 */
const airport = (code: string) => ({ airportCode: code, displayText: `${code} - Field, City of ${code}` });
const day = (fromToday: number) => ({ string: dayFromToday(fromToday) });
/**
 * Windows are given as strings. With backward 1 they open today, and around an authorized trip a
 * day before it. The confirmed discount has a far shorter window, which ends in three days.
 */
const settings = (forward: string): SearchFormSettings => ({
  searchOption: {
    calendarBookingWindows: Array(3).fill({ backward: '1', forward, segmentNumber: '1' }),
    calendarBookingWindowsConfirmedDiscount: [{ backward: '1', forward: '3', segmentNumber: '1' }],
  },
});

describe('the legs of the search form', () => {
  // Imported once ahead of the tests, so later calls of loadPlaces find the module already loaded.
  beforeAll(() => import('@app/search-inputs/places/locations-modal/locations-modal.component'));

  /** Each dialogue closes with the next answer, the others with nothing. */
  async function open(answers: unknown[] = [], inputs = {}) {
    const opened: Opened[] = [];
    // An answer may also be a promise: the dialogue then stays open until the test resolves it.
    // Once the queue is empty, shift gives undefined, which stands for a dialogue that was left.
    const dialogues = {
      open: async (_component: unknown, dialogue: Opened) => {
        opened.push(dialogue);
        return answers.shift();
      },
    };
    TestBed.configureTestingModule({
      providers: [provideTestPage(), { provide: DialogueService, useValue: dialogues }],
    });
    const form = newSearchForm();
    const fixture = TestBed.createComponent(LegsComponent);
    const updates = vi.fn();
    fixture.componentInstance.legsUpdated.subscribe(updates);
    // The timer lets pending promise chains run, such as one dialogue following another, before
    // the fixture is awaited.
    const settle = async () => {
      await new Promise((done) => setTimeout(done));
      await fixture.whenStable();
    };
    const set = (changes: object) => {
      setInputs(fixture, changes);
      return settle();
    };
    // The given inputs come last and so can replace the toolKey set here.
    await set({ form, toolKey: 'ticketing', ...inputs });
    const element: HTMLElement = fixture.nativeElement;
    return {
      form,
      opened,
      updates,
      set,
      settle,
      texts: (selector: string) =>
        [...element.querySelectorAll(selector)].map((part) => part.textContent?.trim()),
      // Clicks the first match only. If nothing matches, nothing happens and no error is raised,
      // so the expectations must notice it.
      tap: (selector: string) => {
        element.querySelector<HTMLElement>(selector)?.click();
        return settle();
      },
      // An empty end leaves its space behind: a leg without airports reads as two spaces and the
      // day.
      route: () =>
        form.value.legs?.map(({ departure_location, arrival_location, departure_date }) =>
          [departure_location, arrival_location, departure_date].join(' '),
        ),
    };
  }

  // A single tap opens three dialogues: the departure, the arrival because there is none yet, and
  // the calendar because the leg is then complete.
  it('ask for one thing after the other, and each stands in the form', async () => {
    const page = await open([airport('LIS'), airport('JFK'), day(5)]);
    await page.tap('.end');
    expect(page.opened.map(({ heading }) => heading)).toEqual([
      'flights.flying_from',
      'flights.flying_to',
      'choose_dates',
    ]);
    expect(page.route()).toEqual([`LIS JFK ${dayFromToday(5)}`]);
    expect(page.texts('b, .name, .pick')).toEqual([
      'LIS',
      'City of LIS',
      'JFK',
      'City of JFK',
      shownDay(dayFromToday(5)),
    ]);

    // A swap does not ask for the calendar, hence still three dialogues at the end. The way back
    // is added one day after the way there, day 6 after day 5.
    await page.tap('.swap');
    page.form.controls.type_of_trip.setValue('RT');
    expect(page.route()).toEqual([`JFK LIS ${dayFromToday(5)}`, `LIS JFK ${dayFromToday(6)}`]);
    expect(page.opened).toHaveLength(3);
  });

  // With no answers queued, each handler returns before it writes to the control. The first leg,
  // set when the component starts, does not make it dirty either.
  it('change nothing when a dialogue is left, or two empty ends are swapped', async () => {
    const page = await open();
    await page.tap('.end');
    await page.tap('.swap');
    await page.tap('.pick');
    expect(page.route()).toEqual([`  ${dayFromToday()}`]);
    expect(page.form.controls.legs.dirty).toBe(false);
  });

  it('offer any destination only to who buys a ticket', async () => {
    const offers = async (toolKey: string) => {
      const page = await open([airport('LIS')], { toolKey });
      await page.tap('.end');
      // The helper configures the test module anew for each tool, which is only possible after a
      // reset.
      TestBed.resetTestingModule();
      return page.opened.map(({ inputs }) => [inputs.toolKey, inputs.showFlyAnywhere]);
    };
    expect(await offers('ticketing')).toEqual([
      ['ticketing', false],
      ['ticketing', true],
    ]);
    expect(await offers('listing')).toEqual([
      ['listing', false],
      ['listing', false],
    ]);
  });

  // The arrival is filled in from the start and the day lies two days ahead. The route begins with
  // a space because there is no departure.
  it('lead anywhere, without a way to swap', async () => {
    const page = await open([], { isFlyAnywhere: true });
    expect(page.route()).toEqual([` Fly Anywhere ${dayFromToday(2)}`]);
    expect(page.texts('.swap')).toEqual([]);
  });

  // Day 200 is chosen while no windows are known, and the first ones pull it back to day 90. The
  // error set by hand must outlive that move, although setValue clears errors; the component puts
  // it back.
  it('move into the first booking windows that come, and stay where they are for those of a program', async () => {
    const page = await open([day(200)]);
    await page.tap('.pick');
    page.form.controls.legs.markAsTouched();
    nameError(page.form, 'legs', 'flights.airport_error');
    await page.set({ settings: settings('90') });
    expect(page.route()).toEqual([`  ${dayFromToday(90)}`]);
    expect(page.texts('.pick')).toEqual([shownDay(dayFromToday(90))]);
    expect(page.texts('[role=alert]')).toEqual(['error flights.airport_error']);

    // The discount brings a window that ends on day 3, yet the chosen day 90 stays, as only the
    // first windows move days. The calendar shows the new bounds and scrolls to day 3, the nearest
    // day still open.
    page.form.controls.is_confirmed_discount.setValue(true);
    await page.settle();
    await page.tap('.pick');
    expect(page.route()).toEqual([`  ${dayFromToday(90)}`]);
    expect(page.opened[1].inputs.options).toMatchObject({
      from: dayFromToday(),
      to: dayFromToday(3),
      defaultScrollTo: dayFromToday(3),
    });
  });

  it('cannot be moved past windows that come while the calendar is open', async () => {
    // The promise hands its resolve function to pick as soon as it is made, so the test decides
    // when the calendar closes.
    let pick: (picked: unknown) => void = () => undefined;
    const page = await open([new Promise((resolve) => (pick = resolve))]);
    await page.tap('.pick');
    await page.set({ settings: settings('90') });
    // The calendar was opened without limits, so day 200 could be picked. It is held to day 90
    // because the limits are read once the pick arrives.
    pick(day(200));
    await page.settle();
    expect(page.route()).toEqual([`  ${dayFromToday(90)}`]);
  });

  // Nothing is marked until the control is touched. The tap fills the departure, and the arrival
  // dialogue that follows is left without a choice, so only that end remains missing.
  it('show which airport is missing', async () => {
    const page = await open([airport('LIS')]);
    expect(page.texts('.missing')).toEqual([]);
    page.form.controls.legs.markAsTouched();
    await page.settle();
    expect(page.texts('.missing')).toEqual(['flights.from', 'flights.to']);
    await page.tap('.end');
    expect(page.texts('.missing')).toEqual(['flights.to']);
  });

  describe('of company business', () => {
    const trips = ['LIS JFK 4', 'JFK BOS 8', 'BOS LIS 12'].map((trip) => {
      const [departureAirportCode, arrivalAirportCode, days] = trip.split(' ');
      return { departureAirportCode, arrivalAirportCode, departureDate: dayFromToday(Number(days)) };
    });
    // With one day before and two after, the trips on days 4, 8 and 12 may move within 3 to 6, 7
    // to 10 and 11 to 14.
    const openFor = (tripType: CobusAuthorizationInfo['tripType'], count: number, answers: unknown[]) =>
      open(answers, {
        toolKey: 'cobus',
        settings: settings('2'),
        authorization: { tripType, trips: trips.slice(0, count) },
      });

    // No tap is needed: the calendar opens after the first render and takes day 5 from the queue.
    // As this is the only leg and the day fits its window, the search starts.
    it('ask only for the days, at once, and start the search', async () => {
      const page = await openFor('OW', 1, [day(5)]);
      expect(page.texts('button.end, .swap')).toEqual([]);
      expect(page.route()).toEqual([`LIS JFK ${dayFromToday(5)}`]);
      expect(page.updates.mock.calls).toEqual([[{ isAvailableSearch: true }]]);
    });

    it('start no search for other days than were picked', async () => {
      // The way back has a window of its own, which begins a day before its trip.
      const page = await openFor('RT', 2, [{ from: day(4), to: day(5) }]);
      expect(page.route()).toEqual([`LIS JFK ${dayFromToday(4)}`, `JFK BOS ${dayFromToday(7)}`]);
      expect(page.updates).not.toHaveBeenCalled();
    });

    // No calendar opens by itself here, so both answers wait for the taps. Day 6 goes to the first
    // leg and starts nothing, as 0 + 1 is not 3. Day 13 goes to the third, where 2 + 1 is. The
    // second leg keeps day 8, which is still later than day 6.
    it('show each city of several, and start the search after the last day', async () => {
      const page = await openFor('MC', 3, [day(6), day(13)]);
      expect(page.texts('h2')).toEqual(['destination 1', 'destination 2', 'destination 3']);
      await page.tap('leg-component .pick');
      expect(page.updates).not.toHaveBeenCalled();
      await page.tap('leg-component:last-child .pick');
      expect(page.updates).toHaveBeenCalledOnce();
      expect(page.route()).toEqual([
        `LIS JFK ${dayFromToday(6)}`,
        `JFK BOS ${dayFromToday(8)}`,
        `BOS LIS ${dayFromToday(13)}`,
      ]);
      // Not before the leg that goes ahead of it, nor before its own window.
      expect(page.opened.at(-1)?.inputs.options).toMatchObject({
        from: dayFromToday(11),
        to: dayFromToday(14),
      });
    });
  });
});
