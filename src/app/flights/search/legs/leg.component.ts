/*
 * Lets the member choose the airports and days of one leg, or of both legs of a round trip, and
 * writes them into the control that all legs share. What comes from the airports or the calendar
 * goes through change, which replaces the whole list, and the signals read the control back.
 * Completed airports lead on to the calendar, except with several cities. For an authorization the
 * calendar opens by itself, and searchActive fires once the last day stands as picked.
 */
import { afterNextRender, Component, computed, DestroyRef, inject, input, output } from '@angular/core';
import { FormControl } from '@angular/forms';
import { _, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { calendarOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { shownDay, shownStay } from '@app/core/dates/day';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { controlValue } from '@app/core/forms/control-value';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { CalendarModalOptions, CalendarResult, DateRange } from '@app/search-inputs/calendar/calendar.model';
import { Leg, ToolKey, TripType } from '../flight-search.model';
import { ChosenAirports, FlightSegmentComponent, loadPlaces } from './flight-segment.component';
import {
  BookingWindowLimits,
  changeAirports,
  changeDates,
  getValidDate,
  isComplete,
  isFlyAnywhere,
} from './legs';

const loadCalendar = () =>
  import('@app/search-inputs/calendar/calendar-modal.component').then((m) => m.CalendarModalComponent);

/** One leg of a search, or both of a round trip. Between its airports and its date there is a place for what is wrong. */
@Component({
  selector: 'leg-component',
  imports: [FlightSegmentComponent, PAGE_PARTS],
  template: `
    @if (leg(); as leg) {
      <flight-segment
        [leg]="leg"
        [swap]="canSwap()"
        [isCobusAuthorization]="isCobusAuthorization()"
        [showsMissing]="showsMissing()"
        [toolKey]="toolKey()"
        (selectAirports)="onSelectAirports($event)"
      />
      <ng-content />
      <button type="button" class="pick" aria-haspopup="dialog" (click)="onDatesFocus()">
        <ion-icon name="calendar-outline" aria-hidden="true" />
        <span>{{ dates() }}</span>
      </button>
    }
  `,
  styleUrl: './leg.component.scss',
})
export class LegComponent {
  private readonly dialogues = inject(DialogueService);
  private readonly translate = inject(TranslateService);
  private readonly destroyRef = inject(DestroyRef);

  /** All legs of the search. */
  readonly control = input.required<FormControl<Leg[] | null>>();
  /** Which of them it is. */
  readonly segmentNumber = input(0);
  readonly typeOfTrip = input<TripType>('OW');
  /**
   * One window for each leg, by its index. While the list is empty, no window bounds the days.
   */
  readonly limits = input<BookingWindowLimits>([]);
  readonly toolKey = input.required<ToolKey>();
  /** Its airports are given, and the days are asked for at once. */
  readonly isCobusAuthorization = input(false);
  readonly showsMissing = input(false);

  /** The last day of an authorization is chosen. */
  readonly searchActive = output<true>();

  private readonly legs = controlValue(() => this.control());
  /**
   * Undefined while the control is empty or has no leg at this index; the template then draws
   * nothing.
   */
  protected readonly leg = computed(() => this.legs()?.[this.segmentNumber()]);
  protected readonly canSwap = computed(() => {
    const leg = this.leg();
    return this.typeOfTrip() !== 'MC' && !this.isCobusAuthorization() && !!leg && !isFlyAnywhere(leg);
  });
  protected readonly dates = computed(() => {
    const [checkinIso, checkoutIso] = this.days();
    return checkoutIso ? shownStay({ checkinIso, checkoutIso }) : shownDay(checkinIso);
  });
  /** The way back of a round trip is chosen here too. */
  private readonly days = computed(() => {
    // A round trip at index 0 takes legs 0 and 1, so two days come out; other types give one.
    const first = this.segmentNumber();
    const count = this.typeOfTrip() === 'RT' ? 2 : 1;
    return (this.legs() ?? []).slice(first, first + count).map(({ departure_date }) => departure_date);
  });

  constructor() {
    addIcons({ calendarOutline });
    inject(BackgroundService).fetchAhead(loadPlaces, loadCalendar);
    // Required inputs cannot be read in the constructor, so this waits for the first render. With
    // several cities there is one such component per leg, and each would open a calendar of its
    // own.
    afterNextRender(() => {
      if (this.isCobusAuthorization() && this.typeOfTrip() !== 'MC') void this.askForDates();
    });
  }

  protected onSelectAirports({ airports, displayCalendar }: ChosenAirports): void {
    const type = this.typeOfTrip();
    // The change must come first: the check below reads the leg back from the control and has to
    // see the new airports. After a departure alone the leg is incomplete and no calendar opens.
    this.change((legs) => changeAirports(legs, this.segmentNumber(), airports, type));
    const leg = this.leg();
    if (displayCalendar && leg && isComplete(leg) && type !== 'MC') void this.onDatesFocus();
  }

  protected async onDatesFocus(): Promise<void> {
    const isRange = this.typeOfTrip() === 'RT';
    const [from, to] = this.days();
    const options: Partial<CalendarModalOptions> = {
      ...this.openDays(),
      pickMode: isRange ? 'range' : 'single',
      defaultDate: from,
      defaultDateRange: isRange ? { from, to } : null,
      // A program may have closed the day that was chosen before it.
      defaultScrollTo: getValidDate(from, this.segmentNumber(), this.limits()),
      closeLabel: this.translate.instant('close'),
      doneLabel: this.translate.instant('select_dates'),
      // One day is chosen with one tap.
      autoDone: !isRange,
    };
    const picked = await this.dialogues.open(loadCalendar(), {
      heading: _('choose_dates'),
      inputs: { options },
      cssClass: 'ignores-taps',
    });
    // Closing the calendar without a choice gives nothing, and the legs stay untouched.
    if (picked) this.changeDates(picked as CalendarResult | DateRange<CalendarResult>);
  }

  /** Unless the member has gone back while the calendar was loading. */
  private async askForDates(): Promise<void> {
    // Loading first means that the check below comes after the wait. A failed load is swallowed
    // here, and onDatesFocus then asks for the calendar again.
    await loadCalendar().catch(() => undefined);
    if (!this.destroyRef.destroyed) await this.onDatesFocus();
  }

  private openDays(): Pick<Partial<CalendarModalOptions>, 'from' | 'to'> {
    const segment = this.segmentNumber();
    const limits = this.limits();
    const isMultiCity = this.typeOfTrip() === 'MC';
    // The one calendar of an authorized round trip has to reach the window of the way back. With
    // trips on days 4 and 8 and two days of leeway, it ends on day 10, not 6.
    const last = this.isCobusAuthorization() && !isMultiCity ? limits.at(-1) : limits[segment];
    const before = isMultiCity ? this.legs()?.[segment - 1]?.departure_date : undefined;
    // ISO days sort as text in order of time, so the last entry is the later bound. If the window
    // opens on day 11 and the leg before is on day 8, the calendar starts on day 11. Missing
    // bounds are filtered out, and with none left the start stays open.
    const earliest = [limits[segment]?.backward, before].filter((day) => !!day).sort();
    return { from: earliest.at(-1), to: last?.forward };
  }

  /**
   * The limits are read when the calendar closes, not when it opened, so windows that came
   * meanwhile count. The legs are read again after the change because changeDates may have moved a
   * day. For a round trip picked for days 4 and 5 whose way back opens on day 7, the second day
   * becomes 7, differs from the pick, and no search starts.
   */
  private changeDates(picked: CalendarResult | DateRange<CalendarResult>): void {
    const segment = this.segmentNumber();
    const days = ('from' in picked ? [picked.from, picked.to] : [picked]).map(({ string }) => string);
    this.change((legs) => changeDates(legs, segment, days, this.limits()));
    const legs = this.legs() ?? [];
    // Holds for 0 + 1 of one leg, 0 + 2 of a round trip and 2 + 1 of three cities.
    const isLast = segment + days.length === legs.length;
    // The member first sees those that had to give way.
    const isAsPicked = days.every((day, index) => legs[segment + index].departure_date === day);
    if (this.isCobusAuthorization() && isLast && isAsPicked) this.searchActive.emit(true);
  }

  /**
   * Setting a value from code does not make a control dirty, so that is done by hand, and first,
   * so that listeners to the new value already find it dirty. setValue also validates anew and
   * thereby drops errors that were set by hand.
   */
  private change(changed: (legs: Leg[]) => Leg[]): void {
    const control = this.control();
    control.markAsDirty();
    control.setValue(changed(control.value ?? []));
  }
}
