import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

@Injectable({ providedIn: 'root' })
export class WatchlistHelper {
  private readonly translate = inject(TranslateService);

  /** "42 of 264" from "42/264", the free seats and all; "Not Available" from "N/A". */
  parseFlightLoad(value: string): string {
    if (value === 'N/A') return this.translate.instant('not_available');
    const [free, all] = value.split('/');
    return all ? `${free} ${this.translate.instant('of')} ${all}` : free;
  }
}
