import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Params, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { knownParams } from '@app/core/pages/known-params';
import { CheckoutService } from '@app/payments/checkout/checkout.service';
import type { SentToHotel } from '@app/hotels/details/hotel-details-params';
import { BookedRoomService } from './booked-room.service';

/** The ways out of a checkout that has come to nothing. Nobody is sent anywhere who has left it already. */
@Injectable()
export class CheckoutExitService {
  private readonly router = inject(Router);
  private readonly nav = inject(NavController);
  private readonly location = inject(Location);
  private readonly bookedRoom = inject(BookedRoomService);
  private readonly checkout = inject(CheckoutService);

  /** To the page of the hotel, which shows the message if there is one. */
  toHotel(message = ''): void {
    const { checkin, checkout, rooms, hotel_service_id, hotelId } = this.params;
    if (this.checkout.isLeft()) return;
    if (!message && this.isHotel(this.pagesBeneath()[0])) return this.goBack(1);
    const hotel = {
      checkin,
      checkout,
      'guests[]': this.params['guests[]'],
      rooms,
      hotel_service_id,
      id: this.params.id ?? hotelId,
      businessTrip: this.bookedRoom.isBusiness,
    };
    this.openInstead('/hotels/details', hotel, { alertErrorMessage: message || undefined });
  }

  /** To the hotels among which this one was found, or to those around it. */
  toResults(): void {
    if (this.checkout.isLeft()) return;
    const [hotel, results] = this.pagesBeneath();
    if (this.isHotel(hotel) && results?.startsWith('/hotels/search')) return this.goBack(2);
    const { lat: latitude, lng: longitude, city: destination } = this.bookedRoom.hotel() ?? {};
    this.openInstead('/hotels/search', { latitude, longitude, destination, ...knownParams(this.params) });
  }

  private get params() {
    return this.bookedRoom.params;
  }

  /**
   * The addresses to which "back" leads, the next one first. After a link, a card of the home tab or a reload it need
   * not be the hotel's. Older browsers don't tell.
   */
  private pagesBeneath(): string[] {
    const history = (window as Partial<Window>).navigation;
    return (history?.entries() ?? [])
      .slice(0, history?.currentEntry?.index)
      .map(({ url }) => new URL(url ?? '', location.href).pathname)
      .reverse();
  }

  private isHotel(address = ''): boolean {
    const page = this.router.parseUrl(address).root.children['primary']?.segments.at(-1);
    return address.startsWith('/hotels/details;') && page?.parameters['id'] === this.params.id;
  }

  private goBack(steps: number): void {
    this.nav.setDirection('back');
    this.location.historyGo(-steps);
  }

  /** No way leads back to the checkout. */
  private openInstead(page: string, params: Params, info?: SentToHotel): void {
    void this.router.navigate([page, knownParams(params)], { replaceUrl: true, info });
  }
}
