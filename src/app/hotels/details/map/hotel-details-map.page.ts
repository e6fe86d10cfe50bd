/*
 * Draws a single hotel's map from the values in the page's address. Entering the page starts a
 * timer, the timer sets isMapDue, and mapWhile builds the map while that holds and the place is
 * valid. Leaving happens in two steps: first the timer is stopped and the departure reported, then
 * the map is given up.
 */
import { Component, ElementRef, inject, signal, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { RatingComponent } from '@app/core/widgets/rating.component';
import { MapNavigationsService, MapNavigationSource } from '@app/hotels/results/map/map-navigations.service';
import { mapWhile } from '@app/search-inputs/maps/map-while';
import { DrawnMap } from '@app/search-inputs/maps/map.model';
import { MapService } from '@app/search-inputs/maps/map.service';
import { bedIcon } from './bed-icon';

/** Where a hotel is, on the whole screen. */
@Component({
  selector: 'hotel-details-map',
  imports: [PAGE_PARTS, RatingComponent],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start"><ion-back-button defaultHref="/tabs" /></ion-buttons>
        @if (isPlace) {
          <ion-title>
            <h1>{{ params['hotelName'] }}</h1>
            <small><rating [value]="starRating" /></small>
          </ion-title>
        }
      </ion-toolbar>
    </ion-header>
    <ion-content [scrollY]="false"><div #place slot="fixed" class="map"></div></ion-content>
  `,
})
export class HotelDetailsMapPageComponent {
  private readonly mapService = inject(MapService);
  private readonly mapNavigations = inject(MapNavigationsService);
  private readonly place = viewChild.required<ElementRef<HTMLElement>>('place');

  /**
   * Read once from the snapshot, so a page shows the same hotel for as long as it exists.
   */
  protected readonly params = inject(ActivatedRoute).snapshot.params;
  protected readonly starRating = Number(this.params['starRating']);
  private readonly latitude = Number(this.params['lat']);
  private readonly longitude = Number(this.params['lng']);
  /**
   * A missing or unreadable coordinate becomes NaN, which is falsy; then neither title nor map
   * appears.
   */
  protected readonly isPlace = !!this.latitude && !!this.longitude;

  /**
   * True from a second after entering until the page is out of sight.
   */
  private readonly isMapDue = signal(false);
  private entering?: ReturnType<typeof setTimeout>;

  constructor() {
    mapWhile(
      () => this.isPlace && this.isMapDue(),
      () => this.build(),
    );
  }

  ionViewDidEnter(): void {
    // Its library comes meanwhile.
    void this.mapService.ready();
    // Kept so that leaving can cancel it: whoever goes back after half a second never has a map
    // built.
    this.entering = setTimeout(() => this.isMapDue.set(true), 1000);
  }

  /** By the arrow, the phone's own button or the browser's. */
  ionViewWillLeave(): void {
    // Does nothing if the timer has already run out.
    clearTimeout(this.entering);
    this.mapNavigations.willPerformNavigationFrom(MapNavigationSource.hotelMapDetails);
  }

  ionViewDidLeave(): void {
    // Only now and not in ionViewWillLeave, so that the map stays visible while the page moves
    // out.
    this.isMapDue.set(false);
  }

  private build(): DrawnMap {
    const { latitude, longitude } = this;
    const map = this.mapService.buildMap(latitude, longitude, 1, this.place().nativeElement);
    // The order matters: old markers go first, then the hotel's is added, and the last call draws
    // on this map. addMarker isn't told of a map, so without that call the marker would not be put
    // on it.
    this.mapService.removeMarkers(map);
    this.mapService.addMarker({ location: { latitude, longitude } }, null, bedIcon());
    this.mapService.drawMarkersWithoutClustering(map);
    return map;
  }
}
