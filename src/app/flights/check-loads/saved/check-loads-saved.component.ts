import { Component, inject } from '@angular/core';
import { _ } from '@ngx-translate/core';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { OwnRequest } from '@app/core/store/own-request';
import * as CheckLoadsActions from '../check-loads.actions';
import { savedFlight } from '../checked-flight';

const toolKey = 'check_loads';

/** The searches that were saved. */
@Component({
  selector: 'orvo-check-loads-saved',
  template: `
    @for (search of searches.answer()?.savedSearches; track search.check_load_id) {
      <button type="button" (click)="open(search.check_load_id)">
        {{ search.departure_code }} - {{ search.arrival_code }}
      </button>
    }
  `,
})
export class CheckLoadsSavedComponent {
  private readonly dialogues = inject(DialogueService);

  protected readonly searches = new OwnRequest(
    CheckLoadsActions.getSearchesSuccess,
    CheckLoadsActions.getSearchesFailure,
  );
  private readonly flights = new OwnRequest(
    CheckLoadsActions.getSearchByIdSuccess,
    CheckLoadsActions.getSearchByIdFailure,
  );

  constructor() {
    this.load();
  }

  protected async open(searchId: number | string): Promise<void> {
    this.flights.send(CheckLoadsActions.getSearchById({ toolKey, id: searchId }));
    await this.flights.ended;
    const [[day, saved]] = Object.entries(this.flights.answer()!.search);
    const end = await this.dialogues.open(
      import('../loads/check-loads-flights-selection.component').then(
        (m) => m.CheckLoadsFlightsSelectionComponent,
      ),
      {
        heading: _('flights.flights'),
        inputs: { flightsSelected: saved.map((flight, id) => savedFlight(flight, id, day)), searchId },
      },
    );
    if (end === 'deleted') this.load();
  }

  private load(): void {
    this.searches.send(CheckLoadsActions.getSearches({ toolKey }));
  }
}
