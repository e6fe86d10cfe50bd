import { computed, inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { _, TranslateService } from '@ngx-translate/core';
import { selectAppConfig } from '@app/core/store/shared/shared.selectors';

/** How often a flight stops, and which airlines fly cargo. */
@Injectable({ providedIn: 'root' })
export class FlightResultsService {
  private readonly translate = inject(TranslateService);
  private readonly appConfig = inject(Store).selectSignal(selectAppConfig);

  /** "5Y|2|4 FX|1|3": an airline that flies cargo, and how many seats its cockpit and its cabin have. */
  private readonly cargoAirlines = computed(() => {
    const entries = this.appConfig()?.['cargo_labels_airlines']?.split(' ') ?? [];
    return entries.map((entry) => entry.split('|'));
  });

  /** Flights of such an airline are called by their number alone. */
  validateUseCargoText(airlineCode: string): boolean {
    return !!this.getCargoAirlineCode(airlineCode.toUpperCase());
  }

  /** The airline and its two numbers of seats, as texts. */
  getCargoAirlineCode(airlineCode: string): string[] | undefined {
    return this.cargoAirlines().find(([code]) => code === airlineCode);
  }

  /** "NV1284", or "77" of a cargo airline. */
  getFlightName({ airlineCode, flightNumber }: { airlineCode: string; flightNumber: string }): string {
    return this.validateUseCargoText(airlineCode) ? flightNumber : airlineCode + flightNumber;
  }

  /** "Non-Stop", "1 Stop", "2 Stops" */
  getNumberOfStopsLabel(segments: readonly unknown[]): string {
    const count = segments.length - 1;
    if (!count) return this.translate.instant(_('flights.non_stop'));
    if (count === 1) return this.translate.instant(_('flights.1_stop'));
    return `${count} ${this.translate.instant(_('flights.stops'), { count })}`;
  }
}
