import { Component, computed, inject, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { _, TranslatePipe } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { addIcons } from 'ionicons';
import { timeOutline, trashOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { shownDay } from '@app/core/dates/day';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { plainWords } from '@app/core/i18n/escape-html';
import { loadingWhile } from '@app/core/pages/loading-while';
import { isOnShownPage } from '@app/core/pages/while-shown';
import { AlertHelper } from '@app/core/services/alert.helper';
import { OutcomeService } from '@app/core/store/outcome.service';
import { OwnRequest } from '@app/core/store/own-request';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { MessageErrorHandler } from '@app/flights/tools/message-error.handler';
import * as CheckLoadsActions from '../check-loads.actions';
import { CheckLoadsSavedSearch } from '../check-loads.model';
import { savedFlights } from '../checked-flight';

const toolKey = 'check_loads';

const loadFlights = () =>
  import('../loads/check-loads-flights-selection.component').then(
    (m) => m.CheckLoadsFlightsSelectionComponent,
  );

/** The searches that were saved. Each brings back its flights, with the seats that are free now. */
@Component({
  selector: 'orvo-check-loads-saved',
  imports: [IonIcon, NoContentComponent, TranslatePipe],
  templateUrl: './check-loads-saved.component.html',
  styleUrl: './check-loads-saved.component.scss',
})
export class CheckLoadsSavedComponent {
  private readonly dialogues = inject(DialogueService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly messageErrorHandler = inject(MessageErrorHandler);
  private readonly outcomes = inject(OutcomeService);
  private readonly isShown = isOnShownPage();

  protected readonly list = new OwnRequest(
    CheckLoadsActions.getSearchesSuccess,
    CheckLoadsActions.getSearchesFailure,
  );
  private readonly flights = new OwnRequest(
    CheckLoadsActions.getSearchByIdSuccess,
    CheckLoadsActions.getSearchByIdFailure,
  );
  private readonly isDeleting = signal(false);
  private readonly isBusy = computed(
    () => this.list.pending() || this.flights.pending() || this.isDeleting(),
  );

  protected readonly searches = computed(() =>
    this.list.answer()?.savedSearches.map((search) => ({
      ...search,
      day: shownDay(search.flight_date),
      savedOn: { date: shownDay(search.created_at), time: dayjs(search.created_at).format('LT') },
    })),
  );
  protected readonly reason = computed(() => {
    const failure = this.list.failure();
    return plainWords(failure && this.messageErrorHandler.reasonOf(failure)) || _('generic_error');
  });

  constructor() {
    addIcons({ timeOutline, trashOutline });
    inject(BackgroundService).fetchAhead(loadFlights);
    loadingWhile(() => this.isShown() && this.isBusy());
    this.load();
  }

  protected load(): void {
    this.list.send(CheckLoadsActions.getSearches({ toolKey }));
  }

  protected async open({ check_load_id: id }: CheckLoadsSavedSearch): Promise<void> {
    // The overlay needs a moment to come.
    if (this.isBusy()) return;
    this.flights.send(CheckLoadsActions.getSearchById({ toolKey, id }));
    await this.flights.ended;
    if (!this.isShown()) return;
    const failure = this.flights.failure();
    if (failure) return void this.alertHelper.tellFailure(this.messageErrorHandler.reasonOf(failure));
    const end = await this.dialogues.open(loadFlights(), {
      heading: _('flights.flights'),
      inputs: { flightsSelected: savedFlights(this.flights.answer()!.search), fromSavedSearches: true },
    });
    if (end === 'delete') await this.delete(id);
  }

  protected async delete(id: CheckLoadsSavedSearch['check_load_id']): Promise<void> {
    if (this.isBusy()) return;
    this.isDeleting.set(true);
    const end = await this.outcomes.of(
      CheckLoadsActions.deleteSearch({ toolKey, id }),
      CheckLoadsActions.deleteSearchSuccess,
      CheckLoadsActions.deleteSearchFailure,
    );
    this.isDeleting.set(false);
    if (!end) return;
    if ('error' in end) void this.alertHelper.tellFailure(this.messageErrorHandler.reasonOfChange(end));
    this.load();
  }
}
