/*
 * Lists the flights that a search has found, notes which ones are ticked, and opens the seats of
 * those in a second dialogue above. The ticks are kept as ids, which are the positions in the
 * list, so select() and showLoads() meet through them. How the second dialogue ends decides about
 * this one: 'saved' closes it too, while after any other end the list is still there with its
 * ticks.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { DateFormatPipe } from '@app/core/dates/date-format.pipe';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AirlineMarkComponent } from '@app/core/widgets/airline-mark.component';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { shownTime } from '@app/flights/card/flight-rules';
import { FlightSelectionsPage } from '@app/flights/card/flight.model';
import { foundFlight } from '../checked-flight';
import { loadSeats } from '../loads/load-seats';

/** The flights of a search, to be ticked. It stays open beneath their seats. */
@Component({
  selector: 'orvo-check-loads-results',
  imports: [
    AirlineMarkComponent,
    DateFormatPipe,
    DialogueHeaderComponent,
    IonToggle,
    NoContentComponent,
    PAGE_PARTS,
    TranslatePipe,
  ],
  templateUrl: './check-loads-results.component.html',
  styleUrl: './check-loads-results.component.scss',
})
export class CheckLoadsResultsComponent {
  private readonly dialogues = inject(DialogueService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);

  readonly searchData = input.required<FlightSelectionsPage>();

  protected readonly request = computed(() => this.searchData().search.request);
  /**
   * The flights lie under key 1, and without that entry the list is simply empty. The index goes
   * along as the id, so an id holds only as long as searchData stays the same.
   */
  protected readonly flights = computed(() =>
    (this.searchData().search.segments[1]?.flights ?? []).map((flight, id) =>
      foundFlight(flight, id, this.request().departure_date ?? ''),
    ),
  );
  protected readonly shownTime = shownTime;
  /**
   * Not a signal, so a tick redraws nothing here; showLoads() reads the set when it is called.
   */
  private readonly selected = new Set<number>();

  readonly dismiss = dismissal();

  constructor() {
    // showLoads() uses the same loader later. A module that has been imported once is not fetched
    // again.
    inject(BackgroundService).fetchAhead(loadSeats);
  }

  protected select(id: number, isOn: boolean): void {
    if (isOn) this.selected.add(id);
    else this.selected.delete(id);
  }

  protected async showLoads(): Promise<void> {
    // Goes through the list and not through the set, which keeps the order of the list: ticking 4
    // and then 0 hands over 0 and 4.
    const flightsSelected = this.flights().filter(({ id }) => this.selected.has(id));
    if (!flightsSelected.length) {
      await this.alertHelper.tellFailure(this.translate.instant(_('flights.no_flights_selected')));
      return;
    }
    const end = await this.dialogues.open(loadSeats(), {
      heading: _('flights.flights'),
      inputs: { flightsSelected },
    });
    if (end === 'saved') await this.dismiss();
  }
}
