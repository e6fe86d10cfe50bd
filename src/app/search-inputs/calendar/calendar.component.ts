import { Component, computed, inject, input, linkedSignal, output, signal } from '@angular/core';
import { ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import dayjs, { Dayjs } from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import toObject from 'dayjs/plugin/toObject';
import { addIcons } from 'ionicons';
import {
  chevronBackOutline,
  chevronDownOutline,
  chevronForwardOutline,
  chevronUpOutline,
} from 'ionicons/icons';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { CalendarMonthComponent } from './calendar-month.component';
import { CalendarMonthPickerComponent } from './calendar-month-picker.component';
import { CalendarWeekComponent } from './calendar-week.component';
import {
  CalendarDay,
  CalendarModalOptions,
  CalendarResult,
  DATE_FORMAT,
  DateRange,
  PickedDays,
  PickMode,
} from './calendar.model';
import { CalendarService, monthTitle } from './calendar.service';
import { DayKeysDirective } from './day-keys.directive';

dayjs.extend(customParseFormat);
dayjs.extend(toObject);

interface CalendarOptions extends CalendarModalOptions {
  showToggleButtons: boolean;
  showMonthPicker: boolean;
  /** Twelve labels. */
  monthPickerFormat: string[];
}

/** A day as text, as milliseconds, as its parts, as a date, or as a value of the date library. */
type DateValue = string | number | ReturnType<Dayjs['toObject']> | Date | Dayjs;
type CalendarValue = DateValue | DateRange<DateValue> | DateValue[];

/** A calendar within a page: one month at a time, and a form control for what is picked. */
@Component({
  selector: 'orvo-calendar',
  imports: [
    CalendarMonthComponent,
    CalendarMonthPickerComponent,
    CalendarWeekComponent,
    DayKeysDirective,
    PAGE_PARTS,
    TranslatePipe,
  ],
  templateUrl: './calendar.component.html',
  styleUrl: './calendar.component.scss',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: CalendarComponent, multi: true }],
})
export class CalendarComponent implements ControlValueAccessor {
  private readonly calSvc = inject(CalendarService);

  /** How a day is written when `type` is "string". */
  readonly format = input(DATE_FORMAT);
  readonly type = input<'string' | 'time' | 'object' | 'date' | 'dayjs'>('string');
  readonly readonly = input(false);
  readonly options = input<Partial<CalendarOptions>>({});

  /* eslint-disable @angular-eslint/no-output-native */
  readonly change = output<CalendarValue>();
  readonly monthChange = output<{ oldMonth: CalendarResult; newMonth: CalendarResult }>();
  readonly select = output<CalendarDay>();
  readonly selectStart = output<CalendarDay>();
  readonly selectEnd = output<CalendarDay>();
  /* eslint-enable */

  protected readonly settings = computed(() => this.calSvc.safeOpt(this.options()));
  protected readonly showToggleButtons = computed(() => this.options().showToggleButtons ?? true);
  protected readonly showMonthPicker = computed(() => this.options().showMonthPicker ?? true);
  protected readonly view = linkedSignal<boolean, 'days' | 'month'>({
    source: this.showMonthPicker,
    computation: (isOffered, previous) => (isOffered && previous?.value) || 'days',
  });

  private readonly first = signal(dayjs().startOf('month'));
  protected readonly month = computed(
    () => this.calSvc.createMonthsByPeriod(this.first().valueOf(), 1, this.settings())[0],
  );
  protected readonly title = computed(() => monthTitle(this.month(), this.settings()));
  protected readonly name = computed(() => this.first().format('MMMM YYYY'));
  protected readonly canBack = computed(() => {
    const { from } = this.settings();
    return !from || this.view() === 'month' || this.first().isAfter(from);
  });
  protected readonly canNext = computed(() => {
    const { to } = this.settings();
    return !to || this.view() === 'month' || this.first().isBefore(to);
  });

  protected readonly picked = signal<PickedDays>([null, null]);
  protected touchStart?: Touch;
  private reportChange: (value: CalendarValue) => void = () => undefined;
  protected reportTouched: () => void = () => undefined;

  constructor() {
    addIcons({ chevronBackOutline, chevronDownOutline, chevronForwardOutline, chevronUpOutline });
  }

  getViewDate(): DateValue {
    return this.toValue(this.first());
  }

  setViewDate(value: DateValue): void {
    this.first.set(this.read(value).startOf('month'));
  }

  writeValue(value: CalendarValue | null): void {
    const { from, to } = (value ?? {}) as Partial<DateRange<DateValue>>;
    const values = {
      single: [value as DateValue, null],
      range: [from, to],
      multi: Array.isArray(value) ? value : [null, null],
    }[this.settings().pickMode];
    const days = values.map((day) =>
      this.calSvc.createPickedDay(day && this.read(day).valueOf(), this.settings()),
    );
    this.picked.set(days);
    if (value) this.first.set(dayjs(days.find((day) => !!day)?.time).startOf('month'));
  }

  registerOnChange(report: (value: CalendarValue) => void): void {
    this.reportChange = report;
  }

  registerOnTouched(report: () => void): void {
    this.reportTouched = report;
  }

  protected onChanged(days: PickedDays): void {
    this.picked.set(days);
    const values = days.filter((day) => !!day).map(({ time }) => this.toValue(dayjs(time)));
    const [from, to] = values;
    const { pickMode } = this.settings();
    if (pickMode === PickMode.RANGE && !to) return;
    const value = { single: from, range: { from, to }, multi: values }[pickMode];
    this.reportChange(value);
    this.change.emit(value);
  }

  protected switchView(): void {
    this.view.update((view) => (view === 'days' ? 'month' : 'days'));
  }

  protected prev(): void {
    if (this.view() === 'days') this.backMonth();
    else if (this.first().year() > 1970) this.first.update((month) => month.subtract(1, 'year'));
  }

  protected next(): void {
    if (this.view() === 'days') this.nextMonth();
    else this.first.update((month) => month.add(1, 'year'));
  }

  protected monthOnSelect(index: number): void {
    this.view.set('days');
    this.turnTo(this.first().month(index));
  }

  /** Turns the page for the day that a key leads to. */
  protected showDay(time: number): void {
    if (this.first().isBefore(time) ? this.canNext() : this.canBack())
      this.turnTo(dayjs(time).startOf('month'));
  }

  protected endTouch(end: Touch): void {
    if (!this.touchStart) return;
    const deltaX = end.clientX - this.touchStart.clientX;
    const deltaY = end.clientY - this.touchStart.clientY;
    if (Math.abs(deltaX) > Math.max(50, Math.abs(deltaY))) this.swipeEvent({ deltaX });
  }

  private swipeEvent({ deltaX }: { deltaX: number }): void {
    if (deltaX < 0 && this.canNext()) this.nextMonth();
    if (deltaX > 0 && this.canBack()) this.backMonth();
  }

  private backMonth(): void {
    this.turnTo(this.first().subtract(1, 'month'));
  }

  private nextMonth(): void {
    this.turnTo(this.first().add(1, 'month'));
  }

  private turnTo(month: Dayjs): void {
    const [oldMonth, newMonth] = [this.first(), month].map((day) => this.calSvc.multiFormat(day.valueOf()));
    this.monthChange.emit({ oldMonth, newMonth });
    this.first.set(month);
  }

  private toValue(day: Dayjs): DateValue {
    const values = {
      string: () => day.format(this.format()),
      time: () => day.valueOf(),
      object: () => day.toObject(),
      date: () => day.toDate(),
      dayjs: () => day,
    };
    return values[this.type()]();
  }

  private read(value: DateValue): Dayjs {
    if (this.type() === 'string') return dayjs(value as string, this.format());
    if (this.type() !== 'object') return dayjs(value as Date);
    const { years, months, date } = value as ReturnType<Dayjs['toObject']>;
    return dayjs(new Date(years, months, date));
  }
}
