import { TestBed } from '@angular/core/testing';
import { provideState, provideStore, Store } from '@ngrx/store';
import { AppConfig } from '@app/core/store/shared/app-config/app-config.model';
import { appConfigReducer } from '@app/core/store/shared/app-config/app-config.reducer';
import { AppConfigActions } from '@app/core/store/shared/shared.actions';
import { GoogleMapAdapter } from './google-map.adapter';
import { GeocoderVendor, MapConfigService, MapVendor } from './map-config.service';
import { mapInitializerFactory } from './map-initializer';
import { MapService } from './map.service';
import { MapkitClusterMapService } from './mapkit-cluster-map.service';
import { MapkitMapAdapter } from './mapkit-map.adapter';

const [leaflet, mapkit] = ['mobile_mapleaflet_enabled', 'mobile_mapkit_enabled'];

describe('the vendor of the maps', () => {
  let mapConfig: MapConfigService;
  const answer = (config: AppConfig) =>
    TestBed.inject(Store).dispatch(AppConfigActions.getAppConfigSuccess({ config }));

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideStore(), provideState('shared', { appConfig: appConfigReducer })],
    });
    mapConfig = TestBed.inject(MapConfigService);
    TestBed.runInInjectionContext(mapInitializerFactory());
  });

  it('is the clustered map until the configuration is there', () => {
    expect(mapConfig.getMapVendor()).toBe(MapVendor.Leaflet);
    expect(mapConfig.getGeocoder()).toBe(GeocoderVendor.Google);
    expect(TestBed.inject(MapService)).toBeInstanceOf(MapkitClusterMapService);
  });

  it.each([
    [{ [leaflet]: '1', [mapkit]: '1' }, MapkitClusterMapService],
    [{ [leaflet]: '0', [mapkit]: '1' }, MapkitMapAdapter],
    [{ [leaflet]: '0', [mapkit]: '0' }, GoogleMapAdapter],
    [{}, GoogleMapAdapter],
  ])('follows the switches %o', (switches, service) => {
    answer(switches);
    expect(TestBed.inject(MapService)).toBeInstanceOf(service);
  });

  it.each([
    ['arcgis', GeocoderVendor.ArcGIS],
    ['ArcGIS', GeocoderVendor.Google],
    ['google', GeocoderVendor.Google],
  ])('comes with a geocoder: "%s"', (mobile_geocoder, geocoder) => {
    answer({ mobile_geocoder });
    expect(mapConfig.getGeocoder()).toBe(geocoder);
  });
});
