import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { OutcomeService } from '@app/core/store/outcome.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import * as CheckLoadsActions from '../check-loads.actions';
import { CheckLoadsFlight, toSave } from '../checked-flight';
import { CheckLoadsFlightsCardComponent } from './check-loads-flights-card.component';

/** Flights with their free seats: just ticked, and they can be saved, or saved before, and they can be deleted. */
@Component({
  selector: 'orvo-check-loads-flights-selection',
  imports: [CheckLoadsFlightsCardComponent, DialogueHeaderComponent, PAGE_PARTS, TranslatePipe],
  template: `
    <orvo-dialogue-header>
      <ion-button (click)="dismiss()">{{ 'back' | translate }}</ion-button>
      @if (searchId() === undefined) {
        <ion-buttons slot="end">
          <ion-button (click)="save()">{{ 'flights.save_search' | translate }}</ion-button>
        </ion-buttons>
      }
    </orvo-dialogue-header>
    <ion-content class="inset">
      @for (flight of flightsSelected(); track flight.id) {
        <orvo-check-loads-flights-card class="block" [flight]="flight" />
      }
    </ion-content>
  `,
})
export class CheckLoadsFlightsSelectionComponent {
  private readonly outcomes = inject(OutcomeService);

  readonly flightsSelected = input.required<CheckLoadsFlight[]>();
  /** Of the search that was saved with them. */
  readonly searchId = input<number | string>();

  readonly dismiss = dismissal<'saved' | 'deleted'>();

  protected async save(): Promise<void> {
    const params = toSave(this.flightsSelected());
    const end = await this.outcomes.of(
      CheckLoadsActions.saveSearch({ toolKey: 'check_loads', params }),
      CheckLoadsActions.saveSearchSuccess,
      CheckLoadsActions.saveSearchFailure,
    );
    if (end?.type === CheckLoadsActions.saveSearchSuccess.type) await this.dismiss('saved');
  }
}
