import { Component } from '@angular/core';
import { MemberProgressBarComponent } from '@app/rewards/levels/member-progress-bar.component';
import { MemberRewardsProgressComponent } from '@app/rewards/levels/member-rewards-progress.component';

/** What the profile tab and the page of the credits will show. */
@Component({
  selector: 'orvo-gallery-rewards',
  imports: [MemberProgressBarComponent, MemberRewardsProgressComponent],
  template: `
    <member-rewards-progress [isProfile]="true" [memberLoyalty]="loyalty" [credits]="credits" />
    <member-rewards-progress [isProfile]="true" [isPending]="true" />
    <member-progress-bar
      size="big"
      [nextTierReward]="loyalty.next_tier_reward"
      [nextTierLtv]="loyalty.next_tier_ltv"
      [nextTierCurrentLtv]="loyalty.next_tier_current_ltv"
      [nextTierGapLtv]="loyalty.next_tier_gap_ltv"
      [currentLevel]="loyalty.current_level"
      [nextLevel]="loyalty.next_level"
    />
    <member-progress-bar
      [showAwayFromNextLevel]="false"
      [showLevels]="false"
      [nextTierLtv]="250"
      [nextTierCurrentLtv]="1"
    />
  `,
  styles: `
    :host {
      display: grid;
      gap: 24px;
    }
  `,
})
export class RewardsGalleryComponent {
  protected readonly loyalty = {
    next_tier_reward: 25,
    current_tier_ltv: 500,
    next_tier_ltv: 250,
    next_tier_current_ltv: 170,
    next_tier_gap_ltv: 80,
    current_level: 2,
    next_level: 3,
    user_currency: 'USD',
    hotel_ltv: 170,
  };
  protected readonly credits = { display_amount: 125.99, display_unit: '$', credit: 125.99 };
}
