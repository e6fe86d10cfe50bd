/*
 * Runs a real store with the logout meta-reducer and checks which actions end a session and what
 * of the state outlives one. An end is seen from two sides: by a count of what sessionEnds emits,
 * and by a request that waits in OutcomeService. Ana is logged in before each case in the group,
 * and the answer to a request is given by hand, so that a case decides what happens between
 * question and answer.
 */
import { TestBed } from '@angular/core/testing';
import { combineReducers, createAction, provideStore, Store } from '@ngrx/store';
import { AuthApiActions } from '../auth/auth.actions';
import { authReducers } from '../auth/auth.reducer';
import { RegistrationForm } from '../auth/registration-page.actions';
import { User } from '../auth/session.model';
import { answerByHand } from '@app/testing/answer-by-hand';
import { OutcomeService } from '../outcome.service';
import { logoutMetaReducer, sessionEnds } from './logout-reset';

const { loginFailure, loginSuccess, logout, registerSuccess } = AuthApiActions;
const ana = { member: { id: 1 } } as User;
const bob = { member: { id: 2 } } as User;
/**
 * It has no member, so endsSession compares the held id 1 with undefined and takes the
 * registration for that of somebody else.
 */
const form = { email: 'cleo@norvane.example' } as RegistrationForm;
const ask = createAction('[Test] Ask');
const answered = createAction('[Test] Answered');

describe('a session', () => {
  let store: Store;
  let heard: number;
  let answer: ReturnType<typeof answerByHand>;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideStore({ auth: combineReducers(authReducers) }, { metaReducers: [logoutMetaReducer] }),
      ],
    });
    store = TestBed.inject(Store);
    store.dispatch(loginSuccess({ user: ana }));
    heard = 0;
    answer = answerByHand(ask);
    // sessionEnds calls inject, hence the injection context. It notes the module-wide count of
    // ended sessions on subscription, so the ends of earlier cases are not heard here.
    TestBed.runInInjectionContext(sessionEnds).subscribe(() => heard++);
  });

  // The last column is the number of ends to be heard. The last row brings a new user object with
  // the same id 1: ids are compared, not objects, so the session goes on.
  it.each([
    ['ends with a logout', logout(), 1],
    ['ends with the login of somebody else', loginSuccess({ user: bob }), 1],
    ['ends with the registration of somebody else', registerSuccess({ user: form }), 1],
    ['goes on when the same member logs in again', loginSuccess({ user: { ...ana, tools: [] } }), 0],
  ])('%s, for whoever waits for an answer too', async (_case, action, ends) => {
    // Asked before the action, so that the request is already waiting when the session ends.
    const outcome = TestBed.inject(OutcomeService).of(ask(), answered);
    store.dispatch(action);
    answer(answered());
    expect(heard).toBe(ends);
    expect(await outcome).toEqual(ends ? undefined : answered());
  });

  it('can end with the very answer that was waited for', async () => {
    const outcome = TestBed.inject(OutcomeService).of(ask(), loginSuccess);
    // Id 2 over id 1 ends the session, yet the same action is the awaited answer, and the answer
    // has to win.
    answer(loginSuccess({ user: bob }));
    expect(await outcome).toMatchObject({ user: bob });
  });

  it('that a request has ended itself does not cut it off', async () => {
    const refused = loginFailure({ error: null });
    const outcome = TestBed.inject(OutcomeService).of(ask(), loginSuccess, loginFailure);
    // The registration ends the session of ana before the refusal arrives, but it came as part of
    // the answer, so the request waits on for the refusal.
    answer([registerSuccess({ user: form }), refused]);
    expect(await outcome).toBe(refused);
  });
});

it('leaves only what is named: the lists and the device, the language and the search for cruises', () => {
  const state = {
    auth: { auth: { user: { ...ana, member: { id: 1, lang: 'es' } }, loggedIn: true }, loginPage: 'Ana' },
    shared: {
      airlines: { airlines: ['NV'], airlinesPricingInCRS: ['UA'] },
      airports: { airports: { JFK: 'New York' }, nearbyAirports: { BOS: 'Boston' } },
      device: { dark_mode: true },
      newSlice: 'Ana',
    },
    cruises: { search: 'Fjords' },
    newFeature: 'Ana',
  };
  // The inner reducer gives back what it gets, so the result is just what withoutMember leaves,
  // before reducers fill the gaps.
  const next = logoutMetaReducer((held) => held)(state, logout());
  expect(next).toEqual({
    auth: { auth: expect.objectContaining({ user: { member: { lang: 'es' } }, loggedIn: false }) },
    shared: {
      airlines: { airlines: ['NV'], airlinesPricingInCRS: [] },
      airports: { airports: { JFK: 'New York' }, nearbyAirports: {} },
      device: { dark_mode: true },
    },
    cruises: { search: 'Fjords' },
  });
});
