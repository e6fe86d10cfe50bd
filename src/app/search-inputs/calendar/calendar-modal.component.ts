import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  Component,
  computed,
  effect,
  inject,
  Injector,
  input,
  linkedSignal,
  OnInit,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import type { InfiniteScrollCustomEvent, ScrollCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import { addIcons } from 'ionicons';
import { arrowForwardOutline, checkmarkOutline, close } from 'ionicons/icons';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { CalendarMonthComponent } from './calendar-month.component';
import { CalendarWeekComponent } from './calendar-week.component';
import {
  CalendarModalOptions,
  CalendarMonth,
  CalendarPick,
  DateInput,
  PickedDays,
  PickMode,
} from './calendar.model';
import { CalendarService, monthTitle } from './calendar.service';
import { DayKeysDirective } from './day-keys.directive';

dayjs.extend(advancedFormat);

/** How many months come at a time. */
const MORE = 3;

/** Not every phone knows when it is idle. */
const whenIdle = globalThis.requestIdleCallback ?? ((work: () => void) => setTimeout(work, 50));

/** How many months after the start a date lies; -1 when it is not later. */
function monthsUntil(date: DateInput, start: DateInput): number {
  const [day, first] = [dayjs(date), dayjs(start)];
  return day.isAfter(first) ? (day.year() - first.year()) * 12 + day.month() - first.month() : -1;
}

/** The date picker of all searches. It closes with what was picked, or with nothing. */
@Component({
  selector: 'orvo-calendar-modal',
  imports: [
    CalendarMonthComponent,
    CalendarWeekComponent,
    DayKeysDirective,
    DialogueHeaderComponent,
    IonInfiniteScroll,
    IonSpinner,
    NgTemplateOutlet,
    PAGE_PARTS,
    TranslatePipe,
  ],
  templateUrl: './calendar-modal.component.html',
  styleUrl: './calendar-modal.component.scss',
  host: { '[class]': 'settings().cssClass' },
})
export class CalendarModalComponent implements OnInit {
  private readonly calSvc = inject(CalendarService);
  private readonly injector = inject(Injector);

  readonly options = input<Partial<CalendarModalOptions>>({});
  /** Whether the days wait for something that marks them. */
  readonly loading = input(false);
  /** Where the start and the end of a range are read. */
  readonly rangeBar = input<'header' | 'footer'>('header');

  private readonly content = viewChild.required(IonContent);

  protected readonly settings = computed(() => ({
    ...this.calSvc.safeOpt(this.options()),
    showAdjacentMonthDay: false,
  }));
  /** Other options build the months anew that are already there. */
  protected readonly calendarMonths = linkedSignal<CalendarModalOptions, CalendarMonth[]>({
    source: this.settings,
    computation: (settings, previous) => {
      const { from, step, defaultScrollTo } = settings;
      const first = monthsUntil(defaultScrollTo, from) + Math.max(step, this.calSvc.DEFAULT_STEP);
      const [start, count] = previous
        ? [previous.value[0].original.time, previous.value.length]
        : [from, first];
      return this.calSvc.createMonthsByPeriod(start, count, settings);
    },
  });
  /** Worked out once: each tap looks at all months again. */
  protected readonly boxes = computed(() =>
    this.calendarMonths().map((month) => ({
      month,
      title: monthTitle(month, this.settings()),
      weeks: Math.ceil(month.days.length / 7),
    })),
  );
  /** How many months have their days: one after the other gets them, so that the first stands at once. */
  protected readonly drawn = signal(1);
  protected readonly datesTemp = signal<PickedDays>([null, null]);
  protected readonly isRange = computed(() => this.settings().pickMode === PickMode.RANGE);
  protected readonly ends = computed(() => {
    const [start, end] = this.datesTemp().map((day) => day && dayjs(day.time).format('ddd, MMM Do'));
    return [start ?? 'Start Date', end ?? 'End Date'];
  });
  protected readonly canDone = computed(() => {
    const [start, end] = this.datesTemp();
    const isEnough = !this.isRange() || this.settings().defaultEndDateToStartDate || !!end;
    return !this.loading() && !!start && isEnough;
  });

  readonly dismiss = dismissal<CalendarPick>();
  /** While earlier months come in above what the member sees. */
  private isLocked = false;

  constructor() {
    addIcons({ arrowForwardOutline, checkmarkOutline, close });
    effect(() => {
      const isComplete = this.loading() || this.drawn() >= this.calendarMonths().length;
      if (!isComplete) whenIdle(() => this.drawn.update((count) => count + 1));
    });
    effect(() => {
      if (!this.loading()) untracked(() => this.scrollToDefaultDate());
    });
  }

  ngOnInit(): void {
    this.datesTemp.set(this.defaultDays());
    if (this.settings().canBackwardsSelected) this.backwardsMonth();
  }

  protected onChange(days: PickedDays): void {
    this.datesTemp.set(days);
    const { autoDone, pickMode } = this.settings();
    if (autoDone && pickMode !== PickMode.MULTI && this.canDone()) this.done();
  }

  protected done(): void {
    void this.dismiss(this.calSvc.wrapResult(this.datesTemp(), this.settings().pickMode));
  }

  protected onCancel(): void {
    void this.dismiss();
  }

  protected nextMonth({ target }: InfiniteScrollCustomEvent): void {
    target.disabled = !this.addMonths();
    void target.complete();
  }

  /** Loads months until the day is there, if it can be reached. */
  protected showDay(time: number): void {
    const last = () => dayjs(this.calendarMonths().at(-1)?.original.time).endOf('month');
    while (last().isBefore(time) && this.addMonths());
    const { canBackwardsSelected } = this.settings();
    while (canBackwardsSelected && time < this.calendarMonths()[0].original.time && this.backwardsMonth());
    this.drawn.set(this.calendarMonths().length);
  }

  protected async onScroll({ detail, target }: ScrollCustomEvent): Promise<void> {
    if (this.isLocked || detail.scrollTop > 200 || detail.velocityY >= 0) return;
    this.isLocked = true;
    const scroller = await target.getScrollElement();
    const height = scroller.scrollHeight;
    this.backwardsMonth();
    // The same days stay in view.
    afterNextRender(
      () => {
        scroller.scrollTop += scroller.scrollHeight - height;
        this.isLocked = false;
      },
      { injector: this.injector },
    );
  }

  /** Tells whether there are any after the last one. */
  private addMonths(): boolean {
    const { to } = this.settings();
    const last = dayjs(this.calendarMonths().at(-1)?.original.time);
    if (to && last.isAfter(dayjs(to).subtract(1, 'month'))) return false;
    const more = this.calSvc.createMonthsByPeriod(last.add(1, 'month').valueOf(), MORE, this.settings());
    this.calendarMonths.update((months) => [...months, ...more]);
    return true;
  }

  private backwardsMonth(): boolean {
    const first = this.calendarMonths()[0].original.time;
    if (first <= 0) return false;
    const start = dayjs(first).subtract(MORE, 'month').valueOf();
    const earlier = this.calSvc.createMonthsByPeriod(start, MORE, this.settings());
    this.calendarMonths.update((months) => [...earlier, ...months]);
    this.drawn.update((count) => count + MORE);
    return true;
  }

  /** What is picked when the calendar opens. Days that are closed by now stay picked. */
  private defaultDays(): PickedDays {
    const { pickMode, defaultDate, defaultDates, defaultDateRange } = this.settings();
    const day = (date?: DateInput | null) => this.calSvc.createPickedDay(date, this.settings());
    if (pickMode === PickMode.SINGLE) return [day(defaultDate), null];
    if (pickMode === PickMode.RANGE) return [day(defaultDateRange?.from), day(defaultDateRange?.to)];
    return defaultDates?.map(day).filter((picked) => !!picked) ?? [];
  }

  private scrollToDefaultDate(): void {
    const index = monthsUntil(this.settings().defaultScrollTo, this.calendarMonths()[0].original.time);
    if (index < 1) return;
    setTimeout(() => {
      const month = document.getElementById(`month-${index}`);
      void this.content().scrollToPoint(0, month?.offsetTop, 128);
    }, 300);
  }
}
