import { InjectionToken } from '@angular/core';

export const DATE_FORMAT = 'YYYY-MM-DD';
export const COLOR = 'primary';
export const WEEKS_FORMAT = ['S', 'M', 'T', 'W', 'T', 'F', 'S'];
export const MONTH_FORMAT = [
  'JAN',
  'FEB',
  'MAR',
  'APR',
  'MAY',
  'JUN',
  'JUL',
  'AUG',
  'SEP',
  'OCT',
  'NOV',
  'DEC',
];

export const PickMode = { SINGLE: 'single', RANGE: 'range', MULTI: 'multi' } as const;
export type PickMode = (typeof PickMode)[keyof typeof PickMode];

/** A date, milliseconds, or a text such as "2027-03-28". */
export type DateInput = Date | number | string;

export interface DateRange<Day> {
  from: Day;
  to: Day;
}

/** What is special about a day. */
export interface DayConfig {
  date: DateInput;
  marked?: boolean;
  /** Decides alone whether the day is closed. */
  disable?: boolean;
  title?: string;
  subTitle?: string;
  cssClass?: string;
  /** "Low", "Medium" or "High". */
  demandLevel?: string;
}

export interface CalendarModalOptions {
  id: string;
  /** The first open day. */
  from: DateInput;
  /** The last open day; 0 for none. */
  to: DateInput;
  pickMode: PickMode;
  /** Finishes by itself once enough days are picked. */
  autoDone: boolean;
  color: string;
  cssClass: string;
  /** 0: weeks begin on Sunday, 1: on Monday. */
  weekStart: 0 | 1;
  closeLabel: string;
  closeIcon: boolean;
  doneLabel: string;
  doneIcon: boolean;
  /** Opens the days before `from`, and loads their months. */
  canBackwardsSelected: boolean;
  isSaveHistory: boolean;
  /** Weekdays that are always closed; 0 is Sunday. */
  disableWeeks: number[];
  monthFormat: string;
  title: string;
  /** From Sunday on. */
  weekdays: string[];
  daysConfig: DayConfig[];
  /** How many months the first build adds. */
  step: number;
  showYearPicker: boolean;
  defaultTitle: string;
  defaultSubtitle: string;
  defaultScrollTo: DateInput;
  defaultDate: DateInput | null;
  defaultDates: DateInput[] | null;
  defaultDateRange: Partial<DateRange<DateInput>> | null;
  /** Fills the first and last week of a month with the days of its neighbours. */
  showAdjacentMonthDay: boolean;
  /** A start alone is a range of one day. */
  defaultEndDateToStartDate: boolean;
  clearLabel: string | null;
  maxMultiDates: number | null;
}

/** Lies under the options of every caller. */
export const DEFAULT_CALENDAR_MODAL_OPTIONS = new InjectionToken<Partial<CalendarModalOptions>>(
  'DEFAULT_CALENDAR_MODAL_OPTIONS',
);

export interface CalendarDay {
  /** When the day begins here: midnight, or later where the clocks skip it. */
  time: number;
  isToday: boolean;
  title: string;
  subTitle: string;
  selected: boolean;
  isLastMonth: boolean;
  isNextMonth: boolean;
  marked: boolean;
  cssClass: string;
  demandLevel?: string;
  disable: boolean;
  isFirst: boolean;
  isLast: boolean;
}

export interface CalendarMonth {
  /** Seven to a row. */
  days: (CalendarDay | null)[];
  original: CalendarOriginal;
}

/** The head of a month. */
export interface CalendarOriginal {
  year: number;
  /** 0 is January. */
  month: number;
  /** The weekday of its first day; 0 is Sunday. */
  firstWeek: number;
  howManyDays: number;
  time: number;
  date: Date;
}

/** Start and end of a range, one day, or several. */
export type PickedDays = (CalendarDay | null)[];

/** A picked day as callers get it. */
export interface CalendarResult {
  time: number;
  unix: number;
  dateObj: Date;
  string: string;
  years: number;
  /** 1 is January. */
  months: number;
  date: number;
}

/** By the mode in which it was picked. */
export type CalendarPick = CalendarResult | DateRange<CalendarResult> | CalendarResult[];
