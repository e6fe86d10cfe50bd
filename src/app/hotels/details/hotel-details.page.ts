import {
  afterNextRender,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  linkedSignal,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { Credits } from '@app/account/member/credits.service';
import { BackgroundService } from '@app/core/background/background.service';
import { shortDay } from '@app/core/dates/day';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { BeaconHelper } from '@app/core/fraud/beacon.helper';
import { pictureUrl } from '@app/core/http/picture-url';
import { selectMemberCurrency } from '@app/core/store/auth/auth.selectors';
import { OwnRequest } from '@app/core/store/own-request';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { RatingComponent } from '@app/core/widgets/rating.component';
import { SvgIconComponent } from '@app/core/widgets/svg-icon.component';
import { GuestsCountComponent } from '@app/hotels/booking/guests-count.component';
import { RoomSearch } from '@app/hotels/booking/room-search.model';
import { GuestReviewsBadgeComponent } from '@app/hotels/card/guest-reviews-badge.component';
import { Hotel } from '@app/hotels/card/hotel.model';
import { StealthCreditsHelper } from '@app/hotels/credits/stealth-credits.helper';
import { currencyOf, HotelsMeta } from '@app/hotels/results/hotel-results.model';
import { similarHotelParams } from '@app/hotels/results/links/hotel-details-link';
import { selectHotelCredits, selectStealthCredits } from '@app/hotels/store/hotel.selectors';
import { HotelGalleryComponent } from './gallery/hotel-gallery.component';
import { HotelDetailsAnalyticsService, ShownHotel } from './hotel-details-analytics.service';
import * as HotelDetailsActions from './hotel-details.actions';
import { mapParams } from './hotel-details-params';
import { AmenityService } from './info/amenity.service';
import { MapViewComponent } from './map/map-view.component';
import { ReviewPages } from './reviews/review-pages';
import * as HotelRoomsActions from './rooms/hotel-rooms.actions';
import { HotelRoomsComponent, SelectedRoom } from './rooms/hotel-rooms.component';
import { Room } from './rooms/room.model';
import { ShareHotelComponent } from './share/share-hotel.component';
import * as SimilarHotelsActions from './similar/similar-hotels.actions';
import { SimilarHotelsComponent } from './similar/similar-hotels.component';
import { TextPanelComponent } from './text/text-panel.component';

const loadModifySearch = () =>
  import('@app/hotels/search/modify-search.component').then((m) => m.ModifySearchComponent);
const loadReviews = () => import('./reviews/hotel-reviews.component').then((m) => m.HotelReviewsComponent);
const loadInfo = () => import('./info/hotel-info.component').then((m) => m.HotelInfoComponent);
const loadSoldOut = () =>
  import('@app/hotels/booking/checkout-room-soldout.component').then((m) => m.CheckoutRoomSoldoutComponent);

/** One hotel for one stay, with its rooms. */
@Component({
  selector: 'hotel-details',
  imports: [
    PAGE_PARTS,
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
  providers: [HotelDetailsAnalyticsService],
})
export class HotelDetailsPageComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly dialogues = inject(DialogueService);
  private readonly stealthCreditsHelper = inject(StealthCreditsHelper);
  private readonly amenityService = inject(AmenityService);
  private readonly analytics = inject(HotelDetailsAnalyticsService);

  private readonly memberCurrency = this.store.selectSignal(selectMemberCurrency);
  private readonly heldCredits = this.store.selectSignal(selectHotelCredits);
  private readonly stealthCredits = this.store.selectSignal(selectStealthCredits);

  protected readonly params = signal(mapParams(inject(ActivatedRoute).snapshot.params));
  /** The same for as long as the page lives, whatever stay it shows. */
  private readonly detailsId = this.params().orvoId ? `000${this.params().orvoId}` : (this.params().id ?? '');

  private readonly detailsRequest = new OwnRequest(
    HotelDetailsActions.loadHotelDetailsSuccess,
    HotelDetailsActions.loadHotelDetailsFailure,
  );
  private readonly roomsRequest = new OwnRequest(
    HotelRoomsActions.getRoomsSuccess,
    HotelRoomsActions.getRoomsFailure,
  );
  private readonly similarRequest = new OwnRequest(
    SimilarHotelsActions.getSimilarHotelsSuccess,
    SimilarHotelsActions.getSimilarHotelsFailure,
  );
  protected readonly reviews = new ReviewPages(this.detailsId);

  protected readonly hotelDetails = computed(() => this.detailsRequest.answer()?.hotelDetails);
  protected readonly images = computed(
    () => this.hotelDetails()?.images?.map(({ url }) => pictureUrl(url)) ?? [],
  );
  /** The address knows it before the hotel's own answer is there. */
  protected readonly starRating = computed(
    () => this.hotelDetails()?.star_rating ?? (Number(this.params().star_rating) || undefined),
  );
  protected readonly guestRating = computed(() => this.hotelDetails()?.ratings?.guest?.overallRating);
  protected readonly amenities = computed(() =>
    this.amenityService.listAmenities(this.hotelDetails()?.amenities),
  );
  protected readonly marker = computed(() => {
    const { lat, lng, name } = this.hotelDetails() ?? {};
    return lat && lng ? [{ location: { latitude: lat, longitude: lng }, name }] : [];
  });

  protected readonly roomsPending = this.roomsRequest.pending;
  protected readonly roomsMeta = computed(() => this.roomsRequest.answer()?.meta);
  /** An answer without any leaves those of the stay before. */
  private readonly plainRooms = linkedSignal<Room[] | undefined, Room[]>({
    source: () => this.roomsRequest.answer()?.rooms,
    computation: (rooms, before) => (rooms?.length ? rooms : (before?.value ?? [])),
  });
  private readonly credits = computed(() => this.creditsLike(this.roomsMeta()));
  protected readonly applyCredits = computed(() =>
    this.stealthCreditsHelper.canCreditsBeApplied(this.credits(), this.stealthCredits()),
  );
  protected readonly rooms = computed(() =>
    this.stealthCreditsHelper.setupCredits(this.plainRooms(), this.credits()),
  );

  protected readonly similarHotels = computed(() =>
    this.stealthCreditsHelper.setupCredits(
      this.similarRequest.answer()?.hotels?.slice(0, 3) ?? [],
      this.creditsLike(this.similarHotelsMeta()),
    ),
  );
  protected readonly similarHotelsMeta = computed(() => this.similarRequest.answer()?.meta);

  private readonly shown = computed<ShownHotel>(() => ({
    params: this.params(),
    hotelDetails: this.hotelDetails(),
    room: this.rooms()[0],
    similarHotels: this.similarHotels(),
    currency: this.roomsMeta() && currencyOf(this.roomsMeta()),
  }));

  /** Its ground and its title, once the pictures are out of sight. */
  protected readonly showToolbar = signal(false);
  protected readonly shortDay = shortDay;

  private readonly content = viewChild.required(IonContent);
  private readonly roomsBlock = viewChild.required<string, ElementRef<HTMLElement>>('roomsBlock', {
    read: ElementRef,
  });

  constructor() {
    inject(BackgroundService).fetchAhead(loadModifySearch, loadReviews, loadInfo, loadSoldOut);

    this.analytics.startResponseTime();
    this.store.dispatch(HotelDetailsActions.clearHotelDetails());
    this.detailsRequest.send(HotelDetailsActions.loadHotelDetails({ hotelId: this.detailsId }));
    void this.reviews.loadNext();
    this.askForSimilarHotels();
    this.askForRooms();
    afterNextRender(() => this.followScrolling());
    effect(() => this.roomsRequest.answer() && untracked(() => this.analytics.logRooms(this.shown())));
    effect(() => this.similarRequest.answer() && untracked(() => this.analytics.logSimilar(this.shown())));
    const beacon = inject(BeaconHelper);
    // Whatever becomes of it, the page goes on.
    afterNextRender(() =>
      beacon
        .setupRiskifiedBeacon()
        .then(() => beacon.trackScreen())
        .catch(() => undefined),
    );
  }

  protected async updateSearch(): Promise<void> {
    const { checkin, checkout, rooms, destination, businessTrip } = this.params();
    const changed = await this.dialogues.open(loadModifySearch(), {
      heading: _('edit_search'),
      inputs: {
        showDestination: false,
        formValues: {
          destination: destination ?? this.hotelDetails()?.address,
          checkinIso: checkin,
          checkoutIso: checkout,
          rooms,
          'guests[]': this.params()['guests[]'],
          businessTrip: businessTrip === 'true',
        },
      },
    });
    if (!changed) return;
    this.change({
      checkin: changed.checkinIso,
      checkout: changed.checkoutIso,
      rooms: changed.rooms,
      'guests[]': changed['guests[]'],
    });
    this.askForRooms();
  }

  protected viewRooms(): void {
    this.roomsBlock().nativeElement.scrollIntoView({ behavior: 'smooth' });
  }

  protected openMap(): void {
    const { lat, lng, name, star_rating } = this.hotelDetails() ?? {};
    void this.router.navigate([
      '/hotels/details-map',
      { lat, lng, hotelName: name, starRating: star_rating },
    ]);
  }

  protected async showReviews(): Promise<void> {
    await this.dialogues.open(loadReviews(), {
      heading: this.hotelDetails()?.name ?? _('guest_reviews'),
      inputs: { pages: this.reviews },
    });
  }

  protected async showInfo(): Promise<void> {
    const details = this.hotelDetails();
    if (!details) return;
    await this.dialogues.open(loadInfo(), {
      heading: _('hotel_details.title'),
      inputs: { details, amenities: this.amenities().mappedAmenities },
    });
  }

  protected selectRoom({ room, index }: SelectedRoom): void {
    this.analytics.logRoomSelected({ ...this.shown(), room });
    void this.router.navigate(['/hotels/checkout', { ...this.params(), roomId: room.room_id, index }]);
  }

  protected openSimilar(hotel: Hotel): void {
    this.analytics.logSimilarSelected(hotel);
    void this.router.navigate(['/hotels/details', similarHotelParams(hotel, this.params())]);
  }

  /** Not by the kit's events: each would have the page checked for changes. */
  private async followScrolling(): Promise<void> {
    const scroller = await this.content().getScrollElement();
    scroller.addEventListener('scroll', () => this.showToolbar.set(scroller.scrollTop >= 200), {
      passive: true,
    });
  }

  /** The member's credits in the currency of an answer. */
  private creditsLike(meta?: HotelsMeta | null): Credits | null {
    return this.stealthCreditsHelper.creditsIn(currencyOf(meta), this.heldCredits(), this.memberCurrency());
  }

  private change(fields: Partial<ReturnType<typeof mapParams>>): void {
    this.params.update((params) => ({ ...params, ...fields }) as typeof params);
  }

  private askForRooms(): void {
    const search = new RoomSearch();
    search.update(this.params());
    this.roomsRequest.send(HotelRoomsActions.getRooms({ params: search.toHttpParams() }));
  }

  private askForSimilarHotels(): void {
    const { checkin, checkout, rooms, 'guests[]': guests } = this.params();
    const params = { checkin, checkout, rooms, 'guests[]': guests, similarTo: this.detailsId };
    this.similarRequest.send(SimilarHotelsActions.getSimilarHotels({ params }));
  }
}
