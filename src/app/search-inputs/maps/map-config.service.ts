import { Injectable } from '@angular/core';

export enum MapVendor {
  Mapkit,
  Google,
  /** The MapKit map that gathers its dots. */
  Leaflet,
}

export enum GeocoderVendor {
  Google,
  ArcGIS,
}

/** Who draws the maps, and who finds places on them. */
@Injectable({ providedIn: 'root' })
export class MapConfigService {
  private mapVendor?: MapVendor;
  private geocoder?: GeocoderVendor;

  getMapVendor(): MapVendor | undefined {
    return this.mapVendor;
  }

  setMapVendor(vendor: MapVendor): void {
    this.mapVendor = vendor;
  }

  getGeocoder(): GeocoderVendor | undefined {
    return this.geocoder;
  }

  setGeocoder(vendor: GeocoderVendor): void {
    this.geocoder = vendor;
  }
}
