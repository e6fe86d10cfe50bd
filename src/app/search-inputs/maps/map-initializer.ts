import { inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { AppConfig } from '@app/core/store/shared/app-config/app-config.model';
import { selectAppConfig } from '@app/core/store/shared/shared.selectors';
import { GeocoderVendor, MapConfigService, MapVendor } from './map-config.service';

/**
 * Keeps to what the app configuration says of maps. The start does not wait for its answer: until then that of the last
 * run holds.
 */
export const mapInitializerFactory = () => (): void => {
  const mapConfig = inject(MapConfigService);
  inject(Store)
    .select(selectAppConfig)
    .subscribe((config) => {
      mapConfig.setMapVendor(chooseVendor(config));
      mapConfig.setGeocoder(
        config?.['mobile_geocoder'] === 'arcgis' ? GeocoderVendor.ArcGIS : GeocoderVendor.Google,
      );
    });
};

function chooseVendor(config?: AppConfig | null): MapVendor {
  if (!config || config['mobile_mapleaflet_enabled'] === '1') return MapVendor.Leaflet;
  return config['mobile_mapkit_enabled'] === '1' ? MapVendor.Mapkit : MapVendor.Google;
}
