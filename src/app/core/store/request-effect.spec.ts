/*
 * Checks when request effects pass answers on and when they fall silent, using subjects as answers
 * that the test sends by hand. Each test creates its effect in an injection context, because the
 * effect injects `Actions`, and subscribes to it directly, as no effects class is registered here.
 * That subscription has to stand before the first dispatch, or the request would be missed.
 * Dispatches and answers run synchronously, so the outcomes can be compared right after them.
 */
import { TestBed } from '@angular/core/testing';
import { Actions } from '@ngrx/effects';
import { createAction, props, provideStore, Store } from '@ngrx/store';
import { Subject } from 'rxjs';
import { AuthApiActions } from './auth/auth.actions';
import { logoutMetaReducer } from './persistence/logout-reset';
import { requestEffect, requestSuperseded, streamEffect } from './request-effect';

const ask = createAction('[Test] Ask');
const answered = createAction('[Test] Answered', props<{ answer: string }>());
const cut = createAction('[Test] Cut');
const failed = createAction('[Test] Failed', props<{ error: unknown }>());

describe('requestEffect', () => {
  beforeEach(() =>
    TestBed.configureTestingModule({
      providers: [provideStore({}, { metaReducers: [logoutMetaReducer] }), Actions],
    }),
  );

  it.each([
    { forEveryone: false, expected: [] },
    { forEveryone: true, expected: [answered({ answer: 'late' })] },
  ])('drops what the last member asked for (forEveryone: $forEveryone)', ({ forEveryone, expected }) => {
    const store = TestBed.inject(Store);
    const answer = new Subject<string>();
    const outcomes: unknown[] = [];
    const effect = TestBed.runInInjectionContext(() =>
      requestEffect({
        on: ask,
        call: () => answer,
        success: (text) => answered({ answer: text }),
        failure: failed,
        forEveryone,
      }),
    );
    effect.subscribe((action) => outcomes.push(action));

    // The answer comes after the logout. Without `forEveryone` the end of the session has already
    // unsubscribed from the subject, so 'late' reaches nobody; with it the effect does not listen
    // for that end.
    store.dispatch(ask());
    store.dispatch(AuthApiActions.logout());
    answer.next('late');

    expect(outcomes).toEqual(expected);
  });

  it('also ends when its request could not even be made', () => {
    const outcomes: unknown[] = [];
    const effect = TestBed.runInInjectionContext(() =>
      requestEffect({
        on: ask,
        // This throws before there is any observable. `defer` in `streamEffect` turns it into an
        // error of the stream, which `catchError` can make a failure action.
        call: () => {
          throw new Error('no phone');
        },
        success: () => answered({ answer: '' }),
        failure: failed,
      }),
    );
    effect.subscribe((action) => outcomes.push(action));
    TestBed.inject(Store).dispatch(ask());
    // A plain error carries no answer of the API, hence the null; `toMatchObject` lets the action
    // hold further fields.
    expect(outcomes).toMatchObject([failed({ error: null })]);
  });
});

describe('streamEffect', () => {
  it.each([
    ['the session ends', AuthApiActions.logout(), [cut()]],
    ['a newer request takes its place', ask(), [requestSuperseded()]],
  ])('passes on one answer after the other until %s', (_case, end, last) => {
    TestBed.configureTestingModule({
      providers: [provideStore({}, { metaReducers: [logoutMetaReducer] }), Actions],
    });
    const store = TestBed.inject(Store);
    const streams: Subject<string>[] = [];
    const outcomes: unknown[] = [];
    const effect = TestBed.runInInjectionContext(() =>
      streamEffect({
        on: ask,
        call: () => {
          // Each request gets its own subject, so `streams[0]` stays the first one when a second
          // `ask` adds `streams[1]`.
          streams.push(new Subject());
          return streams.at(-1)!;
        },
        success: (answer) => answered({ answer }),
        failure: failed,
        latestOnly: true,
        cutOff: cut,
      }),
    );
    effect.subscribe((action) => outcomes.push(action));

    store.dispatch(ask());
    streams[0].next('first');
    streams[0].next('second');
    // Either action ends the first request: the logout through `cutOff`, the second `ask` through
    // `latestOnly`.
    store.dispatch(end);
    streams[0].next('late');
    expect(outcomes).toEqual([answered({ answer: 'first' }), answered({ answer: 'second' }), ...last]);
  });
});
