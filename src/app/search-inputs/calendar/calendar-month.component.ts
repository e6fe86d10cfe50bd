import { Component, computed, inject, input, output, signal, Signal } from '@angular/core';
import { _, TranslateService } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { CalendarDay, CalendarMonth, COLOR, PickedDays, PickMode } from './calendar.model';

const demandNames: Record<string, string> = {
  Low: _('calendar.low_demand'),
  Medium: _('calendar.medium_demand'),
  High: _('calendar.high_demand'),
};

/** The days of a month. A tap picks by the rules of the mode; whoever shows the month holds what is picked. */
@Component({
  selector: 'orvo-calendar-month',
  templateUrl: './calendar-month.component.html',
  styleUrl: './calendar-month.component.scss',
})
export class CalendarMonthComponent {
  private readonly translate = inject(TranslateService);

  readonly month = input.required<CalendarMonth>();
  readonly pickMode = input<PickMode>(PickMode.SINGLE);
  readonly readonly = input(false);
  readonly color = input(COLOR);
  readonly maxMultiDates = input<number | null>(null);
  /** One signal for all months of a calendar: a tap then reaches only those that it changes. */
  readonly picked = input<Signal<PickedDays>>(signal([null, null]));

  /* eslint-disable @angular-eslint/no-output-native */
  readonly select = output<CalendarDay>();
  readonly selectStart = output<CalendarDay>();
  readonly selectEnd = output<CalendarDay>();
  /** What is picked after a tap. */
  readonly change = output<PickedDays>();
  /* eslint-enable */

  protected readonly name = computed(() => dayjs(this.month().original.time).format('MMMM YYYY'));
  /** Without the empty cells before the first day. */
  protected readonly weeks = computed(() => {
    const { days } = this.month();
    return Array.from({ length: Math.ceil(days.length / 7) }, (_week, index) =>
      days.slice(index * 7, index * 7 + 7).filter((day) => !!day),
    );
  });

  /**
   * The times of what is picked, as far as this month shows any of it: other months stay as they are. What lies before
   * or after it stands just outside it.
   */
  private readonly times = computed(
    () => {
      const { days, original } = this.month();
      const before = (days[0] ?? original).time - 1;
      const after = days[days.length - 1]!.time + 1;
      const times = this.picked()().map((day) => day && Math.min(Math.max(day.time, before), after));
      const isWithin = times.some((time) => time && before < time && time < after);
      return isWithin || (times[0] === before && times[1] === after) ? times : [];
    },
    { equal: (one, other) => one.join() === other.join() },
  );

  protected onSelected(day: CalendarDay): void {
    if (this.readonly() || day.disable) return;
    day.selected = true;
    this.select.emit(day);
    this.change.emit(this.pick(day));
  }

  protected isSelected(time: number): boolean {
    return this.times().includes(time);
  }

  protected isStartSelection({ time }: CalendarDay): boolean {
    const [start, end] = this.times();
    return this.isRange() && time === start && !!end;
  }

  protected isEndSelection({ time }: CalendarDay): boolean {
    return this.isRange() && time === this.times()[1];
  }

  protected isBetween({ time }: CalendarDay): boolean {
    const [start, end] = this.times();
    return this.isRange() && !!start && !!end && start < time && time < end;
  }

  protected dotOf({ demandLevel }: CalendarDay): string {
    return this.isRange() && demandLevel ? `demand day-${demandLevel}`.toLowerCase() : '';
  }

  /** What a screen reader hears of a day: its date, its demand, and how it is picked. */
  protected nameOf(day: CalendarDay): string {
    const [start, end] = this.times();
    const marks = [
      demandNames[day.demandLevel ?? ''],
      !this.isRange() && this.isSelected(day.time) && _('calendar.picked'),
      this.isRange() && day.time === start && _('calendar.start'),
      this.isRange() && day.time === end && _('calendar.end'),
      this.isBetween(day) && _('calendar.between'),
    ].filter((mark) => !!mark);
    const date = dayjs(day.time).format('MMMM DD, YYYY');
    return [date, ...marks.map((mark) => this.translate.instant(mark as string))].join(', ');
  }

  private isRange(): boolean {
    return this.pickMode() === PickMode.RANGE;
  }

  private pick(day: CalendarDay): PickedDays {
    const picked = this.picked()();
    switch (this.pickMode()) {
      case PickMode.SINGLE:
        return [day, null];
      case PickMode.RANGE:
        return this.pickInRange(day, picked);
      case PickMode.MULTI: {
        const days = picked.filter((other) => !!other);
        const others = days.filter(({ time }) => time !== day.time);
        const isFull = days.length >= (this.maxMultiDates() || Infinity);
        return isFull || others.length < days.length ? others : [...days, day];
      }
    }
  }

  private pickInRange(day: CalendarDay, [start, end]: PickedDays): PickedDays {
    if (!start || end) {
      this.selectStart.emit(day);
      return [day, null];
    }
    if (day.time > start.time) {
      this.selectEnd.emit(day);
      return [start, day];
    }
    this.selectEnd.emit(start);
    this.selectStart.emit(day);
    return [day, start];
  }
}
