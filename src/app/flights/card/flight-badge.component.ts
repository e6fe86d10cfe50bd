import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

export enum FlightBadgeType {
  CHEAPEST = 'cheapest',
  MOST_AVAILABILITY = 'most_availability',
  FASTEST = 'fastest',
  OVERNIGHT = 'overnight',
  SOLD_OUT = 'sold_out',
  ARRIVES_1_DAY_LATER = 'arrives_1_day_later',
  ARRIVES_N_DAYS_LATER = 'arrives_n_days_later',
}

/** Those without one are grey. */
const colors: Partial<Record<FlightBadgeType, string>> = {
  [FlightBadgeType.CHEAPEST]: 'success',
  [FlightBadgeType.MOST_AVAILABILITY]: 'primary',
  [FlightBadgeType.FASTEST]: 'tertiary',
  [FlightBadgeType.OVERNIGHT]: 'danger',
  [FlightBadgeType.ARRIVES_1_DAY_LATER]: 'outline',
  [FlightBadgeType.ARRIVES_N_DAYS_LATER]: 'outline',
};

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
  readonly type = input.required<FlightBadgeType | `${FlightBadgeType}`>();
  readonly dayDifference = input(0);

  protected readonly className = computed(() => `badge ${colors[this.type()] ?? ''}`);
}
