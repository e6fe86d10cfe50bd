/*
 * Serves the flight lists of four tools with one component, which takes its tool from the route's
 * data. Each segment asks for a page that covers all tools and keeps the group of its own. The
 * tool also decides the heading, where a search leads, which id a flight goes by and when a list
 * ends.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { _ } from '@ngx-translate/core';
import { map } from 'rxjs';
import { BackgroundService } from '@app/core/background/background.service';
import { GrowingList } from '@app/core/pages/growing-list';
import { environment } from '@app/core/settings/environment';
import { flightName } from '@app/trips/flight/flight-itinerary.model';
import { CityPictures } from './city-pictures';
import { shownTripDates } from './trip-dates';
import { TRIP_LIST_PARTS, TripLists, tripSegment } from './trip-lists';
import { FlightTrip, FlightTripType, Trip } from './trip.model';

/** By the type that the route names. */
const pages: Record<FlightTripType, { heading: string; link: string }> = {
  ticketing: { heading: _('flights.flight_ticketing'), link: '/flights/search/ticketing' },
  listing: { heading: _('trips.flight_listing'), link: '/flights/search/listing' },
  company_business: { heading: _('trips.flight_cobus'), link: '/flights/cobus-authorizations' },
  cobus_admin: { heading: _('trips.flight_cobus_admin'), link: '/flights/cobus-admin' },
};

/** The member's flights of one tool. */
@Component({
  selector: 'orvo-flight-trips',
  imports: [TRIP_LIST_PARTS],
  templateUrl: './trip-lists.page.html',
})
export class FlightTripsPageComponent extends TripLists {
  private readonly cityPictures = inject(CityPictures);
  /**
   * Must stand above the fields below, whose initialisers read it. It is read once, and has to be
   * a key of `pages`, or the heading throws.
   */
  private readonly type: FlightTripType = inject(ActivatedRoute).snapshot.data['type'];

  protected readonly heading = pages[this.type].heading;
  protected override readonly search = { text: _('search_flights'), link: pages[this.type].link };
  protected readonly segments = [
    this.segment(_('trips.upcoming_trips'), 'future'),
    this.segment(_('trips.past_trips'), 'history'),
  ];

  constructor() {
    super();
    inject(BackgroundService).fetchAhead(() => import('@app/trips/flight/flight-itinerary.page'));
  }

  private segment(label: string, when: 'future' | 'history') {
    // Past listings come in pages of any length.
    const isAnyLength = this.type === 'listing' && when === 'history';
    const list = new GrowingList<FlightTrip>({
      name: `${this.type} ${when}`,
      // The answer has a group for each tool. Without a group for this one the page is empty
      // instead of failing.
      load: (page) =>
        this.reservations
          .getFlightReservations(when, page)
          .pipe(map((groups) => groups.find(({ type }) => type === this.type)?.reservations ?? [])),
      // `updateReservation` names its changes with `flightName` as well, so an entry and the news
      // about it have the same name.
      idOf: (flight) => flightName(this.type, this.idOf(flight)),
      // Counts this tool's flights only, as `load` has already dropped the other groups. With a
      // page size of 6, six tickets allow another page and five don't, whereas past listings may
      // go on after five.
      mayGoOn: ({ length }) => isAnyLength || length === environment.tripsPageSize,
    });
    return tripSegment(label, list, (flight) => this.tripOf(flight, when === 'history'));
  }

  /**
   * Both the list's entries and the links to the itinerary use this, so a card opens the
   * reservation that its entry stands for.
   */
  private idOf(flight: FlightTrip): string {
    return this.type === 'listing' ? flight.id : flight.reservationId;
  }

  /**
   * `history` travels in the link, as the flight itself doesn't tell which segment it came from.
   * `byInvitedTraveler` is text, so it is compared with 'true': a plain check would take 'false'
   * for a yes.
   */
  private tripOf(flight: FlightTrip, history: boolean): Trip {
    const id = this.idOf(flight);
    return {
      id,
      link: ['/trips/flights/itinerary', { itineraryId: id, toolKey: flight.tool_key, history }],
      known: flight,
      image: this.cityPictures.ofRoute(flight.route),
      scene: 'assets/images/pictures/clouds-day.webp',
      destination: flight.route,
      itinerary: flight.pnr,
      date: shownTripDates(flight.flightDate),
      allotmentName: flight.allotmentName,
      allotmentsUsed: flight.allotmentsUsed,
      fromEligibleTraveler: flight.byInvitedTraveler === 'true',
    };
  }
}
