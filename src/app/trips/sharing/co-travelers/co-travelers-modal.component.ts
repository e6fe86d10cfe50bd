import { Component, input, linkedSignal } from '@angular/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { CoTravelerInvitation } from '@app/core/store/shared/co-travelers/co-traveler.model';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** Who travels along. Before there is an itinerary it collects invitations, and hands them back however it is closed. */
@Component({
  selector: 'co-travelers',
  imports: [DialogueHeaderComponent, PAGE_PARTS],
  template: `
    <orvo-dialogue-header />
    <ion-content class="inset" />
  `,
})
export class CoTravelersModalComponent {
  readonly newCoTravelers = input<CoTravelerInvitation[]>([]);
  /** Those of the search: see `parseGuestsParam` of the hotels. */
  readonly guests = input('');
  readonly fromCheckout = input(false);
  readonly blockedDomains = input<string[]>([]);

  private readonly held = linkedSignal(() => this.newCoTravelers());
  readonly dismiss = dismissal<{ newCoTravelers: CoTravelerInvitation[] }>(() => ({
    newCoTravelers: this.held(),
  }));
}
