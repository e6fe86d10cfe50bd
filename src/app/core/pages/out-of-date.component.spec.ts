import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { OutOfDateComponent } from './out-of-date.component';

it('speaks of a list only when a single page takes long, and then has it asked for until it comes', async () => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [provideTestPage()] });
  const fixture = TestBed.createComponent(OutOfDateComponent);
  const list = { isOld: signal(true), arrivals: signal(0), renew: vi.fn() };
  setInputs(fixture, { of: list });
  const wait = async (seconds: number) => {
    await vi.advanceTimersByTimeAsync(1000 * seconds);
    return [fixture.componentInstance.isSaid(), list.renew.mock.calls.length];
  };
  expect(await wait(4)).toEqual([false, 0]);
  list.arrivals.set(1);
  expect(await wait(4)).toEqual([false, 0]);
  // The arrival at 4 s restarted the 5 s of patience, so the notice comes at 9 s, not at 5 s.
  expect(await wait(2)).toEqual([true, 0]);
  // The second pause is 10 s, so the first renewal falls at 19 s, within this wait.
  expect(await wait(10)).toEqual([true, 1]);
  list.isOld.set(false);
  expect(await wait(100)).toEqual([false, 1]);
});
