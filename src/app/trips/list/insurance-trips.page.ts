/*
 * Lists insurance policies in two segments, by what they insure instead of by time. Both load and
 * map their policies alike and differ in how they find a picture, since a flight policy has a
 * route as its destination and a hotel policy a place. Policies bought without a trip get a
 * translated title and the general scene.
 */
import { Component, inject } from '@angular/core';
import { _, TranslateService } from '@ngx-translate/core';
import { shownStay } from '@app/core/dates/day';
import { BackgroundService } from '@app/core/background/background.service';
import { GrowingList } from '@app/core/pages/growing-list';
import { environment } from '@app/core/settings/environment';
import { CityPictures } from './city-pictures';
import { TRIP_LIST_PARTS, TripLists, tripSegment } from './trip-lists';
import { INDEPENDENT_INSURANCE_PATH, InsuranceTrip, Trip } from './trip.model';

/** The member's insurance policies. */
@Component({
  selector: 'orvo-insurance-trips',
  imports: [TRIP_LIST_PARTS],
  templateUrl: './trip-lists.page.html',
})
export class InsuranceTripsPageComponent extends TripLists {
  private readonly cityPictures = inject(CityPictures);
  private readonly translate = inject(TranslateService);

  protected readonly heading = _('trip_insurance');
  /**
   * "JFK - LHR" is looked up by its arrival airport, while "Paris, France" is cut to "Paris". A
   * policy without a destination gets an empty address, and its card falls back to the scene.
   */
  protected readonly segments = [
    tripSegment(_('flights.flights'), this.policies('flights'), (policy) =>
      this.tripOf(policy, this.cityPictures.ofRoute(policy.destination)),
    ),
    tripSegment(_('hotels'), this.policies('hotels'), (policy) =>
      this.tripOf(policy, this.cityPictures.of(policy.destination?.split(',')[0])),
    ),
  ];

  constructor() {
    super();
    inject(BackgroundService).fetchAhead(() => import('@app/trips/insurance/insurance-reservation.page'));
  }

  private policies(type: 'flights' | 'hotels') {
    return new GrowingList<InsuranceTrip>({
      name: `policies ${type}`,
      load: (page) => this.reservations.getInsuranceReservations(type, page),
      idOf: ({ id }) => `policy ${id}`,
      // A page with fewer policies than were asked for ends the list.
      mayGoOn: ({ length }) => length === environment.tripsPageSize,
    });
  }

  private tripOf({ id, destination, departureDate, returnDate }: InsuranceTrip, image: string): Trip {
    // This destination is a marker and no place. In the hotels segment it would still have been
    // made into a picture address, so the image is dropped here.
    const isAlone = destination === INDEPENDENT_INSURANCE_PATH;
    return {
      id,
      link: ['/trips/insurance/reservation', { reservationId: id }],
      image: isAlone ? '' : image,
      scene: 'assets/images/pictures/harbour-day.webp',
      destination: isAlone ? this.translate.instant(_('trips.standalone_insurance')) : destination,
      date: shownStay({ checkinIso: departureDate, checkoutIso: returnDate }),
    };
  }
}
