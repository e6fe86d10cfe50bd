/*
 * Searches hotels for the stay after the flights of the first confirmation code. Each new
 * `reservationDetails` starts `findHotels`, which looks up the airport of arrival for its
 * position, builds a `HotelSearch` from it and sends that as the component's own request. The
 * answer reaches the page through `hotels`. The same search is kept in `search`, from which the
 * links to one hotel and to all results take their dates and place.
 */
import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addDays } from '@app/core/dates/day';
import { knownParams } from '@app/core/pages/known-params';
import { selectMember, selectMemberCurrency } from '@app/core/store/auth/auth.selectors';
import { answerOf, OutcomeService } from '@app/core/store/outcome.service';
import { OwnRequest } from '@app/core/store/own-request';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { Hotel } from '@app/hotels/card/hotel.model';
import { hotelDetailsParams, SentToHotel } from '@app/hotels/details/hotel-details-params';
import { SimilarHotelsComponent } from '@app/hotels/details/similar/similar-hotels.component';
import * as HotelResultsActions from '@app/hotels/results/hotel-results.actions';
import { HotelSearch } from '@app/hotels/search/hotel-search.model';
import { AirportLocationsService } from '@app/search-inputs/airports/airport-locations.service';
import { endsOf, ItinerarySegment } from '@app/trips/flight/flight-itinerary.model';

/** Hotels near the first arrival. They take no room before there are any, and so belong below everything else. */
@Component({
  selector: 'need-a-room-slides',
  imports: [PAGE_PARTS, SimilarHotelsComponent, TranslatePipe],
  templateUrl: './need-a-room-slides.component.html',
  styleUrl: './need-a-room-slides.component.scss',
})
export class NeedARoomSlidesComponent {
  private readonly router = inject(Router);
  private readonly outcomes = inject(OutcomeService);
  private readonly airports = inject(AirportLocationsService);
  private readonly store = inject(Store);
  private readonly member = this.store.selectSignal(selectMember);
  private readonly currency = this.store.selectSignal(selectMemberCurrency);

  /** The flights of each confirmation code. */
  readonly reservationDetails = input.required<ItinerarySegment[][]>();

  protected readonly found = new OwnRequest(
    answerOf(HotelResultsActions.getHotelsSuccess, HotelResultsActions.getHotelsFailure),
  );
  /**
   * One passenger is enough. A missing status counts as flying, as does "Flown"; only "Cancelled"
   * and "Refund" do not.
   */
  private readonly isFlying = computed(() =>
    this.reservationDetails()
      .flat()
      .some(({ passengers }) =>
        passengers.some(({ ticketStatus = '' }) => !['Cancelled', 'Refund'].includes(ticketStatus)),
      ),
  );
  /**
   * Looks at the tickets again, so hotels already found vanish once the last passenger has been
   * refunded.
   */
  protected readonly hotels = computed(() => (this.isFlying() && this.found.answer()?.hotels) || []);
  /**
   * Replaced as a whole just before its request is sent, so that the links fit the hotels on show.
   */
  protected search = new HotelSearch();

  constructor() {
    effect(() => {
      const groups = this.reservationDetails();
      // `findHotels` reads the member and other signals before its first wait. Untracked, they do
      // not become reasons to search again; only new flights are.
      untracked(() => void this.findHotels(groups));
    });
  }

  protected openHotel(hotel: Hotel): void {
    const params = hotelDetailsParams(hotel, this.search, {});
    // The hotel travels as `info` of the navigation, which does not appear in the address.
    void this.router.navigate(['/hotels/details', params], { info: { hotel } satisfies SentToHotel });
  }

  protected searchAll(): void {
    const { destination, latitude, longitude, checkinIso, checkoutIso, rooms, currency } = this.search;
    const params = { destination, latitude, longitude, checkinIso, checkoutIso, rooms, currency };
    void this.router.navigate([
      '/hotels/search',
      knownParams({ ...params, 'guests[]': this.search['guests[]'] }),
    ]);
  }

  /** Once for each record that comes, for the nights from the first arrival until two after the last. */
  private async findHotels(groups: ItinerarySegment[][]): Promise<void> {
    // Without a member both are undefined and do not hold the search back.
    const { fraudStatus, restricted } = this.member() ?? {};
    if (!this.isFlying() || fraudStatus?.includes('FRAUD') || restricted) return;
    const [first] = groups[0];
    const end = await this.outcomes.ofCall(() => this.airports.getAirports(first.arrivalAirportCode));
    // The flights may have been replaced during the wait. Their own call then does the search, and
    // this one must not overwrite it.
    if (!end?.answer || groups !== this.reservationDetails()) return;
    // The list may be empty. The position is then undefined, and the search has only the name of
    // the place.
    const [airport] = end.answer;
    const search = new HotelSearch();
    // Arrivals on 7 June and, as the last of this code, on 30 June give a stay from 7 June to 2
    // July.
    search.update({
      destination: first.arrivalLocation,
      latitude: airport?.lat,
      longitude: airport?.lng,
      checkinIso: endsOf(first)[1].day,
      checkoutIso: addDays(endsOf(groups[0].at(-1)!)[1].day, 2),
      perPage: 25,
      currency: this.currency() ?? search.currency,
    });
    this.search = search;
    this.found.send(HotelResultsActions.getHotels({ params: search.toHttpParams() }));
  }
}
