/*
 * Puts together the home tab from what the store holds, and asks for fresh data whenever the page
 * is shown. The constructor ties all of this to one `isShown`: the refresh, the loyalty request,
 * the menu and the questions that come up by themselves. Answers reach the template through
 * signals, while `FirstAnswersService` decides when the parts that may be empty get their place.
 * Taps on cards and slides become navigations that carry the search along. The three services in
 * `providers` belong to this page and live as long as it does.
 */
import {
  afterNextRender,
  Component,
  computed,
  effect,
  inject,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { Params, Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { Store } from '@ngrx/store';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { ProfileUserActions } from '@app/account/member/store/profile.actions';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { FraudAlertComponent } from '@app/core/fraud/fraud-alert.component';
import { FraudUserHelper } from '@app/core/fraud/fraud-user.helper';
import { isPageShown } from '@app/core/pages/while-shown';
import { SplashScreenService } from '@app/core/phone/splash-screen.service';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { selectMemberCurrency } from '@app/core/store/auth/auth.selectors';
import { DealRegion } from '@app/core/store/shared/hotel-destinations/deal-region.model';
import { loadHotelDestination } from '@app/core/store/shared/hotel-destinations/hotel-destinations.actions';
import {
  RecentHotelSearch,
  RecentHotelView,
} from '@app/core/store/shared/recent-searches/recent-search.model';
import {
  AbandonHotelCardActions,
  AppReviewActions,
  HotelRecentSearchesActions,
  HotelRecentViewsActions,
  NeedARoomCardActions,
  RciActions,
} from '@app/core/store/shared/shared.actions';
import {
  selectAbandonHotelCard,
  selectAirports,
  selectDevice,
  selectHotelDestinations,
  selectHotelRecentSearches,
  selectHotelRecentViews,
  selectNeedARoomCard,
} from '@app/core/store/shared/shared.selectors';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import {
  airplaneOutline,
  boatOutline,
  businessOutline,
  carOutline,
  receiptOutline,
} from '@app/core/widgets/tab-icons';
import { AbandonHotelCardComponent } from '@app/home/cards/abandon-hotel-card.component';
import { NeedARoomCardComponent } from '@app/home/cards/need-a-room-card.component';
import { HomeMenuComponent } from '@app/home/menu/home-menu.component';
import { HomeMenuService } from '@app/home/menu/home-menu.service';
import { RemoteConfigCardsContainerComponent } from '@app/home/remote-cards/remote-config-cards-container.component';
import { DestinationsSlidesComponent } from '@app/home/sliders/destinations-slides.component';
import { ExploreDealsSliderComponent } from '@app/home/sliders/explore-deals-slider.component';
import { searchOf, searchSlides, viewOf, viewSlides } from '@app/home/sliders/recent-slides';
import { RecommendedDestinationsComponent } from '@app/home/sliders/recommended-destinations.component';
import * as CreditsActions from '@app/rewards/credits/credits.actions';
import * as LoyaltyActions from '@app/rewards/levels/loyalty.actions';
import { MemberRewardsProgressComponent } from '@app/rewards/levels/member-rewards-progress.component';
import {
  selectHotelCredits,
  selectHotelCreditsPending,
  selectMemberLoyaltyPending,
  selectMemberLoyaltySummary,
} from '@app/rewards/store/rewards.selectors';
import { FirstAnswersService } from './first-answers.service';
import { HomeQuestionsService } from './home-questions.service';
import { PageKey, pages } from './pages';

/**
 * Used twice: to fetch the dialogue ahead of time and to open it. A module that was imported once
 * is kept, so the second call needs no further download.
 */
const loadDeals = () =>
  import('@app/home/sliders/hotel-explore-deals.component').then((m) => m.HotelExploreDealsComponent);

/** The first tab: the lines of business, what the member gets, and what was left half done. */
@Component({
  selector: 'orvo-home',
  imports: [
    PAGE_PARTS,
    AbandonHotelCardComponent,
    DestinationsSlidesComponent,
    ExploreDealsSliderComponent,
    FraudAlertComponent,
    HomeMenuComponent,
    IonSkeletonText,
    MemberRewardsProgressComponent,
    NeedARoomCardComponent,
    RecommendedDestinationsComponent,
    RemoteConfigCardsContainerComponent,
    TranslatePipe,
  ],
  templateUrl: './home.page.html',
  styleUrl: './home.page.scss',
  providers: [FirstAnswersService, HomeMenuService, HomeQuestionsService],
})
export class HomePageComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly dialogues = inject(DialogueService);
  private readonly translate = inject(TranslateService);
  private readonly fraudUserHelper = inject(FraudUserHelper);
  private readonly fbAnalyticsService = inject(FacebookAnalyticsService);
  private readonly questions = inject(HomeQuestionsService);
  /**
   * The same instance that `HomeQuestionsService` gets, so both go by one reading of the
   * configuration.
   */
  protected readonly menu = inject(HomeMenuService);
  protected readonly firstAnswers = inject(FirstAnswersService);

  private readonly device = this.store.selectSignal(selectDevice);
  /**
   * With `dark_mode` on this gives 'assets/images/pictures/seat-night', otherwise the one ending
   * in 'seat-day'. There is no file extension in it.
   */
  protected readonly picture = computed(
    () => `assets/images/pictures/seat-${this.device().dark_mode ? 'night' : 'day'}`,
  );

  /**
   * Stays undefined until the member's currency is known. The loyalty request waits for the real
   * one, while `currency` falls back to US dollars for display.
   */
  private readonly memberCurrency = this.store.selectSignal(selectMemberCurrency);
  protected readonly currency = computed(() => this.memberCurrency() ?? 'USD');
  protected readonly memberLoyalty = this.store.selectSignal(selectMemberLoyaltySummary);
  protected readonly credits = this.store.selectSignal(selectHotelCredits);
  private readonly areCreditsPending = this.store.selectSignal(selectHotelCreditsPending);
  private readonly isLoyaltyPending = this.store.selectSignal(selectMemberLoyaltyPending);
  /** Only the first answers are waited for. */
  protected readonly areRewardsPending = computed(
    () => (!this.credits() && this.areCreditsPending()) || (!this.memberLoyalty() && this.isLoyaltyPending()),
  );
  protected readonly abandonHotelCard = this.store.selectSignal(selectAbandonHotelCard);
  protected readonly needARoomCard = this.store.selectSignal(selectNeedARoomCard);
  protected readonly airports = this.store.selectSignal(selectAirports);
  /**
   * Read in `refresh` alone, to see whether the destinations still have to be loaded.
   */
  private readonly dealRegions = this.store.selectSignal(selectHotelDestinations);
  private readonly recentSearches = this.store.selectSignal(selectHotelRecentSearches);
  private readonly recentViews = this.store.selectSignal(selectHotelRecentViews);
  /**
   * Being computed, the slides are built again when the list in the store changes and not with
   * each check of the page.
   */
  protected readonly searches = computed(() => searchSlides(this.recentSearches()));
  protected readonly views = computed(() => viewSlides(this.recentViews()));

  /** As it was when the page was shown. */
  protected readonly isFraudRestricted = signal(this.fraudUserHelper.isFraudUser());
  /**
   * Read once, when the page is created, unlike the flag above, which `refresh` renews.
   */
  protected readonly fraudUserErrorCode = this.fraudUserHelper.getFraudStatusError();
  /**
   * Members with flight tools get the text of the helper, the others a general one. It changes
   * along with the tools.
   */
  protected readonly fraudMessage = computed(() =>
    this.menu.flightMenuEnabled()
      ? this.fraudUserHelper.getFlightUserFraudMessage()
      : this.translate.instant(_('fraud_user.please_contact_us')),
  );

  /** The menu itself is out of sight. */
  protected readonly showToolbar = signal(false);
  /**
   * `required` makes a read before the view exists throw, which is why `followScrolling` begins
   * after the first rendering.
   */
  private readonly content = viewChild.required(IonContent);

  /**
   * Much in here needs the injection context: `inject`, the effects, `afterNextRender`, and the
   * two calls that set up effects of their own. None of it can move to a later callback as it
   * stands.
   */
  constructor() {
    inject(BackgroundService).fetchAhead(loadDeals);
    // Registered by name, so that the templates can refer to these icons as text.
    addIcons({ airplaneOutline, boatOutline, businessOutline, carOutline, receiptOutline });

    const isShown = isPageShown();
    // `refresh` reads signals itself, such as the deal regions. Without `untracked` their arrival
    // would run this effect again and send all the requests a second time.
    effect(() => isShown() && untracked(() => this.refresh()));
    // Kept apart from `refresh` because it depends on the currency. If that comes after the page
    // is shown, or changes meanwhile, the loyalty data is requested at that moment.
    effect(() => {
      const currencyCode = this.memberCurrency();
      if (isShown() && currencyCode) this.store.dispatch(LoyaltyActions.loadLoyalty({ currencyCode }));
    });
    // Both get the function itself and not its present value, since their effects have to follow
    // it.
    this.menu.followWhile(isShown);
    this.questions.askWhile(isShown);

    // Injected out here because the callback below runs without an injection context.
    const splashScreen = inject(SplashScreenService);
    // The content element exists from here on, and there is something to see behind the splash
    // screen.
    afterNextRender(() => {
      void this.followScrolling();
      // Gives the first picture 100 ms to appear. If hiding fails, the page goes on regardless.
      setTimeout(() => splashScreen.hide().catch(() => undefined), 100);
    });
  }

  protected openPage(key: PageKey): void {
    void this.router.navigateByUrl(pages[key]);
  }

  /**
   * An object among the commands becomes matrix parameters of the route: `{ a: 1 }` would lead to
   * '/hotels/search;a=1'.
   */
  protected onRecentSearchesClick(search: RecentHotelSearch): void {
    void this.router.navigate(['/hotels/search', searchOf(search)]);
  }

  protected onRecentViewsClick(view: RecentHotelView): void {
    // Takes the currency as it is, possibly undefined, and not the fallback that is displayed.
    void this.router.navigate(['/hotels/details', viewOf(view, this.memberCurrency())]);
  }

  /**
   * The card hands over finished parameters, so nothing is converted here, and the same goes for
   * the abandoned checkout below.
   */
  protected onNeedARoomClick(search: Params): void {
    void this.router.navigate(['/hotels/search', search]);
  }

  protected onAbandonHotelClick(checkout: Params): void {
    void this.router.navigate(['/hotels/checkout', checkout]);
  }

  protected async onRegionSelect(region: DealRegion): Promise<void> {
    // The loader's promise is passed on without waiting for it. The result is the search to go to,
    // and a dialogue that ends without one leaves the member on this page.
    const search = await this.dialogues.open(loadDeals(), {
      heading: _('explore_deals'),
      inputs: { destinations: region },
      cssClass: 'broad',
    });
    if (search) void this.router.navigate(['/hotels/search', search]);
  }

  private refresh(): void {
    const requests = [
      RciActions.getRciRedirectUrl(),
      HotelRecentSearchesActions.loadHotelRecentSearches(),
      HotelRecentViewsActions.loadHotelRecentViews(),
      NeedARoomCardActions.getNeedARoomCard(),
      AbandonHotelCardActions.getAbandonHotelCard(),
      AppReviewActions.resetShowModal(),
      AppReviewActions.getAppReview(),
      CreditsActions.getCredits(),
      ProfileUserActions.getUser(),
    ];
    // Sent in the order of the list: `resetShowModal` has to go before `getAppReview`, or it could
    // wipe out what that one brings.
    requests.forEach((request) => this.store.dispatch(request));
    // They change little: the dialogue asks for fresh ones.
    if (!this.dealRegions()?.length) this.store.dispatch(loadHotelDestination());
    // Has to come after the requests. It waits until nothing is pending, so if it were called
    // earlier it would take parts not yet asked for as answered. Once all parts stand, it returns
    // at once.
    void this.firstAnswers.await();
    void this.fbAnalyticsService.logScreenViewedEvent('home');
    // Renewed here and otherwise left alone, so the restriction doesn't change under the member's
    // hands while the page is open.
    this.isFraudRestricted.set(this.fraudUserHelper.isFraudUser());
  }

  /** Not by the kit's events: each would have the page checked for changes. */
  private async followScrolling(): Promise<void> {
    // Ionic scrolls an element inside `ion-content` and hands it out through a promise. Listening
    // on the host would miss its scroll events.
    const scroller = await this.content().getScrollElement();
    // At 199 pixels the toolbar is hidden, at 200 it shows. Writing the value a signal already has
    // notifies nobody, so the many events between two crossings cost no rendering.
    const follow = () => this.showToolbar.set(scroller.scrollTop >= 200);
    // `passive` promises that the listener won't hold up the scrolling, so the browser needn't
    // wait for it.
    scroller.addEventListener('scroll', follow, { passive: true });
  }
}
