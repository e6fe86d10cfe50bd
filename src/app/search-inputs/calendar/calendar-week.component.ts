import { Component, computed, input } from '@angular/core';
import { WEEKS_FORMAT } from './calendar.model';

/** The letters of the weekdays above the months. */
@Component({
  selector: 'orvo-calendar-week',
  template: `
    @for (name of names(); track $index) {
      <span>{{ name }}</span>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(7, minmax(0, 1fr));
      color: var(--orvo-text-2);
      font: var(--orvo-type-badge);
      text-align: center;
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class CalendarWeekComponent {
  /** Seven, from Sunday on; anything else is ignored. */
  readonly weekArray = input(WEEKS_FORMAT);
  readonly weekStart = input<0 | 1>(0);

  protected readonly names = computed(() => {
    const names = this.weekArray().length === 7 ? this.weekArray() : WEEKS_FORMAT;
    return this.weekStart() ? [...names.slice(1), names[0]] : names;
  });
}
