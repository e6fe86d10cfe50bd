/*
 * Shows one watched flight, checks its load again when asked and passes on the wish to remove it.
 * Day, route and arrival are computed from the `watcher` input, while the status is the card's own
 * signal, set by `update`. That method sends the check through `OutcomeService`, takes status and
 * time from the answer and reports the attempt. `delete` emits and reports, and leaves the removal
 * to the listener. Both do nothing without an `api_id`.
 */
import { Component, computed, inject, input, linkedSignal, output, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { interval, map } from 'rxjs';
import { nightsBetween, readDay, shownWeekdayAndYear } from '@app/core/dates/day';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { reports } from '@app/core/services/reports';
import { OutcomeService } from '@app/core/store/outcome.service';
import { AirlineMarkComponent } from '@app/core/widgets/airline-mark.component';
import { RouteEndComponent } from '@app/flights/card/route-end.component';
import { SeatLoadComponent } from '@app/flights/loads/seat-load.component';
import { FlightWatcher, LoadCheckStatus } from '@app/watchlist/store/flight-watchlist.model';
import { selectAnalyticsMember } from '@app/watchlist/store/watchlist.selectors';
import { WatchlistService } from '@app/watchlist/store/watchlist.service';
import { timeAgo } from './time-ago';
import { WatchlistHelper } from './watchlist.helper';

const MINUTE = 60_000;

/** A watched flight, and how many seats it had when the member last asked. */
@Component({
  selector: 'flight-watchlist',
  imports: [AirlineMarkComponent, IonButton, IonSpinner, RouteEndComponent, SeatLoadComponent, TranslatePipe],
  templateUrl: './flight-watchlist-card.component.html',
  styleUrl: './flight-watchlist-card.component.scss',
})
export class FlightWatchlistCardComponent {
  readonly watcher = input.required<FlightWatcher>();
  readonly deleteClick = output<{ apiId: string; id: FlightWatcher['id'] }>();

  private readonly store = inject(Store);
  private readonly outcomes = inject(OutcomeService);
  private readonly watchlistService = inject(WatchlistService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly translate = inject(TranslateService);
  private readonly watchlistHelper = inject(WatchlistHelper);

  private readonly analyticsMember = this.store.selectSignal(selectAnalyticsMember);
  /**
   * Follows the input and can be written too: a check sets a newer time, and a new `watcher`
   * replaces it with its own.
   */
  private readonly updatedAt = linkedSignal(() => this.watcher().updated_at);
  /**
   * Ticks once a minute, so that "3 minutes ago" grows older without a new answer. Between ticks
   * it lags: a check at 10:00:40 may be compared with 10:00:00, which `timeAgo` caps to "a few
   * seconds ago".
   */
  private readonly now = toSignal(interval(MINUTE).pipe(map(Date.now)), { initialValue: Date.now() });

  protected readonly flight = computed(() => this.watcher().watching_data);
  protected readonly date = computed(() => {
    const day = readDay(this.flight().departureDate);
    return day && shownWeekdayAndYear(day);
  });
  protected readonly ends = computed(() => {
    const flight = this.flight();
    return [
      endOf(flight.departureTime, flight.departureAirportCode, flight.departureAirportName),
      endOf(flight.arrivalTime, flight.arrivalAirportCode, flight.arrivalAirportName),
    ];
  });
  /**
   * June 7 to June 9 gives 2. A flight over the date line can land on the day before, which would
   * be -1 and is raised to 0; an unknown day gives 0 as well.
   */
  protected readonly daysLater = computed(() => {
    const [departure, arrival] = [this.flight().departureDate, this.flight().arrivalDate].map(readDay);
    return departure && arrival ? Math.max(nightsBetween(departure, arrival), 0) : 0;
  });

  /**
   * Not taken from the watcher, even if that knows an earlier load: the card speaks of checks made
   * while it is open. The text is translated once, at creation.
   */
  protected readonly lastStatus = signal<string>(this.translate.instant('watchlist.unchecked'));
  protected readonly lastUpdate = computed(() => {
    const updatedAt = this.updatedAt();
    return updatedAt && timeAgo(updatedAt, this.now());
  });
  protected readonly updateLoading = signal(false);

  /** Has the load checked now. */
  protected async update(): Promise<void> {
    const { api_id } = this.watcher();
    // The request is addressed by `api_id`. The flag is set before the first `await`, so even a
    // second click right after the first one stops here.
    if (!api_id || this.updateLoading()) return;
    this.updateLoading.set(true);
    const end = await this.outcomes.ofCall(() => this.watchlistService.updateFlightLoadWatcher(api_id));
    this.updateLoading.set(false);
    // After a refusal or an unusable answer there is nothing to read, and the old status and time
    // stay.
    if (end?.answer) {
      const { updated_at, watching_data } = end.answer.watcher;
      // The status may be null or absent, and `textOf` needs an object to take apart. For an empty
      // one it gives undefined, which keeps the old text.
      const status = this.textOf(watching_data?.last_load_check_status ?? {});
      if (status) this.lastStatus.set(status);
      if (updated_at) this.updatedAt.set(updated_at);
    }
    // Reached after failed checks too: the event counts attempts, not successes.
    this.log('update');
  }

  protected delete(): void {
    const { api_id: apiId, id } = this.watcher();
    if (!apiId) return;
    this.deleteClick.emit({ apiId, id });
    this.log('delete');
  }

  /**
   * A face wins over a value: `fair` reads the text `watchlist.seat_status.fair`, and "42/264"
   * without a face becomes "42 of 264".
   */
  private textOf({ face, value }: LoadCheckStatus): string | undefined {
    if (face) return this.translate.instant(`watchlist.seat_status.${face}`);
    return value && this.watchlistHelper.parseFlightLoad(value);
  }

  /**
   * The member is read when the event is sent, not when the card is made. `update` gives the event
   * `update_watchlist`.
   */
  private readonly log = reports((action: 'update' | 'delete') => {
    void this.analyticsService.logEvent(`${action}_watchlist`, {
      line_of_business: 'Flights',
      item_name: `Flights ${action} watchlist`,
      user_action: action,
      ...this.analyticsMember(),
    });
  });
}

/** `when` as "10:45 am". */
function endOf(when = '', code?: string, city?: string) {
  // Gives "10:45" and "am" apart. An unknown time gives an empty `time` and no `meridian`.
  const [time, meridian] = when.split(' ');
  return { time, meridian, code, city };
}
