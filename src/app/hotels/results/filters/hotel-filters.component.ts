import { Component, input } from '@angular/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { HotelsMeta } from '@app/hotels/results/hotel-results.model';
import { PageSearches } from '@app/hotels/results/page-searches';
import { HotelSearch } from '@app/hotels/search/hotel-search.model';

/** Filters and sorts the results page below it at once, with each change. */
@Component({
  selector: 'hotel-filters',
  imports: [DialogueHeaderComponent],
  template: `<orvo-dialogue-header />`,
})
export class HotelFiltersComponent {
  /** The page's own, which changes with the form. */
  readonly hotelSearch = input.required<HotelSearch>();
  readonly meta = input.required<HotelsMeta>();
  readonly searches = input.required<PageSearches>();

  /** True when the member has confirmed the filters. */
  readonly dismiss = dismissal<true>();
}
