import { Component, computed, input, output } from '@angular/core';
import dayjs from 'dayjs';
import { CalendarMonth, COLOR, MONTH_FORMAT } from './calendar.model';

/** The months of the year that is shown. */
@Component({
  selector: 'orvo-calendar-month-picker',
  template: `
    @for (label of labels(); track $index) {
      <button
        type="button"
        [class.this-month]="$index === thisMonth()"
        [attr.aria-label]="names[$index]"
        (click)="select.emit($index)"
      >
        {{ label }}
      </button>
    }
  `,
  styleUrl: './calendar-month-picker.component.scss',
  host: { '[class]': '"ion-color-" + color()' },
})
export class CalendarMonthPickerComponent {
  private readonly today = dayjs();

  readonly month = input.required<CalendarMonth>();
  readonly color = input(COLOR);
  /** Twelve; anything else is ignored. */
  readonly monthFormat = input(MONTH_FORMAT);

  /** 0 is January. */
  // eslint-disable-next-line @angular-eslint/no-output-native
  readonly select = output<number>();

  protected readonly names = MONTH_FORMAT.map((_label, month) => dayjs().month(month).format('MMMM'));
  protected readonly labels = computed(() =>
    this.monthFormat().length === 12 ? this.monthFormat() : MONTH_FORMAT,
  );
  protected readonly thisMonth = computed(() =>
    this.month().original.year === this.today.year() ? this.today.month() : undefined,
  );
}
