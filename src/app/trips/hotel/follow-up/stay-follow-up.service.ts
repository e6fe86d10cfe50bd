/*
 * Supplies the two steps that FollowUps leaves to it for hotel stays: loading the reservation, and
 * working through what a purchase entails.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { newStayFollowedUp } from '@app/hotels/booking/hotel-checkout.actions';
import { FollowUps } from '@app/trips/follow-up/follow-ups';
import { ReservationsService } from '@app/trips/reservations.service';
import { HotelItinerary, shortIdOf } from '../hotel-itinerary.model';
import { CampaignNightsService, CountedNights } from './campaign-nights.service';
import { StayPurchaseReportsService } from './stay-purchase-reports.service';

/** Tells a campaign of the nights of a new stay, and the outside services of its purchase. */
@Injectable({ providedIn: 'root' })
export class StayFollowUpService extends FollowUps<HotelItinerary, CountedNights | undefined> {
  private readonly store = inject(Store);
  private readonly reservationsService = inject(ReservationsService);
  private readonly campaignNights = inject(CampaignNightsService);
  private readonly purchaseReports = inject(StayPurchaseReportsService);

  /**
   * The id comes in its long form and is shortened for the request: 'EAN:PKG:778899' becomes
   * '011778899'.
   */
  protected load(itineraryId: string) {
    return this.reservationsService.getHotelReservation(shortIdOf(itineraryId));
  }

  /**
   * The order matters. If send rejects, the lines after it don't run, so the stay is neither
   * announced as followed up nor reported as a purchase, and a repeat starts from the campaign
   * again.
   */
  protected async followUp(stay: HotelItinerary, itineraryId: string): Promise<CountedNights | undefined> {
    const counted = await this.campaignNights.send(stay);
    this.store.dispatch(newStayFollowedUp({ itineraryId }));
    this.purchaseReports.report(stay);
    return counted;
  }
}
