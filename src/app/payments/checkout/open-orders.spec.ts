/*
 * Puts orders into `localStorage` as if an earlier run of the app had left them, and checks which
 * ones `OpenOrders` tells, asks about and forgets. `start` fills the storage, mocks the alerts and
 * logs member 1 in before it creates the service. The tests then compare `told`, taken from the
 * calls of the mocked alert, with `kept`, what the storage still holds. `closeAlert` ends the
 * alert on show, which lets a pending `tell` go on.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { AlertHelper } from '@app/core/services/alert.helper';
import { loginSuccess } from '@app/core/store/auth/auth-api.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { OpenOrders } from './open-orders.service';

@Component({ template: '' })
class Page {}

const order = (name: string, memberId = 1) => ({ name, memberId, news: 'Who knows?' });
const gift = { ...order('A gift'), ifAgain: 'gift_again' };

describe('orders that were cut off', () => {
  let orders: OpenOrders;
  let closeAlert: () => void;
  const tellFailure = vi.fn();
  const isSure = vi.fn();
  const told = () => tellFailure.mock.calls.map(([, { header }]) => header);
  const kept = () => Object.values(JSON.parse(localStorage.getItem('open_orders') ?? '{}'));

  function start(left: Record<string, object>) {
    localStorage.setItem('open_orders', JSON.stringify(left));
    // Stays pending until a test calls `closeAlert`, so the storage can be looked at while the
    // alert is still open.
    const onDidDismiss = () => new Promise<void>((close) => (closeAlert = close));
    tellFailure.mockReset().mockImplementation(async () => ({ onDidDismiss }));
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        provideRouter([{ path: '**', component: Page }]),
        { provide: AlertHelper, useValue: { tellFailure, isSure, ready: async () => undefined } },
      ],
    });
    TestBed.inject(Store).dispatch(loginSuccess({ user: { member: { id: 1 }, account: {} } }));
    orders = TestBed.inject(OpenOrders);
  }

  afterEach(() => vi.unstubAllGlobals());

  it('are told to whoever has made them, and never where another window still waits', async () => {
    // Web Locks pass null to the callback when a lock asked for with `ifAvailable` is held
    // elsewhere. Here the run `open` gets null, as its window still waits; other runs get a lock.
    const request = (run: string, _: object, use: (lock: unknown) => unknown) =>
      use(run === 'open' ? null : {});
    vi.stubGlobal('navigator', { locks: { request } });
    start({ open: order('Porto'), over: order('Lisbon'), others: order('Rome', 2) });
    // The start and a checkout may both want to tell.
    const ends = Promise.all([orders.tell(), orders.tell()]);
    await vi.waitUntil(() => closeAlert);
    // The page may be loaded again before the member has read it.
    expect(kept()).toContainEqual(order('Lisbon'));
    closeAlert();
    // One alert serves both calls, and both resolve to true. The third call finds nothing left to
    // tell.
    expect([await ends, await orders.tell(), told()]).toEqual([[true, true], false, ['Lisbon']]);
    expect(kept()).toEqual([order('Porto'), order('Rome', 2)]);
  });

  it('are asked about before the next one, where the API would sell it twice', async () => {
    start({ over: gift });
    const end = orders.tell();
    await vi.waitUntil(() => closeAlert);
    closeAlert();
    expect([await end, await orders.tell()]).toEqual([true, false]);

    isSure.mockResolvedValue(true);
    TestBed.inject(Store).dispatch(loginSuccess({ user: { member: { id: 2 }, account: {} } }));
    expect([await orders.isMeant('gift_again'), isSure.mock.calls.length]).toEqual([true, 0]);
    TestBed.inject(Store).dispatch(loginSuccess({ user: { member: { id: 1 }, account: {} } }));
    // The gift has been told already, yet the question still comes, once, and for the member who
    // made it: member 2 got true above without being asked.
    expect([await orders.isMeant('gift_again'), isSure.mock.calls.length]).toEqual([true, 1]);
    expect(kept()).toEqual([]);
  });

  it('wait after a start until nothing else shows', async () => {
    start({ over: order('Lisbon') });
    const question = document.body.appendChild(document.createElement('ion-alert'));
    const router = TestBed.inject(Router);
    await router.navigateByUrl('/checkout');
    // The spy still calls through. It shows that the service has looked for an open alert, so the
    // empty `told()` below means that it held back, not that it hasn't come that far.
    const isAsked = vi.spyOn(document, 'querySelector');
    orders.tellWhenAlone();
    await vi.waitUntil(() => isAsked.mock.calls.some(([selector]) => selector.includes('ion-alert')));
    expect(told()).toEqual([]);
    question.remove();
    await router.navigateByUrl('/trips');
    await vi.waitUntil(() => told().length);
    closeAlert();
    await vi.waitUntil(() => !kept().length);
    await router.navigateByUrl('/checkout');
    expect(told()).toEqual(['Lisbon']);
  });
});
