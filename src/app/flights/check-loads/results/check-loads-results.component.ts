import { Component, computed, inject, input, signal } from '@angular/core';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { _, TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { FlightSelectionsPage } from '@app/flights/card/flight.model';
import { foundFlight } from '../checked-flight';

/** The flights of a search, to be ticked. It stays open beneath their seats. */
@Component({
  selector: 'orvo-check-loads-results',
  imports: [DialogueHeaderComponent, IonToggle, PAGE_PARTS, TranslatePipe],
  template: `
    <orvo-dialogue-header />
    <ion-content class="inset">
      @for (flight of flights(); track flight.id) {
        <ion-toggle (ionChange)="select(flight.id, $event.detail.checked)">
          {{ flight.segment.flightNumber }}
        </ion-toggle>
      }
    </ion-content>
    <ion-footer>
      <ion-button expand="block" (click)="showLoads()">
        {{ 'flights.check_flights_loads' | translate }}
      </ion-button>
    </ion-footer>
  `,
})
export class CheckLoadsResultsComponent {
  private readonly dialogues = inject(DialogueService);

  readonly searchData = input.required<FlightSelectionsPage>();

  protected readonly flights = computed(() => {
    const { request, segments } = this.searchData().search;
    return segments[1].flights.map((flight, id) => foundFlight(flight, id, request.departure_date ?? ''));
  });
  private readonly selected = signal<readonly number[]>([]);

  readonly dismiss = dismissal();

  protected select(id: number, isOn: boolean): void {
    this.selected.update((ids) => (isOn ? [...ids, id] : ids.filter((other) => other !== id)));
  }

  protected async showLoads(): Promise<void> {
    const end = await this.dialogues.open(
      import('../loads/check-loads-flights-selection.component').then(
        (m) => m.CheckLoadsFlightsSelectionComponent,
      ),
      {
        heading: _('flights.flights'),
        inputs: { flightsSelected: this.flights().filter(({ id }) => this.selected().includes(id)) },
      },
    );
    if (end === 'saved') await this.dismiss();
  }
}
