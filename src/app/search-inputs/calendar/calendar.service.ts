import { inject, Injectable } from '@angular/core';
import dayjs from 'dayjs';
import {
  CalendarDay,
  CalendarModalOptions,
  CalendarMonth,
  CalendarOriginal,
  CalendarPick,
  CalendarResult,
  COLOR,
  DATE_FORMAT,
  DateInput,
  DayConfig,
  DEFAULT_CALENDAR_MODAL_OPTIONS,
  PickedDays,
  PickMode,
  WEEKS_FORMAT,
} from './calendar.model';

/** Days are told apart by when they begin here. That is not always midnight, nor 24 hours after the day before. */
const startOfDay = (date: DateInput) => dayjs(date).toDate().setHours(0, 0, 0, 0);

/** `WEEKS_FORMAT` in the member's language. */
const weekdayInitials = () =>
  WEEKS_FORMAT.map((_english, day) => dayjs().day(day).format('dd')[0].toUpperCase());

export const monthTitle = ({ original }: CalendarMonth, { monthFormat }: CalendarModalOptions) =>
  dayjs(original.time).format(monthFormat.replaceAll('y', 'Y'));

@Injectable({ providedIn: 'root' })
export class CalendarService {
  /** In months. */
  readonly DEFAULT_STEP = 12;

  private readonly defaults = inject(DEFAULT_CALENDAR_MODAL_OPTIONS, { optional: true });
  private readonly configsByDay = new WeakMap<DayConfig[], Map<number, DayConfig>>();

  /** The options of a caller, with all that they leave open. */
  safeOpt(options: Partial<CalendarModalOptions> = {}): CalendarModalOptions {
    const entries = Object.entries({ ...this.defaults, ...options }).filter(
      ([, value]) => value !== undefined,
    );
    const { from = Date.now(), ...given }: Partial<CalendarModalOptions> = Object.fromEntries(entries);
    return {
      id: '',
      from,
      to: 0,
      pickMode: PickMode.SINGLE,
      autoDone: false,
      color: COLOR,
      cssClass: '',
      weekStart: 0,
      closeLabel: 'CANCEL',
      closeIcon: false,
      doneLabel: 'DONE',
      doneIcon: false,
      canBackwardsSelected: false,
      isSaveHistory: false,
      disableWeeks: [],
      monthFormat: 'MMM YYYY',
      title: 'CALENDAR',
      weekdays: weekdayInitials(),
      daysConfig: [],
      step: this.DEFAULT_STEP,
      showYearPicker: false,
      defaultTitle: '',
      defaultSubtitle: '',
      showAdjacentMonthDay: true,
      defaultEndDateToStartDate: false,
      clearLabel: null,
      maxMultiDates: null,
      ...given,
      defaultScrollTo: options.defaultScrollTo || from,
      defaultDate: options.defaultDate || null,
      defaultDates: options.defaultDates || null,
      defaultDateRange: options.defaultDateRange || null,
    };
  }

  createOriginalCalendar(time: DateInput): CalendarOriginal {
    const first = dayjs(time).startOf('month');
    return {
      year: first.year(),
      month: first.month(),
      firstWeek: first.day(),
      howManyDays: first.daysInMonth(),
      time: first.valueOf(),
      date: first.toDate(),
    };
  }

  findDayConfig(day: DateInput, { daysConfig }: CalendarModalOptions): DayConfig | undefined {
    if (!daysConfig?.length) return undefined;
    let configs = this.configsByDay.get(daysConfig);
    if (!configs) {
      // Of two for one day the first holds.
      configs = new Map(daysConfig.map((config) => [startOfDay(config.date), config] as const).reverse());
      this.configsByDay.set(daysConfig, configs);
    }
    return configs.get(startOfDay(day));
  }

  /** `gridMonth`: in the grid of which month it stands. */
  createCalendarDay(time: number, options: CalendarModalOptions, gridMonth?: number): CalendarDay {
    const day = new Date(time);
    const month = day.getMonth();
    const config = this.findDayConfig(time, options);
    return {
      time,
      isToday: time === startOfDay(Date.now()),
      title: config?.title || options.defaultTitle || String(day.getDate()),
      subTitle: config?.subTitle || options.defaultSubtitle || '',
      selected: false,
      isLastMonth: (month + 1) % 12 === gridMonth,
      isNextMonth: (month + 11) % 12 === gridMonth,
      marked: config?.marked ?? false,
      cssClass: config?.cssClass ?? '',
      demandLevel: config?.demandLevel,
      disable: config?.disable ?? this.isClosed(day, options),
      isFirst: day.getDate() === 1,
      isLast: new Date(day.getFullYear(), month, day.getDate() + 1).getDate() === 1,
    };
  }

  /** A day that is picked from the start. None when the date cannot be read. */
  createPickedDay(date: DateInput | null | undefined, options: CalendarModalOptions): CalendarDay | null {
    return date && dayjs(date).isValid() ? this.createCalendarDay(startOfDay(date), options) : null;
  }

  createCalendarMonth(original: CalendarOriginal, options: CalendarModalOptions): CalendarMonth {
    const { year, month, firstWeek, howManyDays } = original;
    const before = (firstWeek - options.weekStart + 7) % 7;
    const after = (7 - ((before + howManyDays) % 7)) % 7;
    const length = before + howManyDays + (options.showAdjacentMonthDay ? after : 0);
    const days = Array.from({ length }, (_cell, index) => {
      if (index < before && !options.showAdjacentMonthDay) return null;
      return this.createCalendarDay(new Date(year, month, index - before + 1).getTime(), options, month);
    });
    return { days, original };
  }

  createMonthsByPeriod(start: DateInput, count: number, options: CalendarModalOptions): CalendarMonth[] {
    const first = dayjs(start).startOf('month');
    return Array.from({ length: count }, (_month, index) =>
      this.createCalendarMonth(this.createOriginalCalendar(first.add(index, 'month').valueOf()), options),
    );
  }

  wrapResult(days: PickedDays, pickMode: PickMode): CalendarPick {
    const results = days.filter((day) => !!day).map(({ time }) => this.multiFormat(time));
    if (pickMode === PickMode.MULTI) return results;
    const [from, to = from] = results;
    return pickMode === PickMode.RANGE ? { from, to } : from;
  }

  multiFormat(time: number): CalendarResult {
    const day = dayjs(time);
    return {
      time,
      unix: day.unix(),
      dateObj: day.toDate(),
      string: day.format(DATE_FORMAT),
      years: day.year(),
      months: day.month() + 1,
      date: day.date(),
    };
  }

  private isClosed(
    day: Date,
    { from, to, canBackwardsSelected, disableWeeks }: CalendarModalOptions,
  ): boolean {
    const first = startOfDay(from);
    const isEarly = day.getTime() < first && !canBackwardsSelected;
    const isLate = !!to && day.getTime() > startOfDay(to);
    return isEarly || isLate || !(first > 0) || disableWeeks.includes(day.getDay());
  }
}
