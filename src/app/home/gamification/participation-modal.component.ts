/*
 * Puts the text of the hotel booking challenge into a dialogue, with the number of nights taken
 * from the statistics.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import {
  GamificationCampaign,
  GamificationStatistics,
} from '@app/core/store/shared/gamification/gamification.model';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** Asks the member to join a campaign. It gives true once they have joined. */
@Component({
  selector: 'app-participation-modal',
  imports: [DialogueHeaderComponent, PAGE_PARTS, TranslatePipe],
  template: `
    <orvo-dialogue-header />
    <ion-content class="inset">
      {{
        'gamification.hotel_booking_challenge.description'
          | translate: { number_nights: statistics()?.metadata?.target }
      }}
    </ion-content>
  `,
})
export class ParticipationModalComponent {
  readonly campaign = input<GamificationCampaign>();
  /**
   * The target in its metadata fills number_nights: 5 there puts a 5 into the text. Statistics or
   * metadata may be missing; the template then passes undefined on instead of failing.
   */
  readonly statistics = input<GamificationStatistics>();

  readonly dismiss = dismissal<boolean>();
}
