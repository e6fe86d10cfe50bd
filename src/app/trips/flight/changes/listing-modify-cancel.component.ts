import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { isListing } from '@app/trips/flight/flight-itinerary.model';
import { ShownReservation } from './shown-reservation';

/** Changes an open listing, or gives it up. */
@Component({
  selector: 'listing-modify-cancel',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './listing-modify-cancel.component.html',
})
export class ListingModifyCancelComponent {
  protected readonly reservation = inject(ShownReservation);

  /** Unless the API says no, an open listing can be changed in any way. */
  protected readonly may = computed(() => {
    const { pnrDetails, configs } = this.reservation.itinerary() ?? {};
    const isOpen = !!pnrDetails && isListing(pnrDetails) && pnrDetails.state === 'Open';
    return {
      modify: isOpen && configs?.showModify !== false,
      cancel: isOpen && configs?.showCancel !== false,
    };
  });
}
