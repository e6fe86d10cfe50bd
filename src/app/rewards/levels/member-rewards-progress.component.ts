import { Component, computed, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { plainMoney, shortMoney } from '@app/core/i18n/money';
import { trophy } from '@app/core/widgets/tab-icons';
import { Credits } from '@app/rewards/credits/credits.service';
import { MemberLoyaltySummary } from './loyalty.service';
import { MemberProgressBarComponent } from './member-progress-bar.component';

/** What the member can spend, and how far it is to the next level. Leads to the credits. */
@Component({
  selector: 'member-rewards-progress',
  imports: [IonIcon, IonSkeletonText, MemberProgressBarComponent, RouterLink, TranslatePipe],
  templateUrl: './member-rewards-progress.component.html',
  styleUrl: './member-rewards-progress.component.scss',
  host: { '[class.profile]': 'isProfile()' },
})
export class MemberRewardsProgressComponent {
  readonly memberLoyalty = input<MemberLoyaltySummary | null>();
  readonly credits = input<Credits | null>();
  /** The member's. Where there is a summary, its own counts. */
  readonly currency = input('USD');
  /** The layout of the profile tab. */
  readonly isProfile = input(false);
  /** What the card shows is on its way for the first time. */
  readonly isPending = input(false);

  protected readonly shownCurrency = computed(() => {
    const loyalty = this.memberLoyalty();
    return loyalty ? loyalty.user_currency || 'USD' : this.currency();
  });
  protected readonly amount = computed(() => {
    const { display_amount = 0, currency = this.shownCurrency() } = this.credits() ?? {};
    return plainMoney(Math.trunc(display_amount), currency, this.isProfile() ? 2 : 0);
  });
  protected readonly eligibleSpend = computed(() =>
    shortMoney(this.memberLoyalty()?.hotel_ltv ?? 0, this.shownCurrency()),
  );

  constructor() {
    addIcons({ trophy });
  }
}
