import { environment } from '@app/core/settings/environment';
import { ArcgisGeocodingService } from './arcgis-geocoding.service';
import type { GeocodingService } from './geocoding.service';
import { GoogleGeocodingService } from './google-geocoding.service';

export const geocodingServiceFactory = (): GeocodingService =>
  environment.geocodingVendor === 'arcgis' ? new ArcgisGeocodingService() : new GoogleGeocodingService();
