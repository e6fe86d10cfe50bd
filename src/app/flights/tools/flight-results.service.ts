import { inject, Injectable } from '@angular/core';
import { _, TranslateService } from '@ngx-translate/core';

/** Rules that the flights of a search follow. */
@Injectable({ providedIn: 'root' })
export class FlightResultsService {
  private readonly translate = inject(TranslateService);

  /** "5Y|2|4 FX|1|3": an airline that flies cargo, and how many seats its cockpit and its cabin have. */
  formatCargoAirlineLabels(text?: string): string[] {
    return text?.split(' ') ?? [];
  }

  validateUseCargoText(airlineCode: string, entries: readonly string[]): boolean {
    return entries.some((entry) => entry.split('|')[0] === airlineCode.toUpperCase());
  }

  /** The airline and its two numbers of seats, as texts. */
  getCargoAirlineCode(airlineCode: string, entries?: readonly string[]): string[] | undefined {
    return entries?.map((entry) => entry.split('|')).find(([code]) => code === airlineCode);
  }

  /** "Non-Stop", "1 Stop", "2 Stops" */
  getNumberOfStopsLabel(segments: readonly unknown[]): string {
    const count = segments.length - 1;
    if (!count) return this.translate.instant(_('flights.non_stop'));
    if (count === 1) return this.translate.instant(_('flights.1_stop'));
    return `${count} ${this.translate.instant(_('flights.stops'), { count })}`;
  }
}
