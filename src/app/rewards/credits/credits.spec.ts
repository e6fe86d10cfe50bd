/*
 * Runs the effects and reducers of the credits together, with a real store and an HTTP backend
 * that is answered by hand. Actions go in, the requests they cause are flushed, and what the
 * selectors give is compared. One request for the credits is already open when a test begins.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideState, Store } from '@ngrx/store';
import { AuthApiActions, PromoCodeActions } from '@app/core/store/auth/auth.actions';
import { OutcomeService } from '@app/core/store/outcome.service';
import { rewardsFeatureKey, rewardsReducers } from '@app/rewards/store/rewards.reducer';
import { selectCreditHistory, selectHotelCredits } from '@app/rewards/store/rewards.selectors';
import { provideTestPage } from '@app/testing/provide-test-page';
import * as CreditsActions from './credits.actions';
import { CreditsEffects } from './credits.effects';

describe("the member's credits", () => {
  let store: Store;
  // The same 75 dollars, at 20 pesos each. The symbol is equal too, so only the amount shows which
  // currency is held.
  const pesos = { display_amount: 1500, display_unit: '$', credit: 75 };
  const dollars = { display_amount: 75, display_unit: '$', credit: 75 };

  const held = () => store.selectSignal(selectHotelCredits)();
  // Takes the request off the list of open ones, so the next call finds only a newer one. It
  // throws unless exactly one matches.
  const asked = (path = '/api/v1/members/credits.json') =>
    TestBed.inject(HttpTestingController).expectOne(({ url }) => url.endsWith(path));

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideTestPage(CreditsEffects), provideState(rewardsFeatureKey, rewardsReducers)],
    });
    store = TestBed.inject(Store);
    store.dispatch(CreditsActions.getCredits());
  });

  it('stay as they were when a later request fails, or answers something else', () => {
    asked().flush(pesos);
    // These come with status 200, yet lack what the service needs, and so must not replace the
    // credits.
    for (const body of [{}, null, { ...pesos, display_amount: null }]) {
      store.dispatch(CreditsActions.getCredits());
      asked().flush(body);
      expect(held()).toEqual(pesos);
    }
    store.dispatch(CreditsActions.getCredits());
    asked().flush({ error_code: 'Down' }, { status: 500, statusText: 'Down' });
    expect(held()).toEqual(pesos);
  });

  it('are never shown in a currency that the member has left', () => {
    // Has to be taken before the currency changes: a cancelled request stays on the list, and
    // would match beside its successor.
    const late = asked();
    store.dispatch(AuthApiActions.updateCurrencySuccess({ currency: 'USD' }));
    expect(late.cancelled).toBe(true);
    asked().flush(dollars);
    expect(held()).toEqual(dollars);

    store.dispatch(AuthApiActions.updateCurrencySuccess({ currency: 'MXN' }));
    // Gone as soon as the action is reduced, before an answer has come.
    expect(held()).toBeNull();
    asked().flush(pesos);
    expect(held()).toEqual(pesos);
  });

  it('are loaded again in a currency that the member has chosen on another device', () => {
    const user = (currency: string) => ({ access_token: 'a', member: { id: 1, currency }, account: {} });
    store.dispatch(AuthApiActions.loginSuccess({ user: user('USD') }));
    // In the first round the session names MXN while the member held is in USD, which leads to
    // another request. In the second they agree, and the credits get their name.
    for (const credits of [dollars, pesos]) {
      asked().flush(credits);
      asked('/api/v1/sessions/show').flush(user('MXN'));
    }
    expect(held()).toEqual({ ...pesos, currency: 'MXN' });
  });

  it('serve for dollars without the name of their currency, but who waits for them asks again', async () => {
    asked().flush(dollars);
    const { getCredits, getCreditsSuccess, getCreditsFailure } = CreditsActions;
    const end = TestBed.inject(OutcomeService).of(getCredits(), getCreditsSuccess, getCreditsFailure);
    asked().flush(pesos);
    // Both hold at once, because the effect sends the failure and then the success.
    expect([held(), (await end)?.type]).toEqual([pesos, getCreditsFailure.type]);
  });

  it('count a promotion code that is redeemed while they load', () => {
    const early = asked();
    // The request under way may have been counted without the code, so it is dropped for a new
    // one.
    store.dispatch(PromoCodeActions.redeemPromoCodeSuccess({ response: { success: true } }));
    expect(early.cancelled).toBe(true);
    asked().flush(dollars);
    expect(held()).toEqual(dollars);
  });

  it('have a history', () => {
    const credits = [{ amount: '-25.00', expiration_date: '', time_updated: '2027-01-01T10:00:00Z' }];
    store.dispatch(CreditsActions.getCreditHistory());
    // The request for the credits is still open here; the other path keeps the two apart.
    asked('/api/v1/member_credits/index').flush({ credits });
    expect(store.selectSignal(selectCreditHistory)()).toEqual(credits);
  });
});
