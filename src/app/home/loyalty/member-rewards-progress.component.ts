import { Component, computed, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Credits } from '@app/account/member/credits.service';
import { money } from '@app/core/i18n/money';
import { MemberLoyaltySummary } from '@app/core/services/member.service';

/** What the member can spend, and how far it is to the next level. Leads to the credits. */
@Component({
  selector: 'member-rewards-progress',
  imports: [RouterLink, TranslatePipe],
  template: `<a routerLink="/profile/credits"
    >{{ amount() }} {{ 'member_rewards.credits_available' | translate }}</a
  >`,
})
export class MemberRewardsProgressComponent {
  readonly memberLoyalty = input<MemberLoyaltySummary | null>();
  readonly credits = input<Credits | null>();
  readonly currency = input('USD');
  /** The layout of the profile tab. */
  readonly isProfile = input(false);

  protected readonly amount = computed(() =>
    money(Math.trunc(this.credits()?.display_amount ?? 0), this.currency()),
  );
}
