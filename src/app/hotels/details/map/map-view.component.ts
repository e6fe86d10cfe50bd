/*
 * Shows hotels as markers on a map that is built while its place is near the screen, its page is
 * shown and there is somewhere to start. State runs one way through signals: the map gives its
 * middle, the middle gives the nearest hotels, and these give the selected one. Effects carry the
 * results to the map, which is no signal itself. Back from the map come its movements, which set
 * the middle, and taps on markers, which set the selection.
 */
import {
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  untracked,
  viewChild,
} from '@angular/core';
import { IonFabButton } from '@ionic/angular/ion-fab-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { listOutline } from 'ionicons/icons';
import { hasComeNear } from '@app/core/pages/has-come-near';
import { isOnShownPage } from '@app/core/pages/while-shown';
import { coordinates, radians } from '@app/search-inputs/maps/map-place';
import { mapWhile } from '@app/search-inputs/maps/map-while';
import { Degrees, DrawnMap, MapItem, MapMarker } from '@app/search-inputs/maps/map.model';
import { MapService } from '@app/search-inputs/maps/map.service';
import { bedIcon } from './bed-icon';

/**
 * The nearest are kept, so of 60 hotels the 10 farthest get no marker.
 */
const MOST_MARKERS = 50;
/** In thousandths of a mile. */
const EARTH_RADIUS = 3_958_761;

/** Hotels on a small map, which comes when its place is near the screen. Without it the place stays a tray. */
@Component({
  selector: 'map-view',
  imports: [IonFabButton, IonIcon, TranslatePipe],
  template: `
    <!-- Taps on a still map reach what it stands in. -->
    <div #place class="map" [inert]="!isInteractive()"></div>
    @if (showFab()) {
      <ion-fab-button
        [class.selection-open]="selected()"
        [attr.aria-label]="'show_list' | translate"
        (click)="showList.emit()"
      >
        <ion-icon name="list-outline" aria-hidden="true" />
      </ion-fab-button>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      height: 100%;
    }
    ion-fab-button {
      position: absolute;
      inset: auto var(--orvo-margin) 16px auto;
    }
  `,
})
export class MapViewComponent {
  readonly centerLat = input<Degrees>();
  readonly centerLng = input<Degrees>();
  readonly items = input<MapItem[]>();
  /** Off, the member cannot move it, and its markers cannot be selected. */
  readonly isInteractive = input(true);
  readonly showFab = input(true);

  readonly showList = output();

  private readonly mapService = inject(MapService);
  private readonly place = viewChild.required<ElementRef<HTMLElement>>('place');
  private readonly isNear = hasComeNear();
  private readonly isOnShownPage = isOnShownPage();

  /**
   * Both values are needed. A missing one, the number 0 or an empty text makes the centre
   * undefined, and the map then starts at the first hotel.
   */
  private readonly center = computed(() => {
    const [latitude, longitude] = [this.centerLat(), this.centerLng()];
    return latitude && longitude ? { latitude, longitude } : undefined;
  });
  private readonly start = computed(() => this.center() ?? this.items()?.at(0)?.location);
  private readonly map = mapWhile(
    () => this.isNear() && this.isOnShownPage() && !!this.start(),
    () => this.build(),
  );

  /** Where the map was when its hotels were chosen. */
  private readonly middle = linkedSignal(() => {
    // Worked out anew when another map comes or this one goes. In between, the listener in build()
    // overwrites it after a real movement.
    const map = this.map();
    return map && this.mapService.getCenter(map);
  });
  private readonly visibleItems = computed(() => {
    const middle = this.middle();
    if (!middle) return [];
    const items = (this.items() ?? []).map((item) => ({ item, away: distance(item.location, middle) }));
    // Sorting changes an array in place. This one is fresh from map(), so the input keeps its
    // order.
    return items
      .sort((one, other) => one.away - other.away)
      .slice(0, MOST_MARKERS)
      .map(({ item }) => item);
  });
  /**
   * Falls back to the nearest hotel whenever the visible hotels are chosen anew, even if the
   * tapped one is still among them. A still map has no selection.
   */
  protected readonly selected = linkedSignal(() =>
    this.isInteractive() ? this.visibleItems().at(0) : undefined,
  );
  /**
   * Not a signal, so a change here wakes no effect. The effect that draws fills it, and the one
   * that marks the selection reads it and must come after.
   */
  private markers: MapMarker<MapItem>[] = [];

  constructor() {
    addIcons({ listOutline });

    effect(() => {
      // The map is read untracked because build() has already placed a new one. Just a change of
      // centre should move it, or a map that comes back would be moved for nothing.
      const [map, center] = [untracked(this.map), this.center()];
      if (map && center) this.mapService.setCenter(map, center.latitude, center.longitude, false);
    });
    effect(() => {
      const map = this.map();
      if (map) this.draw(map, this.visibleItems());
    });
    effect(() => {
      const [map, selected] = [this.map(), this.selected()];
      // New markers know nothing of it.
      this.visibleItems();
      for (const marker of this.markers) {
        // Compares objects, not names: a marker carries the very item it was made from.
        const isSelected = marker.data === selected;
        marker.element.classList.toggle('marker-active', isSelected);
        if (map && isSelected) map.selectedAnnotation = marker;
      }
    });
  }

  private build(): DrawnMap | null {
    const start = this.start();
    if (!start) return null;
    const map = this.mapService.buildMap(start.latitude, start.longitude, 1, this.place().nativeElement);
    map.addEventListener('region-change-end', () => {
      const [center, middle] = [this.mapService.getCenter(map), this.middle()];
      // Smaller shifts are ignored, since a new middle redraws all markers and resets the
      // selection. A move of 0.00002 degrees of latitude is about 1.4 and counts.
      if (middle && distance(center, middle) >= 1) this.middle.set(center);
    });
    return map;
  }

  /**
   * Reads isInteractive() inside the effect, so switching it draws again, with or without taps.
   * The old markers go first, or they would stand beside the new ones.
   */
  private draw(map: DrawnMap, items: MapItem[]): void {
    this.mapService.setInteractivity(map, this.isInteractive());
    this.mapService.removeMarkers(map);
    this.markers = items.map((item) =>
      this.mapService.addMarker(item, this.isInteractive() ? () => this.selected.set(item) : null, bedIcon()),
    );
    this.mapService.drawMarkersWithoutClustering(map);
  }
}

/** In thousandths of a mile, as on a flat map. */
function distance(one: MapItem['location'], other: MapItem['location']): number {
  // A degree counts the same in both directions, about 69,093 thousandths of a mile. That is
  // enough to rank hotels by nearness and to notice a movement.
  const [from, to] = [coordinates(one), coordinates(other)];
  return (
    EARTH_RADIUS * Math.hypot(radians(from.latitude - to.latitude), radians(from.longitude - to.longitude))
  );
}
