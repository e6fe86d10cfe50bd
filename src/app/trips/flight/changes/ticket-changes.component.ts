import { Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { selectUser } from '@app/core/store/auth/auth.selectors';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { FlightsHelper } from '@app/flights/tools/flights.helper';
import { isOpen, ItinerarySegment } from '@app/trips/flight/flight-itinerary.model';
import { ShownReservation } from './shown-reservation';

/** Changes the tickets of a confirmation code, or gives them back. */
@Component({
  selector: 'ticket-changes',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './ticket-changes.component.html',
})
export class TicketChangesComponent {
  private readonly user = inject(Store).selectSignal(selectUser);
  protected readonly reservation = inject(ShownReservation);

  /** The flights of the code. */
  readonly group = input.required<readonly ItinerarySegment[]>();

  private readonly isOpen = computed(() => this.group().some(({ passengers }) => passengers.some(isOpen)));
  protected readonly mayModify = computed(
    () =>
      this.isOpen() &&
      this.reservation.ticketConfig()?.showModify &&
      FlightsHelper.canViewFlights(this.user()),
  );
  protected readonly mayCancel = computed(() => this.isOpen() && this.reservation.ticketConfig()?.showCancel);
}
