import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { trashOutline } from 'ionicons/icons';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { loadingWhile } from '@app/core/pages/loading-while';
import { AlertHelper } from '@app/core/services/alert.helper';
import { MessageErrorHandler } from '@app/core/services/message-error.handler';
import { answerOf } from '@app/core/store/outcome.service';
import { OwnRequest } from '@app/core/store/own-request';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import * as CheckLoadsActions from '../check-loads.actions';
import { CheckLoadsFlight, toSave } from '../checked-flight';
import { CheckLoadsFlightsCardComponent } from './check-loads-flights-card.component';

/** Flights with their free seats: just ticked, and they can be saved, or saved before, and they can be deleted. */
@Component({
  selector: 'orvo-check-loads-flights-selection',
  imports: [CheckLoadsFlightsCardComponent, DialogueHeaderComponent, PAGE_PARTS, TranslatePipe],
  templateUrl: './check-loads-flights-selection.component.html',
  styles: `
    // Leaves the heading its word, however large the letters are.
    [slot='end'] ion-button {
      font-size: min(1rem, 5.5vw);
    }

    // A list with room beside it deletes its searches itself.
    @media (min-width: 768px) {
      ion-footer {
        display: none;
      }
    }
  `,
})
export class CheckLoadsFlightsSelectionComponent {
  private readonly alertHelper = inject(AlertHelper);
  private readonly messageErrorHandler = inject(MessageErrorHandler);

  readonly flightsSelected = input.required<CheckLoadsFlight[]>();
  readonly fromSavedSearches = input(false);

  private readonly saving = new OwnRequest(
    answerOf(CheckLoadsActions.saveSearchSuccess, CheckLoadsActions.saveSearchFailure),
  );

  /** "delete" is a wish of the member: whoever has opened this carries it out. */
  readonly dismiss = dismissal<'saved' | 'delete'>();

  constructor() {
    addIcons({ trashOutline });
    loadingWhile(this.saving.pending);
  }

  protected async save(): Promise<void> {
    if (this.saving.pending()) return;
    const params = toSave(this.flightsSelected());
    this.saving.send(CheckLoadsActions.saveSearch({ toolKey: 'check_loads', params }));
    await this.saving.ended;
    const failure = this.saving.failure();
    if (failure) void this.alertHelper.tellFailure(this.messageErrorHandler.reasonOfChange(failure));
    else if (this.saving.answer()) await this.dismiss('saved');
  }
}
