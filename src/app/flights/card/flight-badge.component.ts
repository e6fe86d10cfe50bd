/*
 * Shows a translated label for one trait of a flight, coloured by a class that is looked up by its
 * kind.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The colour of each kind. Those without one are grey. */
const colors = {
  cheapest: 'success',
  most_availability: 'primary',
  fastest: 'tertiary',
  overnight: 'danger',
  sold_out: '',
  arrives_1_day_later: 'outline',
  arrives_n_days_later: 'outline',
};
/**
 * Taken from the table, so a kind missing there is refused by the compiler.
 */
export type FlightBadgeType = keyof typeof colors;

/** What is special about a flight. */
@Component({
  selector: 'orvo-flight-badge',
  imports: [TranslatePipe],
  template: `{{
    'flights.badges.' + type() | translate: { number: dayDifference(), count: dayDifference() }
  }}`,
  host: { '[class]': 'className()' },
})
export class FlightBadgeComponent {
  readonly type = input.required<FlightBadgeType>();
  readonly dayDifference = input(0);

  /**
   * `cheapest` becomes "badge success", and `overnight` becomes "badge danger".
   */
  protected readonly className = computed(() => `badge ${colors[this.type()]}`);
}
