/*
 * A real GrowingList drives FoundDeals here against a faked HTTP backend, so paging, failure and
 * the filters of the address are checked by the requests that go out. Each test starts with begin,
 * which grows the list once, and then takes the open requests with asked and answers them by hand.
 * Time is faked and moves only when asked moves it.
 */
import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Params } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { GrowingList } from '@app/core/pages/growing-list';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { provideTestPage } from '@app/testing/provide-test-page';
import { CruiseDealsAnalyticsService } from './cruise-deals-analytics.service';
import { FoundDeals } from './found-deals';

/**
 * The ids count on from first, so deals(12, 13) gives "13" to "24" and no page repeats a deal of
 * the one before.
 */
const deals = (count: number, first = 1) => ({
  stories: Array.from({ length: count }, (_, place) => ({ content: { _uid: `${first + place}` } })),
});

describe('FoundDeals', () => {
  const logViewItemList = vi.fn();
  beforeEach(() => void vi.useFakeTimers());

  // Both kinds of parameters go into the streams and the snapshot alike, since FoundDeals reads
  // its first value from the snapshot.
  function begin(queryParams: Params = {}, params: Params = {}) {
    const address = { queryParams: new BehaviorSubject(queryParams), params: new BehaviorSubject(params) };
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        { provide: ActivatedRoute, useValue: { ...address, snapshot: { queryParams, params } } },
        { provide: AnalyticsService, useValue: { logViewItemList } },
        CruiseDealsAnalyticsService,
        FoundDeals,
      ],
    });
    const found = TestBed.inject(FoundDeals);
    const list = TestBed.runInInjectionContext(() => new GrowingList(found));
    list.grow();
    return { found, list, address };
  }

  /** What has been asked for since the last time, by the ends of the addresses. */
  function asked(): Record<string, TestRequest> {
    // The CMS is not asked too much at a time.
    vi.advanceTimersByTime(1000);
    // Matching also takes the requests out of the controller, so the next call returns only newer
    // ones.
    const requests = TestBed.inject(HttpTestingController).match(() => true);
    return Object.fromEntries(
      requests.map((request) => {
        // A datasource goes by its slug, any other request by what follows /cdn/, such as
        // "stories/cruises".
        const { url, params } = request.request;
        return [params.get('datasource') ?? url.replace(/.*\/cdn\//, ''), request];
      }),
    );
  }

  it('asks for all at once, and later only for the deals', () => {
    const { list } = begin();
    const { stories, 'stories/cruises': page, ...lists } = asked();
    expect(Object.keys(lists).sort()).toEqual(['cruise-filter-tags', 'cruise-line']);
    stories.flush(deals(12), { headers: { total: '25' } });
    // The deals alone show nothing: load joins them with the story of the page and waits for both.
    expect(list.entries()).toEqual([]);
    page.flush({ story: { content: { content_1: [] } } });
    expect(list.entries()).toHaveLength(12);

    list.grow();
    const next = asked();
    expect(Object.keys(next)).toEqual(['stories']);
    expect(next['stories'].request.params.get('page')).toBe('2');
    next['stories'].flush(deals(12, 13), { headers: { total: '25' } });
    expect(list.state()).toBe('open');
    list.grow();
    asked()['stories'].flush(deals(1, 25), { headers: { total: '25' } });
    expect(list.state()).toBe('complete');

    // A page of 12 is logged as nine items and three. The index runs on over the pages: page 3
    // starts at (3 - 1) * 12 + 1 = 25. With a total of 25 there are three pages, so the list is
    // complete after that one.
    const events = logViewItemList.mock.calls.map(([{ item_list_id, items }]) => [
      item_list_id,
      items.map(({ index }: { index: number }) => index),
    ]);
    expect(events).toEqual([
      [1, [1, 2, 3, 4, 5, 6, 7, 8, 9]],
      [1, [10, 11, 12]],
      [2, [13, 14, 15, 16, 17, 18, 19, 20, 21]],
      [2, [22, 23, 24]],
      [3, [25]],
    ]);
  });

  // A story without content_1 fails the whole load, even though the deals have come. It isn't
  // remembered as there, so the next try asks for it again along with the deals.
  it('has failed while the page has no story', () => {
    const { list } = begin();
    const { stories, 'stories/cruises': page } = asked();
    stories.flush(deals(12), { headers: { total: '12' } });
    page.flush({ story: { content: {} } });
    expect(list.state()).toBe('failed');
    list.grow();
    expect(Object.keys(asked())).toEqual(['stories', 'stories/cruises']);
  });

  // Of a repeated parameter the first value counts, and page and utm_source are no filters. In the
  // last case the empty cruise_filters still counts as a parameter behind the path, so "family" in
  // the path is ignored.
  it.each<[Params, Params, object]>([
    [{ region: ['Caribbean', 'Alaska'], page: '2' }, { ship: 'Petrel' }, { region: 'Caribbean' }],
    [{}, { ship: 'Petrel', utm_source: 'mail' }, { ship: 'Petrel' }],
    [{ cruise_filters: '' }, { cruise_filters: 'family' }, {}],
  ])('with %j behind the path and %j in it finds those with %j', (queryParams, params, filters) => {
    begin(queryParams, params);
    const sent = asked()['stories'].request.params;
    // Only names such as filter_query[region][in] are kept, cut down to "region"; paging and
    // version fall away.
    const found = sent.keys().flatMap((name) => {
      const key = /^filter_query\[(\w+)\]\[in\]$/.exec(name)?.[1];
      return key ? [[key, sent.get(name)]] : [];
    });
    expect(Object.fromEntries(found)).toEqual({ deal_type: 'voyages,cruises_voyages', ...filters });
  });
});
