/*
 * Pins down when work behind the page in front may begin: by the importance of its kind, one piece
 * after the other, and after the requests and visible pictures of the page. The clock is faked, so
 * that waiting costs no time and can be measured to the second. Each piece writes its name into
 * `log`, whose order is what the tests compare.
 */
import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BackgroundInterceptor, inBackground } from '@app/core/http/background.interceptor';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { logoutMetaReducer } from '@app/core/store/persistence/logout-reset';
import { BackgroundService, BackgroundWork } from './background.service';

describe('BackgroundService', () => {
  let background: BackgroundService;
  const log: string[] = [];

  beforeEach(() => {
    vi.useFakeTimers();
    // Emptied in place, as all tests share the one array.
    log.length = 0;
    // `withInterceptors` takes functions, so the class is wrapped in one and looked up at each
    // request.
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(
          withInterceptors([
            (request, next) => TestBed.inject(BackgroundInterceptor).intercept(request, next),
          ]),
        ),
        provideHttpClientTesting(),
      ],
    });
    background = TestBed.inject(BackgroundService);
  });

  it('works one after the other, by importance, past what fails or hangs', async () => {
    // Asked for mostly against the order of importance, so that the order of arrival can't pass
    // for the right one. The two of the kind "pages" keep their order among themselves.
    const work: [BackgroundWork, string, () => Promise<unknown>][] = [
      ['airports', 'the airports', async () => 'done'],
      ['pages aside', 'a login', async () => 'done'],
      ['pages', 'a page that is lost', async () => Promise.reject(new Error('lost'))],
      ['pages', 'a page that hangs', () => new Promise(() => undefined)],
      ['outside services', 'a service', async () => 'done'],
      ['next taps', 'a dialogue', async () => 'done'],
      ['reference data', 'a list', () => new Promise((done) => setTimeout(done, 5000))],
    ];
    const ends = work.map(([kind, name, begin]) =>
      background.run(kind, () => {
        // Written at the beginning of a piece, so that one that fails or hangs shows up too.
        log.push(name);
        return begin();
      }),
    );
    // Has to listen before the clock moves, or the rejection would count as unhandled.
    const lost = expect(ends[2]).rejects.toThrow('lost');

    // The list takes 5000 ms, so after 4000 it is still at work and nothing else may have begun.
    await vi.advanceTimersByTimeAsync(4000);
    expect(log).toEqual(['a list']);
    await vi.advanceTimersByTimeAsync(30_000);
    expect(log).toEqual([
      'a list',
      'a dialogue',
      'a page that is lost',
      'a page that hangs',
      'a service',
      'the airports',
      'a login',
    ]);
    await lost;
    expect(await ends[0]).toBe('done');
  });

  it('lets the requests of the page in front go first', async () => {
    const http = TestBed.inject(HttpClient);
    const backend = TestBed.inject(HttpTestingController);
    http.get('/airports', inBackground('airports')).subscribe(() => log.push('airports'));
    http.get('/trips').subscribe(() => log.push('trips'));

    await vi.advanceTimersByTimeAsync(5000);
    // Asked for first and five seconds ago, but "/trips" is still open and holds it back.
    backend.expectNone('/airports');
    backend.expectOne('/trips').flush([]);
    await vi.advanceTimersByTimeAsync(1000);
    backend.expectOne('/airports').flush([]);
    await vi.advanceTimersByTimeAsync(0);
    expect(log).toEqual(['trips', 'airports']);
  });

  it('waits for a request that hangs only once', async () => {
    const hung = TestBed.inject(HttpClient).get('/trips').subscribe();
    for (const name of ['a dialogue', 'a page', 'a service'])
      void background.run('pages', async () => log.push(name));
    // After 9 seconds the open request still holds up everything, after 12 all three have run. If
    // each piece waited that long anew, the second couldn't begin before 18.
    await vi.advanceTimersByTimeAsync(9000);
    expect(log).toEqual([]);
    await vi.advanceTimersByTimeAsync(3000);
    expect(log).toEqual(['a dialogue', 'a page', 'a service']);
    hung.unsubscribe();
  });

  it.each([
    ['goes first while it shows', -1, []],
    ['holds nothing up further down', 1, ['a page']],
  ])('a picture %s', async (_case, belowScreen, done) => {
    const picture = document.body.appendChild(new Image());
    // Runs after a failure too: a picture left in the document could hold up the work of later
    // tests.
    onTestFinished(() => picture.remove());
    // An image without a source counts as complete, so one that is still loading has to be
    // feigned.
    Object.defineProperty(picture, 'complete', { value: false });
    // The upper edge lies one pixel above the lower end of the screen, or one below it.
    picture.getBoundingClientRect = () => new DOMRect(0, innerHeight + belowScreen, 300, 200);
    void background.run('pages', async () => log.push('a page'));
    await vi.advanceTimersByTimeAsync(5000);
    expect(log).toEqual(done);
  });

  it.each([
    ['nothing more after a logout but what another one wants too', true, ['of both']],
    ['what it wanted also once it has closed: it may open again', false, ['its own', 'of both', 'of both']],
  ])('fetches for a page %s', async (_what, isLogout, expected) => {
    const load = (name: string) => async () => log.push(name);
    const [its, common] = [load('its own'), load('of both')];
    // This injector stands for the page and ends with it, while the second call below runs in that
    // of the app. Without a logout each order is carried out, even the same function twice, and
    // although the page is gone.
    const page = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
    page.runInContext(() => background.fetchAhead(its, common));
    // No store is needed: the meta-reducer is put around a reducer that changes nothing, and gets
    // the action directly.
    if (isLogout) logoutMetaReducer((state) => state)({}, AuthApiActions.logout());
    TestBed.runInInjectionContext(() => background.fetchAhead(common));
    page.destroy();
    await vi.advanceTimersByTimeAsync(5000);
    expect(log).toEqual(expected);
  });

  it('begins nothing after the app has ended', async () => {
    void background.run('pages', async () => log.push('a page'));
    // Destroys the service while its work still waits. The 20 seconds after that would bring to
    // light a timer that was left running.
    TestBed.resetTestingModule();
    await vi.advanceTimersByTimeAsync(20_000);
    expect(log).toEqual([]);
  });
});
