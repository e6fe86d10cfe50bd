import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { knownParams } from '@app/hotels/details/hotel-details-params';
import { BookedRoomService } from '../booked-room.service';

/** The ways out of a checkout that has come to nothing. */
@Injectable()
export class CheckoutExitService {
  private readonly router = inject(Router);
  private readonly nav = inject(NavController);
  private readonly params = inject(BookedRoomService).params;
  /** After a link, a card of the home tab or a reload another page lies beneath, or none. */
  private readonly isHotelBeneath = !!this.router
    .currentNavigation()
    ?.previousNavigation?.finalUrl?.toString()
    .startsWith('/hotels/details');

  /** To the page of the hotel, which shows the message if there is one. */
  toHotel(message = ''): void {
    if (this.isHotelBeneath && !message) this.nav.back();
    else
      void this.router.navigate(['/hotels/details', this.redirectInformation(message)], { replaceUrl: true });
  }

  toResults(): void {
    void this.router.navigate(['/hotels/search', knownParams(this.params)], { replaceUrl: true });
  }

  private redirectInformation(alertErrorMessage: string) {
    const { checkin, checkout, rooms, hotel_service_id, id, 'guests[]': guests, businessTrip } = this.params;
    return knownParams({
      checkin,
      checkout,
      'guests[]': guests,
      rooms,
      hotel_service_id,
      id,
      businessTrip: businessTrip === 'true',
      alertErrorMessage: alertErrorMessage || undefined,
    });
  }
}
