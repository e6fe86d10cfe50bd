/*
 * Opens the page of the rewards for a member who has logged in, and checks which levels it asks
 * for and what it shows. Later changes come as actions to the store, and the page is rendered
 * again by hand after them.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideState, Store } from '@ngrx/store';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { FeatureFlagsActions } from '@app/core/store/shared/shared.actions';
import { loadLoyaltySuccess } from '@app/rewards/levels/loyalty.actions';
import { LoyaltyEffects } from '@app/rewards/levels/loyalty.effects';
import { rewardsFeatureKey, rewardsReducers } from '@app/rewards/store/rewards.reducer';
import { provideTestPage } from '@app/testing/provide-test-page';
import { HotelCreditsPageComponent } from './hotel-credits.page';

describe('the page of the rewards', () => {
  let store: Store;
  const summary = { next_tier_reward: 25, next_tier_gap_ltv: 80, hotel_ltv: 1670.4 };
  // `match` takes what it finds off the list of open requests, so a call gives only the currencies
  // asked for since the last one. It accepts none, where `expectOne` would throw.
  const currencies = () =>
    TestBed.inject(HttpTestingController)
      .match(({ url }) => url.endsWith('/member_loyalty/index'))
      .map(({ request }) => request.params.get('userCurrency'));

  // Gives a function that renders the page anew and returns its text; without that call a change
  // in the store would not reach the page. A member without a currency is asked for in USD, as the
  // first test shows.
  function open(currency?: string) {
    const user = { access_token: 'a', member: { member_id: 1, currency }, account: {} };
    store.dispatch(AuthApiActions.loginSuccess({ user: user as never }));
    const fixture = TestBed.createComponent(HotelCreditsPageComponent);
    return () => {
      fixture.detectChanges();
      return (fixture.nativeElement as HTMLElement).textContent;
    };
  }

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideTestPage(LoyaltyEffects), provideState(rewardsFeatureKey, rewardsReducers)],
    });
    store = TestBed.inject(Store);
  });

  it('asks for the level only where none is held, and again in a new currency', () => {
    const look = open();
    look();
    expect(currencies()).toEqual(['USD']);
    // Puts a level into the store directly, as the request before was never answered. The next
    // look must then ask for nothing.
    store.dispatch(loadLoyaltySuccess({ summary: summary as never }));
    look();
    expect(currencies()).toEqual([]);
    store.dispatch(AuthApiActions.updateCurrencySuccess({ currency: 'EUR' }));
    look();
    expect(currencies()).toEqual(['EUR']);
  });

  it('offers gift cards once the names of the features have come', () => {
    const look = open('USD');
    expect(look()).not.toContain('purchase_gift_card');
    store.dispatch(FeatureFlagsActions.loadFeatureFlagsSuccess({ featureFlags: ['gift_cards'] }));
    expect(look()).toContain('purchase_gift_card');
    // Asking for the names again must not take away those already held, or the offer would vanish
    // while they load.
    store.dispatch(FeatureFlagsActions.loadFeatureFlags());
    expect(look()).toContain('purchase_gift_card');
  });
});
