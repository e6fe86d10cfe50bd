import { Component, computed, input } from '@angular/core';
import { plainGuestsParam, totalGuestsFromParam } from '@app/hotels/search/guests-param.model';

/** How many people a guests text counts. */
@Component({ selector: 'guests-count', template: '{{ count() }}' })
export class GuestsCountComponent {
  readonly guestsParam = input<string>();

  readonly count = computed(() => totalGuestsFromParam(plainGuestsParam(this.guestsParam())) || 0);
}
