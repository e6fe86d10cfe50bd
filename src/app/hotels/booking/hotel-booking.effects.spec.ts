import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Actions } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { addCoTraveler } from '@app/core/store/shared/co-travelers/co-traveler-add.actions';
import { dropAbandonHotelCard } from '@app/core/store/shared/home-cards/abandon-hotel-card.actions';
import * as CreditsActions from '@app/hotels/credits/credits.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { HotelBookingEffects } from './hotel-booking.effects';
import * as HotelCheckoutActions from './hotel-checkout.actions';
import { HotelReservationRequest } from './reservation-request';

describe('after a booking', () => {
  const coTravelers = [{ email: 'a@b.test' }] as never;
  const card = { fromCard: 'spring', cardLocation: 'home', cardType: undefined };

  it.each([
    ['alone', '/hotels/checkout;id=1', {}, { showCoTravelerModal: true }, true],
    ['with others', '/hotels/checkout;id=1', { coTravelers }, { showCoTravelerModal: false }, true],
    [
      'from a card, with a card to store, and somewhere else by now',
      '/tabs/home',
      { remoteConfigParams: card, params: { saveCard: true } },
      { fromCard: 'spring', cardLocation: 'home', showCoTravelerModal: true, savePayment: true },
      false,
    ],
  ])('%s, the member sees the reservation', (_, url, booking, itinerary, replaceUrl) => {
    TestBed.configureTestingModule({ providers: [provideTestPage(HotelBookingEffects)] });
    const router = TestBed.inject(Router);
    vi.spyOn(router, 'url', 'get').mockReturnValue(url);
    const navigate = vi.spyOn(router, 'navigate').mockResolvedValue(true);
    const actions: Action[] = [];
    TestBed.inject(Actions).subscribe((action: Action) => actions.push(action));

    const params = {} as HotelReservationRequest;
    const request = { params, coTravelers: null, bestPriceCar: 0, ...booking } as never;
    TestBed.inject(Store).dispatch(HotelCheckoutActions.bookHotel(request));
    const api = TestBed.inject(HttpTestingController);
    api.expectOne(({ url }) => url.endsWith('reservations.json')).flush({ itinerary_id: 'EAN:PKG:7' });

    expect(navigate.mock.calls).toEqual([
      [
        [
          '/trips/hotels/itinerary',
          { itineraryId: 'EAN:PKG:7', fromCheckout: true, bestPriceCar: 0, ...itinerary },
        ],
        { replaceUrl },
      ],
    ]);
    const invitation = { itineraryId: 'EAN:PKG:7', invitations: coTravelers };
    expect(actions.slice(1)).toEqual([
      ...('coTravelers' in booking ? [addCoTraveler({ params: invitation })] : []),
      CreditsActions.getCredits(),
      CreditsActions.getCreditHistory(),
      dropAbandonHotelCard(),
      HotelCheckoutActions.bookHotelSuccess({ resp: { itinerary_id: 'EAN:PKG:7' } }),
    ]);
  });
});
