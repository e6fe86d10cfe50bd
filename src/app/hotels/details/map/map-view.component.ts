import { Component, input, output } from '@angular/core';
import { Degrees, MapItem } from '@app/search-inputs/maps/map.model';

/** A small map with places on it. */
@Component({ selector: 'map-view', template: '' })
export class MapViewComponent {
  readonly centerLat = input<Degrees>();
  readonly centerLng = input<Degrees>();
  readonly items = input<MapItem[]>();
  /** Off, the member cannot move it, and its markers cannot be selected. */
  readonly isInteractive = input(true);
  readonly showFab = input(true);

  readonly showList = output();
}
