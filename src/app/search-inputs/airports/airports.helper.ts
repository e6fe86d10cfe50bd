import { Injectable } from '@angular/core';
import { Airport, AirportsByCode } from '@app/core/store/shared/airports/airport.model';

@Injectable({ providedIn: 'root' })
export class AirportsHelper {
  parseAirports(texts: string[]): AirportsByCode {
    return Object.fromEntries(texts.map(parseAirport).map((airport) => [airport.airportCode, airport]));
  }
}

/** Reads a text such as "LHR - Heathrow - London - 51.47 - -0.45". */
export function parseAirport(text: string): Airport {
  const [airportCode, airportName, city, lat, lng] = text.split(' - ');
  const name = `${airportCode} - ${airportName}, ${city}`;
  return { airportCode, airportName, city, lat, lng, name, displayText: name };
}
