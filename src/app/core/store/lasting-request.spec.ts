/*
 * Runs a LastingRequest on fake time, to see when it sends again and when it counts as late. A
 * page holds the request, `load` passes through a real store and a test effect, and the mocked
 * `api` decides how an attempt ends, so that its call count is the number of attempts.
 */
import { Component, Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { createAction, provideStore } from '@ngrx/store';
import { defer } from 'rxjs';
import { answerOf } from './outcome.service';
import { LastingRequest } from './lasting-request';
import { requestEffect } from './request-effect';

const load = createAction('[Test] Load');
const loaded = createAction('[Test] Loaded');
const failed = createAction('[Test] Failed');
const api = vi.fn<() => Promise<void>>();

@Injectable()
class TestEffects {
  readonly load$ = requestEffect({
    on: load,
    call: () => defer(api),
    success: () => loaded(),
    failure: () => failed(),
  });
}

@Component({ template: '' })
class Page {
  readonly request = new LastingRequest(answerOf(loaded, failed));
}

describe('a lasting request', () => {
  function open() {
    TestBed.configureTestingModule({ providers: [provideStore(), provideEffects(TestEffects)] });
    const fixture = TestBed.createComponent(Page);
    const { request } = fixture.componentInstance;
    // Sending again and running out of patience are effects of the component: they run as it is
    // checked for changes.
    fixture.autoDetectChanges();
    request.send(load());
    return { fixture, request };
  }
  const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);

  beforeEach(() => {
    vi.useFakeTimers();
    api.mockReset().mockRejectedValue(new Error('Down'));
  });

  it('is sent after longer and longer pauses until the answer is there', async () => {
    const { request } = open();
    const sent: number[] = [];
    await pass(500);
    // The pauses of 1, 2 and 4 seconds put the attempts at about 0, 1, 3 and 7 seconds; the
    // samples at 0.5, 1.5 and so on fall between them.
    for (let second = 0; second < 8; second++) {
      sent.push(api.mock.calls.length);
      await pass(1000);
    }
    expect(sent).toEqual([1, 2, 2, 3, 3, 3, 3, 4]);
    expect(request.isLate()).toBe(true);

    // The pause has long reached its limit of 30 seconds, so the next 30 must hold an attempt. The
    // reset also starts the count anew.
    await pass(600_000);
    api.mockReset().mockResolvedValue();
    await pass(30_000);
    expect(request.answer()).toEqual(loaded());
    await pass(60_000);
    expect(api).toHaveBeenCalledOnce();
  });

  it('keeps nobody waiting for an answer that never comes', async () => {
    api.mockReturnValue(new Promise(() => undefined));
    const { request } = open();
    await pass(9000);
    expect(request.isLate()).toBe(false);
    await pass(2000);
    expect(request.isLate()).toBe(true);
  });

  it('ends with its page', async () => {
    const { fixture } = open();
    await pass(100);
    // The first failure has left a timer of one second, which must go with the page.
    fixture.destroy();
    await pass(60_000);
    expect(api).toHaveBeenCalledTimes(1);
  });
});
