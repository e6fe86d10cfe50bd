/*
 * A button that adds a flight to the member's watchlist or takes it off again. What it shows is
 * derived from the store: the list tells whether the flight is watched, and the requests under way
 * whether it is being added, even by another button. `toggle` chooses between `add` and `remove`;
 * both dispatch an action, wait for its outcome and then load the list anew. The signal `doing`
 * covers the waits of this button that the store doesn't show.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { eye, eyeOutline } from 'ionicons/icons';
import { filter, firstValueFrom } from 'rxjs';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { reports } from '@app/core/services/reports';
import { selectUser } from '@app/core/store/auth/auth.selectors';
import { OutcomeService } from '@app/core/store/outcome.service';
import { ToolKey } from '@app/flights/search/flight-search.model';
import { FlightWatchlistActions } from '@app/watchlist/store/watchlist.actions';
import {
  selectAnalyticsMember,
  selectFlightWatchlist,
  selectFlightWatchlistPending,
  selectFlightsBeingWatched,
} from '@app/watchlist/store/watchlist.selectors';
import { WatchableFlight, watches, watchingOf } from './watched-flight';

/**
 * Watches the free seats of a flight, and stops that where `enableDelete` allows it. The page has to load the member's
 * watchlist, or flights that are watched already look as if they weren't.
 */
@Component({
  selector: 'flights-watchlist',
  imports: [IonIcon, IonSpinner, TranslatePipe],
  template: `
    <button
      type="button"
      class="text-button"
      [attr.aria-disabled]="!!busy() || (isWatched() && !enableDelete())"
      (click)="toggle()"
    >
      @if (busy()) {
        <ion-spinner name="crescent" aria-hidden="true" />
      } @else {
        <ion-icon [name]="isWatched() ? 'eye' : 'eye-outline'" aria-hidden="true" />
      }
      {{ label() | translate }}
    </button>
  `,
  styles: `
    ion-icon,
    ion-spinner {
      flex: none;
      width: 1.375rem;
      height: 1.375rem;
    }
  `,
})
export class FlightsWatchlistComponent {
  private readonly store = inject(Store);
  private readonly outcomes = inject(OutcomeService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly user = this.store.selectSignal(selectUser);
  private readonly analyticsMember = this.store.selectSignal(selectAnalyticsMember);
  private readonly watchlist = this.store.selectSignal(selectFlightWatchlist);
  private readonly isListPending = this.store.selectSignal(selectFlightWatchlistPending);
  private readonly beingWatched = this.store.selectSignal(selectFlightsBeingWatched);

  readonly toolKey = input.required<ToolKey>();
  readonly flight = input.required<WatchableFlight>();
  /** For flights that don't tell their day. */
  readonly selectedDate = input('');
  readonly enableDelete = input(false);

  /**
   * A flight may have several watchers, and `remove` goes through them all. As long as there is no
   * list, none is found.
   */
  private readonly watchers = computed(
    () => this.watchlist()?.filter((watcher) => watches(watcher, this.flight())) ?? [],
  );
  protected readonly isWatched = computed(() => this.watchers().length > 0);
  /** Also by the button of a page that was left meanwhile. */
  private readonly isAdding = computed(
    () => !!this.beingWatched()?.some((data) => watches({ watching_data: JSON.parse(data) }, this.flight())),
  );
  /**
   * A translation key, which serves both as the label and as the sign that this button is at work.
   */
  private readonly doing = signal<string | undefined>(undefined);
  /** What is being done with the flight, if anything. */
  protected readonly busy = computed(() => (this.isAdding() ? _('watchlist.adding_watcher') : this.doing()));
  protected readonly label = computed(() => {
    return this.busy() ?? (this.isWatched() ? _('watchlist.now_watching') : _('watchlist.add_to_watchlist'));
  });

  constructor() {
    addIcons({ eye, eyeOutline });
  }

  protected async toggle(): Promise<void> {
    // The button is marked by `aria-disabled` alone and still gets clicks, so a second tap has to
    // be stopped here.
    if (this.busy()) return;
    if (!this.isWatched()) await this.add();
    else if (this.enableDelete()) await this.remove();
    // Reached after success, failure and early returns alike; from here on the label follows the
    // store again.
    this.doing.set(undefined);
  }

  private async add(): Promise<void> {
    this.doing.set(_('watchlist.adding_watcher'));
    // A list that is still on its way may hold the flight.
    if (this.isListPending()) await this.listCame();
    // The list that came may hold the flight already, and a second watcher would be created for
    // it.
    if (this.isWatched()) return;
    this.logAdded();
    const { flightId, params } = watchingOf(this.flight(), this.selectedDate(), this.user()?.email);
    // `flightId` is the flight's data as JSON. `isAdding` parses such strings back to find out
    // whether they mean its own flight.
    const end = await this.outcomes.of(
      FlightWatchlistActions.createFlightWatchlist({ toolkey: this.toolKey(), params, flightId }),
      FlightWatchlistActions.createFlightWatchlistSuccess,
      FlightWatchlistActions.createFlightWatchlistFailure,
    );
    // Not awaited: the flight counts as watched already, and the list brings the ids that a
    // removal needs.
    if (end?.type === FlightWatchlistActions.createFlightWatchlistSuccess.type) void this.reload();
  }

  private async remove(): Promise<void> {
    this.doing.set(_('removing'));
    // One that was just watched has no ids until the list has come.
    if (this.watchers().some(({ api_id }) => !api_id)) await this.reload();
    // The loop keeps the array it started with, so watchers that leave the store meanwhile don't
    // make it skip one: with 1 and 3, removing 1 still leads on to 3.
    for (const { api_id, id } of this.watchers()) {
      // Even the new list has brought no id, and without one there is nothing to ask the API for.
      if (!api_id) return;
      // Here `flightId` is the watcher's own `id`, not the JSON that it means when adding.
      const end = await this.outcomes.of(
        FlightWatchlistActions.removeWatcher({ id: api_id, flightId: id }),
        FlightWatchlistActions.removeWatcherSuccess,
        FlightWatchlistActions.removeWatcherFailure,
      );
      // After a failure the remaining watchers are left alone, and the flight goes on being shown
      // as watched.
      if (end?.type !== FlightWatchlistActions.removeWatcherSuccess.type) return;
    }
    // A list that is still on its way would bring them back.
    void this.reload();
  }

  /**
   * The order matters: dispatching first marks the list as pending. Otherwise `listCame` would
   * find it at rest and resolve at once with the old one.
   */
  private reload(): Promise<void> {
    this.store.dispatch(FlightWatchlistActions.loadFlightWatchlist());
    return this.listCame();
  }

  /** Resolves with the newest list, whoever has asked for it. */
  private async listCame(): Promise<void> {
    const pending$ = this.store.select(selectFlightWatchlistPending);
    // The store tells its present state on subscription, so this resolves right away when nothing
    // is pending. The default keeps the promise from being rejected should the store complete
    // first.
    await firstValueFrom(pending$.pipe(filter((isPending) => !isPending)), { defaultValue: false });
  }

  /**
   * The member's fields are read at the time of the call and spread last, so they win over fixed
   * ones of the same name.
   */
  private readonly logAdded = reports(() => {
    void this.analyticsService.logEvent('add_watchlist', {
      line_of_business: 'Flights',
      item_name: 'Flights add to watchlist',
      user_action: 'add',
      ...this.analyticsMember(),
    });
  });
}
