import { inject, Injectable } from '@angular/core';
import { createEffect } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { concatMap, distinct, firstValueFrom, mergeMap, retry } from 'rxjs';
import { endedSessions } from '@app/core/store/persistence/logout-reset';
import { newStayFollowedUp } from '@app/hotels/booking/hotel-checkout.actions';
import { encodeVendorPropertyID } from '@app/hotels/card/property-id';
import { selectNewStays } from '@app/hotels/store/hotel.selectors';
import { ReservationsService } from '@app/trips/reservations.service';
import { CampaignNightsService } from './campaign-nights.service';
import { PurchaseReportsService } from './purchase-reports.service';

/** Follows up each booking once, wherever the member is by then. What fails is left to the next start. */
@Injectable()
export class NewStayEffects {
  private readonly store = inject(Store);
  private readonly reservationsService = inject(ReservationsService);
  private readonly campaignNights = inject(CampaignNightsService);
  private readonly purchaseReports = inject(PurchaseReportsService);

  readonly followUp$ = createEffect(
    () =>
      this.store.select(selectNewStays).pipe(
        mergeMap((stays) => stays ?? []),
        distinct(),
        concatMap((stay) => this.followUp(stay).catch((error) => console.warn(error))),
      ),
    { dispatch: false },
  );

  private async followUp(itineraryId: string): Promise<void> {
    const sessions = endedSessions();
    const stay = await firstValueFrom(
      this.reservationsService
        .getHotelReservation(encodeVendorPropertyID(itineraryId))
        .pipe(retry({ count: 2, delay: 5000 })),
    );
    if (endedSessions() !== sessions) return;
    await this.campaignNights.send(stay);
    this.store.dispatch(newStayFollowedUp({ itineraryId }));
    this.purchaseReports.report(stay);
  }
}
