import { TestBed } from '@angular/core/testing';
import { Actions } from '@ngrx/effects';
import { createAction, props, provideStore, Store } from '@ngrx/store';
import { Subject } from 'rxjs';
import { AuthApiActions } from './auth/auth.actions';
import { logoutMetaReducer } from './persistence/logout-reset';
import { requestEffect } from './request-effect';

const ask = createAction('[Test] Ask');
const answered = createAction('[Test] Answered', props<{ answer: string }>());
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
        call: () => {
          throw new Error('no phone');
        },
        success: () => answered({ answer: '' }),
        failure: failed,
      }),
    );
    effect.subscribe((action) => outcomes.push(action));
    TestBed.inject(Store).dispatch(ask());
    expect(outcomes).toMatchObject([failed({ error: null })]);
  });
});
