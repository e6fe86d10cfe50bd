import { Injectable } from '@angular/core';
import dayjs from 'dayjs';
import { CruiseSearchForm, CruiseSearchOption, CruiseSearchRow } from './cruise-search.model';

/** Speaks the language of the engine that searches and books cruises. */
@Injectable({ providedIn: 'root' })
export class CruisesHelper {
  formatSelectedData(rows: CruiseSearchRow[] | undefined): CruiseSearchOption[] {
    // What is no list would be stored, and stop the page at each start.
    const list = Array.isArray(rows) ? rows.filter(Array.isArray) : [];
    return list.map(([value, state, name]) => ({
      name: this.cleanName(String(name)),
      value: String(value),
      disabled: state === 1,
      selected: state === 2,
    }));
  }

  cleanName(text: string): string {
    return text.replaceAll('&amp;', '&');
  }

  /** The month after the next: "3/1/2027". */
  getDefautSailDate(): string {
    return dayjs().add(2, 'month').startOf('month').format('M/D/YYYY');
  }

  /** The query for its options, and for its page of results. What is empty is left out. */
  generateTravTechParams(skin: string, pin?: string, values: Partial<CruiseSearchForm> = {}): string {
    const { region, date, cruiseLine, port, duration } = values;
    const others = { did: region, mon: date, vid: cruiseLine, pid: port, len: duration, pin };
    const given = Object.entries(others).filter((entry): entry is [string, string] => !!entry[1]);
    return new URLSearchParams([['skin', skin], ...given]).toString();
  }
}
