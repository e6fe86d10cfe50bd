/*
 * Redeems a code once per row of a table, and checks what the member hears, whether the form
 * closes and what is asked for again. A row gives the status and body of the answer, the toast, if
 * one is due, and whether the form goes. Where no toast is due, the question of `isSure` must have
 * been put instead, with the code in it.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Actions } from '@ngrx/effects';
import { AlertHelper } from '@app/core/services/alert.helper';
import { provideTestPage } from '@app/testing/provide-test-page';
import { CodeRedemptionService } from './code-redemption.service';
import { getCreditHistory, getCredits } from './credits.actions';

type Body = Parameters<ReturnType<HttpTestingController['expectOne']>['flush']>[0];

/**
 * In the order in which the service dispatches them, as the comparison below depends on it.
 */
const renewed = [getCreditHistory.type, getCredits.type];

it.each<[string, number, Body, toast: string | undefined, isClosed: boolean]>([
  ['redeemed', 200, { success: true }, ' &lt;i&gt; profile.hotel_credits.successful_redeem', true],
  ['refused', 200, { success: false }, 'profile.hotel_credits.fail_redeem', false],
  ['refused with a reason', 422, { message: 'Used <b>already</b>.' }, 'Used already.', false],
  ['refused without words', 422, { message: { code: ['used'] } }, 'profile.hotel_credits.fail_redeem', false],
  ['not sent', 500, { internet_error: 'No network', not_sent: true }, 'No network', false],
  ['lost', 500, { internet_error: 'Lost' }, undefined, true],
  ['answered by a breakdown', 500, { message: 'Internal Server Error' }, undefined, true],
  ['answered without a reason', 422, {}, undefined, true],
  ['answered by the page of a Wi-Fi', 200, {}, undefined, true],
])('a code that is %s goes out once, and nobody says more than is known', async (...testCase) => {
  const [, status, body, toast, isClosed] = testCase;
  const presentToast = vi.fn();
  // A no keeps the service from opening the history of the credits.
  const isSure = vi.fn().mockResolvedValue(false);
  const close = vi.fn();
  TestBed.configureTestingModule({
    providers: [provideTestPage(), { provide: AlertHelper, useValue: { presentToast, isSure } }],
  });
  const actions: string[] = [];
  TestBed.inject(Actions).subscribe(({ type }) => actions.push(type));
  const redemption = TestBed.inject(CodeRedemptionService);

  // Neither call is awaited, so the second one finds the first under way and returns at once.
  // `expectOne` would throw on two requests. The markup in the code shows that it is escaped in
  // the toast, but sent as typed.
  const ends = [redemption.redeem(' <i>', close), redemption.redeem(' <i>', close)];
  const sent = TestBed.inject(HttpTestingController).expectOne({ method: 'POST' });
  expect(sent.request.body).toEqual({ code: ' <i>' });
  sent.flush(body, { status, statusText: 'Answered' });
  await Promise.all(ends);

  expect(actions.filter((type) => renewed.includes(type as never))).toEqual(renewed);
  expect(close).toHaveBeenCalledTimes(isClosed ? 1 : 0);
  expect(presentToast.mock.calls).toEqual(toast ? [[toast]] : []);
  expect(isSure.mock.calls.map(([{ values }]) => values)).toEqual(toast ? [] : [{ code: ' <i>' }]);
  expect(redemption.loading()).toBe(false);
});
