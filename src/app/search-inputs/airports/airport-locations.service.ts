import { inject, Injectable } from '@angular/core';
import { map, Observable, of } from 'rxjs';
import { ConstantsService, MultiAirportCity } from '@app/core/settings/constants.service';
import { sessionEnds } from '@app/core/store/persistence/logout-reset';
import { Airport } from '@app/core/store/shared/airports/airport.model';
import { parseAirport } from './airports.helper';
import { AirportsService } from './airports.service';

/** An airport, or a city with all its airports, which has only a code and names. */
export type AirportLocation = MultiAirportCity & Partial<Airport> & { section?: string };

interface Candidate {
  airport: AirportLocation;
  /** What the typed text is looked for in, in upper case. */
  words: string;
}

/** Finds airports by what the member types. They are loaded once, for one airline or for all. */
@Injectable({ providedIn: 'root' })
export class AirportLocationsService {
  private readonly airportsService = inject(AirportsService);
  private readonly cities = inject(ConstantsService).MULTI_AIRPORT_CITIES.map(asCandidate);

  private cache = { airports: [] as Candidate[] };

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
        cache.airports = texts.map((airport) => asCandidate({ ...parseAirport(airport), section }));
        return this.filterAirports(text, showCities);
      }),
    );
  }

  getAirportsCount(): number {
    return this.cache.airports.length;
  }

  /** The likeliest first. */
  filterAirports(text: string, showCities: boolean): AirportLocation[] {
    const upperText = text.toUpperCase();
    const { airports } = this.cache;
    const candidates = showCities ? [...this.cities, ...airports] : airports;
    const beginWithIt: AirportLocation[] = [];
    const haveIt: AirportLocation[] = [];
    const others: AirportLocation[] = [];
    for (const { airport, words } of candidates) {
      if (!words.includes(upperText)) continue;
      const { displayText = '' } = airport;
      const begins = displayText && words.startsWith(upperText);
      if (begins || displayText.includes('All Airports')) beginWithIt.push(airport);
      else (displayText.includes(text) ? haveIt : others).push(airport);
    }
    // The API knows more codes than the list has.
    if (text.length === 3 && !beginWithIt.length) beginWithIt.push(unlisted(upperText));
    return [...beginWithIt, ...haveIt, ...others];
  }
}

function asCandidate(airport: AirportLocation): Candidate {
  // The display text of an airport ends with its city.
  return { airport, words: (airport.displayText ?? airport.city).toUpperCase() };
}

function unlisted(code: string): AirportLocation {
  const names = { airportCode: code, airportName: code, city: code, displayText: code, name: code };
  return { ...names, lat: '', lng: '', section: 'airport' };
}
