import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { environment } from '@app/core/settings/environment';
import { selectAirports } from '@app/core/store/shared/shared.selectors';
import { UcwordsPipe } from '@app/core/widgets/ucwords.pipe';

/** Pictures for trips that have none of their own. Empty where there is no city. */
@Injectable({ providedIn: 'root' })
export class CityPictures {
  private readonly airports = inject(Store).selectSignal(selectAirports);

  /** Of where a route leads: "JFK - LHR". */
  ofRoute(route = ''): string {
    const [, arrival = ''] = route.split(/ ?- ?/);
    return this.of(this.airports()?.[arrival]?.city.split(' (')[0]);
  }

  of(city?: string): string {
    if (!city) return '';
    const name = new UcwordsPipe().transform(city).replace(' ', '_');
    return `${environment.cityBannerUrl}/${encodeURIComponent(name)}.jpg`;
  }
}
