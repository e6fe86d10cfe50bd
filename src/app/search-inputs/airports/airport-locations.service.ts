import { inject, Injectable } from '@angular/core';
import { map, Observable, of } from 'rxjs';
import { ConstantsService, MultiAirportCity } from '@app/core/settings/constants.service';
import { sessionEnds } from '@app/core/store/persistence/logout-reset';
import { Airport } from '@app/core/store/shared/airports/airport.model';
import { parseAirport } from './airports.helper';
import { AirportsService } from './airports.service';

/** An airport, or a city with all its airports, which has only a code and names. */
export type AirportLocation = MultiAirportCity & Partial<Airport> & { section?: string };

/** Finds airports by what the member types. They are loaded once, for one airline or for all. */
@Injectable({ providedIn: 'root' })
export class AirportLocationsService {
  private readonly airportsService = inject(AirportsService);
  private readonly cities: readonly AirportLocation[] = inject(ConstantsService).MULTI_AIRPORT_CITIES;

  private cache = { airports: [] as AirportLocation[] };

  constructor() {
    // Airports that are still on their way go into the old cache, and are forgotten with it.
    sessionEnds().subscribe(() => (this.cache = { airports: [] }));
  }

  getAirports(
    text: string,
    section?: string,
    showCities = false,
    airlineCode?: string,
    reload = false,
  ): Observable<AirportLocation[]> {
    const { cache } = this;
    if (cache.airports.length && !reload) return of(this.filterAirports(text, showCities));

    return this.airportsService.getAirports(airlineCode).pipe(
      map((texts) => {
        cache.airports = texts.map((airport) => ({ ...parseAirport(airport), section }));
        return this.filterAirports(text, showCities, cache);
      }),
    );
  }

  getAirportsCount(): number {
    return this.cache.airports.length;
  }

  /** The likeliest first. */
  filterAirports(text: string, showCities: boolean, { airports } = this.cache): AirportLocation[] {
    const upperText = text.toUpperCase();
    const has = (part?: string) => part?.toUpperCase().includes(upperText);
    const candidates = showCities ? [...this.cities, ...airports] : airports;
    const groups: AirportLocation[][] = [[], [], []];
    for (const candidate of candidates) {
      if (has(candidate.displayText) || has(candidate.city)) groups[group(candidate, text)].push(candidate);
    }
    // The API knows more codes than the list has.
    if (text.length === 3 && !groups[0].length) groups[0].push(unlisted(upperText));
    return groups.flat();
  }
}

function group({ displayText }: AirportLocation, text: string): 0 | 1 | 2 {
  if (!displayText) return 2;
  if (displayText.includes('All Airports')) return 0;
  if (displayText.toLowerCase().startsWith(text.toLowerCase())) return 0;
  return displayText.includes(text) ? 1 : 2;
}

function unlisted(code: string): AirportLocation {
  const names = { airportCode: code, airportName: code, city: code, displayText: code, name: code };
  return { ...names, lat: '', lng: '', section: 'airport' };
}
