/*
 * Runs `SegmentFlightsService` against a faked HTTP backend, with the real effects carrying its
 * actions to requests and back. `open` builds a page for an address, `answer` flushes the one
 * request that waits under a path, and the expectations then read the signals of the service. The
 * order of the answers is the point: they come late, swapped or after a failure, and the service
 * must still show the day and the search of its own newest request.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Params } from '@angular/router';
import { provideTestPage } from '@app/testing/provide-test-page';
import { FlightFilters } from './filters/flight-filters';
import { FlightResultsEffects } from './flight-results.effects';
import { SegmentFlightsService } from './segment-flights.service';

/**
 * Provides the service itself, so two pages made in one test get two instances, as pages that lie
 * on one another do.
 */
@Component({ template: '', providers: [SegmentFlightsService] })
class Page {
  readonly found = inject(SegmentFlightsService);
}

describe('the flights of a segment', () => {
  let params: Params;
  let api: HttpTestingController;
  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(FlightResultsEffects),
        {
          provide: ActivatedRoute,
          useValue: {
            // Read when a page is created, not when the module is configured: `params` is still
            // unset then, and a second `open` in the same test must see its own address.
            get snapshot() {
              return { params };
            },
          },
        },
      ],
    });
    api = TestBed.inject(HttpTestingController);
  });

  function open(address: Params): SegmentFlightsService {
    params = address;
    return TestBed.createComponent(Page).componentInstance.found;
  }

  // A timer fires after the promise callbacks that are already queued, so whatever awaits an
  // answer has gone on by then.
  const settle = () => new Promise((done) => setTimeout(done));

  // `expectOne` throws unless exactly one waiting request matches, so a request too many under the
  // same path fails the test as well. Gives back the request, for a look at its body.
  async function answer(path: string, body: object) {
    const request = api.expectOne(({ url }) => url.endsWith(path));
    request.flush(body);
    await settle();
    return request.request;
  }

  // The service picks the segment by its key, so `segment` must be that of the page.
  // `current_segment.searchId` is the id that `changeDay` prefers for its next request.
  const flightsOf = (searchId: string, segment: string, flightDate: string) => ({
    search: { request: {}, segments: { [segment]: { flights: [], flightDate } } },
    flight_cart: {},
    current_segment: { searchId },
  });

  it('stay those of the page that has asked, whichever answer comes first', async () => {
    const outbound = open({ toolKey: 'ticketing', searchId: 'a', segmentId: '1' });
    const back = open({ toolKey: 'ticketing', searchId: 'a', segmentId: '2' });
    // Both pages share search "a", and the second is answered first. Were the answers not kept
    // apart, the first page would stop pending here.
    await answer('/segments/2/selections/new.json', flightsOf('a', '2', '2027-03-30'));
    expect([outbound.pending(), back.day()]).toEqual([true, '2027-03-30']);
    await answer('/segments/1/selections/new.json', flightsOf('a', '1', '2027-03-28'));
    expect([outbound.day(), back.day()]).toEqual(['2027-03-28', '2027-03-30']);
  });

  it('are searched for anew with the day and the filters that were chosen before', async () => {
    const leg = (departure_date: string) => ({ departure_date, booking_window: '0|2359' });
    const flightSearch = JSON.stringify({ legs: [leg('2027-03-28'), leg('2027-03-28')] });
    // A `flightSearch` in the address makes the service begin a search at once; the id "false"
    // gives way to that of the answer.
    const found = open({ searchId: 'false', flightSearch });
    await answer('/searches.json', { search_id: 'a' });
    expect(found.searchId()).toBe('a');
    await answer('/searches/a/segments/1/selections/new.json', flightsOf('a', '1', '2027-03-28'));

    found.filter({ bookingWindow: '0500|1159' } as FlightFilters);
    await answer('/searches.json', { search_id: 'b' });
    await answer('/searches/b/segments/1/selections/new.json', flightsOf('b', '1', '2027-03-28'));
    void found.changeDay('2027-03-29');
    await settle();
    await answer('/searches/b/segments/1.json', {});
    await answer('/searches/b/segments/1/selections/new.json', flightsOf('b', '1', '2027-03-29'));
    // The dialogue begins with what was chosen.
    const [{ booking_window: bookingWindow }] = found.flightSearch.legs!;
    found.filter({ bookingWindow } as FlightFilters);
    const { body } = await answer('/searches.json', { search_id: 'c' });
    // The second leg had the 28th too. Moving the first to the 29th has pushed it to the 30th, and
    // a new search must send both days along with the window.
    expect(body.legs).toEqual([{ ...leg('2027-03-29'), booking_window: '0500|1159' }, leg('2027-03-30')]);
  });

  it('belong to the search that has worked, also after another try', async () => {
    const found = open({ searchId: 'false', flightSearch: JSON.stringify({ legs: [{}] }) });
    api.expectOne(({ url }) => url.endsWith('/searches.json')).error(new ProgressEvent('error'));
    await settle();
    // Has to repeat the search, not just the flights, since no id has come yet. The parameters are
    // still those of the newest search, so "b" is taken over.
    found.retry();
    await answer('/searches.json', { search_id: 'b' });
    await answer('/searches/b/segments/1/selections/new.json', flightsOf('b', '1', '2027-03-28'));
    expect(found.searchId()).toBe('b');
  });

  it('are those of the day that was tapped last, however quickly', async () => {
    const found = open({ toolKey: 'ticketing', searchId: 'a', segmentId: '2' });
    await answer('/segments/2/selections/new.json', flightsOf('a', '2', '2027-03-28'));
    // The 29th goes out at once and the other three wait for it to end. The first of them finds
    // the 30th still newest, sends it and clears `newestDay`; the 31st and the second 30th then
    // find nothing to do.
    for (const day of ['2027-03-29', '2027-03-30', '2027-03-31', '2027-03-30']) {
      void found.changeDay(day);
      await settle();
    }
    const days = [];
    for (const day of ['2027-03-29', '2027-03-30']) {
      days.push((await answer('/segments/2.json', {})).body.flight_date);
      // Holds in both rounds: the flights of the 29th reset the day for a moment, and the waiting
      // change sets the 30th again before it sends.
      expect(found.day()).toBe('2027-03-30');
      await answer('/segments/2/selections/new.json', flightsOf('a', '2', day));
    }
    expect(days).toEqual(['2027-03-29', '2027-03-30']);
    expect([found.pending(), found.segment()?.flightDate]).toEqual([false, '2027-03-30']);
  });
});
