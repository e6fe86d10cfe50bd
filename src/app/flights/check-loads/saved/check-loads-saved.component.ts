import { Component, computed, ElementRef, inject, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Action } from '@ngrx/store';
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
import { LoadingHelper } from '@app/core/services/loading.helper';
import { AnyCreator } from '@app/core/store/any-creator';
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
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly loadingHelper = inject(LoadingHelper);
  private readonly alertHelper = inject(AlertHelper);
  private readonly messageErrorHandler = inject(MessageErrorHandler);
  private readonly outcomes = inject(OutcomeService);
  private readonly isShown = isOnShownPage();

  protected readonly list = new OwnRequest(
    CheckLoadsActions.getSearchesSuccess,
    CheckLoadsActions.getSearchesFailure,
  );
  /** About one of the searches. */
  private readonly isAsking = signal(false);
  private readonly isBusy = computed(() => this.list.pending() || this.isAsking());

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
    const end = await this.ask(
      CheckLoadsActions.getSearchById({ toolKey, id }),
      CheckLoadsActions.getSearchByIdSuccess,
      CheckLoadsActions.getSearchByIdFailure,
    );
    if (!end || !this.isShown()) return;
    if ('error' in end) return void this.alertHelper.tellFailure(this.messageErrorHandler.reasonOf(end));
    const wish = await this.dialogues.open(loadFlights(), {
      heading: _('flights.flights'),
      inputs: { flightsSelected: savedFlights(end.search), fromSavedSearches: true },
    });
    if (wish === 'delete') await this.delete(id);
  }

  protected async delete(id: CheckLoadsSavedSearch['check_load_id']): Promise<void> {
    const end = await this.ask(
      CheckLoadsActions.deleteSearch({ toolKey, id }),
      CheckLoadsActions.deleteSearchSuccess,
      CheckLoadsActions.deleteSearchFailure,
    );
    if (!end) return;
    const place = this.searches()!.findIndex((search) => search.check_load_id === id) + 1;
    this.load();
    if ('error' in end) {
      return void this.alertHelper.tellFailure(this.messageErrorHandler.reasonOfChange(end));
    }
    await this.list.ended;
    await this.loadingHelper.dismiss();
    // The keyboard goes on at the same place, not at the top of the page.
    this.element.querySelector<HTMLElement>(`:is(li:nth-child(${place}), li:last-child) button`)?.focus();
  }

  /** One after the other: the overlay, which then covers them, needs a moment to come. */
  private async ask<Ends extends AnyCreator[]>(request: Action, ...ends: Ends) {
    if (this.isBusy()) return undefined;
    this.isAsking.set(true);
    const end = await this.outcomes.of(request, ...ends);
    this.isAsking.set(false);
    return end;
  }
}
