/*
 * Shows flights with their free seats in a dialogue, and closes it with a result that tells the
 * opener what has to follow. save() sends the flights as one search and ends with 'saved' when
 * that has worked; after a failure an alert tells the reason and the dialogue stays. The pending
 * state of that one request guards against a second save and also drives the loading display.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { trashOutline } from 'ionicons/icons';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { loadingWhile } from '@app/core/pages/loading-while';
import { AlertHelper } from '@app/core/services/alert.helper';
import { MessageErrorHandler } from '@app/core/services/message-error.handler';
import { OwnRequest } from '@app/core/store/own-request';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { CheckLoadsService } from '../check-loads.service';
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
  private readonly checkLoadsService = inject(CheckLoadsService);

  readonly flightsSelected = input.required<CheckLoadsFlight[]>();
  readonly fromSavedSearches = input(false);

  /**
   * Wrapped in a function so that the flights are read when the search is sent. While the fields
   * are being set up, a required input has no value yet, and reading it would throw.
   */
  private readonly saving = new OwnRequest(() =>
    this.checkLoadsService.saveSearch('check_loads', toSave(this.flightsSelected())),
  );

  /** "delete" is a wish of the member: whoever has opened this carries it out. */
  readonly dismiss = dismissal<'saved' | 'delete'>();

  constructor() {
    addIcons({ trashOutline });
    loadingWhile(this.saving.pending);
  }

  protected async save(): Promise<void> {
    // A second tap during a save would store the same flights twice.
    if (this.saving.pending()) return;
    this.saving.send();
    await this.saving.ended;
    // Has to wait for the end of the request, as before that a missing failure does not mean
    // success.
    const failure = this.saving.failure();
    if (failure) void this.alertHelper.tellFailure(this.messageErrorHandler.reasonOfChange(failure));
    else if (this.saving.isCurrent()) await this.dismiss('saved');
  }
}
