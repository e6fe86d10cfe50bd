import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Actions } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { addCoTraveler } from '@app/core/store/shared/co-travelers/co-traveler-add.actions';
import { dropAbandonHotelCard } from '@app/core/store/shared/home-cards/abandon-hotel-card.actions';
import * as CreditsActions from '@app/rewards/credits/credits.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { HotelBookingEffects } from './hotel-booking.effects';
import * as HotelCheckoutActions from './hotel-checkout.actions';
import { HotelReservationRequest } from './reservation-request';

const coTravelers = [{ email: 'a@b.test' }] as never;
const invitation = addCoTraveler({ params: { itineraryId: 'EAN:PKG:7', invitations: coTravelers } });

it.each([
  ['those who come along are invited, and', coTravelers, [invitation]],
  ['', null, []],
])('after a booking %s all that it has changed loads again', (_, coTravelers, invitations) => {
  TestBed.configureTestingModule({ providers: [provideTestPage(HotelBookingEffects)] });
  const actions: Action[] = [];
  TestBed.inject(Actions).subscribe((action: Action) => actions.push(action));

  const params = {} as HotelReservationRequest;
  TestBed.inject(Store).dispatch(HotelCheckoutActions.bookHotel({ params, coTravelers, bestPriceCar: 0 }));
  const api = TestBed.inject(HttpTestingController);
  api.expectOne(({ url }) => url.endsWith('reservations.json')).flush({ itinerary_id: 'EAN:PKG:7' });

  expect(actions.slice(1)).toEqual([
    ...invitations,
    CreditsActions.getCredits(),
    CreditsActions.getCreditHistory(),
    dropAbandonHotelCard(),
    HotelCheckoutActions.bookHotelSuccess({ resp: { itinerary_id: 'EAN:PKG:7' } }),
  ]);
});
