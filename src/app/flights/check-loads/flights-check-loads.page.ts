import { Component, computed, inject, signal } from '@angular/core';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { loadingWhile } from '@app/core/pages/loading-while';
import { isPageShown } from '@app/core/pages/while-shown';
import { AlertHelper } from '@app/core/services/alert.helper';
import { OwnRequest } from '@app/core/store/own-request';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import * as FlightResultsActions from '@app/flights/results/flight-results.actions';
import { clearErrors, nameError, newSearchForm } from '@app/flights/search/search-form';
import { MessageErrorHandler } from '@app/flights/tools/message-error.handler';
import { loadFlightWatchlist } from '@app/watchlist/store/flight-watchlist.actions';
import { CheckLoadsSearchComponent } from './check-loads-search.component';
import { CheckLoadsSavedComponent } from './saved/check-loads-saved.component';

const toolKey = 'check_loads';

/** Looks up the free seats of an airline's flights on a day. Those that matter can be kept. */
@Component({
  selector: 'orvo-flights-check-loads',
  imports: [
    CheckLoadsSavedComponent,
    CheckLoadsSearchComponent,
    IonSegment,
    IonSegmentButton,
    PAGE_PARTS,
    TranslatePipe,
  ],
  templateUrl: './flights-check-loads.page.html',
  host: { class: 'form-page' },
})
export class FlightsCheckLoadsPageComponent {
  private readonly dialogues = inject(DialogueService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly messageErrorHandler = inject(MessageErrorHandler);
  private readonly isShown = isPageShown();

  protected readonly optionSelected = signal<'newSearch' | 'savedSearches'>('newSearch');
  /** It stays while the member looks at the saved searches. */
  protected readonly form = newSearchForm();
  private readonly request = new OwnRequest(
    FlightResultsActions.getFlightSuccess,
    FlightResultsActions.searchFailure,
    FlightResultsActions.getFlightFailed,
  );
  private readonly isSearching = computed(() => this.isShown() && this.request.pending());

  constructor() {
    inject(Store).dispatch(loadFlightWatchlist());
    loadingWhile(this.isSearching);
  }

  protected async search(): Promise<void> {
    const { legs, transporting_airline } = this.form.getRawValue();
    const [{ departure_location, arrival_location, departure_date }] = legs!;
    clearErrors(this.form);
    if (!departure_location || !arrival_location) nameError(this.form, 'legs', _('flights.airport_error'));
    if (!transporting_airline)
      nameError(this.form, 'transporting_airline', _('flights.transporting_airline_error'));
    if (this.form.invalid || this.isSearching()) return;
    const params = {
      departure_location,
      arrival_location,
      departure_date,
      transporting_airline: String(transporting_airline),
    };
    this.request.send(FlightResultsActions.search({ toolKey, params }));
    await this.request.ended;
    if (!this.isShown()) return;
    const failure = this.request.failure();
    if (failure) {
      await this.alertHelper.tellFailure(this.messageErrorHandler.reasonOf(failure));
      return;
    }
    await this.dialogues.open(
      import('./results/check-loads-results.component').then((m) => m.CheckLoadsResultsComponent),
      { heading: _('flex.select_flights'), inputs: { searchData: this.request.answer()!.searches } },
    );
  }
}
