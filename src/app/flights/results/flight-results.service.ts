import { Injectable } from '@angular/core';

/** Rules that the flights of a search follow. */
@Injectable({ providedIn: 'root' })
export class FlightResultsService {
  /** "5Y|2|4 FX|1|3": an airline that flies cargo, and how many seats its cockpit and its cabin have. */
  formatCargoAirlineLabels(text?: string): string[] {
    return text?.split(' ') ?? [];
  }

  validateUseCargoText(airlineCode: string, entries: readonly string[]): boolean {
    return entries.some((entry) => entry.split('|')[0] === airlineCode.toUpperCase());
  }
}
