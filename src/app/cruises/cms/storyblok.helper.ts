import { Injectable } from '@angular/core';
import { DatasourceEntry } from '@app/cruises/deals/cruise-deal.model';

@Injectable({ providedIn: 'root' })
export class StoryblokHelper {
  /** Sorts the list itself, as the member's language does. */
  orderDataEntriesBy(list: DatasourceEntry[], key: keyof DatasourceEntry): DatasourceEntry[] {
    return list.sort((one, other) => String(one[key]).localeCompare(String(other[key])));
  }
}
