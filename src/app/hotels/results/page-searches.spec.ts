/*
 * Runs `PageSearches` with the real store and effects, while the event stream and the HTTP backend
 * are fakes that the tests drive by hand. Each simulated page writes down what it hears as short
 * strings, so a test can compare the whole sequence at once. Searches begin as a stream or as a
 * request by page; the tests then send events, answer requests or let time pass. They check what
 * is heard, and whether streams are closed and requests cancelled.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Action, provideState, Store } from '@ngrx/store';
import { Subject } from 'rxjs';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { AppConfigActions } from '@app/core/store/shared/shared.actions';
import { HotelSearch } from '@app/hotels/search/hotel-search.model';
import { hotelFeatureKey, hotelReducers } from '@app/hotels/store/hotel.reducer';
import { provideTestPage } from '@app/testing/provide-test-page';
import { saveHotelFilters } from './filters/hotel-filters.actions';
import { HotelFiltersEffects } from './filters/hotel-filters.effects';
import { getHotels } from './hotel-results.actions';
import { HotelSearchEffects } from './hotel-search.effects';
import { PageSearches } from './page-searches';

/** The browser's own, without a network. */
class FakeEventSource extends EventTarget {
  /**
   * Shared by all tests, so it is emptied before each one.
   */
  static opened: FakeEventSource[] = [];
  isOpen = true;

  constructor(readonly url: string) {
    super();
    FakeEventSource.opened.push(this);
  }

  close() {
    this.isOpen = false;
  }

  send(lastEventId: string, data: unknown) {
    // Without this, a test could send to a closed stream and pass merely because nothing was
    // heard.
    if (!this.isOpen) throw new Error('Nobody listens');
    // The letter before the colon tells the kind of event: S and P bring pages, E the end. A
    // string goes out as it is, which lets a test send broken JSON.
    this.dispatchEvent(
      new MessageEvent('hotel-list-event', {
        lastEventId,
        data: typeof data === 'string' ? data : JSON.stringify(data),
      }),
    );
  }

  /**
   * A page wraps its list in `body`, while the tests send the list of an end event bare.
   */
  sendPage(id: string, ...names: string[]) {
    this.send(id, { body: list(...names) });
  }

  breakOff() {
    this.dispatchEvent(new Event('error'));
  }
}

const list = (...names: string[]) => ({ hotels: names.map((name) => ({ name })), meta: {} });

describe('PageSearches', () => {
  let http: HttpTestingController;

  beforeEach(() => {
    // Just these are faked, so the tests move the clock by hand while timeouts and promises keep
    // running as usual.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] });
    FakeEventSource.opened = [];
    vi.stubGlobal('EventSource', FakeEventSource);
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(HotelSearchEffects, HotelFiltersEffects),
        provideState(hotelFeatureKey, hotelReducers),
      ],
    });
    http = TestBed.inject(HttpTestingController);
    setStreaming(true);
  });
  afterEach(() => vi.unstubAllGlobals());

  function setStreaming(isOn: boolean) {
    const config = { stream_mobile: isOn ? '1' : '0' };
    TestBed.inject(Store).dispatch(AppConfigActions.getAppConfigSuccess({ config }));
  }

  /** A results page with what it hears: "stream: A, B" or "page: A". */
  function openPage() {
    // Each page gets its own `PageSearches` from a child injector, but shares store and effects
    // with the others. Destroying the injector is what leaving the page amounts to.
    const page = createEnvironmentInjector([PageSearches], TestBed.inject(EnvironmentInjector));
    const searches = page.get(PageSearches);
    const heard: string[] = [];
    // Without hotels the text after the colon stays empty, as in "page: ".
    const names = (hotels: { name: string }[] = []) => hotels.map(({ name }) => name).join(', ');
    searches.byPage$.subscribe(({ hotels }) => heard.push(`page: ${names(hotels)}`));
    searches.byStream$.subscribe(({ hotels, endOfStream }) =>
      heard.push(`${endOfStream ? 'end' : 'stream'}: ${names(hotels)}`),
    );
    searches.failure$.subscribe(() => heard.push('failure'));
    const search = (destination: string, firstTimeSearch = true) => {
      const hotelSearch = new HotelSearch();
      hotelSearch.update({ destination, specials: ['a', 'b'], amenities: ['1', '2'], neighborhoods: [5, 7] });
      searches.start(saveHotelFilters({ filters: hotelSearch.toArray(), firstTimeSearch }));
    };
    return { searches, heard, search, leave: () => page.destroy() };
  }

  // Looked up at each call, so it means the stream opened last, whichever page opened it.
  const stream = () => FakeEventSource.opened.at(-1)!;
  // `expectOne` fails on none as well as on two matches, and takes the request off the list that
  // `verify` checks.
  const requestFor = (destination: string) =>
    http.expectOne(
      ({ url, params }) => url.endsWith('/api/v3/hotels.json') && params.get('destination') === destination,
    );

  it('streams the first search, page by page, to its end', () => {
    const { heard, search } = openPage();
    search('Rome');
    const query = new URL(stream().url).searchParams;
    expect(query.get('destination')).toBe('Rome');
    expect(['specials[]', 'amenities[]', 'neighborhoods[]'].map((name) => query.getAll(name))).toEqual([
      ['a', 'b'],
      ['1', '2'],
      ['5', '7'],
    ]);
    expect(query.has('user.vw')).toBe(false);

    // An empty page is not heard, because `byStream$` lets events without hotels through only at
    // the end. The unknown kind is passed over too, although its data is no JSON.
    stream().sendPage('S:0');
    stream().sendPage('S:1', 'A');
    stream().send('X:1', 'unknown');
    stream().sendPage('P:2', 'A', 'B');
    stream().send('E:3', list('A', 'B', 'C'));
    expect(heard).toEqual(['stream: A', 'stream: A, B', 'end: A, B, C']);
    expect(stream().isOpen).toBe(false);
    // A stream that ended properly must not be followed by a request by page.
    http.verify();
  });

  it.each([
    { why: 'it is no first search', streaming: true, firstTimeSearch: false },
    { why: 'streaming is off', streaming: false, firstTimeSearch: true },
  ])('asks by page when $why', ({ streaming, firstTimeSearch }) => {
    setStreaming(streaming);
    openPage().search('Rome', firstTimeSearch);
    const { request } = requestFor('Rome');
    // The request by page carries this key last, whereas the stream's address lacks it.
    expect(request.params.keys().at(-1)).toBe('user.vw');
    expect(FakeEventSource.opened).toEqual([]);
    http.verify();
  });

  // `happens` runs once the search for Rome is streaming; `before` lists what is heard from the
  // stream until it stops.
  it.each<{ fault: string; happens: () => void; before?: string[] }>([
    { fault: 'is refused', happens: () => stream().breakOff() },
    {
      fault: 'breaks after its first page',
      happens: () => {
        stream().sendPage('S:1', 'A');
        stream().breakOff();
      },
      before: ['stream: A'],
    },
    {
      fault: 'falls silent',
      // The silence is counted from the last event: twice 19 seconds with a page after each do no
      // harm, but 20 seconds without one end the stream.
      happens: () => {
        vi.advanceTimersByTime(19_000);
        stream().sendPage('S:1', 'A');
        vi.advanceTimersByTime(19_000);
        stream().sendPage('P:2', 'B');
        vi.advanceTimersByTime(20_000);
      },
      before: ['stream: A', 'stream: B'],
    },
    { fault: 'cannot be read', happens: () => stream().send('E:1', '{"hotels": [') },
    { fault: 'ends without hotels', happens: () => stream().send('E:1', { meta: {} }) },
    { fault: "is closed by another page's", happens: () => openPage().search('Oslo') },
  ])('asks by page once when a stream $fault', ({ happens, before = [] }) => {
    const { heard, search } = openPage();
    search('Rome');
    // Taken before the fault, since in the last case another page opens a newer stream.
    const [first] = FakeEventSource.opened;
    happens();
    expect(first.isOpen).toBe(false);
    // The replacement request becomes the newest search, so its answer is heard although the first
    // action has ended.
    requestFor('Rome').flush(list('A', 'B', 'C'));
    // A further minute must add nothing: the watch for silence has to end with the stream.
    vi.advanceTimersByTime(60_000);
    expect(heard).toEqual([...before, 'page: A, B, C']);
  });

  it('hears only the newest search of its own', () => {
    setStreaming(false);
    const below = openPage();
    const above = openPage();
    below.search('Rome');
    above.search('Oslo');
    const older = requestFor('Oslo');
    above.search('Lisbon');
    expect(older.cancelled).toBe(true);
    const suggestion = new HotelSearch();
    suggestion.destination = 'Miami';
    // Goes straight to the store, as no page's search. Its answer passes through the same actions,
    // yet neither page may hear it.
    TestBed.inject(Store).dispatch(getHotels({ params: suggestion.toHttpParams() }));

    // Rome is still answered, because a new search on the upper page drops just that page's own
    // older one.
    for (const place of ['Lisbon', 'Miami', 'Rome']) requestFor(place).flush(list(place));
    expect(above.heard).toEqual(['page: Lisbon']);
    expect(below.heard).toEqual(['page: Rome']);

    above.search('Tokyo');
    // Leaving drops the newest search, which cancels its request.
    above.leave();
    expect(requestFor('Tokyo').cancelled).toBe(true);
  });

  it('closes its stream for a new search, and asks for the old one no more', () => {
    const { heard, search } = openPage();
    search('Rome');
    const [first] = FakeEventSource.opened;
    search('Oslo', false);
    expect(first.isOpen).toBe(false);
    requestFor('Oslo').flush(null);
    // Closing the old stream on purpose must not count as a failure, or Rome would now be
    // requested by page.
    http.verify();
    expect(heard).toEqual(['page: ']);
  });

  it('gives up a search that still has to wait when a newer one begins', () => {
    const { searches, heard, search } = openPage();
    // A search may be an observable that emits its action later. Starting another one unsubscribes
    // from it, so what it emits afterwards is never dispatched.
    const waiting = new Subject<Action>();
    searches.start(waiting);
    search('Oslo', false);
    waiting.next(getHotels({ params: new HotelSearch().toHttpParams() }));
    requestFor('Oslo').flush(list('A'));
    http.verify();
    expect([heard, searches.pending()]).toEqual([['page: A'], false]);
  });

  it('hears of a search that fails', () => {
    const { heard, search } = openPage();
    search('Rome', false);
    requestFor('Rome').flush(null, { status: 500, statusText: 'Broken' });
    expect(heard).toEqual(['failure']);
  });

  it('hears nothing after a logout', () => {
    const { heard, search } = openPage();
    search('Rome');
    TestBed.inject(Store).dispatch(AuthApiActions.logout());
    expect(stream().isOpen).toBe(false);
    // Long enough for the watch for silence to strike, had the logout left it running.
    vi.advanceTimersByTime(60_000);
    http.verify();
    expect(heard).toEqual([]);
  });

  it('lets the stream of a page that has gone run to its end', () => {
    const { heard, search, leave } = openPage();
    search('Rome');
    leave();
    // `send` throws on a closed stream, so this line also shows that leaving has not closed it.
    // The page itself no longer listens.
    stream().sendPage('S:1', 'A');
    expect(heard).toEqual([]);
    expect(stream().isOpen).toBe(true);
  });
});
