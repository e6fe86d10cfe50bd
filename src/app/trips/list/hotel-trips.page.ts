/*
 * Lists upcoming and past stays, and notices cancellations that only a stay's own page has learned
 * of. For that it compares the upcoming entries with the last answers kept for them, and reports
 * each cancelled one through the reservations service. The report comes back through `changes$`,
 * on which the base class renews both lists.
 */
import { Component, inject } from '@angular/core';
import { _ } from '@ngx-translate/core';
import { of } from 'rxjs';
import { BackgroundService } from '@app/core/background/background.service';
import { GrowingList } from '@app/core/pages/growing-list';
import { whileShown } from '@app/core/pages/while-shown';
import { pictureUrl } from '@app/core/http/picture-url';
import { environment } from '@app/core/settings/environment';
import { LastAnswers } from '@app/core/store/last-answers';
import { blurPropertyId, clearPropertyId } from '@app/hotels/card/property-id';
import { HotelItinerary, isCancelled } from '@app/trips/hotel/hotel-itinerary.model';
import { shownTripDates } from './trip-dates';
import { TRIP_LIST_PARTS, TripLists, tripSegment } from './trip-lists';
import { HotelTrip, Trip } from './trip.model';

/** The API pages the member's own stays and those that others have shared side by side. */
function mayGoOn(page: readonly HotelTrip[]): boolean {
  const shared = page.filter(({ referrer }) => referrer).length;
  // Either kind filling its share means there may be more. With a page size of 6, six shared stays
  // and two own ones go on; three of each don't, although they make six together.
  return [shared, page.length - shared].includes(environment.tripsPageSize);
}

/** By which its changes are told. */
const nameOf = (id: string) => `hotel ${clearPropertyId(id)}`;

/**
 * `id` keeps the long form while the link carries the blurred one. `known` uses the field names of
 * the itinerary's own record, which `satisfies` checks.
 */
const tripOf = (stay: HotelTrip): Trip => ({
  id: stay.itineraryId,
  link: ['/trips/hotels/itinerary', { itineraryId: blurPropertyId(stay.itineraryId) }],
  known: {
    itinerary_id: stay.itineraryId,
    hotel_name: stay.hotelName,
    hotel_image: stay.hotelImage,
    start_date: stay.startDate,
    end_date: stay.endDate,
  } satisfies HotelItinerary,
  image: pictureUrl(stay.hotelImage),
  scene: 'assets/images/pictures/facade-day.webp',
  destination: stay.destination,
  itinerary: stay.hotelName,
  date: shownTripDates(stay.startDate, stay.endDate),
  referrer: stay.referrer,
});

/** The member's stays. */
@Component({
  selector: 'orvo-hotel-trips',
  imports: [TRIP_LIST_PARTS],
  templateUrl: './trip-lists.page.html',
})
export class HotelTripsPageComponent extends TripLists {
  private readonly lastAnswers = inject(LastAnswers);
  protected readonly heading = _('hotels');
  protected override readonly search = { text: _('search_hotels'), link: '/hotels' };
  /**
   * Kept in a field besides its segment, because `noteCancelled` needs the raw entries. Both lists
   * must be set before `segments` uses them.
   */
  private readonly upcoming = this.stays('future');
  private readonly past = this.stays('past');
  /**
   * Dates such as "2027-03-28" sort correctly as text. Past stays get no order and remain as the
   * API sends them.
   */
  protected readonly segments = [
    // A later page may bring an earlier stay.
    tripSegment(_('trips.upcoming_trips'), this.upcoming, tripOf, (a, b) =>
      a.startDate.localeCompare(b.startDate),
    ),
    tripSegment(_('trips.past_trips'), this.past, tripOf),
  ];

  constructor() {
    super();
    inject(BackgroundService).fetchAhead(() => import('@app/trips/hotel/hotel-itinerary.page'));
    whileShown(of(true)).subscribe(() => this.noteCancelled());
  }

  /** A hotel can confirm a cancellation days later. Then the page of the stay is the first to know. */
  private noteCancelled(): void {
    // The names are all gathered before the first is reported, since a report renews the very list
    // that is read here. `noteChange` also forgets the cancelled answer, so it isn't there to be
    // reported again. A stay without an answer is checked as an empty record.
    this.upcoming
      .entries()
      .map(({ itineraryId }) => nameOf(itineraryId))
      .filter((name) => isCancelled(this.lastAnswers.placeOf<HotelItinerary>(name).answer ?? {}))
      .forEach((name) => this.reservations.noteChange(name));
  }

  private stays(type: 'future' | 'past') {
    return new GrowingList({
      name: `hotels ${type}`,
      load: (page) => this.reservations.getHotelReservations(type, page),
      // Has to be built by `nameOf`, like the names that `noteCancelled` reports and looks up.
      idOf: ({ itineraryId }) => nameOf(itineraryId),
      mayGoOn,
    });
  }
}
