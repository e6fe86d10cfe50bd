/*
 * Checks which credits and insurance go into the price of a room, depending on currencies,
 * countries and the room itself. `pricesFor` sets up the service with a fixed room and card, then
 * fills the store by actions: the member, the configuration, the credits and the price of
 * insurance. The tests read the sums afterwards, and some change the store or the travelers once
 * more to see the prices follow.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideState, Store } from '@ngrx/store';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { AppConfigActions } from '@app/core/store/shared/shared.actions';
import * as TripInsuranceActions from '@app/core/store/shared/trip-insurance/trip-insurance.actions';
import { Room } from '@app/hotels/details/rooms/room.model';
import { ToggleCredits } from '@app/hotels/stealth-credits/stealth-credits.actions';
import { hotelFeatureKey, hotelReducers } from '@app/hotels/store/hotel.reducer';
import { CheckoutCard } from '@app/payments/checkout/checkout-card';
import * as CreditsActions from '@app/rewards/credits/credits.actions';
import { rewardsFeatureKey, rewardsReducers } from '@app/rewards/store/rewards.reducer';
import { provideTestPage } from '@app/testing/provide-test-page';
import { BookedRoomService } from './booked-room.service';
import { CheckoutPricesService } from './checkout-prices.service';
import { CheckoutInsuranceService } from './insurance/checkout-insurance.service';

const ana = { firstName: 'Ana', lastName: 'Reis', dateOfBirth: '1988-04-12', email: 'ana@example.com' };
const double = { room_id: '021R1', hotel_id: '021H42', total: 472 } as Room;

/**
 * What a case leaves out stands for a room of 472 in dollars, a member without a country, a card
 * from the US and credits that are switched on.
 */
interface Situation {
  room?: Partial<Room>;
  /** Of the room's prices, and of credits and insurance. */
  currency?: string;
  memberCurrency?: string;
  country?: string;
  billingCountry?: string;
  stealth_credits_enabled?: string;
}

/** Two travelers want insurance. Whatever goes into the prices comes after the first look at them. */
function pricesFor(situation: Situation = {}) {
  const { room, currency = 'USD', memberCurrency = currency, country, billingCountry = 'US' } = situation;
  const address = { country: billingCountry };
  TestBed.configureTestingModule({
    providers: [
      provideTestPage(),
      provideState(hotelFeatureKey, hotelReducers),
      provideState(rewardsFeatureKey, rewardsReducers),
      CheckoutInsuranceService,
      CheckoutPricesService,
      {
        provide: BookedRoomService,
        useValue: {
          room: signal({ ...double, ...room }),
          offer: signal({ room: { ...double, ...room }, currency }),
          currency: signal(currency),
        },
      },
      { provide: CheckoutCard, useValue: { information: signal({ address }) } },
    ],
  });
  const prices = TestBed.inject(CheckoutPricesService);
  const insurance = TestBed.inject(CheckoutInsuranceService);
  insurance.travelers.set([ana, ana]);
  // Reading the sums before the store is filled makes sure that they are worked out again later
  // and not kept from the first time.
  expect(prices.priced()?.sums).toMatchObject({ credit: 0, insurance: 0, totalCost: 472 });

  const { stealth_credits_enabled = '1' } = situation;
  const store = TestBed.inject(Store);
  const user = { member: { country }, account: {} };
  store.dispatch(AuthApiActions.loginSuccess({ user }));
  store.dispatch(AppConfigActions.getAppConfigSuccess({ config: { stealth_credits_enabled } }));
  const own = { currency: memberCurrency };
  // The two amounts differ so that a test can tell which one was used: 125 for a room in dollars,
  // 115 for one in the member's euros.
  const credits = { display_amount: 115, display_unit: '', credit: 125, ...own };
  store.dispatch(CreditsActions.getCreditsSuccess({ credits }));
  // For one traveler. Two of them cost 45.08 in the member's currency, or 49 for a room in
  // dollars.
  const details = { display_price: 22.54, price: 24.5, ...own };
  store.dispatch(TripInsuranceActions.loadTripInsuranceDetailsSuccess({ details }));
  return { prices, insurance, store };
}

// Being shown and being used are two things: a rate that takes no credits still shows them, at 0,
// while a room that is paid at the hotel hides them.
it.each<[string, Situation, boolean, number]>([
  ['dollars', {}, true, 125],
  ["the member's currency", { currency: 'EUR' }, true, 115],
  ['dollars for who pays in euros', { memberCurrency: 'EUR' }, true, 125],
  ['a currency in which nobody knows them', { currency: 'MXN', memberCurrency: 'EUR' }, false, 0],
  ['a rate that takes none', { room: { hotel_id: '023H42' } }, true, 0],
  ['a configuration that allows none', { stealth_credits_enabled: '0' }, true, 0],
  ['a room that is paid at the hotel', { room: { payment_date: 'later' } }, false, 0],
  ['a room that another site charges', { room: { room_id: '027R1' } }, false, 0],
])('credits with %s', (_case, situation, isShown, credit) => {
  const { prices, store } = pricesFor(situation);
  expect([prices.showCredits(), prices.priced()?.sums.credit]).toEqual([isShown, credit]);
  store.dispatch(ToggleCredits());
  // Credits are used from the start, so one toggle takes them off the sums and leaves
  // `showCredits` as it was.
  expect([prices.showCredits(), prices.priced()?.sums.credit]).toEqual([isShown, 0]);
});

// The member's country goes before that of the card: a member from CA with a card from MX gets
// insurance. The card decides where the member has no country.
it.each<[string, Situation, number]>([
  ['dollars', {}, 49],
  ["the member's currency", { currency: 'EUR' }, 45.08],
  ['a currency in which nobody knows its price', { currency: 'MXN', memberCurrency: 'EUR' }, 0],
  ['a card from a country where it is not sold', { billingCountry: 'MX' }, 0],
  ['a member from such a country', { country: 'MX' }, 0],
  ['a member from elsewhere with a card from such a country', { country: 'CA', billingCountry: 'MX' }, 49],
])('insurance with %s', (_case, situation, cost) => {
  const priced = pricesFor(situation).prices.priced();
  expect(priced?.sums.insurance).toBe(cost);
  // Two travelers want insurance in either case, but they count as insured only where it has a
  // price.
  expect(priced?.insured).toHaveLength(cost ? 2 : 0);
});

it('the price of an insurance that the member wants is waited for after another currency', () => {
  const { prices, insurance, store } = pricesFor();
  store.dispatch(AuthApiActions.updateCurrencySuccess({ currency: 'EUR' }));
  store.dispatch(
    CreditsActions.getCreditsSuccess({ credits: { display_amount: 115, display_unit: '', credit: 125 } }),
  );
  // The insurance price in the store is still that of the old currency. With no travelers left
  // there is nothing to wait for, though no new price has come.
  expect(prices.isPending()).toBe(true);
  insurance.travelers.set([]);
  expect(prices.isPending()).toBe(false);
});

it('another room takes what it allows itself', () => {
  const { prices } = pricesFor({ room: { payment_date: 'checkIn' } });
  const sumsOf = (room: Room) => prices.withSums({ room, currency: 'USD' }).sums;
  // 472 + 49 of insurance - 125 of credit = 396, although the checkout's own room is paid at the
  // hotel. The next rate takes no credit, which leaves 521.
  expect(sumsOf(double)).toMatchObject({ credit: 125, dueToday: 396 });
  expect(sumsOf({ ...double, hotel_id: '023H42' })).toMatchObject({ credit: 0, dueToday: 521 });
});
