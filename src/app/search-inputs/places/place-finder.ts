import { computed, inject, Injectable, OnDestroy } from '@angular/core';
import { Store } from '@ngrx/store';
import { catchError, defer, map, Observable, switchMap } from 'rxjs';
import { PositionService } from '@app/core/phone/position.service';
import { selectAccount } from '@app/core/store/auth/auth.selectors';
import { OutcomeService } from '@app/core/store/outcome.service';
import { Airport } from '@app/core/store/shared/airports/airport.model';
import { Coordinates } from '@app/core/store/shared/airports/coordinates.model';
import { AirportsActions } from '@app/core/store/shared/shared.actions';
import { selectAppConfig } from '@app/core/store/shared/shared.selectors';
import { AutocompleteService } from './autocomplete.service';
import { GeocodingService } from './geocoding.service';
import { PlaceAddress, PlaceMatch, PlaceSearch } from './place.model';

/** Google's kinds of places that are no larger than a street. */
const smallPlaces = ['premise', 'route', 'street_address', 'point_of_interest'];

/** Asks the API, or the build's own service where the API is switched off or fails. */
@Injectable()
export class PlaceFinder implements OnDestroy {
  private readonly autocompleteService = inject(AutocompleteService);
  private readonly geocodingService = inject(GeocodingService);
  private readonly positionService = inject(PositionService);
  private readonly outcomes = inject(OutcomeService);
  private readonly store = inject(Store);

  private readonly appConfig = this.store.selectSignal(selectAppConfig);
  private readonly account = this.store.selectSignal(selectAccount);
  private readonly memberId = computed(() => this.account()?.idMembers ?? '');
  readonly asksApi = computed(() => this.appConfig()?.['autocomplete_api_enabled'] === '1');

  /** The typing of one dialogue belongs together, and no further. */
  ngOnDestroy(): void {
    this.autocompleteService.clearSessionToken();
  }

  find(text: string, type: PlaceSearch, showCities = false, toolKey?: string): Observable<PlaceMatch[]> {
    const matches$ = defer(() => this.geocodingService.getLocations(text, type, showCities));
    if (!this.asksApi()) return matches$;
    return this.autocompleteService
      .getLocations(text, type, showCities, this.memberId(), this.account()?.airlineCode, toolKey)
      .pipe(catchError(() => matches$));
  }

  /** Ends without an answer when there is no such place. */
  locate(match: PlaceMatch) {
    const { magicKey, placeId, types } = match;
    const place$ = defer(() => this.geocodingService.getLocationCoords(match)).pipe(
      map(({ lat, lng, displayText, name, displayName }) => ({
        lat,
        lng,
        displayText: displayText ?? name ?? displayName,
        radius: types?.some((type) => smallPlaces.includes(type)) ? 5 : undefined,
      })),
    );
    const id = magicKey || placeId;
    if (!id || !this.asksApi()) return place$;
    return this.autocompleteService.getLocationCoords(id, this.memberId(), !!magicKey).pipe(
      map(({ locationResolution: radius, ...place }) => ({ ...place, radius })),
      catchError(() => place$),
    );
  }

  /** Ends without an answer when there is no such place. */
  addressOf(match: PlaceMatch): Observable<PlaceAddress> {
    const address$ = defer(() => this.geocodingService.getLocationDetails(match));
    const { magicKey, placeId } = match;
    const id = magicKey || placeId;
    if (!id || !this.asksApi()) return address$;
    return this.autocompleteService
      .getLocationDetails(id, this.memberId(), !!magicKey)
      .pipe(catchError(() => address$));
  }

  /** Fails when the phone does not tell. */
  position(): Observable<Coordinates> {
    return defer(() => this.positionService.current({ timeout: 10_000, maximumAge: 180_000 }));
  }

  airportsNearby(): Observable<Airport[]> {
    const { clearNearbyAirports, getNearbyAirports, getNearbyAirportsSuccess, getNearbyAirportsFailure } =
      AirportsActions;
    return this.position().pipe(
      switchMap((coords) => {
        this.store.dispatch(clearNearbyAirports());
        return this.outcomes.of(
          getNearbyAirports({ coords }),
          getNearbyAirportsSuccess,
          getNearbyAirportsFailure,
        );
      }),
      map((end) => (end && 'nearbyAirports' in end ? Object.values(end.nearbyAirports) : [])),
    );
  }

  /** Where the nearest airport has cars. Ends without an answer when there is none. */
  stationNearby(): Observable<PlaceMatch> {
    return this.airportsNearby().pipe(
      switchMap((airports) => airports.slice(0, 1)),
      switchMap(({ airportCode }) => this.find(airportCode, 'cars')),
      switchMap((stations) => stations.slice(0, 1)),
    );
  }
}
