/*
 * Runs checkouts against a mocked alert and a mocked page of the bought thing, and checks what the
 * member is told, what stays in local storage and how often an order is sent. A test starts
 * `pay()` without awaiting it, waits until the order has been requested, then settles it through
 * the subject that the purchase handed out. Pages come and go by Ionic's lifecycle events, so that
 * the same purchase can end in front of the member or behind their back.
 */
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { Subject } from 'rxjs';
import { FailedResponse } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { BoughtPageService } from './bought-page.service';
import { CheckoutService } from './checkout.service';

/**
 * Replaced by each order. Settle it only after `requests` has risen: before that it is undefined
 * or belongs to an earlier order.
 */
let answers: Subject<string>;
let requests: number;

const purchase = {
  order: () => {
    requests++;
    // A new subject each time, as one that has failed would pass its error straight on to the next
    // subscriber.
    return (answers = new Subject<string>());
  },
  refusedBy: ['error_code'],
  name: 'Ten tokens',
  leadsTo: (id: string) => ({ page: '/bought', params: { id }, news: `Yours: ${id}` }),
};

describe('CheckoutService', () => {
  const tellFailure = vi.fn();
  const ready = vi.fn(async () => undefined);
  const isSure = vi.fn();
  const openPage = vi.fn();
  /** What a next start would tell. */
  const openOrders = () => Object.values(JSON.parse(localStorage.getItem('open_orders') ?? '{}'));

  // The service is provided by the page, so each `open()` gets its own one, with its own address
  // and its own state of being shown.
  @Component({ template: '', providers: [CheckoutService] })
  class PageComponent {
    readonly checkout = inject(CheckoutService);
  }

  async function open() {
    const fixture = TestBed.createComponent(PageComponent);
    const show = async (event: 'ionViewWillEnter' | 'ionViewWillLeave') => {
      fixture.nativeElement.dispatchEvent(new Event(event));
      await fixture.whenStable();
    };
    await show('ionViewWillEnter');
    return { checkout: fixture.componentInstance.checkout, leave: () => show('ionViewWillLeave') };
  }

  beforeEach(() => {
    requests = 0;
    // The reset also drops the implementation, and `pay()` awaits `onDidDismiss` of the alert
    // after an unknown end, so each test needs this default again.
    tellFailure.mockReset().mockResolvedValue({ onDidDismiss: vi.fn() });
    openPage.mockReset();
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        { provide: AlertHelper, useValue: { tellFailure, ready, isSure } },
        { provide: BoughtPageService, useValue: { open: openPage } },
      ],
    });
  });

  // Each row gives the failure, the end it has to lead to, and the text of the alert, if any. A
  // field from `refusedBy` makes a refusal whatever the status is: the second row has none at all.
  // An empty body with status 500 proves nothing, so the end is unknown.
  it.each<[string, FailedResponse, string, string?]>([
    ['refused by the API', { status: 422, error: { error_code: 'No' } }, 'refused'],
    ['refused with a good status', { error: { error_code: 'No' } }, 'refused'],
    [
      'not sent',
      { status: 500, error: { internet_error: 'No network', not_sent: true } },
      'not sent',
      'No network',
    ],
    ['lost', { status: 500, error: { internet_error: 'Lost' } }, 'unknown', 'network_outcome_unknown'],
    ['answered by a server on the way', { status: 500, error: '' }, 'unknown', 'network_outcome_unknown'],
    ['answered by a gateway', { status: 502, error: null }, 'unknown', 'network_outcome_unknown'],
  ])('tells of a purchase that was %s, but leaves a refusal to the page', async (_, failure, how, text) => {
    const { checkout } = await open();
    const end = checkout.pay(purchase);
    await vi.waitUntil(() => requests);
    const order = { name: 'Ten tokens', news: 'network_outcome_unknown' };
    expect(openOrders()).toEqual([order]);
    // Runs within `pay()` where the end is unknown: the order has to stay in storage until the
    // alert is closed, or a reload before that would lose the news.
    const onDidDismiss = async () => expect(openOrders()).toEqual([order]);
    tellFailure.mockResolvedValue({ onDidDismiss });
    answers.error(failure);
    expect(await end).toMatchObject({ how, failure });
    expect(tellFailure.mock.calls.map(([reason]) => reason)).toEqual(text ? [text] : []);
    expect(openOrders()).toEqual([]);
  });

  it('pays for nothing before the member has read of an order that was cut off', async () => {
    // The key stands for another run than this one, which is why the order counts as cut off.
    localStorage.setItem('open_orders', JSON.stringify({ before: { name: 'Lisbon', news: 'Who knows?' } }));
    const { checkout } = await open();
    expect(await checkout.pay(purchase)).toBeUndefined();
    expect(requests).toBe(0);
    expect(tellFailure.mock.calls).toEqual([['Who knows?', { header: 'Lisbon', buttons: ['okay'] }]]);

    // The first try has marked the old order as read, so this one gets through.
    const end = checkout.pay(purchase);
    await vi.waitUntil(() => requests);
    // Whoever reloads the page while that of their purchase comes knows that it is made.
    openPage.mockImplementation(async () => expect(openOrders()).toEqual([]));
    answers.next('7');
    expect(await end).toMatchObject({ how: 'made' });
    expect([tellFailure, openPage].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  });

  it('asks whether the member means another one of what may have been bought', async () => {
    const { checkout } = await open();
    const gift = { ...purchase, ifAgain: 'gift_again' };
    const pay = async (what: typeof purchase, end: () => void) => {
      const before = requests;
      const paid = checkout.pay(what);
      // `waitUntil` would time out here, as a declined purchase never sends anything. One timer
      // turn lets the steps before the order finish.
      await new Promise((later) => setTimeout(later));
      if (requests > before) end();
      return (await paid)?.how;
    };
    const lose = () => answers.error({ status: 0 });
    const answer = () => answers.next('7');

    // The lost order now lies in storage under `gift_again` instead of its run, marked as read.
    expect(await pay(gift, lose)).toBe('unknown');
    // Another purchase neither asks nor forgets.
    expect(await pay(purchase, answer)).toBe('made');
    // A no leaves that entry in place, so the next try asks again.
    isSure.mockResolvedValueOnce(false);
    expect(await pay(gift, answer)).toBeUndefined();
    isSure.mockResolvedValueOnce(true);
    // The yes removes the entry, so the second of these is not asked. Four tries at the gift thus
    // make two questions.
    expect([await pay(gift, answer), await pay(gift, answer)]).toEqual(['made', 'made']);
    expect(isSure.mock.calls.map(([{ message }]) => message)).toEqual(['gift_again', 'gift_again']);
  });

  it('pays for one thing at a time in the whole app, and leads to it from wherever the member is', async () => {
    const first = await open();
    const end = first.checkout.pay(purchase);
    await vi.waitUntil(() => requests);
    expect(first.checkout.isWaiting()).toBe(true);
    await first.leave();
    expect(first.checkout.isWaiting()).toBe(false);

    // Another service instance, yet it waits too: the purchase under way is shared between pages.
    const second = await open();
    expect(second.checkout.isWaiting()).toBe(true);
    const submit = vi.fn();
    await second.checkout.submit(submit);
    expect([await second.checkout.pay(purchase), submit.mock.calls.length, requests]).toEqual([
      undefined,
      0,
      1,
    ]);

    answers.next('7');
    expect(await end).toMatchObject({ how: 'made', answer: '7' });
    // The address is that of the page that paid, not of the one in front.
    expect(openPage.mock.calls).toEqual([[purchase.leadsTo('7'), '/', 'Ten tokens']]);
    expect(second.checkout.isWaiting()).toBe(false);
  });

  it('has the browser ask whoever closes the page before they know how it ends', async () => {
    // `dispatchEvent` returns false once a listener has prevented the default, which is what makes
    // the browser ask.
    const isAsked = () => !window.dispatchEvent(new Event('beforeunload', { cancelable: true }));
    const { checkout } = await open();
    const end = checkout.pay(purchase);
    await vi.waitUntil(() => requests);
    expect(isAsked()).toBe(true);
    answers.next('7');
    await end;
    expect(isAsked()).toBe(false);
  });

  it('sends nothing whose end it could not tell', async () => {
    const { checkout } = await open();
    // `send()` awaits this before it keeps the order or requests it, so a failure here leaves
    // nothing open, and `finally` ends the waiting.
    ready.mockRejectedValueOnce(new TypeError('Failed to fetch dynamically imported module'));
    await expect(checkout.pay(purchase)).rejects.toThrow();
    expect([requests, checkout.isWaiting()]).toEqual([0, false]);
  });

  it('says that nobody knows where the session ends before the answer comes', async () => {
    const { checkout, leave } = await open();
    const end = checkout.pay(purchase);
    await leave();
    TestBed.inject(Store).dispatch(AuthApiActions.logout());
    // The logout ends the wait without answer or failure. `pay()` treats that like an unknown end,
    // and gives the name as header because the page was left.
    expect(await end).toBeUndefined();
    expect(tellFailure.mock.calls).toEqual([
      ['network_outcome_unknown', { header: 'Ten tokens', buttons: ['okay'] }],
    ]);
  });

  it('names what has failed to those who have left', async () => {
    const { checkout, leave } = await open();
    const end = checkout.pay(purchase);
    await leave();
    answers.error({ status: 0 });
    await end;
    expect(tellFailure).toHaveBeenCalledWith(expect.anything(), { header: 'Ten tokens', buttons: ['okay'] });
  });
});
