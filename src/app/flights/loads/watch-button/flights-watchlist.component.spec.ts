/*
 * Drives the watch button with the real store of the watchlist and an HTTP backend that the tests
 * answer by hand. Several buttons stand side by side, to show that each follows its own flight
 * although they share the store. `asked` takes the requests that were sent, `load` answers the
 * newest one for the list, and `text` tells what the button says once the page has settled.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { FlightSegment } from '@app/flights/card/flight.model';
import { Store } from '@ngrx/store';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { provideWatchlist } from '@app/watchlist/store/provide-watchlist';
import { FlightWatchlistActions } from '@app/watchlist/store/watchlist.actions';
import { FlightsWatchlistComponent } from './flights-watchlist.component';

/**
 * Has no `departureDate`, so the button falls back to the `selectedDate` given in `show`.
 */
const flight = {
  airlineCode: 'NV',
  flightNumber: '1284',
  departureAirportCode: 'LIS',
  arrivalAirportCode: 'JFK',
  departureTime: '10:45',
  departureMeridian: 'AM',
  arrivalTime: '01:50',
  arrivalMeridian: 'PM',
  flightLoadKeyEconomy: 'NV1284Y',
  flightLoadKeyFirst: 'NV1284F',
} as FlightSegment;
/**
 * Without a key for first class, this flight is watched in service class "Y".
 */
const other = { ...flight, flightNumber: '1286', flightLoadKeyEconomy: 'NV1286Y', flightLoadKeyFirst: '' };

const add = 'watchlist.add_to_watchlist';
const adding = 'watchlist.adding_watcher';
const watching = 'watchlist.now_watching';
const removing = 'removing';

describe('watch button', () => {
  function show(segment: FlightSegment, enableDelete = true) {
    const fixture = TestBed.createComponent(FlightsWatchlistComponent);
    setInputs(fixture, { flight: segment, selectedDate: '2027-06-07', toolKey: 'ticketing', enableDelete });
    const button = () => fixture.nativeElement.querySelector('button') as HTMLButtonElement;
    return {
      tap: () => button().click(),
      text: async () => {
        await fixture.whenStable();
        return button().textContent.trim();
      },
    };
  }
  const asked = (method: string, path = '') => {
    // `match` also takes the requests out of the controller, so each call tells just those that no
    // earlier call has returned.
    const requests = TestBed.inject(HttpTestingController).match((request) => {
      return request.method === method && request.url.includes(path);
    });
    // Cancelled requests can't be answered, so they are left out.
    return requests.filter(({ cancelled }) => !cancelled);
  };
  // As the API lists a watcher: with ids, and with the keys by which `watches` recognizes the
  // flight.
  const watcher = ({ flightLoadKeyEconomy, flightLoadKeyFirst }: FlightSegment, id: number) => ({
    id,
    api_id: `a${id}`,
    watching_data: { flightLoadKeyEconomy, flightLoadKeyFirst },
  });
  // Does nothing when no request for the list is open.
  const load = (...watchers: object[]) => asked('GET').at(-1)?.flush(watchers);

  beforeEach(() => TestBed.configureTestingModule({ providers: [provideTestPage(), provideWatchlist()] }));

  it('asks for the flight as the API knows it', async () => {
    const button = show(flight);
    expect(await button.text()).toBe(add);
    button.tap();
    const [{ request }] = asked('POST', '/flights/ticketing/check_load_watcher.json');
    const { flights, ...others } = request.body.watchlist;
    expect(others).toEqual({ serviceClass: 'F', watchlist_notification_type_ids: [9, 11, 13, 15] });
    // Each flight is sent as JSON within the JSON of the body. Both days are that of the
    // departure, and "AM" and "PM" are sent in small letters.
    expect(flights.map(JSON.parse)).toEqual([
      {
        departureAirportCode: 'LIS',
        arrivalAirportCode: 'JFK',
        arrivalDate: '2027-06-07',
        departureDate: '2027-06-07',
        arrivalTime: '01:50 pm',
        departureTime: '10:45 am',
        entitlement: 'sa',
        flightLoadKeyEconomy: 'NV1284Y',
        flightLoadKeyFirst: 'NV1284F',
        flightNumber: '1284',
        transportingCarrier: 'NV',
      },
    ]);
  });

  it('follows its own request', async () => {
    const [first, second] = [show(flight), show(other)];
    first.tap();
    // Ignored, as the button is busy since the first tap.
    first.tap();
    expect([await first.text(), await second.text()]).toEqual([adding, add]);
    // Whoever opens the flight again meanwhile watches it once.
    const opened = show(flight);
    // This button has done nothing itself; it knows of the open request from the store.
    expect(await opened.text()).toBe(adding);
    opened.tap();
    second.tap();
    const [ofFirst, ofSecond, ...more] = asked('POST');
    // Neither the second tap nor the reopened button has sent anything: there is one request for
    // each of the two flights.
    expect(more).toEqual([]);
    expect(ofSecond.request.body.watchlist.serviceClass).toBe('Y');
    ofSecond.flush({});
    expect([await first.text(), await second.text()]).toEqual([adding, watching]);
    ofFirst.flush({}, { status: 422, statusText: 'No' });
    expect([await first.text(), await second.text()]).toEqual([add, watching]);
  });

  it('waits for a list that may hold the flight', async () => {
    const [first, second] = [show(flight), show(other)];
    TestBed.inject(Store).dispatch(FlightWatchlistActions.loadFlightWatchlist());
    first.tap();
    second.tap();
    // Both buttons say that they are adding, yet nothing is posted while the list is on its way.
    expect([await first.text(), await second.text(), asked('POST')]).toEqual([adding, adding, []]);
    load(watcher(flight, 1));
    expect([await first.text(), await second.text()]).toEqual([watching, adding]);
    // The list holds the first flight, so its button stops there; the one request is for the
    // other.
    expect(asked('POST')).toHaveLength(1);
  });

  it('takes a flight off that was just watched, once its ids are there', async () => {
    const [first, second] = [show(flight), show(other)];
    first.tap();
    asked('POST')[0].flush({});
    expect(await first.text()).toBe(watching);
    // The watcher just created has no `api_id` yet, so the removal waits for the list instead of
    // sending a request.
    first.tap();
    expect(await first.text()).toBe(removing);
    expect(asked('DELETE')).toEqual([]);
    // The first flight has two watchers, 1 and 3. Both have to go, one after the other, and 2 has
    // to stay.
    load(watcher(flight, 1), watcher(other, 2), watcher(flight, 3));
    for (const id of [1, 3]) {
      // The second removal is sent after the first has ended, so the page has to settle in each
      // round.
      await first.text();
      asked('DELETE', `/watchers/a${id}.json`)[0].flush({});
    }
    expect([await first.text(), await second.text()]).toEqual([add, watching]);
  });

  it('leaves a flight watched where that may not be changed, or fails', async () => {
    // The second button may not delete, so its tap on a watched flight does nothing.
    const [first, second] = [show(flight), show(other, false)];
    for (const button of [first, second]) button.tap();
    for (const request of asked('POST')) request.flush({});
    await first.text();
    load(watcher(flight, 1), watcher(other, 2));
    for (const button of [first, second]) button.tap();
    await first.text();
    const [removal, ...more] = asked('DELETE');
    expect(more).toEqual([]);
    removal.flush({}, { status: 422, statusText: 'No' });
    // The button goes back a few steps after the failed answer, hence the repeated look.
    await vi.waitFor(async () =>
      expect([await first.text(), await second.text()]).toEqual([watching, watching]),
    );
  });
});
