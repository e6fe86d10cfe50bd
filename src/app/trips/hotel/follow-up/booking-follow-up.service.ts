/*
 * Loads a booked stay, sends its nights to the campaigns, marks it as followed up and reports the
 * purchase. begin starts this and keeps the promise, so take can hand it to a page that asks while
 * it is still running or later. Failures are logged and end as undefined, so whoever awaits the
 * promise sees no error.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { firstValueFrom, retry } from 'rxjs';
import { endedSessions } from '@app/core/store/persistence/logout-reset';
import { newStayFollowedUp } from '@app/hotels/booking/hotel-checkout.actions';
import { clearPropertyId } from '@app/hotels/card/property-id';
import { ReservationsService } from '@app/trips/reservations.service';
import { shortIdOf } from '../hotel-itinerary.model';
import { CampaignNightsService, CountedNights } from './campaign-nights.service';
import { PurchaseReportsService } from './purchase-reports.service';

/** Follows up each booking once, wherever the member is by then. What fails is left to the next start. */
@Injectable({ providedIn: 'root' })
export class BookingFollowUpService {
  private readonly store = inject(Store);
  private readonly reservationsService = inject(ReservationsService);
  private readonly campaignNights = inject(CampaignNightsService);
  private readonly purchaseReports = inject(PurchaseReportsService);

  private readonly begun = new Map<string, Promise<CountedNights | undefined>>();

  /**
   * The promise is stored under the id as given, while take looks under its clearPropertyId form,
   * so call this with that form.
   */
  begin(itineraryId: string): Promise<unknown> {
    const end = this.followUp(itineraryId).catch((error) => void console.warn(error));
    this.begun.set(itineraryId, end as Promise<CountedNights | undefined>);
    return end;
  }

  /** What the booking has brought to a campaign, for the first page that asks. Other stays have no follow-up. */
  take(id: string): Promise<CountedNights | undefined> | undefined {
    const itineraryId = clearPropertyId(id);
    const end = this.begun.get(itineraryId);
    // Removed on the first take, so a second page gets undefined and can't tell the same nights
    // again.
    this.begun.delete(itineraryId);
    return end;
  }

  private async followUp(itineraryId: string): Promise<CountedNights | undefined> {
    const sessions = endedSessions();
    // Three attempts in all, with five seconds after each failure.
    const stay = await firstValueFrom(
      this.reservationsService
        .getHotelReservation(shortIdOf(itineraryId))
        .pipe(retry({ count: 2, delay: 5000 })),
    );
    // If a session ended during the load, neither nights nor a mark are sent.
    if (endedSessions() !== sessions) return undefined;
    const counted = await this.campaignNights.send(stay);
    // Dispatched only after the nights were sent, so a failure before leaves the booking unmarked;
    // it stands before the report, so an error there doesn't take the mark away.
    this.store.dispatch(newStayFollowedUp({ itineraryId }));
    this.purchaseReports.report(stay);
    return counted;
  }
}
