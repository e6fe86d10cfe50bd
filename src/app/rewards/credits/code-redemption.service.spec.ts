import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Actions } from '@ngrx/effects';
import { AlertHelper } from '@app/core/services/alert.helper';
import { provideTestPage } from '@app/testing/provide-test-page';
import { CodeRedemptionService } from './code-redemption.service';
import { getCreditHistory, getCredits } from './credits.actions';

type Body = Parameters<ReturnType<HttpTestingController['expectOne']>['flush']>[0];

const renewed = [getCreditHistory.type, getCredits.type];

it.each<[string, number, Body, toast: string | undefined, loaded: string[]]>([
  ['redeemed', 200, { success: true }, ' &lt;i&gt; profile.hotel_credits.successful_redeem', renewed],
  ['refused', 200, { success: false }, 'profile.hotel_credits.fail_redeem', []],
  ['refused with a reason', 422, { message: 'Used <b>already</b>.' }, 'Used already.', []],
  ['not sent', 500, { internet_error: 'No network', not_sent: true }, 'No network', []],
  ['lost', 500, { internet_error: 'Lost' }, undefined, renewed],
  ['answered without a reason', 422, {}, undefined, renewed],
  ['answered by the page of a Wi-Fi', 200, {}, undefined, renewed],
])('a code that is %s goes out once, and nobody says more than is known', async (...testCase) => {
  const [, status, body, toast, loaded] = testCase;
  const presentToast = vi.fn();
  const isSure = vi.fn().mockResolvedValue(false);
  const close = vi.fn();
  TestBed.configureTestingModule({
    providers: [provideTestPage(), { provide: AlertHelper, useValue: { presentToast, isSure } }],
  });
  const actions: string[] = [];
  TestBed.inject(Actions).subscribe(({ type }) => actions.push(type));
  const redemption = TestBed.inject(CodeRedemptionService);

  const ends = [redemption.redeem(' <i>', close), redemption.redeem(' <i>', close)];
  const sent = TestBed.inject(HttpTestingController).expectOne({ method: 'POST' });
  expect(sent.request.body).toEqual({ code: ' <i>' });
  sent.flush(body, { status, statusText: 'Answered' });
  await Promise.all(ends);

  expect(actions.filter((type) => renewed.includes(type as never))).toEqual(loaded);
  expect(close).toHaveBeenCalledTimes(loaded.length ? 1 : 0);
  expect(presentToast.mock.calls).toEqual(toast ? [[toast]] : []);
  expect(isSure.mock.calls.map(([{ values }]) => values)).toEqual(toast ? [] : [{ code: ' <i>' }]);
  expect(redemption.loading()).toBe(false);
});
