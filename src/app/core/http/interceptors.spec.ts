/*
 * Sends requests through the whole chain of interceptors, in the order the app uses, to a fake
 * backend, with a store that holds the session. A test usually logs a member in, sends with `send`
 * and plays the API with `answer`. Then it looks at what arrived, what the caller got and which
 * actions were dispatched. The shared variables are set anew before each test.
 */
import { HttpClient, HttpErrorResponse, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Actions, ofType, provideEffects } from '@ngrx/effects';
import { provideState, provideStore, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { environment } from '@app/core/settings/environment';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { authReducers } from '@app/core/store/auth/auth.reducer';
import { User } from '@app/core/store/auth/session.model';
import { logoutMetaReducer } from '@app/core/store/persistence/logout-reset';
import { MfaActions } from '@app/core/store/shared/shared.actions';
import { interceptors } from './interceptors';
import { lookUp } from './look-up';
import texts from './texts/en.json';

const api = environment.apiUrl;
/**
 * Token, reminder and employee number come from the name, so that a header shows whose session it
 * belongs to: "ana" gives `token-of-ana`.
 */
const session = (name: string): User => ({
  access_token: `token-of-${name}`,
  remember_me_token: `reminder-of-${name}`,
  member: { airline_code: 'UA', employee_number: name },
  account: {},
});
const revival = `${api}/api/v1/sessions/show`;
/**
 * What the auth interceptor throws when a session is refused: a plain object with the translated
 * text, no `HttpErrorResponse`.
 */
const refusedSession = { error: { session_invalid: texts.session_invalid } };

let http: HttpClient;
let backend: HttpTestingController;
let store: Store;
let reactions: string[];

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(withInterceptors(interceptors)),
      provideHttpClientTesting(),
      provideStore({}, { metaReducers: [logoutMetaReducer] }),
      provideState('auth', authReducers),
      provideEffects(),
      provideTranslateService({ lang: 'en' }),
      { provide: AlertHelper, useValue: { presentToast: () => undefined } },
    ],
  });
  http = TestBed.inject(HttpClient);
  backend = TestBed.inject(HttpTestingController);
  store = TestBed.inject(Store);
  // Without these texts `instant` would give back the key instead of the words.
  TestBed.inject(TranslateService).setTranslation('en', texts);
  reactions = [];
  // Keeps the types in the order of dispatch. Other actions, such as the login, leave no trace
  // here.
  TestBed.inject(Actions)
    .pipe(ofType(AuthApiActions.logout, MfaActions.resetMfaRequest))
    .subscribe(({ type }) => reactions.push(type));
});

// `verify` fails a test that leaves a request it neither expected nor matched, so a repeat too
// many is noticed everywhere.
afterEach(() => {
  vi.restoreAllMocks();
  backend.verify();
});

const logIn = (name: string) =>
  store.dispatch(AuthApiActions.loginSuccess({ user: session(name), thirdPartyParams: null }));

/** Sends a request and keeps what its caller gets. */
function send(url: string, options: Parameters<HttpClient['request']>[2] & { method?: string } = {}) {
  // Returned at once and filled in later. As long as it has neither field, the request is still
  // open.
  const outcome: { answer?: unknown; failure?: unknown } = {};
  http.request(options.method ?? 'GET', url, options).subscribe({
    next: (answer) => (outcome.answer = answer),
    error: (failure) => (outcome.failure = failure),
  });
  return outcome;
}

function answer(request: TestRequest, status: number) {
  // The body repeats the status, so that a test can tell from the caller's outcome which answer
  // got through.
  request.flush({ status }, { status, statusText: String(status) });
}

describe('headers', () => {
  const ofMember = { Authorization: 'Token token=token-of-ana' };
  const common = { 'X-API-CALL-V2': 'true', 'X-APP-NAME': 'ORVO Travel' };
  const ofApi = { ...common, 'Content-Type': 'application/json' };

  interface Case {
    to: string;
    url: string;
    visitor?: boolean;
    headers?: Record<string, string>;
    body?: unknown;
    /**
     * All the headers that arrive, not just some of them: one too many fails the case as well.
     */
    arrive: Record<string, string>;
  }

  it.each<Case>([
    { to: 'the API', url: `${api}/a`, arrive: { ...ofApi, ...ofMember } },
    { to: 'the API as a visitor', visitor: true, url: `${api}/a`, arrive: ofApi },
    {
      to: 'the API with a type and a token of its own',
      url: `${api}/a`,
      headers: { 'Content-Type': 'multipart/form-data', Authorization: 'another' },
      arrive: { ...ofApi, ...ofMember, 'Content-Type': 'multipart/form-data' },
    },
    { to: 'the API with a form', url: `${api}/a`, body: new FormData(), arrive: { ...common, ...ofMember } },
    {
      to: 'the API with a token that the store has forgotten',
      visitor: true,
      url: `${api}/a`,
      headers: { Authorization: 'Token token=ending' },
      arrive: { ...ofApi, Authorization: 'Token token=ending' },
    },
    {
      to: 'the API without the session',
      url: `${api}/a`,
      headers: { 'No-Auth': 'true', 'X-API-CALL': 'true' },
      arrive: { 'X-API-CALL': 'true' },
    },
    { to: 'another site', url: 'https://maps.test/a', arrive: {} },
    { to: 'a site whose name begins like that of the API', url: `${api}9/a`, arrive: {} },
    { to: 'a file of the app', url: 'assets/i18n/en.json', arrive: {} },
    {
      to: 'the API with hints for the cache',
      url: `${api}/a`,
      headers: { cacheable: 'true', cacheGroupKey: 'user', expirationTimeCache: '60' },
      arrive: { ...ofApi, ...ofMember },
    },
    {
      to: 'another site with hints for the cache',
      url: 'https://maps.test/a',
      headers: { 'No-Auth': 'true', expirationTimeCache: '60' },
      arrive: {},
    },
  ])('to $to', ({ visitor, url, headers, body, arrive }) => {
    // The session has to be in the store before sending, because the interceptor reads the member
    // when the request passes.
    if (!visitor) logIn('ana');
    send(url, { headers, body });

    const { request } = backend.expectOne(url);
    expect(Object.fromEntries(request.headers.keys().map((key) => [key, request.headers.get(key)]))).toEqual(
      arrive,
    );
  });
});

describe('a request that the API refuses', () => {
  const url = `${api}/trips.json`;
  const reset = MfaActions.resetMfaRequest.type;
  const logout = AuthApiActions.logout.type;

  // `answers` are the statuses in the order in which requests go out: the request, the revival of
  // the session, the request again. With 401, 200, 422 the revival works and the repeat is refused
  // for another reason, so the failure passes unchanged and nobody is logged out.
  it.each([
    { answers: [401, 200, 200], outcome: { answer: { status: 200 } }, reacts: [reset] },
    { answers: [401, 200, 401], outcome: { failure: refusedSession }, reacts: [reset, logout] },
    { answers: [401, 401], outcome: { failure: refusedSession }, reacts: [reset, logout] },
    { answers: [401, 200, 422], outcome: { failure: { status: 422 } }, reacts: [reset] },
    { answers: [401, 500], outcome: { failure: { status: 500 } }, reacts: [reset] },
    { answers: [403], outcome: { failure: refusedSession }, reacts: [logout] },
    { answers: [500], outcome: { failure: { status: 500, error: { status: 500 } } }, reacts: [] },
  ])('answered with $answers', ({ answers, outcome, reacts }) => {
    logIn('ana');
    const got = send(url, { method: 'POST' });

    const sent = answers.map((status, index) => {
      // `expectOne` throws unless exactly one such request is open, so this also checks the order.
      const request = backend.expectOne(index === 1 ? revival : url);
      answer(request, status);
      return request.request;
    });
    expect(got).toMatchObject(outcome);
    expect(reactions).toEqual(reacts);
    if (sent[1]) {
      expect(sent[1].headers.get('X-REMEMBER-ME-TOKEN')).toBe('reminder-of-ana');
      expect(sent[1].headers.get('X-USER')).toBe('ana');
    }
    // The interceptor repeats the request it had already prepared, so the headers are the same,
    // the token included.
    if (sent[2]) expect(sent[2]).toEqual(sent[0]);
  });

  // A DELETE to this address is rethrown whatever its status, before the session is looked at.
  // Otherwise the 403 would log ben out.
  it.each([401, 403, 500])('does not end another session when it was to end one (%s)', (status) => {
    logIn('ben');
    const url = `${api}/api/v1/sessions/1.json`;
    const got = send(url, { method: 'DELETE' });
    answer(backend.expectOne(url), status);

    expect(got.failure).toBeInstanceOf(HttpErrorResponse);
    expect(reactions).toEqual([]);
  });

  // Both requests are open while the session passes from nobody to ana and on to ben. Each
  // remembers the member it was sent for, and neither matches ben's token. So even a 401 starts no
  // revival, and the callers only learn that their session was invalid.
  it.each([401, 403])('says nothing about who logged in since (%s)', (status) => {
    const ofVisitor = send(`${api}/visitor`);
    logIn('ana');
    const ofAna = send(`${api}/ana`);
    store.dispatch(AuthApiActions.logout());
    logIn('ben');
    // Ana's own logout has been recorded by now; only what the late answers cause is to count.
    reactions = [];

    for (const late of ['visitor', 'ana']) answer(backend.expectOne(`${api}/${late}`), status);

    expect([ofVisitor, ofAna]).toEqual([{ failure: refusedSession }, { failure: refusedSession }]);
    expect(reactions).toEqual([]);
  });

  it('ends its session once, however many were refused', () => {
    logIn('ana');
    ['/a', '/b', '/c'].forEach((path) => send(api + path));
    // The first 403 empties the session. The other two then no longer belong to the current
    // member, so they fail without another logout.
    ['/a', '/b', '/c'].forEach((path) => answer(backend.expectOne(api + path), 403));
    expect(reactions).toEqual([logout]);
  });
});

it('fails at once without network, but for the files of the app', () => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  logIn('ana');

  const { failure } = send(`${api}/a`, { method: 'POST' });
  expect(failure).toBeInstanceOf(HttpErrorResponse);
  // The app makes this failure itself. It has the status 500, but its `internet_error` keeps
  // `isRefusal` from taking it for an answer of the API.
  expect(failure).toMatchObject({
    status: 500,
    statusText: 'Internet Connection Failed',
    url: `${api}/a`,
    error: { internet_error: texts.network_connection_failure },
  });
  backend.expectNone(`${api}/a`);

  send('assets/i18n/en.json');
  backend.expectOne('assets/i18n/en.json');
});

describe('a request that is never answered', () => {
  const { network_connection_failure: tryAgain, network_outcome_unknown: unknown } = texts;
  const url = `${api}/a`;

  // Reads and look-ups get 60 seconds, changes 120. The texts differ too: a read can simply be
  // tried again, while a change may have been carried out.
  it.each<[string, Parameters<typeof send>[1], number, string]>([
    ['reads', {}, 60, tryAgain],
    ['looks something up', { method: 'POST', ...lookUp() }, 60, tryAgain],
    ['changes something', { method: 'POST' }, 120, unknown],
  ])('and %s fails in time', (_case, options, seconds, internet_error) => {
    // Has to come before sending, because the time limit starts its timer on subscription.
    vi.useFakeTimers();
    const outcome = send(url, options);
    const request = backend.expectOne(url);
    // Stops one millisecond short of the limit, at 59,999 for a read, to show that the failure
    // comes neither earlier nor later.
    vi.advanceTimersByTime(seconds * 1000 - 1);
    expect(outcome.failure).toBeUndefined();
    vi.advanceTimersByTime(1);
    expect(outcome.failure).toMatchObject({ error: { internet_error } });
    // Running out of time unsubscribes from the request, and that cancels it.
    expect(request.cancelled).toBe(true);
  });

  it('and takes pictures along may take its time', () => {
    vi.useFakeTimers();
    const outcome = send(url, { method: 'POST', body: new FormData() });
    // Ten minutes, five times what other changes get: a form has no limit. When its connection
    // breaks, the outcome is as unknown as that of any change.
    vi.advanceTimersByTime(600_000);
    expect(outcome.failure).toBeUndefined();
    backend.expectOne(url).error(new ProgressEvent('error'));
    expect(outcome.failure).toMatchObject({ error: { internet_error: unknown } });
  });

  // A broken connection has the status 0. Reads and look-ups pass it on, while for a change it is
  // raised to 500 and gets the text about the unknown outcome.
  it.each<[string, Parameters<typeof send>[1], object]>([
    ['read', {}, { status: 0 }],
    ['look something up', { method: 'POST', ...lookUp() }, { status: 0 }],
    ['change something', { method: 'PUT' }, { status: 500, error: { internet_error: unknown } }],
  ])('because the connection broke, and was to %s', (_case, options, failure) => {
    const outcome = send(url, options);
    backend.expectOne(url).error(new ProgressEvent('error'));
    expect(outcome.failure).toMatchObject(failure);
  });

  // Above 500 an answer is no refusal, so a change with 504 stays open and keeps its status. With
  // 422 the API itself has refused, and its body reaches the caller; so does that of a read with
  // 504.
  it.each<[string, Parameters<typeof send>[1], status: number, isOpen: boolean]>([
    ['reads', {}, 504, false],
    ['changes something', { method: 'PUT' }, 504, true],
    ['changes something', { method: 'PUT' }, 422, false],
  ])('by the API: what %s (%j) and is answered with %s is open: %s', (_case, options, status, isOpen) => {
    const outcome = send(url, options);
    backend.expectOne(url).flush({ error: 'No' }, { status, statusText: '' });
    const error = isOpen ? { internet_error: unknown } : { error: 'No' };
    expect(outcome.failure).toMatchObject({ status, error });
  });
});

describe('an answer that may be kept', () => {
  // The header counts in seconds: 60 keeps an answer for 60,000 milliseconds.
  const keep = { headers: { expirationTimeCache: '60' } };
  const url = `${api}/config?a=1`;
  /** Whether it was asked for again. */
  const asks = (address = url, options: Parameters<typeof send>[1] = keep) => {
    const got = send(address, options);
    const requests = backend.match(address);
    requests.forEach((request) => answer(request, 200));
    // Holds for a kept answer as well, which has to arrive without any request to the backend.
    expect(got.answer).toEqual({ status: 200 });
    return requests.length > 0;
  };

  // Each test starts with ana's answer just stored. That it was asked for shows that nothing was
  // left from the test before.
  beforeEach(() => {
    vi.useFakeTimers();
    logIn('ana');
    expect(asks()).toBe(true);
  });

  it('is given again for as long as its caller said', () => {
    vi.advanceTimersByTime(59_999);
    expect(asks()).toBe(false);
    vi.advanceTimersByTime(1);
    expect(asks()).toBe(true);
  });

  it('is for that address, that member and who wants it only', () => {
    expect(asks(`${api}/config?a=2`)).toBe(true);
    // An answer is kept at this point, but this caller sends no hint and so gets a new one.
    expect(asks(url, {})).toBe(true);
    expect(asks(url, { ...keep, method: 'DELETE' })).toBe(true);
    // No time has passed, so ana's answer would still be fresh: only the change of member explains
    // the new request.
    logIn('ben');
    expect(asks()).toBe(true);
  });

  it('is forgotten at logout, even when it arrives after it', () => {
    send(`${api}/late`, keep);
    store.dispatch(AuthApiActions.logout());
    answer(backend.expectOne(`${api}/late`), 200);
    // Ana comes back with the same token as before, so the token alone could not keep her old
    // answers away. They have to be gone.
    logIn('ana');

    expect(asks()).toBe(true);
    expect(asks(`${api}/late`)).toBe(true);
  });

  it('is never a failure', () => {
    send(`${api}/broken`, keep);
    answer(backend.expectOne(`${api}/broken`), 500);
    // `asks` answers with 200, so a kept 500 would show here as a missing request.
    expect(asks(`${api}/broken`)).toBe(true);
  });
});
