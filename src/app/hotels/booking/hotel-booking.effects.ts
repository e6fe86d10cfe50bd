import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { BeaconHelper } from '@app/core/fraud/beacon.helper';
import { reports } from '@app/core/services/reports';
import { requestEffect } from '@app/core/store/request-effect';
import { addCoTraveler } from '@app/core/store/shared/co-travelers/co-traveler-add.actions';
import { dropAbandonHotelCard } from '@app/core/store/shared/home-cards/abandon-hotel-card.actions';
import { clearPropertyId } from '@app/hotels/card/property-id';
import * as CreditsActions from '@app/rewards/credits/credits.actions';
import { HotelReservationResponse } from './hotel-booking.model';
import { HotelBookingService } from './hotel-booking.service';
import * as HotelCheckoutActions from './hotel-checkout.actions';

@Injectable()
export class HotelBookingEffects {
  private readonly hotelBookingService = inject(HotelBookingService);
  private readonly store = inject(Store);
  private readonly beaconHelper = inject(BeaconHelper);

  private readonly renewBeacon = reports(() => this.beaconHelper.updateSessionId());

  readonly bookHotel$ = requestEffect({
    on: HotelCheckoutActions.bookHotel,
    call: ({ params }) => this.hotelBookingService.book(params),
    success: (resp, booking) => {
      this.followUp(resp, booking);
      return HotelCheckoutActions.bookHotelSuccess({ resp });
    },
    failure: HotelCheckoutActions.bookHotelFailure,
  });

  readonly checkDuplicateBooking$ = requestEffect({
    on: HotelCheckoutActions.checkDuplicateBooking,
    call: ({ params }) => this.hotelBookingService.checkDuplicateBooking(params),
    success: (resp) => HotelCheckoutActions.checkDuplicateBookingSuccess({ resp }),
    failure: HotelCheckoutActions.checkDuplicateBookingFailure,
  });

  private followUp(
    { itinerary_id }: HotelReservationResponse,
    { coTravelers }: ReturnType<typeof HotelCheckoutActions.bookHotel>,
  ): void {
    if (coTravelers) {
      const itineraryId = clearPropertyId(itinerary_id);
      this.store.dispatch(addCoTraveler({ params: { itineraryId, invitations: coTravelers } }));
    }
    this.store.dispatch(CreditsActions.getCredits());
    this.store.dispatch(CreditsActions.getCreditHistory());
    this.store.dispatch(dropAbandonHotelCard());
    this.renewBeacon();
  }
}
