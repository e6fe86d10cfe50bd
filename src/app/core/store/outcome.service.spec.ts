/*
 * Plays requests through a real store and effects, and checks which end OutcomeService gives to
 * whom. The test holds the subject behind each call, so it decides when and in which order answers
 * come. `book` leads to `booked`, that to `open`, and that to `opened`, which gives a chain to
 * follow; `cancel` and `close` stand for requests whose answer can't be traced. Errors reach a
 * mock, because a request without an answer must be reported, while one that was replaced must
 * not.
 */
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Actions, createEffect, ofType, provideEffects } from '@ngrx/effects';
import { createAction, props, provideStore, Store } from '@ngrx/store';
import { EMPTY, map, Observable, of, Subject, throwError } from 'rxjs';
import { AuthApiActions } from './auth/auth.actions';
import { OutcomeService } from './outcome.service';
import { logoutMetaReducer } from './persistence/logout-reset';
import { chainEffect, requestEffect } from './request-effect';

const book = createAction('[Test] Book', props<{ city: string }>());
const booked = createAction('[Test] Booked', props<{ city: string }>());
const refused = createAction('[Test] Refused', props<{ error: unknown }>());
const open = createAction('[Test] Open', props<{ city: string }>());
const opened = createAction('[Test] Opened', props<{ city: string }>());

const cancel = createAction('[Test] Cancel');
const cancelled = createAction('[Test] Cancelled');
const close = createAction('[Test] Close');

/**
 * By city, the subject of the latest call. A second call for the same city takes the place of the
 * first, which can then no longer be answered from here.
 */
const answers: Record<string, Subject<void>> = {};
const answerTo = ({ city }: { city: string }) => (answers[city] = new Subject());

@Injectable()
class TripEffects {
  readonly book$ = requestEffect({
    on: book,
    call: answerTo,
    success: (_, { city }) => booked({ city }),
    failure: refused,
  });
  /**
   * A second effect on `book` that ends at once without an action, while `book$` is still at work.
   */
  readonly check$ = requestEffect({ on: book, call: () => EMPTY, success: () => [], failure: () => [] });
  readonly booked$ = chainEffect(booked, ({ city }) => open({ city }));
  readonly open$ = requestEffect({
    on: open,
    call: answerTo,
    success: (_, { city }) => opened({ city }),
    failure: refused,
    latestOnly: true,
  });
  /**
   * A plain effect, without the helpers that note causes: `cancelled` does appear, but nothing
   * links it to the `cancel` before it.
   */
  readonly cancel$ = createEffect(() =>
    inject(Actions).pipe(
      ofType(cancel),
      map(() => cancelled()),
    ),
  );
  readonly close$ = chainEffect(close, () => cancel());
}

describe('OutcomeService', () => {
  const outcomeOf = (...call: Parameters<OutcomeService['of']>) => TestBed.inject(OutcomeService).of(...call);

  const report = vi.fn();

  beforeEach(() => report.mockClear());
  beforeEach(() =>
    TestBed.configureTestingModule({
      providers: [
        provideStore({}, { metaReducers: [logoutMetaReducer] }),
        provideEffects(TripEffects),
        { provide: ErrorHandler, useValue: { handleError: report } },
      ],
    }),
  );

  it('tells each caller of its own request', async () => {
    const paris = outcomeOf(book({ city: 'Paris' }), booked, refused);
    const rome = outcomeOf(book({ city: 'Rome' }), booked, refused);
    // Answered in the reverse order, so that an outcome matched by order or by type alone would go
    // to the wrong caller.
    answers['Rome'].next();
    answers['Paris'].error({ error: 'full' });
    expect(await rome).toEqual(booked({ city: 'Rome' }));
    expect(await paris).toEqual(refused({ error: 'full' }));
  });

  it('follows a request to where a chain of others ends', async () => {
    const rome = outcomeOf(book({ city: 'Rome' }), opened, refused);
    // This answers the booking. `booked` then leads to `open`, whose call puts a new subject under
    // Rome, and the second `next` below answers that one.
    answers['Rome'].next();
    // It has the wanted type, but no noted cause, so it must not end the wait.
    TestBed.inject(Store).dispatch(opened({ city: 'Paris' }));
    answers['Rome'].next();
    expect(await rome).toEqual(opened({ city: 'Rome' }));
  });

  it('waits on when one of two effects has nothing to say', async () => {
    const paris = outcomeOf(book({ city: 'Paris' }), booked, refused);
    // Lets the check that OutcomeService has put on the asap scheduler run now. One effect has
    // ended and one is at work, so the count is 1 and the wait goes on; at 0 it would end with a
    // report.
    await Promise.resolve();
    answers['Paris'].next();
    expect(await paris).toEqual(booked({ city: 'Paris' }));
    expect(report).not.toHaveBeenCalled();
  });

  it('lets nobody wait for a request that a newer one has replaced', async () => {
    // `open$` keeps the latest request only: Rome breaks off Paris, which then ends without an
    // answer and without an action of the wanted types.
    const older = outcomeOf(open({ city: 'Paris' }), opened, refused);
    const newer = outcomeOf(open({ city: 'Rome' }), opened, refused);
    answers['Rome'].next();
    expect([await older, await newer]).toEqual([undefined, opened({ city: 'Rome' })]);
  });

  // In all three the count of effects at work comes to rest at 0 with no traceable `cancelled`.
  // For `close` the chain is noted as far as `cancel`, and is lost there.
  it.each([
    ['that no effect takes', createAction('[Test] Unknown')()],
    ['that an effect answers behind its back', cancel()],
    ['that leads to such a one', close()],
  ])('reports a request %s, and ends it', async (_case, request) => {
    expect(await outcomeOf(request, cancelled)).toBeUndefined();
    expect(report).toHaveBeenCalledOnce();
  });

  it('lets nobody wait for an answer to a session that has ended', async () => {
    const outcome = outcomeOf(book({ city: 'Rome' }), booked, refused);
    TestBed.inject(Store).dispatch(AuthApiActions.logout());
    expect(await outcome).toBeUndefined();
  });

  describe('of a call', () => {
    const end = (call: () => Observable<string>) => TestBed.inject(OutcomeService).ofCall(call);

    // The call runs inside `defer`, which turns an error thrown before there is an observable into
    // a failure like the others.
    it('is the answer, or the failure, also where the call itself throws', async () => {
      const mistake = () => {
        throw new Error('No address');
      };
      expect(await end(() => of('booked'))).toEqual({ answer: 'booked' });
      expect(await end(() => throwError(() => ({ status: 409, error: 'full' })))).toEqual({
        failure: { status: 409, error: 'full' },
      });
      expect(await end(mistake)).toEqual({ failure: { message: 'No address', error: null } });
    });

    it('is nothing once the session has ended, which breaks it off; another call does not', async () => {
      const calls = [new Subject<string>(), new Subject<string>()];
      const ends = calls.map((call) => end(() => call));
      // Both are subscribed to at once, and the second has not broken off the first.
      expect(calls.map(({ observed }) => observed)).toEqual([true, true]);
      calls[1].next('second');
      expect(await ends[1]).toEqual({ answer: 'second' });
      TestBed.inject(Store).dispatch(AuthApiActions.logout());
      expect(await ends[0]).toBeUndefined();
      expect(calls[0].observed).toBe(false);
    });
  });
});
