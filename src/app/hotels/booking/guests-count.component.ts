import { Component, computed, input } from '@angular/core';
import { totalGuestsFromParam } from '@app/hotels/search/guests-param.model';

/** How many people a guests text counts. */
@Component({ selector: 'guests-count', template: '{{ count() }}' })
export class GuestsCountComponent {
  readonly guestsParam = input<string>();

  protected readonly count = computed(() => {
    const guests = this.guestsParam();
    return guests ? totalGuestsFromParam(decodeURIComponent(guests).replace(/[[\]]/g, '')) : 0;
  });
}
