/*
 * Runs a search for free seats and opens its results in a dialogue. The search form hands over its
 * values, `search` sends them and then fetches the flights under the `search_id` of the reply.
 * `isSearching` spans both calls: it keeps a second search from starting and takes part in showing
 * the loading state. The watchlist is requested at once, on construction.
 */
import { Component, inject, signal } from '@angular/core';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { loadingWhile } from '@app/core/pages/loading-while';
import { isPageShown } from '@app/core/pages/while-shown';
import { AlertHelper } from '@app/core/services/alert.helper';
import { MessageErrorHandler } from '@app/core/services/message-error.handler';
import { OutcomeService } from '@app/core/store/outcome.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { SearchFlightService } from '@app/flights/results/search-flight.service';
import { loadFlightWatchlist } from '@app/watchlist/store/flight-watchlist.actions';
import { CheckLoadsSearchComponent } from './check-loads-search.component';
import { CheckLoadsSavedComponent } from './saved/check-loads-saved.component';

/**
 * Used twice: to fetch the code ahead and to open the dialogue. A module is loaded once, so the
 * second import gets the same one.
 */
const loadResults = () =>
  import('./results/check-loads-results.component').then((m) => m.CheckLoadsResultsComponent);

/** Looks up the free seats of an airline's flights on a day. Those that matter can be kept. */
@Component({
  selector: 'orvo-flights-check-loads',
  imports: [
    CheckLoadsSavedComponent,
    CheckLoadsSearchComponent,
    IonLabel,
    IonSegment,
    IonSegmentButton,
    PAGE_PARTS,
    TranslatePipe,
  ],
  templateUrl: './flights-check-loads.page.html',
  host: { class: 'form-page' },
})
export class FlightsCheckLoadsPageComponent {
  private readonly outcomes = inject(OutcomeService);
  private readonly searchFlightService = inject(SearchFlightService);
  private readonly dialogues = inject(DialogueService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly messageErrorHandler = inject(MessageErrorHandler);
  private readonly isShown = isPageShown();

  protected readonly optionSelected = signal<'newSearch' | 'savedSearches'>('newSearch');
  private readonly isSearching = signal(false);

  constructor() {
    inject(Store).dispatch(loadFlightWatchlist());
    inject(BackgroundService).fetchAhead(loadResults);
    // Both have to hold, so a search that is still running shows no loading once the page is out
    // of sight.
    loadingWhile(() => this.isShown() && this.isSearching());
  }

  /**
   * A call during a running search is ignored, not queued.
   */
  protected async search(params: object): Promise<void> {
    if (this.isSearching()) return;
    this.isSearching.set(true);
    // `switchMap` chains the two requests into one call, so a failure of either arrives in the
    // same `end`.
    const end = await this.outcomes.ofCall(() =>
      this.searchFlightService
        .search('check_loads', params)
        .pipe(
          switchMap(({ search_id }) => this.searchFlightService.getFlights('check_loads', search_id, '1')),
        ),
    );
    // Reset before the early returns below; otherwise a failure, or leaving the page, would block
    // every later search.
    this.isSearching.set(false);
    // The answer may come after the member has left the page; then neither a message nor a
    // dialogue appears.
    if (!end || !this.isShown()) return;
    if (end.failure) return void this.alertHelper.tellFailure(this.messageErrorHandler.reasonOf(end.failure));
    // The key has to match the name of an input of the results component.
    const inputs = { searchData: end.answer };
    await this.dialogues.open(loadResults(), { heading: _('flex.select_flights'), inputs });
  }
}
