/*
 * Turns one CMS deal into what its card shows and acts on its button. Computed signals read the
 * `deal` input and bring the CMS's loose values into shape: numbers that may be texts, lists that
 * may be empty texts, and tags that are looked up in the tables of badges and ribbons. The link,
 * the skin and the pin together give a target, which decides how `navigate` opens the deal. A
 * click reports the selection first, to analytics and to the session recording, and then leaves.
 */
import { Component, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  calendarOutline,
  callOutline,
  chevronDownOutline,
  flash,
  notificationsOutline,
  personAdd,
  ribbon,
  trophy,
} from 'ionicons/icons';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { BrowserService } from '@app/core/services/browser.service';
import { reports } from '@app/core/services/reports';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { environment } from '@app/core/settings/environment';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import { CabinRate, CmsList, CmsNumber, CruiseDeal, DatasourceEntry } from './cruise-deal.model';
import { cruiseItem } from './cruise-item';
import { dealTarget } from './deal-link';

/**
 * The values are the tags as the CMS writes them, so they have to match its content exactly.
 */
enum CruiseDealTag {
  CALL_IN_ONLY_DEAL = 'call_in_only_deal',
  ORVO_EXCLUSIVE = 'add_orvo_exclusive_tag',
  ADD_FRIENDS_AND_FAMILY = 'add_friends_and_family_tag',
  HOT_DEAL = 'add_hot_deal_flag',
  PRICE_DROP = 'add_price_drop_tag',
  UNLIMITED_ADDITIONAL_CABINS = 'unlimited_additional_cabins',
  SPECIAL_OFFER = 'is_there_a_special_offer',
}

/**
 * Keyed by plain strings, so that any tag can be looked up and an unknown one gives undefined. An
 * icon's name must belong to one registered in the constructor: "person-add" is `personAdd` there.
 */
const badges = new Map<string, { text: string; icon: string; color: string }>([
  [CruiseDealTag.PRICE_DROP, { text: _('cruise_card.price_drop'), icon: 'flash', color: 'secondary' }],
  [CruiseDealTag.SPECIAL_OFFER, { text: _('cruise_card.special_offer'), icon: 'trophy', color: 'warning' }],
  [
    CruiseDealTag.UNLIMITED_ADDITIONAL_CABINS,
    { text: _('cruise_card.unlimited_cabins'), icon: 'person-add', color: 'success' },
  ],
  [CruiseDealTag.HOT_DEAL, { text: _('cruise_card.hot_deal'), icon: 'ribbon', color: 'tertiary' }],
]);

const { exclusive, friendsAndFamily } = environment.cruiseDeals.ribbons;
const ribbons = new Map<string, { picture: string; text: string }>([
  [CruiseDealTag.ORVO_EXCLUSIVE, { picture: exclusive, text: 'ORVO Exclusive' }],
  [CruiseDealTag.ADD_FRIENDS_AND_FAMILY, { picture: friendsAndFamily, text: 'Friends & Family' }],
]);

/**
 * The order of the keys is the order of the rates on the card. The Record type makes the compiler
 * ask for a label when a cabin is added.
 */
const cabins: Record<CabinRate, string> = {
  inside_rate: _('cruise_card.inside_rate'),
  oceanview_rate: _('cruise_card.oceanview_rate'),
  balcony_rate: _('cruise_card.balcony_rate'),
  suite_rate: _('cruise_card.suite_rate'),
};

/** A cruise deal. Its button leads to the cruise engine, to another site or to a page of the app. */
@Component({
  selector: 'cruises-card-storyblok',
  imports: [IonButton, IonIcon, PictureDirective, TranslatePipe],
  templateUrl: './cruise-card.component.html',
  styleUrl: './cruise-card.component.scss',
})
export class CruisesCardStoryblokComponent {
  private readonly router = inject(Router);
  private readonly browserService = inject(BrowserService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly smartlookHelper = inject(SmartlookHelper);

  readonly deal = input.required<CruiseDeal>();
  /** From 0. */
  readonly cardIndex = input.required<number>();
  readonly currentPage = input.required<number>();
  /**
   * Starts empty, so a card can show before the list has come. The name of the cruise line follows
   * when it does.
   */
  readonly cruiseLineOptions = input<readonly DatasourceEntry[]>([]);
  /** How the cruise engine looks for this member, and who they are there. */
  readonly skinId = input.required<string>();
  readonly userPin = input<string>();
  /** "Cruises" or "Voyages". */
  readonly lineOfBusiness = input.required<string>();

  /**
   * The suffix asks Storyblok's image service for a width of 600 pixels, with the height to scale.
   */
  protected readonly picture = computed(() => {
    const address = this.deal().ship_image?.filename;
    return address && `${address}/m/600x0`;
  });
  /**
   * Deals hold the value, members see the name: "norden" becomes "Norden Coast". A value that the
   * list lacks gives undefined.
   */
  protected readonly cruiseLine = computed(() => {
    const { cruise_line } = this.deal();
    return cruise_line && this.cruiseLineOptions().find(({ value }) => value === cruise_line)?.name;
  });
  protected readonly savings = computed(() => amount(this.deal().savings));

  /**
   * Covers a missing field as well as the empty text, so the signals below can treat it as a list.
   */
  private readonly tags = computed(() => this.deal().tags || []);
  /**
   * flatMap drops tags without a ribbon, since an empty list adds nothing. What remains keeps the
   * order of the deal's tags.
   */
  protected readonly ribbons = computed(() => this.tags().flatMap((tag) => ribbons.get(tag) ?? []));
  protected readonly badges = computed(() => this.tags().flatMap((tag) => badges.get(tag) ?? []));
  protected readonly isByPhone = computed(() => this.tags().includes(CruiseDealTag.CALL_IN_ONLY_DEAL));

  /**
   * The deal names the field that holds its price: with "balcony_rate" chosen and "1299" in that
   * field, the amount is 1299. It is 0 if no field is chosen or the chosen one is missing. Usage
   * events send this amount as their value.
   */
  protected readonly leadRate = computed(() => {
    const { choose_a_lead_rate: cabin } = this.deal();
    return { amount: cabin ? amount(this.deal()[cabin]) : 0, cabin: cabin ? cabins[cabin] : '' };
  });
  protected readonly rates = computed(() =>
    (Object.keys(cabins) as CabinRate[])
      .map((cabin) => ({ amount: amount(this.deal()[cabin]), cabin: cabins[cabin] }))
      .filter((rate) => rate.amount),
  );
  /**
   * Details without the tag stay hidden, so an editor can switch an offer off and keep its text.
   */
  protected readonly offer = computed(() =>
    this.tags().includes(CruiseDealTag.SPECIAL_OFFER) ? lines(this.deal().special_deals_details) : [],
  );
  protected readonly itinerary = computed(() => lines(this.deal().itinerary));

  /**
   * Undefined for a link that leads nowhere the app would go. `navigate` and `phone` both rest on
   * that.
   */
  private readonly target = computed(() => dealTarget(this.deal().link, this.skinId(), this.userPin()));
  /** The link itself dials. */
  protected readonly phone = computed(() =>
    this.target()?.opens === 'phone' ? this.target()?.address : undefined,
  );

  constructor() {
    addIcons({
      calendarOutline,
      callOutline,
      chevronDownOutline,
      flash,
      notificationsOutline,
      personAdd,
      ribbon,
      trophy,
    });
  }

  protected navigate(): void {
    const target = this.target();
    if (!target) return;
    // Comes before the opening, which may replace this page. A phone target is reported as well,
    // though none of the branches below applies to it.
    this.logSelected();
    const { opens, address } = target;
    if (opens === 'page') void this.router.navigateByUrl(address, { replaceUrl: true });
    if (opens === 'system browser') this.browserService.openWindow(address, '_system', 'noopener');
    if (opens === 'in-app browser') void this.browserService.openUrl(address);
  }

  private readonly logSelected = reports(() => {
    // The item is built at the click, from the inputs as they are then. The card counts from 0 and
    // the events from 1, hence the added one.
    const item = cruiseItem(this.deal(), {
      lineOfBusiness: this.lineOfBusiness(),
      currentPage: this.currentPage(),
      index: this.cardIndex() + 1,
    });
    const params = { line_of_business: 'Cruises', value: this.leadRate().amount };
    void this.analyticsService.logSelectItem({ ...params, items: [item] });
    void this.smartlookHelper.customEvent('Card Selected', { ...params, ...item });
  });
}

/** 0 where there is none. */
function amount(value?: CmsNumber): number {
  // Text that is no number, such as "1,299", gives NaN and so 0, as does a missing value. Negative
  // numbers are raised to 0.
  return Math.max(Number(value) || 0, 0);
}

/**
 * Entries that are missing or blank are dropped; the others keep their text untrimmed.
 */
const lines = (entries?: CmsList<{ value?: string }>) =>
  (entries || []).flatMap(({ value }) => (value?.trim() ? value : []));
