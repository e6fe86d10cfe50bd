/*
 * Opens pages one after another that ask for the same thing under the name `car 1`, and checks
 * what each shows from the answers held before. The calls are collected in order, so that a test
 * can answer the newest or an older one. Before each test one page has already been answered with
 * `booked`, which is therefore what the next page begins with.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngrx/store';
import { Subject } from 'rxjs';
import { AuthApiActions } from './auth/auth.actions';
import { LastAnswers } from './last-answers';
import { OwnRequest } from './own-request';
import { logoutMetaReducer } from './persistence/logout-reset';

describe('what a page has shown in this session', () => {
  let calls: Subject<string>[];
  /** Each page asks at once. */
  const open = () => {
    const call = () => {
      calls.push(new Subject());
      return calls.at(-1)!;
    };
    const request = TestBed.runInInjectionContext(() => new OwnRequest(call)).beginWith('car 1');
    request.send();
    return request;
  };
  const shown = ({ answer, isOld }: ReturnType<typeof open>) => [answer(), isOld()];
  // An answer passes through several promises before the signals change; a timer fires only after
  // these.
  const settle = () => new Promise((later) => setTimeout(later));
  /** To the newest call. */
  const answer = async (state: string) => {
    calls.at(-1)!.next(state);
    await settle();
  };
  const fail = async (status: number) => {
    calls.at(-1)!.error({ status, error: null });
    await settle();
  };

  beforeEach(async () => {
    TestBed.configureTestingModule({
      providers: [provideStore({}, { metaReducers: [logoutMetaReducer] })],
    });
    calls = [];
    open();
    await answer('booked');
  });

  it('shows on the next one until something newer comes', async () => {
    const request = open();
    expect(shown(request)).toEqual(['booked', true]);
    await fail(503);
    expect(shown(request)).toEqual(['booked', true]);
    request.retry();
    await answer('cancelled');
    expect(shown(request)).toEqual(['cancelled', false]);
    expect(shown(open())).toEqual(['cancelled', true]);
  });

  it('goes where the API knows it no more', async () => {
    const request = open();
    // Unlike the 503 above, a 404 also empties the place that pages share, so the page opened next
    // begins with nothing.
    await fail(404);
    expect([shown(request), shown(open())]).toEqual([
      [undefined, false],
      [undefined, false],
    ]);
  });

  it('stays for one request after a change, and no longer', async () => {
    const request = open();
    await answer('booked');
    TestBed.inject(LastAnswers).forget('car 1');
    // `forget` has removed the place, and this request takes a new, empty one. No request was
    // pending, so the old answer stays on show. The second `renew` finds one pending, and takes
    // over what the new place holds: nothing.
    request.renew();
    expect(shown(request)).toEqual(['booked', true]);
    request.renew();
    expect(shown(request)).toEqual([undefined, false]);
  });

  it.each([
    ['a change', () => TestBed.inject(LastAnswers).forget('car 1')],
    ['the session', () => TestBed.inject(Store).dispatch(AuthApiActions.logout())],
  ])('goes with %s, and nothing that was asked for before takes its place', async (_, end) => {
    open();
    end();
    // After a change, this still reaches the page, but goes into the place it took when it asked,
    // which nobody reads any more. After a logout the call has been broken off.
    await answer('booked');
    expect(shown(open())).toEqual([undefined, false]);
  });

  it('is that of the newest request, whichever ends last', async () => {
    const request = open();
    request.send();
    await answer('cancelled');
    // The older call ends last. Each `send` has its own array of parameters, and the two differ as
    // objects even when empty, which is how the late answer is told apart and dropped.
    calls.at(-2)!.next('booked');
    await settle();
    expect(shown(request)).toEqual(['cancelled', false]);
  });
});
