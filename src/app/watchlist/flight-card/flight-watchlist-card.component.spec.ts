/*
 * Draws cards of watched flights and answers their load checks by hand through the HTTP testing
 * backend. `draw` makes a card and hands back its buttons and a reader of its facts, `check`
 * catches the open request of one flight, and `answer` builds the body to flush into it. Analytics
 * is a mock, and the English texts are the real ones, so the tests compare what a member would
 * read.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { FlightWatcher, LoadCheckStatus } from '@app/watchlist/store/flight-watchlist.model';
import { provideWatchlist } from '@app/watchlist/store/provide-watchlist';
import { FlightWatchlistCardComponent } from './flight-watchlist-card.component';
import texts from './texts/en.json';

/**
 * An ISO time that many minutes before now: 180 is told as "3 hours ago".
 */
const ago = (minutes: number) => new Date(Date.now() - minutes * 60_000).toISOString();

/**
 * Carries an earlier load of 1/9 on purpose: the card must still begin as unchecked. The tests
 * share this object, so they spread it into copies instead of changing it.
 */
const lisbon: FlightWatcher = {
  id: 1,
  api_id: 'load-1',
  updated_at: ago(180),
  watching_data: {
    transportingCarrier: 'NV',
    flightNumber: '1284',
    departureDate: '2027-06-07',
    departureTime: '10:45 am',
    departureAirportCode: 'LIS',
    departureAirportName: 'Lisbon',
    arrivalTime: '1:50 pm',
    arrivalAirportCode: 'JFK',
    arrivalAirportName: 'New York',
    bookingClassDescription: 'Economy',
    last_load_check_status: { value: '1/9' },
  },
};

describe('a watched flight', () => {
  const logEvent = vi.fn();

  beforeEach(() => {
    logEvent.mockReset();
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        provideTranslateService({ lang: 'en' }),
        provideWatchlist(),
        { provide: AnalyticsService, useValue: { logEvent } },
      ],
    });
    // The card translates its first status while it is being created, so the texts have to be
    // there before `draw`.
    TestBed.inject(TranslateService).setTranslation('en', texts);
    // The 7 comes back as `user_id` in the logged events.
    const user = { member: {}, account: { idMembers: 7, airlineCode: '100' } };
    TestBed.inject(Store).dispatch(AuthApiActions.loginSuccess({ user }));
  });

  async function draw(watcher: FlightWatcher = lisbon) {
    const fixture = TestBed.createComponent(FlightWatchlistCardComponent);
    setInputs(fixture, { watcher });
    const deleted = vi.fn();
    fixture.componentInstance.deleteClick.subscribe(deleted);
    await fixture.whenStable();
    const card: HTMLElement = fixture.nativeElement;
    // Taken by their order in the template: a button added before or between these would shift the
    // names.
    const [status, remove, update] = card.querySelectorAll<HTMLButtonElement>('button, ion-button');
    // Reads the page anew at each call, so one test can compare before and after. The status comes
    // first, then the age if there is one.
    const facts = () => [...card.querySelectorAll('dd')].map((fact) => fact.textContent.trim());
    return { card, status, remove, update, facts, deleted, isStable: () => fixture.whenStable() };
  }

  // Throws unless exactly one request for this id is open, which is how the tests notice a check
  // sent twice.
  const check = (id: string) =>
    TestBed.inject(HttpTestingController).expectOne(({ url }) =>
      url.endsWith(`/watchlist/watchers/${id}/refresh.json`),
    );
  // The default time is worked out at each call, so an answer without one of its own counts as
  // fresh: "a few seconds ago".
  const answer = (api_id: string, last_load_check_status?: LoadCheckStatus | null, updated_at = ago(0)) => ({
    watcher: { api_id, updated_at, watching_data: { last_load_check_status } },
  });

  it('says which it is, and that its load is unchecked although an earlier one is known', async () => {
    const { card, facts } = await draw();
    expect(card.textContent.replace(/\s+/g, ' ')).toContain(
      'Mon, Jun 07, 2027NV1284 (Economy) 10:45 amLIS Lisbon 1:50 pmJFK New York',
    );
    expect(facts()).toEqual(['Unchecked', '3 hours ago']);
  });

  // From June 7 to June 9 are two nights, hence "+2", with the year first or last in the date. An
  // earlier or unknown arrival counts as 0 days, and then there is no `sup` at all.
  it.each([
    ['2027-06-08', '+1'],
    ['09-06-2027', '+2'],
    ['2027-06-07', undefined],
    // West over the date line.
    ['2027-06-06', undefined],
    [undefined, undefined],
  ])('that arrives on %s says %s', async (arrivalDate, text) => {
    const { card } = await draw({ ...lisbon, watching_data: { ...lisbon.watching_data, arrivalDate } });
    expect(card.querySelector('sup')?.textContent).toBe(text);
  });

  it('stands with what little is known of a flight', async () => {
    const { card, facts } = await draw({ id: 1, watching_data: { departureDate: '07-06-2027' } });
    expect(card.querySelector('h2')?.textContent).toBe('Mon, Jun 07, 2027');
    // Without `updated_at` there is no age to tell, so the status stands alone.
    expect(facts()).toEqual(['Unchecked']);
  });

  // A `face` is looked up among the texts, a `value` is taken apart at its slash. The last two
  // bring no status: the text stays as it was, while the time still moves to that of the answer.
  it.each([
    [{ value: '42/264' }, '42 of 264'],
    [{ value: '42' }, '42'],
    [{ value: 'N/A' }, 'Not Available'],
    [{ face: 'fair' }, 'Fair'],
    [{}, 'Unchecked'],
    [null, 'Unchecked'],
  ] satisfies [LoadCheckStatus | null, string][])('reads %j as %s', async (status, text) => {
    const { update, facts, isStable } = await draw();
    update.click();
    check('load-1').flush(answer('load-1', status));
    await isStable();
    expect(facts()).toEqual([text, 'a few seconds ago']);
  });

  it('waits for its own answer, and asks once', async () => {
    const first = await draw();
    const second = await draw({ ...lisbon, id: 2, api_id: 'load-2' });
    first.status.click();
    // `updateLoading` is already true at this click, so it sends nothing; with two requests
    // `check('load-1')` would throw.
    first.update.click();
    second.update.click();
    const slow = check('load-1');
    // The later question is answered first, to show that an answer reaches its own card and leaves
    // the other waiting.
    check('load-2').flush(answer('load-2', { value: '5/12' }));
    await second.isStable();
    expect(second.facts()).toEqual(['5 of 12', 'a few seconds ago']);
    expect(first.card.querySelectorAll('ion-spinner')).toHaveLength(2);

    slow.flush(answer('load-1', { face: 'happy' }));
    await vi.waitFor(() => expect(first.facts()).toEqual(['Good', 'a few seconds ago']));
    expect(second.facts()).toEqual(['5 of 12', 'a few seconds ago']);
  });

  // The first is an error, the second a success whose body has no `watcher`. Neither may touch
  // what is shown.
  it.each([
    ['is refused', 500],
    ['brings no flight', 200],
  ])('keeps status and time when a check %s', async (_case, status) => {
    const { update, facts, isStable } = await draw();
    update.click();
    check('load-1').flush({}, { status, statusText: 'As asked' });
    await isStable();
    expect(facts()).toEqual(['Unchecked', '3 hours ago']);
    // Comparing the whole list shows that the attempt is reported once, even though it failed.
    expect(logEvent.mock.calls).toEqual([
      [
        'update_watchlist',
        {
          line_of_business: 'Flights',
          item_name: 'Flights update watchlist',
          user_action: 'update',
          user_id: 7,
          is_invited: true,
        },
      ],
    ]);
  });

  it('asks its page to take it off', async () => {
    const { remove, deleted } = await draw();
    remove.click();
    // `api_id` leaves the card as `apiId`, next to the plain id.
    expect(deleted.mock.calls).toEqual([[{ apiId: 'load-1', id: 1 }]]);
    expect(logEvent).toHaveBeenCalledExactlyOnceWith(
      'delete_watchlist',
      expect.objectContaining({ item_name: 'Flights delete watchlist', user_action: 'delete' }),
    );
  });

  it('can only be looked at while it has no ids', async () => {
    const { watching_data } = lisbon;
    const { status, update, remove, deleted } = await draw({ watching_data });
    for (const button of [status, update, remove]) {
      expect(button.disabled).toBe(true);
      button.click();
    }
    expect(deleted).not.toHaveBeenCalled();
    // Throws if a request is still open, so this proves that none of the clicks started a check.
    TestBed.inject(HttpTestingController).verify();
  });
});
