/*
 * Changes a listing or gives it up, as long as its state is 'Open'. Both ways send their call
 * through `shown.request.change` and stop quietly if that yields nothing. An answer goes to the
 * change-end service, and so does a failed change. A failed cancellation is measured against the
 * reservation instead.
 */
import { Component, computed, inject } from '@angular/core';
import { _, TranslatePipe } from '@ngx-translate/core';
import { FailedResponse } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { FlightItinerary, isListing } from '@app/trips/flight/flight-itinerary.model';
import { ShownFlightsService } from '@app/trips/flight/shown-flights.service';
import { ReservationsService } from '@app/trips/reservations.service';
import { FlightChangeEndService } from './flight-change-end.service';

/**
 * The check for a listing comes first because only then does `pnrDetails` have a state; for
 * tickets it holds flights under their codes.
 */
const isOpen = ({ pnrDetails }: FlightItinerary) => isListing(pnrDetails) && pnrDetails.state === 'Open';

/** The API refuses with a bare text. A page is the answer of somebody on the way. */
const refusalIn = ({ error }: FailedResponse): string | undefined =>
  typeof error === 'string' && !/^\s*<|504 Gateway Time/.test(error) ? error : undefined;

/** Changes an open listing, or gives it up. */
@Component({
  selector: 'listing-modify-cancel',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './listing-modify-cancel.component.html',
})
export class ListingModifyCancelComponent {
  private readonly alertHelper = inject(AlertHelper);
  private readonly changeEnd = inject(FlightChangeEndService);
  private readonly reservationsService = inject(ReservationsService);
  protected readonly shown = inject(ShownFlightsService);

  /** What may be done with an open one, unless the API says no. */
  protected readonly may = computed(() => {
    const itinerary = this.shown.itinerary();
    if (!itinerary || !isOpen(itinerary)) return undefined;
    // Only an explicit false forbids. Without configs both are true, and { showCancel: false }
    // gives { modify: true, cancel: false }.
    const { showModify, showCancel } = itinerary.configs ?? {};
    return { modify: showModify !== false, cancel: showCancel !== false };
  });

  protected async modify(): Promise<void> {
    const end = await this.shown.request.change(() => this.reservationsService.modifyListing(this.shown.id));
    if (!end) return;
    const { answer, failure } = end;
    // The refusal is undefined for a markup page or a gateway time-out, so such text is never
    // passed on as the API's own words.
    if (failure) this.changeEnd.tellNotBegun(failure, refusalIn(failure));
    else this.changeEnd.chooseFlights(answer.redirect, { modify: true });
  }

  protected async cancel(): Promise<void> {
    const isSure = await this.alertHelper.isSure({
      header: _('cancel'),
      message: _('flights.booking.listing.cancellation'),
      no: _('no'),
      yes: _('yes'),
    });
    if (!isSure) return;
    const end = await this.shown.request.change(() => this.reservationsService.cancelListing(this.shown.id));
    if (!end) return;
    const { answer, failure } = end;
    if (!failure) return this.changeEnd.tell(answer.message);
    // The listing counts as given up once it is no longer an open listing, whatever else it has
    // become.
    await this.shown.request.tellFailure(failure, (listing) => !isOpen(listing), refusalIn(failure));
  }
}
