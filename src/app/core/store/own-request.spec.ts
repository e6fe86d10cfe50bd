import { TestBed } from '@angular/core/testing';
import { Actions } from '@ngrx/effects';
import { createAction, props, provideStore, Store } from '@ngrx/store';
import { answerByHand } from '@app/testing/answer-by-hand';
import { AuthApiActions } from './auth/auth.actions';
import { LastAnswers } from './last-answers';
import { answerOf } from './outcome.service';
import { OwnRequest } from './own-request';
import { logoutMetaReducer } from './persistence/logout-reset';

const load = createAction('[Test] Load');
const loaded = createAction('[Test] Loaded', props<{ state: string }>());
const failed = createAction('[Test] Failed', props<{ status: number }>());

describe('what a page has shown in this session', () => {
  const settle = () => new Promise((later) => setTimeout(later));
  /** Each page asks at once. */
  const open = () => {
    const request = TestBed.runInInjectionContext(() => new OwnRequest(answerOf(loaded, failed))).beginWith(
      'car 1',
    );
    request.send(load());
    return request;
  };
  const shown = ({ answer, isOld }: ReturnType<typeof open>) => [answer()?.state, isOld()];
  let answer: ReturnType<typeof answerByHand>;

  beforeEach(async () => {
    TestBed.configureTestingModule({
      providers: [provideStore({}, { metaReducers: [logoutMetaReducer] }), Actions],
    });
    answer = answerByHand(load);
    open();
    answer(loaded({ state: 'booked' }));
    await settle();
  });

  it('shows on the next one until something newer comes', async () => {
    const request = open();
    expect(shown(request)).toEqual(['booked', true]);
    answer(failed({ status: 503 }));
    await settle();
    expect(shown(request)).toEqual(['booked', true]);
    request.retry();
    answer(loaded({ state: 'cancelled' }));
    await settle();
    expect(shown(request)).toEqual(['cancelled', false]);
    expect(shown(open())).toEqual(['cancelled', true]);
  });

  it('goes where the API knows it no more', async () => {
    const request = open();
    answer(failed({ status: 404 }));
    await settle();
    expect([shown(request), shown(open())]).toEqual([
      [undefined, false],
      [undefined, false],
    ]);
  });

  it('stays for one request after a change, and no longer', async () => {
    const request = open();
    answer(loaded({ state: 'booked' }));
    await settle();
    TestBed.inject(LastAnswers).forget('car 1');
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
    answer(loaded({ state: 'booked' }));
    await settle();
    expect(shown(open())).toEqual([undefined, false]);
  });
});
