/*
 * Gathers what the member's profile tab shows and starts what can be done from it. Most values are
 * store signals; the savings and the invitation amount are fetched here and kept in signals of the
 * page. Whenever the page comes into view, effects ask for fresh data, and the answers pass
 * through those signals into the computed flags that decide which rewards and entries show.
 * Entries carry their own `open` function, so choosing one runs a navigation, the help page or the
 * chat.
 */
import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { Store } from '@ngrx/store';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { addIcons } from 'ionicons';
import {
  bedOutline,
  callOutline,
  cameraOutline,
  chatboxOutline,
  closeOutline,
  giftOutline,
  helpBuoyOutline,
  imageOutline,
  locationOutline,
  mailOutline,
  settingsOutline,
} from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { shortMoney } from '@app/core/i18n/money';
import { isPageShown } from '@app/core/pages/while-shown';
import { CameraService } from '@app/core/phone/camera.service';
import { BrowserService } from '@app/core/services/browser.service';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { MemberService } from '@app/core/services/member.service';
import { RemoteConfigService } from '@app/core/services/remote-config.service';
import { environment } from '@app/core/settings/environment';
import { selectIsFraudRestricted, selectUser } from '@app/core/store/auth/auth.selectors';
import { GamificationActions } from '@app/core/store/shared/shared.actions';
import {
  selectActiveCampaigns,
  selectAppConfig,
  selectFeatureFlags,
  selectGamificationStatistics,
} from '@app/core/store/shared/shared.selectors';
import { AvatarComponent } from '@app/core/widgets/avatar.component';
import { CapitalLetterPipe } from '@app/core/widgets/capital-letter.pipe';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { SvgIconComponent } from '@app/core/widgets/svg-icon.component';
import { GamificationService } from '@app/rewards/campaigns/gamification.service';
import * as CreditsActions from '@app/rewards/credits/credits.actions';
import { PromotionService } from '@app/rewards/invitations/promotion.service';
import * as LoyaltyActions from '@app/rewards/levels/loyalty.actions';
import { MemberRewardsProgressComponent } from '@app/rewards/levels/member-rewards-progress.component';
import {
  selectHotelCredits,
  selectHotelCreditsPending,
  selectMemberLoyaltyPending,
  selectMemberLoyaltySummary,
} from '@app/rewards/store/rewards.selectors';
import { SupportChatService } from '../support/support-chat.service';
import { lifetimeSavings } from './lifetime-savings';
import { MemberPictureService } from './member-picture.service';

/** The member's own tab: who they are, what they have saved, and the way to everything that is theirs. */
@Component({
  selector: 'orvo-profile',
  imports: [
    AvatarComponent,
    CapitalLetterPipe,
    IonItem,
    IonLabel,
    IonList,
    IonSkeletonText,
    MemberRewardsProgressComponent,
    PAGE_PARTS,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './profile.page.html',
  styleUrl: './profile.page.scss',
  providers: [MemberPictureService],
})
export class ProfilePageComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly translate = inject(TranslateService);
  private readonly memberService = inject(MemberService);
  private readonly promotionService = inject(PromotionService);
  private readonly remoteConfig = inject(RemoteConfigService);
  private readonly gamification = inject(GamificationService);
  private readonly browserService = inject(BrowserService);
  private readonly camera = inject(CameraService);
  private readonly actionSheets = inject(ActionSheetController);
  private readonly supportChat = inject(SupportChatService);
  protected readonly picture = inject(MemberPictureService);

  protected readonly user = this.store.selectSignal(selectUser);
  protected readonly account = computed(() => this.user()?.account);
  /**
   * `join` turns a missing name into nothing, and `trim` takes away the space left over: a first
   * name "Ida" without a last name gives "Ida", and no account gives an empty text.
   */
  protected readonly fullName = computed(() =>
    [this.account()?.firstName, this.account()?.lastName].join(' ').trim(),
  );
  /**
   * Both parts or nothing: with only one of them known the result is falsy, so that no "undefined"
   * or lone comma gets into the text.
   */
  protected readonly address = computed(() => {
    const { city, state } = this.account() ?? {};
    return city && state && `${city}, ${state}`;
  });

  private readonly isFraudRestricted = this.store.selectSignal(selectIsFraudRestricted);
  protected readonly memberLoyalty = this.store.selectSignal(selectMemberLoyaltySummary);
  private readonly isLoyaltyPending = this.store.selectSignal(selectMemberLoyaltyPending);
  protected readonly credits = this.store.selectSignal(selectHotelCredits);
  private readonly areCreditsPending = this.store.selectSignal(selectHotelCreditsPending);
  /** Only the first answers are waited for. */
  protected readonly areRewardsPending = computed(() => {
    // An undefined amount means that the invitation rules haven't answered yet. Until then missing
    // credits or loyalty count as pending even if the store's own flags aren't raised. Once a
    // value is there, loading it again doesn't make it pending.
    const isNew = this.referrerAmount() === undefined;
    return (
      (!this.credits() && (isNew || this.areCreditsPending())) ||
      (!this.memberLoyalty() && (isNew || this.isLoyaltyPending()))
    );
  });
  /**
   * Also covers the time before the user is known. The loyalty effect in the constructor reads
   * this, so a switch from USD to another currency while the page shows loads the loyalty summary
   * again.
   */
  protected readonly currency = computed(() => this.user()?.member.currency || 'USD');
  // Both keep their place until they are known: what comes late would push the rows away from under a finger.
  protected readonly savings = signal<number | undefined>(undefined);
  /** What an invitation earns: without it there are no rewards to show. */
  private readonly referrerAmount = signal<number | undefined>(undefined);
  /**
   * Compares with 0 and not for truthiness, because undefined has to count as "may have rewards"
   * until the answer is in. An amount of 25 keeps them, 0 takes them away, and a fraud restriction
   * hides them whatever the amount.
   */
  protected readonly hasRewards = computed(() => !this.isFraudRestricted() && this.referrerAmount() !== 0);

  private readonly campaigns = this.store.selectSignal(selectActiveCampaigns);
  private readonly statistics = this.store.selectSignal(selectGamificationStatistics);
  private readonly hasSweepstakes = computed(() =>
    this.gamification.hasSweepstakes(this.campaigns() ?? [], this.statistics()),
  );

  private readonly appConfig = this.store.selectSignal(selectAppConfig);
  private readonly features = this.store.selectSignal(selectFeatureFlags);
  /**
   * The config values are compared as strings, so a number 1 wouldn't match '1'. All four
   * conditions have to hold, and without a config or the feature flags the result is false. A user
   * who isn't known yet passes the partner test.
   */
  private readonly hasTokenHistory = computed(() => {
    const config = this.appConfig();
    return (
      config?.['flight_loads_marketplace'] === '1' &&
      config['flight_loads_marketplace_free'] === '0' &&
      !!this.features()?.includes('flight_loads_marketplace') &&
      !this.user()?.is_partner
    );
  });
  /**
   * Only the exact text 'true' turns the chat on; a value such as '1' leaves the entry out.
   */
  private readonly hasChat = computed(() => this.remoteConfig.value('chat_active') === 'true');

  /**
   * An entry without `isShown` stays, by the default in the filter. That default also applies to
   * an undefined value, so a condition put here has to yield a real false to hide its entry.
   */
  protected readonly entries = computed(() =>
    [
      {
        text: _('gamification.moonrest_sweepstakes'),
        icon: 'gift-outline',
        isShown: !this.isFraudRestricted() && this.hasSweepstakes(),
        open: this.page('/profile/moonrest-sweepstakes'),
      },
      {
        text: _('profile.member_rewards'),
        icon: 'bed-outline',
        isShown: !this.isFraudRestricted(),
        open: this.page('/profile/credits'),
      },
      {
        text: _('profile.flex_transactions'),
        symbol: 'token-icon',
        isShown: this.hasTokenHistory(),
        open: this.page('/profile/flex_transactions'),
      },
      { text: _('profile.settings'), icon: 'settings-outline', open: this.page('/profile/settings') },
      {
        text: _('profile.faq'),
        icon: 'help-buoy-outline',
        open: () => void this.browserService.openUrl(environment.helpCenterUrl),
      },
      {
        text: _('chat_with_us'),
        icon: 'chatbox-outline',
        isShown: this.hasChat(),
        open: () => void this.supportChat.openChat(),
      },
    ].filter(({ isShown = true }) => isShown),
  );

  protected readonly shortMoney = shortMoney;
  /**
   * With the English locale '2024-03-15' becomes "Mar 2024".
   */
  protected readonly monthOf = (day: string) => dayjs(day).format('MMM YYYY');

  constructor() {
    // Ionicons finds these by their names in kebab case: `giftOutline` serves 'gift-outline'. An
    // icon named in `entries` or in the action sheet has to be registered here as well.
    addIcons({
      bedOutline,
      callOutline,
      cameraOutline,
      chatboxOutline,
      closeOutline,
      giftOutline,
      helpBuoyOutline,
      imageOutline,
      locationOutline,
      mailOutline,
      settingsOutline,
    });
    // Handed over as a function, so the import starts only when the service calls it.
    inject(BackgroundService).fetchAhead(() => import('../settings/profile-settings.page'));

    const isShown = isPageShown();
    // Signals read in the course of `refresh` must not become dependencies of this effect:
    // otherwise a change to one of them would send all the requests again. Only coming into view
    // does.
    effect(() => isShown() && untracked(() => this.refresh()));
    // Here the currency is tracked on purpose. While the page is hidden the condition stops before
    // reading it, so a change made then waits for the next time the page shows.
    effect(
      () => isShown() && this.store.dispatch(LoyaltyActions.loadLoyalty({ currencyCode: this.currency() })),
    );
    const fbAnalyticsService = inject(FacebookAnalyticsService);
    // Logged each time the page comes into view, not once for each instance.
    effect(() => isShown() && void fbAnalyticsService.logScreenViewedEvent('Profile'));

    // The 'chat' route leads to this same page. The snapshot is looked at once, on construction,
    // and the chat opens only when the move to the profile address has ended, so the two don't
    // overlap.
    if (inject(ActivatedRoute).snapshot.routeConfig?.path === 'chat') {
      void this.router.navigateByUrl('/tabs/profile').then(() => this.supportChat.openChat());
    }
  }

  /**
   * The picture service gets a function and decides when to ask for the image. Where the camera
   * offers no choice of source, the file picker opens without an action sheet.
   */
  protected changePicture(): void {
    void this.picture.change(() => (this.camera.hasChoice ? this.takeOrPick() : this.camera.pickFile()));
  }

  /**
   * Resolves to the photo, or to undefined if the member backs out.
   */
  private async takeOrPick() {
    const sheet = await this.actionSheets.create({
      mode: 'ios',
      buttons: [
        { text: this.translate.instant('camera_options.camera'), icon: 'camera-outline', data: 'CAMERA' },
        { text: this.translate.instant('camera_options.gallery'), icon: 'image-outline', data: 'PHOTOS' },
        { text: this.translate.instant('cancel'), icon: 'close-outline', role: 'cancel' },
      ],
    });
    // Asked for before the sheet is presented, so that a quick dismissal can't be missed.
    const closed = sheet.onDidDismiss<'CAMERA' | 'PHOTOS'>();
    await sheet.present();
    const { data } = await closed;
    // The cancel button carries a role but no `data`, so the camera isn't called after it.
    return data && this.camera.getPhoto(data);
  }

  /**
   * Returns the handler instead of navigating: `entries` is computed again and again, and building
   * it must not move the member anywhere.
   */
  private page(address: string): () => void {
    return () => void this.router.navigateByUrl(address);
  }

  /**
   * The requests don't wait for each other, and one that fails doesn't hold up the rest. The
   * loyalty summary isn't among them, since it depends on the currency and has its own effect.
   */
  private refresh(): void {
    this.store.dispatch(CreditsActions.getCredits());
    this.store.dispatch(GamificationActions.getStatistics());
    void this.remoteConfig.fetchAndActivate();
    this.memberService.getMemberSavings().subscribe({
      next: ({ savings }) => this.savings.set(lifetimeSavings(savings)),
      // The default applies only to undefined: a failed first request ends the waiting with 0,
      // while a failure after 120 was read leaves 120 standing.
      error: () => this.savings.update((known = 0) => known),
    });
    this.promotionService.inviteRules().subscribe({
      next: ({ referrer_amount }) => this.referrerAmount.set(referrer_amount),
      // The same rule has a wider effect here: if the first request fails, the amount becomes 0,
      // which hides the rewards through `hasRewards` and ends the first wait in
      // `areRewardsPending`.
      error: () => this.referrerAmount.update((known = 0) => known),
    });
  }
}
