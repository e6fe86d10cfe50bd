/*
 * Shows one room and derives its texts and prices from the inputs through computed signals, so a
 * new room, currency or credit setting needs no further call. The extras decide whether the rate
 * is sold as "pay later", and that choice steers the cost, the credits and the message about
 * paying over time. Picking the room and opening its pictures are left to the host through
 * outputs.
 */
import { LowerCasePipe } from '@angular/common';
import { afterRenderEffect, Component, computed, inject, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  alertCircleOutline,
  cashOutline,
  checkmarkOutline,
  chevronDownOutline,
  chevronUpOutline,
  imagesOutline,
  informationCircleOutline,
} from 'ionicons/icons';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { pictureUrl } from '@app/core/http/picture-url';
import { money } from '@app/core/i18n/money';
import { environment } from '@app/core/settings/environment';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import { SvgIconComponent } from '@app/core/widgets/svg-icon.component';
import { UcwordsPipe } from '@app/core/widgets/ucwords.pipe';
import { AffirmPaymentOptionsComponent } from '@app/hotels/card/affirm-payment-options.component';
import { HotelPricingComponent } from '@app/hotels/card/hotel-pricing.component';
import { HotelHelper } from '@app/hotels/card/hotel.helper';
import { shownAmount } from '@app/hotels/card/shown-amount';
import { AmenityService } from '@app/hotels/details/info/amenity.service';
import { currencyOf, HotelsMeta } from '@app/hotels/results/hotel-results.model';
import { StealthCreditsHelper } from '@app/hotels/stealth-credits/stealth-credits.helper';
import { AffirmService } from '@app/payments/pay-over-time/affirm.service';
import { cancellationText, isAllInclusiveRoom, Room, RoomPromotion } from './room.model';

/**
 * White space of any kind and length may part the words, and "the" may be missing. The last `\b`
 * keeps "Run of the houseboat" out. Without the `g` flag, `test` keeps no position between calls,
 * so the shared expression gives the same answer each time.
 */
const runOfHouse = /\brun\s+of\s+(the\s+)?house\b/i;
/** Extras that have a line of their own. */
const toldOtherwise = ['all-inclusive', 'pay later'];

/** A room with what it costs and what comes with it. */
@Component({
  selector: 'room-card',
  imports: [
    AffirmPaymentOptionsComponent,
    HotelPricingComponent,
    IonButton,
    IonIcon,
    LowerCasePipe,
    PictureDirective,
    SvgIconComponent,
    TranslatePipe,
    UcwordsPipe,
  ],
  templateUrl: './room-card.component.html',
  styleUrl: './room-card.component.scss',
})
export class RoomCardComponent {
  private readonly hotelHelper = inject(HotelHelper);
  private readonly stealthCreditsHelper = inject(StealthCreditsHelper);
  private readonly amenityService = inject(AmenityService);
  private readonly dialogues = inject(DialogueService);
  private readonly translate = inject(TranslateService);

  readonly room = input.required<Room>();
  readonly meta = input<HotelsMeta>();
  readonly applyCredits = input(false);
  /** The host allows the message about paying over time. */
  readonly affirmEnabled = input(false);

  readonly roomSelected = output<Room>();
  /** Addresses as `pictureUrl` takes them. */
  readonly showRoomImages = output<{ images: string[] }>();

  protected readonly showCancellation = signal(false);

  /**
   * A template reaches only the members of its class, so the imported function needs a field.
   */
  protected readonly pictureUrl = pictureUrl;
  /**
   * An entry without a large picture adds nothing, so this list can be shorter than `room_images`.
   */
  protected readonly images = computed(() =>
    (this.room().room_images ?? []).flatMap(({ options }) => options?.large ?? []),
  );
  protected readonly isRunOfHouse = computed(() => {
    const { type = '', description = '' } = this.room();
    return runOfHouse.test(type) || runOfHouse.test(description);
  });

  protected readonly messageAddItems = computed(() =>
    (this.room().message_add_items ?? []).flatMap((item) => this.amenityService.getMappedAmenity(item)),
  );
  protected readonly cancellationText = computed(() => cancellationText(this.room()));
  /**
   * Goes by when the room is paid, and can differ from `isPayLater`, which goes by the extras and
   * decides the prices.
   */
  protected readonly isPaidAtHotel = computed(() => this.hotelHelper.isPayLaterRoom(this.room()));
  /**
   * Null or missing extras become an empty list, so the signals that build on this need no check
   * of their own.
   */
  private readonly extras = computed(() => (this.room().value_add_items ?? []).map(({ name }) => name));
  protected readonly isAllInclusive = computed(() => isAllInclusiveRoom(this.room()));
  /**
   * The comparison is exact: "pay later" is left out here, "Pay Later" stays.
   */
  protected readonly otherExtras = computed(() =>
    this.extras().filter((name) => !toldOtherwise.includes(name)),
  );
  /**
   * Just the first one is kept, so the order of the promotions matters; undefined if there are
   * none.
   */
  protected readonly discountPromotion = computed(() => discountFilter(this.room().promotions ?? [])[0]);

  /** By what comes with the rate, not by its date of payment. */
  protected readonly isPayLater = computed(() =>
    this.extras().some(
      (name) => (this.amenityService.getMappedAmenity({ name })[0]?.name ?? name) === 'Pay Later',
    ),
  );
  /** None are taken off what is sold as "pay later". Of other rates their id tells: see `StealthCreditsHelper`. */
  protected readonly takesCredits = computed(() => this.applyCredits() && !this.isPayLater());
  /** Of the stay. */
  protected readonly cost = computed(() => (this.isPayLater() ? this.room().total : this.room().total_cost));
  protected readonly rate = computed(() => {
    const { display_rate, display_rate_with_credits } = this.room();
    return this.price(shownAmount(this.takesCredits(), display_rate, display_rate_with_credits));
  });
  /**
   * A room to pay later doesn't get as far as the sum with credits, because `takesCredits` is
   * false for it. With a total of 400, a total cost of 430 and 310 with credits, it shows 400,
   * while another room shows 310 or 430.
   */
  protected readonly total = computed(() =>
    this.price(shownAmount(this.takesCredits(), this.cost(), this.room().total_cost_with_credits)),
  );
  /**
   * Stricter than `takesCredits`: the id of the rate has to allow them too. So the host may apply
   * credits and this is still false.
   */
  protected readonly includesCredits = computed(
    () => this.takesCredits() && this.stealthCreditsHelper.canCreditsBeAppliedToRate(this.room().room_id),
  );

  /**
   * A missing total fails here like 0, since undefined is not greater than 0.
   */
  protected readonly enableAffirm = computed(
    () => this.affirmEnabled() && !this.isPayLater() && this.room().total > 0,
  );
  /**
   * In another currency this is null although the message may be enabled, and the effect in the
   * constructor then does nothing.
   */
  protected readonly amountAffirm = computed(() =>
    ['USD', 'CAD'].includes(currencyOf(this.meta())) ? this.room().total : null,
  );

  constructor() {
    addIcons({
      alertCircleOutline,
      cashOutline,
      checkmarkOutline,
      chevronDownOutline,
      chevronUpOutline,
      imagesOutline,
      informationCircleOutline,
    });
    // `inject` works while the component is being made, but not later inside the effect, so the
    // service is fetched here.
    const affirmService = inject(AffirmService);
    // Runs after rendering, when the page already holds the new amount, and again when a signal it
    // has read changes. Initializing comes first, then the refresh.
    afterRenderEffect(() => {
      if (!this.enableAffirm() || !this.amountAffirm()) return;
      affirmService.initializeAffirm(environment.affirmKey);
      void affirmService.affirmUiRefresh();
    });
  }

  protected explainRunOfHouse(): void {
    // The dialogue's code is imported on demand, so a card that nobody asks about doesn't load it.
    void this.dialogues.open(
      import('@app/core/widgets/text-modal.component').then((m) => m.TextModalComponent),
      {
        heading: _('run_of_house.about'),
        inputs: { content: this.translate.instant(_('run_of_house.description')), type: 'text' },
      },
    );
  }

  private price(amount: number): string {
    return money(amount, currencyOf(this.meta()));
  }
}

/** Discounts don't add up: the better one hides the others. */
function discountFilter(promotions: RoomPromotion[]): RoomPromotion[] {
  // A promotion without a message passes, whatever is listed; it can be dropped only by its key,
  // further down.
  const without = (...messages: string[]) =>
    promotions.filter(({ message }) => !message || !messages.includes(message));
  const has = (wanted: string) => promotions.some(({ message }) => message === wanted);

  // Beats both others and returns at once, so the rule about keys below doesn't apply to it.
  if (has('Employee Discount')) return without('Hotel Exclusive Deal', 'Super Saver');
  // Messages are settled before keys. Of "Super Saver" and "Hotel Exclusive Deal" the second is
  // left; the keys are then looked up among what remains, not among all.
  const left = has('Hotel Exclusive Deal') ? without('Super Saver') : promotions;
  return left.some(({ key }) => key === 'hbd_exclusive_deal')
    ? left.filter(({ key }) => key !== 'super-saver')
    : left;
}
