/*
 * Narrows a list of earlier companions by a search text and gives back the ticked ones when the
 * dialogue closes. Search and choice are separate signals, so whoever the search hides stays
 * chosen.
 */
import { Component, computed, input, linkedSignal, signal } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { BuddyHistoryEntry } from '../flight-search.model';

/** The dialogue in which the member takes along again who has come along before. */
@Component({
  selector: 'orvo-buddy-history',
  imports: [DialogueHeaderComponent, IonCheckbox, IonSearchbar, PAGE_PARTS, TranslatePipe],
  templateUrl: './buddy-history.component.html',
})
export class BuddyHistoryComponent {
  readonly buddyHistory = input<BuddyHistoryEntry[]>([]);
  readonly buddiesSelected = input<BuddyHistoryEntry[]>([]);

  private readonly searched = signal('');
  /**
   * An empty text is part of each name, so the whole list shows until something is typed.
   */
  protected readonly buddies = computed(() =>
    this.buddyHistory().filter(({ first_name, last_name }) =>
      [first_name, last_name].some((name) => name.toLowerCase().includes(this.searched())),
    ),
  );
  /**
   * Starts from the input and starts over if that changes; ticking leaves the input itself alone.
   */
  protected readonly chosen = linkedSignal(() => this.buddiesSelected());

  readonly dismiss = dismissal(() => ({ buddies: this.chosen() }));

  protected search(text: string): void {
    this.searched.set(text.toLowerCase());
  }

  protected choose(buddy: BuddyHistoryEntry, isChosen: boolean): void {
    // Taken out first, so that ticking twice adds nobody twice. Entries are compared by identity.
    this.chosen.update((chosen) => [...chosen.filter((one) => one !== buddy), ...(isChosen ? [buddy] : [])]);
  }
}
