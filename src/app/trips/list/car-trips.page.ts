/*
 * Shows upcoming and past rentals, each in a growing list that loads its pages through the
 * reservations service. As a page arrives, a picture is sought for each new pick-up place and kept
 * in a signal that both segments share. The trips are made inside a computed signal that reads
 * those pictures, so a card changes its image once the picture is there.
 */
import { Component, inject, signal } from '@angular/core';
import { _ } from '@ngx-translate/core';
import { tap } from 'rxjs';
import { BackgroundService } from '@app/core/background/background.service';
import { pictureUrl } from '@app/core/http/picture-url';
import { GrowingList } from '@app/core/pages/growing-list';
import { environment } from '@app/core/settings/environment';
import { DestinationImagesService } from '@app/core/store/shared/destination-images/destination-images.service';
import { KnownRental } from '@app/trips/car/car-itinerary.model';
import { shownTripDates } from './trip-dates';
import { TRIP_LIST_PARTS, TripLists, tripSegment } from './trip-lists';
import { CarTrip, Trip } from './trip.model';

/** The member's rentals. */
@Component({
  selector: 'orvo-car-trips',
  imports: [TRIP_LIST_PARTS],
  templateUrl: './trip-lists.page.html',
})
export class CarTripsPageComponent extends TripLists {
  private readonly destinationImages = inject(DestinationImagesService);
  /** By the name of the place. */
  private readonly pictures = signal<Record<string, string>>({});

  protected readonly heading = _('cars');
  protected override readonly search = { text: _('search_cars'), link: '/cars' };
  /**
   * The base constructor has subscribed to changes before this field is set, but it reads the
   * segments only when a change comes.
   */
  protected readonly segments = [
    this.segment(_('trips.upcoming_trips'), 'future'),
    this.segment(_('trips.past_trips'), 'history'),
  ];

  constructor() {
    super();
    inject(BackgroundService).fetchAhead(() => import('@app/trips/car/car-itinerary.page'));
  }

  private segment(label: string, type: 'future' | 'history') {
    const list = new GrowingList<CarTrip>({
      name: `cars ${type}`,
      load: (page) =>
        this.reservations
          .getCarsReservations(type, page)
          .pipe(tap((cars) => cars.forEach((car) => this.findPicture(car)))),
      // The same form as the names in `changes$`, such as "car 60001".
      idOf: ({ api_id }) => `car ${api_id}`,
      // A page that isn't full is taken for the last one: with a page size of 6, six rentals allow
      // another page and five don't.
      mayGoOn: ({ length }) => length === environment.tripsPageSize,
    });
    return tripSegment(label, list, (car) => this.tripOf(car));
  }

  private tripOf(car: CarTrip): Trip {
    return {
      id: car.api_id,
      link: ['/trips/cars/itinerary', { reservationId: car.api_id }],
      known: {
        pick_up_datetime: car.pick_up_datetime,
        drop_off_datetime: car.drop_off_datetime,
        vehicle: { image: car.vehicle_image, pick_up_location: { name: car.pick_up_location_name } },
      } satisfies KnownRental,
      image: this.pictures()[car.pick_up_location_name] || pictureUrl(car.vehicle_image),
      scene: 'assets/images/pictures/road-day.webp',
      destination: car.pick_up_location_name,
      itinerary: car.vendor_name,
      date: shownTripDates(car.pick_up_datetime, car.drop_off_datetime),
      referrer: car.referrer,
    };
  }

  /** Until the picture of the place is there, and without one, the vehicle's shows. */
  private findPicture(car: CarTrip): void {
    const place = car.pick_up_location_name;
    // Asks whether the key exists, not whether it has a picture, so a place that is still loading,
    // has failed or has none isn't asked for again.
    if (place in this.pictures()) return;
    // Must come before the request: two rentals of one page at the same place then ask once. The
    // empty text lets `tripOf` fall back to the vehicle's image.
    this.pictures.update((pictures) => ({ ...pictures, [place]: '' }));
    this.destinationImages
      .getImages({ latitude: car.pick_up_location_latitude, longitude: car.pick_up_location_longitude })
      .subscribe({
        // Only the first picture counts, and an empty answer leaves it undefined. The record is
        // copied because a signal tells of a change only when it gets another object.
        next: ([picture]) =>
          this.pictures.update((pictures) => ({ ...pictures, [place]: pictureUrl(picture?.image) })),
        // The empty text stays in place, so the vehicle goes on showing, and the failure isn't
        // reported as unhandled.
        error: () => undefined,
      });
  }
}
