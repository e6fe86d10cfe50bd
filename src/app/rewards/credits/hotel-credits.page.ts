/*
 * Shows a member's hotel credits, when they expire and the progress to the next loyalty level.
 * Values come from the NgRx store as signals and requests go out as dispatched actions, so a
 * method here gets no data back directly. Credits and their history are requested while the page
 * is built, whereas loyalty waits until the member's currency is known. The computed signals turn
 * the store's state into wording, failure and age, and these decide whether a returning network
 * leads to a renewal.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { Store } from '@ngrx/store';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { documentTextOutline, ticketOutline, timeOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { DateFormatPipe } from '@app/core/dates/date-format.pipe';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { onNetworkReturn } from '@app/core/pages/on-network-return';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { selectMember } from '@app/core/store/auth/auth.selectors';
import { selectLastFeatureFlags } from '@app/core/store/shared/shared.selectors';
import { OutOfDateComponent } from '@app/core/pages/out-of-date.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { giftOutline, receiptOutline, trophy } from '@app/core/widgets/tab-icons';
import * as LoyaltyActions from '@app/rewards/levels/loyalty.actions';
import { MemberProgressBarComponent } from '@app/rewards/levels/member-progress-bar.component';
import {
  selectAreHotelCreditsOld,
  selectCreditHistoryState,
  selectHotelCredits,
  selectHotelCreditsPending,
  selectMemberLoyaltyPending,
  selectMemberLoyaltySummary,
} from '@app/rewards/store/rewards.selectors';
import { getCreditHistory, getCredits } from './credits.actions';
import { doAllExpire } from './next-expiry';

const loadHistory = () => import('./credit-history.component').then((m) => m.CreditHistoryComponent);
const loadRedemption = () =>
  import('./enter-credit-promo.component').then((m) => m.EnterCreditPromoPageComponent);
/**
 * Here it is only fetched ahead. The page itself is reached through the router, so no class is
 * picked from the module.
 */
const loadGiftCards = () => import('@app/rewards/gift-cards/purchase-virtual-gift-card.page');
const loadTerms = () => import('@app/core/widgets/text-modal.component').then((m) => m.TextModalComponent);

/** What credits the member has, until when, and how far the next level is. */
@Component({
  selector: 'hotel-credits-page',
  imports: [
    DateFormatPipe,
    IonItem,
    IonLabel,
    IonList,
    IonSkeletonText,
    MemberProgressBarComponent,
    OutOfDateComponent,
    PAGE_PARTS,
    TranslatePipe,
  ],
  templateUrl: './hotel-credits.page.html',
  styleUrl: './hotel-credits.page.scss',
})
export class HotelCreditsPageComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly dialogues = inject(DialogueService);
  private readonly translate = inject(TranslateService);
  /** Out of a mailed link. It stands in the field each time the redemption opens. */
  private readonly giftCardNumber: string | undefined = inject(ActivatedRoute).snapshot.params['cc'];

  protected readonly userCredits = this.store.selectSignal(selectHotelCredits);
  protected readonly areCreditsPending = this.store.selectSignal(selectHotelCreditsPending);
  private readonly areCreditsOld = this.store.selectSignal(selectAreHotelCreditsOld);
  private readonly history = this.store.selectSignal(selectCreditHistoryState);
  protected readonly loyaltySummary = this.store.selectSignal(selectMemberLoyaltySummary);
  protected readonly isLoyaltyPending = this.store.selectSignal(selectMemberLoyaltyPending);
  private readonly member = this.store.selectSignal(selectMember);
  /**
   * Falsy without a member, which holds the loyalty request back, and 'USD' for a member who has
   * no currency set.
   */
  private readonly currency = computed(() => this.member() && (this.member()?.currency || 'USD'));
  private readonly features = this.store.selectSignal(selectLastFeatureFlags);

  /**
   * Without credits or a unit the dollar is assumed, so this is true before the credits come.
   */
  protected readonly isUsd = computed(() => (this.userCredits()?.display_unit ?? '$') === '$');
  protected readonly enableVGC = computed(() => !!this.features()?.includes('gift_cards'));
  /**
   * Without credits nothing can outlast the next expiry, so the answer is true. With them, reading
   * the history here lets the answer change once it comes: doAllExpire goes by the amounts until
   * something earned is known, then by the dates.
   */
  protected readonly allCreditsExpire = computed(() => {
    const credits = this.userCredits();
    return !credits || doAllExpire(credits, this.history().credits);
  });
  /**
   * A hotel_ltv of 1234.5 with the unit '$' reads '$1,235'. A missing summary counts as 0, and
   * 'en' keeps the comma grouping whatever the device's language.
   */
  protected readonly eligibleSpend = computed(
    () =>
      `${this.userCredits()?.display_unit}${Math.round(this.loyaltySummary()?.hotel_ltv ?? 0).toLocaleString('en')}`,
  );

  /**
   * One half that is absent with no request under way is enough. Values held from before don't
   * count as failed, even if a later request fails.
   */
  protected readonly hasFailed = computed(
    () =>
      (!this.userCredits() && !this.areCreditsPending()) ||
      (!this.loyaltySummary() && !this.isLoyaltyPending()),
  );
  /**
   * Age matters only for what is there: credits must be held and the history loaded before either
   * can be called old.
   */
  protected readonly held = {
    isOld: computed(
      () => (!!this.userCredits() && this.areCreditsOld()) || (this.history().loaded && this.history().isOld),
    ),
    renew: () => this.renew(),
  };

  constructor() {
    addIcons({ documentTextOutline, giftOutline, receiptOutline, ticketOutline, timeOutline, trophy });
    void inject(FacebookAnalyticsService).logScreenViewedEvent('Hotel Credits');
    inject(BackgroundService).fetchAhead(loadHistory, loadRedemption, loadGiftCards, loadTerms);
    // Fields are initialised before the constructor's body, so the dialogue service and the number
    // are ready for this call.
    if (this.giftCardNumber) this.onRedeemCodeClick();

    this.updateCredits();
    // It goes when the member's currency changes, also on another device.
    effect(() => this.currency() && untracked(() => this.loadMissingLoyalty()));
    // Back online, the page asks again only if something failed or is old, so fresh values cause
    // no further requests.
    onNetworkReturn(() => (this.hasFailed() || this.held.isOld()) && this.renew());
  }

  protected onCreditHistoryClick(): void {
    void this.dialogues.open(loadHistory(), { heading: _('profile.hotel_credits.credit_transactions') });
  }

  protected onRedeemCodeClick(): void {
    void this.dialogues.open(loadRedemption(), {
      heading: _('profile.member_rewards'),
      inputs: { giftCardNumber: this.giftCardNumber },
    });
  }

  protected onPurchaseGiftCardClick(): void {
    void this.router.navigateByUrl('/profile/purchase-virtual-gift-card');
  }

  protected showTermsAndConditions(): void {
    const title = this.translate.instant(_('invite_friends.credits_terms_title'));
    const terms = this.translate.instant(_('invite_friends.credits_terms'));
    void this.dialogues.open(loadTerms(), {
      heading: _('profile.hotel_credits.program_details'),
      inputs: { content: `<h2><u>${title}</u></h2>${terms}` },
    });
  }

  /** What is held stays meanwhile. */
  protected renew(): void {
    this.updateCredits();
    this.loadMissingLoyalty();
  }

  /**
   * Both are asked for together because allCreditsExpire weighs the balance against the history.
   */
  private updateCredits(): void {
    this.store.dispatch(getCredits());
    this.store.dispatch(getCreditHistory());
  }

  /**
   * Does nothing without a currency or while a summary is held. The effect in the constructor
   * calls it untracked, so the summary read here doesn't set that effect off; only the currency
   * does.
   */
  private loadMissingLoyalty(): void {
    const currencyCode = this.currency();
    if (currencyCode && !this.loyaltySummary())
      this.store.dispatch(LoyaltyActions.loadLoyalty({ currencyCode }));
  }
}
