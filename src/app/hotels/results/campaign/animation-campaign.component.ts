import { Component, input } from '@angular/core';
import { GamificationCampaignConfig } from '@app/core/store/shared/gamification/gamification.model';

/** Plays a campaign's animation once over the page. */
@Component({
  selector: 'animation-campaign',
  template: '',
})
export class AnimationCampaignComponent {
  readonly campaignConfig = input.required<GamificationCampaignConfig>();
}
