import { inject } from '@angular/core';
import { GoogleMapAdapter } from './google-map.adapter';
import { MapConfigService, MapVendor } from './map-config.service';
import type { MapService } from './map.service';
import { MapkitClusterMapService } from './mapkit-cluster-map.service';
import { MapkitMapAdapter } from './mapkit-map.adapter';

/** Runs when the first screen asks for a map. */
export function mapServiceFactory(): MapService {
  switch (inject(MapConfigService).getMapVendor()) {
    case MapVendor.Mapkit:
      return new MapkitMapAdapter();
    case MapVendor.Google:
      return new GoogleMapAdapter();
    default:
      return new MapkitClusterMapService();
  }
}
