/*
 * Runs StoryblokService against Angular's HTTP test backend on faked timers, so that queueing and
 * retries are checked to the millisecond. A test subscribes first, takes the requests that went
 * out, answers them by hand and moves the clock. Service and backend come anew from TestBed before
 * a test, so the places of an earlier one are not still taken. A request that no test picks up
 * fails the check afterwards. The last test stands apart and checks the sorting in
 * StoryblokHelper.
 */
import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { lastValueFrom, Observable } from 'rxjs';
import { environment } from '@app/core/settings/environment';
import { provideTestPage } from '@app/testing/provide-test-page';
import { StoryblokHelper } from './storyblok.helper';
import { CmsStories, StoryblokService } from './storyblok.service';

let service: StoryblokService;
let backend: HttpTestingController;

beforeEach(() => {
  // RxJS runs the service's `timer(300)` on setInterval and reads Date, while the rest after an
  // answer uses setTimeout, so both kinds have to be faked.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
  TestBed.configureTestingModule({ providers: provideTestPage() });
  service = TestBed.inject(StoryblokService);
  backend = TestBed.inject(HttpTestingController);
});
afterEach(() => backend.verify());

/**
 * `match` also takes what it returns off the backend's open list. A second call therefore gives
 * just the requests sent since the first, and `verify` no longer counts them.
 */
const sent = () => backend.match(() => true);
const slugOf = ({ request }: TestRequest) => request.url.split('/').at(-1);
/**
 * Subscribes at once, so the request is out before the caller awaits anything. A failure becomes a
 * plain value that `toEqual` can compare.
 */
const endOf = <Answer>(read$: Observable<Answer>) => lastValueFrom(read$).catch((failure) => ({ failure }));

describe('StoryblokService', () => {
  it('asks for stories as the CMS wants it, without the member', async () => {
    const filter_query = { deal_type: { in: 'cruises,voyages' }, region: { in: 'Sea & Sun' } };
    const end = endOf(service.getStories({ starts_with: 'cruises/deals', page: 2, filter_query }));
    const [request] = sent();
    const body = { stories: [{ content: { _uid: 'a' } }] };
    request.flush(body, { headers: { Total: '25', 'Per-Page': '12' } });

    const url = new URL(request.request.urlWithParams);
    const { storyblok } = environment;
    expect(url.origin + url.pathname).toBe(`${storyblok.url.replace('{region}', 'us')}/cdn/stories`);
    // `searchParams` decodes again, so "Sea & Sun" comes back whole only if its ampersand went out
    // encoded.
    expect(Object.fromEntries(url.searchParams)).toEqual({
      starts_with: 'cruises/deals',
      page: '2',
      'filter_query[deal_type][in]': 'cruises,voyages',
      'filter_query[region][in]': 'Sea & Sun',
      token: storyblok.apiKey,
    });
    expect(request.request.headers.get('No-Auth')).toBe('true');
    expect(await end).toEqual({
      data: body,
      headers: { total: '25', 'per-page': '12' },
      perPage: 12,
      total: 25,
    } satisfies CmsStories);
  });

  it('lets five reads go out, and each of the others a second after an answer, in their order', () => {
    const slugs = ['a', 'b', 'c', 'd', 'e', 'f', 'left', 'g'];
    const reads = slugs.map((slug) => service.getStory(slug, {}).subscribe({ error: () => undefined }));
    const first = sent();
    expect(first.map(slugOf)).toEqual(['a', 'b', 'c', 'd', 'e']);

    // "left" still waits in the queue here. When its turn comes, its reader is closed and the turn
    // completes at once, so it costs neither a request nor a second.
    reads[6].unsubscribe();
    // Time alone frees no place: all five reads are still without an answer.
    vi.advanceTimersByTime(5000);
    first[2].flush({});
    vi.advanceTimersByTime(999);
    expect(sent()).toEqual([]);
    vi.advanceTimersByTime(1);
    expect(sent().map(slugOf)).toEqual(['f']);

    // A failure is an answer, too, and one that is no longer waited for has still been asked for.
    first[0].flush(null, { status: 500, statusText: 'Down' });
    vi.advanceTimersByTime(500);
    // "b" is given up 500 ms after "a" failed, and its second starts now. The place of "a" is free
    // at 1000 ms and goes past "left" to "g"; that of "b" is free at 1500 ms and goes to "h".
    reads[1].unsubscribe();
    vi.advanceTimersByTime(500);
    expect(sent().map(slugOf)).toEqual(['g']);
    service.getStory('h', {}).subscribe();
    vi.advanceTimersByTime(499);
    expect(sent()).toEqual([]);
    vi.advanceTimersByTime(1);
    expect(sent().map(slugOf)).toEqual(['h']);
  });

  it('asks again where the CMS has had too many requests, ten times', async () => {
    const end = endOf(service.getStory('a', {}));
    // Eleven rounds: the first request and ten retries, each 300 ms after a refusal. The eleventh
    // refusal is passed on to the reader.
    for (let time = 0; time <= 10; time++) {
      const [request, ...others] = sent();
      expect(others).toEqual([]);
      request.flush(['Slow down'], { status: 429, statusText: 'Too Many Requests' });
      vi.advanceTimersByTime(299);
      expect(sent()).toEqual([]);
      vi.advanceTimersByTime(1);
    }
    expect(sent()).toEqual([]);
    expect(await end).toEqual({
      failure: { message: 'Too Many Requests', status: 429, response: 'Slow down' },
    });
  });

  it.each([
    ['entries', (request: TestRequest) => request.flush({ datasource_entries: [{ id: 1 }] }), [{ id: 1 }]],
    ['an answer without a list', (request: TestRequest) => request.flush({}), []],
    ['a refusal', (request: TestRequest) => request.flush(null, { status: 404, statusText: 'None' }), []],
    ['no network', (request: TestRequest) => request.error(new ProgressEvent('error')), []],
  ])('gives of a datasource with %s what there is', async (_case, answer, entries) => {
    const end = endOf(service.getDatasource('cruise-line'));
    const [request] = sent();
    // Every case ends in a list, since `getDatasource` turns failures into an empty one. A caller
    // can't tell a refusal from a datasource without entries.
    answer(request);
    expect(request.request.urlWithParams).toContain('/datasource_entries?');
    expect(request.request.params.get('datasource')).toBe('cruise-line');
    expect(request.request.params.get('per_page')).toBe('500');
    expect(await end).toEqual(entries);
  });
});

it('StoryblokHelper sorts as people do', () => {
  const list = ['b', 'A', 'a'].map((name, id) => ({ id, name, value: name }));
  const sorted = TestBed.inject(StoryblokHelper).orderDataEntriesBy(list, 'name');
  // By character codes "A" would come before "a". The next check pins that the list is sorted in
  // place, so a caller's own array changes.
  expect(sorted.map(({ name }) => name)).toEqual(['a', 'A', 'b']);
  expect(sorted).toBe(list);
});
