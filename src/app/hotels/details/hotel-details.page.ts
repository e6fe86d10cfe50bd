/*
 * Shows one hotel for one stay and leads on from it to the map, the reviews, the checkout and
 * similar hotels. ShownHotelService, provided by the page for itself, holds the data as signals;
 * the computed fields shape them for the template, and a change of days goes back through its
 * changeStay. The constructor loads first and then sets up effects that log the answers and leave
 * a stay that is sold out. Dialogues return promises, so the methods that open them wait for the
 * member before they go on.
 */
import { DecimalPipe } from '@angular/common';
import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { Router } from '@angular/router';
import { IonBackButton } from '@ionic/angular/ion-back-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { filter, startWith, switchMap, take, timer } from 'rxjs';
import { BackgroundService } from '@app/core/background/background.service';
import { shortDay } from '@app/core/dates/day';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { BeaconHelper } from '@app/core/fraud/beacon.helper';
import { pictureUrl } from '@app/core/http/picture-url';
import { knownParams } from '@app/core/pages/known-params';
import { isPageShown, whileShown } from '@app/core/pages/while-shown';
import { NetworkStatusService } from '@app/core/phone/network-status.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { closeOverlays } from '@app/core/services/close-overlays';
import { reports } from '@app/core/services/reports';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { RatingComponent } from '@app/core/widgets/rating.component';
import { SvgIconComponent } from '@app/core/widgets/svg-icon.component';
import { GuestsCountComponent } from '@app/hotels/booking/guests-count.component';
import { GuestReviewsBadgeComponent } from '@app/hotels/card/guest-reviews-badge.component';
import { Hotel } from '@app/hotels/card/hotel.model';
import { shownRating } from '@app/hotels/card/shown-rating';
import { currencyOf } from '@app/hotels/results/hotel-results.model';
import { MapNavigationsService, MapNavigationSource } from '@app/hotels/results/map/map-navigations.service';
import { HotelGalleryComponent } from './gallery/hotel-gallery.component';
import { HotelDetailsAnalyticsService, ReportedHotel } from './hotel-details-analytics.service';
import { SentToHotel, similarHotelParams } from './hotel-details-params';
import { AmenityService } from './info/amenity.service';
import { MapViewComponent } from './map/map-view.component';
import { HotelRoomsComponent, SelectedRoom } from './rooms/hotel-rooms.component';
import { ShareHotelComponent } from './share/share-hotel.component';
import { ShownHotelService } from './shown-hotel.service';
import { SimilarHotelsComponent } from './similar/similar-hotels.component';
import { TextPanelComponent } from './text-panel/text-panel.component';

/**
 * Dynamic imports keep this code out of the page's own bundle. A module is evaluated once, so
 * fetching it ahead and importing it again later for a dialogue gives the same one. This import
 * needs no class picked from it, as the checkout is opened through the router.
 */
const loadCheckout = () => import('@app/hotels/booking/hotel-checkout.page');
const loadModifySearch = () =>
  import('@app/hotels/search/modify-search.component').then((m) => m.ModifySearchComponent);
/**
 * Not among those fetched ahead in the constructor, which may itself need it at once.
 */
const loadDatesInPast = () =>
  import('@app/hotels/search/dates-in-past.component').then((m) => m.DatesInPastComponent);
const loadReviews = () => import('./reviews/hotel-reviews.component').then((m) => m.HotelReviewsComponent);
const loadInfo = () => import('./info/hotel-info.component').then((m) => m.HotelInfoComponent);
const loadSoldOut = () =>
  import('@app/hotels/booking/comparison/checkout-room-soldout.component').then(
    (m) => m.CheckoutRoomSoldoutComponent,
  );

/** One hotel for one stay, with its rooms. */
@Component({
  selector: 'hotel-details',
  imports: [
    PAGE_PARTS,
    DecimalPipe,
    GuestReviewsBadgeComponent,
    GuestsCountComponent,
    HotelGalleryComponent,
    HotelRoomsComponent,
    IonSkeletonText,
    MapViewComponent,
    RatingComponent,
    ShareHotelComponent,
    SimilarHotelsComponent,
    SvgIconComponent,
    TextPanelComponent,
    TranslatePipe,
  ],
  templateUrl: './hotel-details.page.html',
  styleUrl: './hotel-details.page.scss',
  providers: [HotelDetailsAnalyticsService, ShownHotelService],
})
export class HotelDetailsPageComponent {
  private readonly router = inject(Router);
  private readonly dialogues = inject(DialogueService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly amenityService = inject(AmenityService);
  private readonly analytics = inject(HotelDetailsAnalyticsService);
  protected readonly shown = inject(ShownHotelService);

  /**
   * The card's name stands in until the details are there.
   */
  protected readonly name = computed(() => this.shown.details()?.name ?? this.shown.card?.name);
  /**
   * Undefined while there are no details, but an empty list for details without images, so the
   * template can tell waiting from having none.
   */
  protected readonly images = computed(() => {
    const details = this.shown.details();
    return details && (details.images ?? []).map(({ url }) => pictureUrl(url));
  });
  protected readonly cardImages = this.shown.card?.images?.map(pictureUrl);
  /** The address knows it before the hotel's own answer is there. */
  protected readonly starRating = computed(() =>
    Number(this.shown.details()?.star_rating ?? this.shown.params()['star_rating']),
  );
  /** A bad one that few have given says nothing. */
  protected readonly guestRating = computed(() => {
    // The defaults let a hotel without ratings fall through to undefined. Above 5 the count
    // doesn't matter; a 4.2 from 9 guests is held back and one from 10 is shown, and so is it with
    // exactly 5.
    const { overall, count = 0, ...rating } = this.shown.details()?.ratings?.guest?.overallRating ?? {};
    return overall && (overall > 5 || count >= 10) ? { ...rating, overall, count } : undefined;
  });
  protected readonly amenities = computed(() =>
    this.amenityService.listAmenities(this.shown.details()?.amenities),
  );
  /**
   * A list of one or none, so a hotel without a place gives an empty list and not a marker without
   * coordinates.
   */
  protected readonly marker = computed(() => {
    const { lat, lng, name } = this.shown.details() ?? {};
    return lat && lng ? [{ location: { latitude: lat, longitude: lng }, name }] : [];
  });
  /** The first page of several: a few reviews alone are no reason to open a list. */
  protected readonly firstReviews = computed(() => {
    // Page 1 of 4 is returned, page 1 of 1 is not, and neither is a page without reviews.
    const first = this.shown.reviews.first();
    return first?.guest_reviews.length && first.page !== first.pages ? first : undefined;
  });
  /**
   * The first that fits in the order given, not the best: a 9 without pros is passed over for a
   * later 7 that has them.
   */
  protected readonly quotedReview = computed(() =>
    this.firstReviews()?.guest_reviews.find(({ rating, pros }) => rating >= 7 && pros),
  );
  /**
   * What the log entries have in common. The room is the first in the list, or undefined while the
   * list is empty; selectRoom puts the chosen one in its place.
   */
  private readonly reported = computed<ReportedHotel>(() => ({
    params: this.shown.params(),
    hotelDetails: this.shown.details(),
    room: this.shown.rooms()[0],
    currency: this.shown.currency(),
  }));
  /** Their prices are in the member's, whatever the address says. */
  private readonly similarCurrency = computed(() => currencyOf(this.shown.similarAnswer()?.meta));

  /**
   * Keeps the sold-out effect waiting while another page lies over this one.
   */
  private readonly isShown = isPageShown();
  /** Whoever does may yet find a room. */
  private readonly isPickingStay = signal(false);
  /** The header has its ground and its title, once the pictures are out of sight. */
  protected readonly showToolbar = signal(false);
  /**
   * A template reaches only members of its class, so the imported functions need a field.
   */
  protected readonly shortDay = shortDay;
  protected readonly shownRating = shownRating;

  /**
   * Read as an element because its position is measured and it is clicked by code. A required
   * query throws if it is read before the view exists, so the constructor must not touch it
   * directly.
   */
  private readonly backButton = viewChild.required<unknown, ElementRef<HTMLElement>>(IonBackButton, {
    read: ElementRef,
  });
  private readonly content = viewChild.required(IonContent);
  private readonly roomsBlock = viewChild.required<unknown, ElementRef<HTMLElement>>(HotelRoomsComponent, {
    read: ElementRef,
  });

  constructor() {
    inject(BackgroundService).fetchAhead(loadCheckout, loadModifySearch, loadReviews, loadInfo, loadSoldOut);

    // Before load(), so that the time measured covers what load() sets going.
    this.analytics.startResponseTime();
    // A constructor can't wait, so the effects below are set up while the dialogue is still open.
    if (this.shown.load()) void this.offerOtherDays();
    // Only the answer may trigger this. reported() also reads the params, the details and the
    // currency, and without untracked a change in one of them would log the same rooms again.
    effect(() => this.shown.roomsAnswer() && untracked(() => this.analytics.logRooms(this.reported())));
    effect(() => this.shown.similarAnswer() && untracked(() => this.logSimilar()));

    // Read inside the effect, so it is judged anew when one of these signals changes, such as when
    // the page comes back into view or the form is closed.
    const isTooLate = () => this.isShown() && !this.isPickingStay() && this.shown.isSoldOut();
    // leaveSoldOut reads reported() before its first await, which would otherwise become a
    // dependency of this effect and could open the dialogue twice.
    effect(() => isTooLate() && untracked(() => this.leaveSoldOut()));
    // Going offline is dropped before switchMap and so doesn't cancel the second request. Another
    // change to online does: changes at 0 and 2 seconds ask at 0, 2 and 5 seconds.
    const newNetwork$ = inject(NetworkStatusService).changes$.pipe(
      filter((isOnline) => isOnline),
      // Twice: what was under way on the old one may fail only now, and the first requests of a new one often do.
      switchMap(() => timer(3000).pipe(startWith(0))),
    );
    // startWith asks at once on each subscription, without waiting for the network to change.
    whileShown(newNetwork$.pipe(startWith(0))).subscribe(() => this.shown.askAgain());
    this.tellWhySentBack();
    // The scrolling element is found through a view query, which has no result until the first
    // render.
    afterNextRender(() => this.followScrolling());

    // Injected here, since inject() would throw in the callback, which runs outside the injection
    // context.
    const beacon = inject(BeaconHelper);
    afterNextRender(
      reports(async () => {
        // The setup must be finished before the screen is tracked; if it fails, the tracking is
        // skipped.
        await beacon.setupRiskifiedBeacon();
        await beacon.trackScreen();
      }),
    );

    // Also fetched beforehand, as the destroy callback is no place for inject(). It runs when the
    // page is destroyed, not when another merely covers it.
    const mapNavigations = inject(MapNavigationsService);
    inject(DestroyRef).onDestroy(() =>
      mapNavigations.willPerformNavigationFrom(MapNavigationSource.hotelDetails),
    );
  }

  protected async updateSearch(): Promise<void> {
    // Values from the address are text, hence the comparison of businessTrip with 'true' below:
    // the text 'false' would be truthy by itself.
    const { checkin, checkout, rooms, destination, businessTrip, 'guests[]': guests } = this.shown.params();
    // Holds back the sold-out effect while the form is open. It is cleared however the dialogue
    // ends, so whoever closes it without a choice is still led away from a sold-out stay.
    this.isPickingStay.set(true);
    const changed = await this.dialogues
      .open(loadModifySearch(), {
        heading: _('edit_search'),
        inputs: {
          showDestination: false,
          formValues: {
            // The form wants one, though it doesn't ask for it.
            destination: destination || this.shown.details()?.address || ' ',
            checkinIso: checkin,
            checkoutIso: checkout,
            rooms,
            'guests[]': guests,
            businessTrip: businessTrip === 'true',
          },
        },
      })
      .finally(() => this.isPickingStay.set(false));
    // Nothing comes back from a dialogue closed without a choice, and the stay remains as it was.
    if (changed) this.shown.changeStay(changed);
  }

  protected async viewRooms(): Promise<void> {
    const rooms = this.roomsBlock().nativeElement;
    const { bottom } = this.backButton().nativeElement.getBoundingClientRect();
    // Leaves the rooms 20 pixels below the arrow, which lies over the content. With the rooms at
    // 900 and the arrow ending at 80 it scrolls by 800, over 400 milliseconds.
    await this.content().scrollByPoint(0, rooms.getBoundingClientRect().top - bottom - 20, 400);
    // Who steers by keys goes on from there.
    rooms.focus({ preventScroll: true });
  }

  protected openMap(): void {
    const { lat, lng, name, star_rating } = this.shown.details() ?? {};
    // The map page reads these four names from its address, so a rename has to be made there too.
    const place = knownParams({ lat, lng, hotelName: name, starRating: star_rating });
    void this.router.navigate(['/hotels/details-map', place]);
  }

  protected async showReviews(): Promise<void> {
    // The dialogue gets the reviews object itself and not just firstReviews, which is undefined
    // when there is a single page.
    await this.dialogues.open(loadReviews(), {
      heading: this.firstReviews()?.hotel_name || _('guest_reviews'),
      inputs: { pages: this.shown.reviews },
    });
  }

  protected async showInfo(): Promise<void> {
    // Takes the full list, with the supplier's own words after the amenities that the app knows;
    // keyAmenities would have only the latter.
    await this.dialogues.open(loadInfo(), {
      heading: _('hotel_details.title'),
      inputs: { details: this.shown.details(), amenities: this.amenities().mappedAmenities },
    });
  }

  protected selectRoom({ room, index }: SelectedRoom): void {
    this.analytics.logRoomSelected({ ...this.reported(), room });
    // The stay travels on in the address, so the checkout can be rebuilt from it after a reload.
    // The room's fields come last and win over equal names.
    const params = { ...this.shown.address(), roomId: room.room_id, index };
    void this.router.navigate(['/hotels/checkout', params]);
  }

  protected openSimilar(hotel: Hotel): void {
    this.analytics.logSimilarSelected(hotel);
    // The similar hotels' currency must come after the address, or the page's own would replace
    // it.
    const params = similarHotelParams(hotel, { ...this.shown.address(), currency: this.similarCurrency() });
    // The hotel goes along as navigation info, which the router puts neither in the URL nor in the
    // history; after a reload only the params are left.
    void this.router.navigate(['/hotels/details', params], { info: { hotel } satisfies SentToHotel });
  }

  private logSimilar(): void {
    this.analytics.logSimilar(this.shown.similar(), this.similarCurrency());
  }

  private async offerOtherDays(): Promise<void> {
    const { checkin: checkinIso, checkout: checkoutIso } = this.shown.params();
    // Without a network to fetch it the page goes on with the days that it shows.
    const days = await this.dialogues
      .open(loadDatesInPast(), {
        heading: _('past_dates_title'),
        inputs: { checkinIso, checkoutIso },
      })
      .catch(() => undefined);
    // Called even if no days were chosen, unlike in updateSearch: the old days go in again, so
    // that the page carries on instead of stopping here.
    this.shown.changeStay(days ?? { checkinIso, checkoutIso });
  }

  private async leaveSoldOut(): Promise<void> {
    this.analytics.logSoldOut(this.reported());
    // Kept from before the dialogue, to notice afterwards that the member has moved on. Without
    // that check the click below would take them back from the wrong page.
    const { url } = this.router;
    await this.dialogues.open(loadSoldOut(), { heading: _('hotel_checkout.sold_out.title') });
    // Whoever has gone to another page, or is on the way, has closed it by that.
    if (this.router.url !== url || this.router.currentNavigation()) return;
    // Its pictures or its reviews may still lie open.
    closeOverlays();
    // The arrow also knows where to go when no page lies beneath this one.
    this.backButton().nativeElement.click();
  }

  /** Once, not at each return. */
  private tellWhySentBack(): void {
    const message = this.shown.alertErrorMessage;
    if (!message) return;
    const buttons = [this.translate.instant(_('okay'))];
    // take(1) stands outside whileShown to count over all its showings; the timer emits just once
    // anyway, but would start again at the next one.
    whileShown(timer(500))
      .pipe(take(1))
      .subscribe(() => this.alertHelper.tellFailure(message, { buttons }));
  }

  /** Not by the kit's events: each would have the page checked for changes. */
  private async followScrolling(): Promise<void> {
    // The content scrolls in an inner element, whose own event is listened to here.
    const scroller = await this.content().getScrollElement();
    // Setting a signal to the value it has notifies nobody, so the page is updated only on
    // crossing 200 pixels: from 150 to 199 nothing happens, at 200 the toolbar appears.
    const follow = () => this.showToolbar.set(scroller.scrollTop >= 200);
    // Passive promises not to cancel the event, so scrolling needn't wait for the listener.
    scroller.addEventListener('scroll', follow, { passive: true });
  }
}
