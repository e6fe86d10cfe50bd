import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { Store } from '@ngrx/store';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  bedOutline,
  businessOutline,
  carOutline,
  cardOutline,
  checkmarkCircle,
  documentTextOutline,
  downloadOutline,
} from 'ionicons/icons';
import { filter, take } from 'rxjs';
import { BackgroundService } from '@app/core/background/background.service';
import { shownPaddedDay } from '@app/core/dates/day';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { submission } from '@app/core/forms/submission';
import { plainWords } from '@app/core/i18n/escape-html';
import { onNetworkReturn } from '@app/core/pages/on-network-return';
import { isPageShown } from '@app/core/pages/while-shown';
import { WalletService } from '@app/core/phone/wallet.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { RootPageService } from '@app/core/services/root-page.service';
import { OwnRequest } from '@app/core/store/own-request';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { StepComponent } from '@app/core/widgets/step.component';
import { clearPropertyId, stripPropertyId } from '@app/hotels/card/property-id';
import { StayPictureComponent } from '@app/hotels/card/stay-picture.component';
import { AmenityService } from '@app/hotels/details/info/amenity.service';
import { selectNewStays } from '@app/hotels/store/hotel.selectors';
import { StaySharingComponent } from '@app/trips/sharing/stay/stay-sharing.component';
import { TripTimesComponent } from '@app/trips/trip-times.component';
import { AddToWalletComponent } from '@app/trips/wallet/add-to-wallet.component';
import { ActivitiesBannerComponent } from './activities/activities-banner.component';
import { BookAgainService } from './book-again.service';
import { AfterBookingService } from './follow-up/after-booking.service';
import { CardNoticeComponent } from './follow-up/card-notice.component';
import * as HotelItineraryActions from './hotel-itinerary.actions';
import { cancelledRooms, isActive, HotelItinerary, ownerOf, shortIdOf } from './hotel-itinerary.model';
import { MapSiteService } from './map-site.service';
import { totalOf } from './payment/payment-sums';
import { ReceiptService } from './payment/receipt.service';
import { RentACarService } from './rent-a-car.service';

const loadRooms = () =>
  import('./rooms/hotel-itinerary-rooms.component').then((m) => m.HotelItineraryRoomsComponent);
const loadPayment = () =>
  import('./payment/hotel-payment-info.component').then((m) => m.HotelPaymentInfoComponent);

/** A booked stay, and all that can be done with it. Its number is there before anything has loaded. */
@Component({
  selector: 'hotel-itinerary',
  imports: [
    ActivitiesBannerComponent,
    AddToWalletComponent,
    CardNoticeComponent,
    IonSkeletonText,
    PAGE_PARTS,
    StayPictureComponent,
    StaySharingComponent,
    StepComponent,
    TranslatePipe,
    TripTimesComponent,
  ],
  templateUrl: './hotel-itinerary.page.html',
  styleUrl: './hotel-itinerary.page.scss',
})
export class HotelItineraryPageComponent {
  private readonly rootPage = inject(RootPageService);
  private readonly translate = inject(TranslateService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly loadingHelper = inject(LoadingHelper);
  private readonly dialogues = inject(DialogueService);
  private readonly amenityService = inject(AmenityService);
  private readonly bookAgainService = inject(BookAgainService);
  private readonly mapSite = inject(MapSiteService);
  private readonly rentACar = inject(RentACarService);
  private readonly submit = submission();
  protected readonly receipts = inject(ReceiptService);
  private readonly params = inject(ActivatedRoute).snapshot.params;

  /** In either form; links put a word before it. */
  private readonly id: string = (this.params['itineraryId'] ?? '').replace('itineraryId-', '');
  protected readonly shortId = shortIdOf(this.id);
  protected readonly itineraryNumber = stripPropertyId(this.id);
  /** The member has just booked it. */
  protected readonly fromCheckout = this.params['fromCheckout'] === 'true';

  protected readonly request = new OwnRequest(
    HotelItineraryActions.getHotelItinerarySuccess,
    HotelItineraryActions.getHotelItineraryFailure,
  );
  /** The API knows no such stay, or not of this member. */
  protected readonly isUnknown = computed(() => {
    const status = this.request.failure()?.status ?? 0;
    return status >= 400 && status < 500;
  });
  /** Just booked, and not seen since. */
  private readonly newStays = inject(Store).selectSignal(selectNewStays);
  protected readonly isNew = computed(() => !!this.newStays()?.includes(clearPropertyId(this.id)));
  /** What the list has shown of it. */
  private readonly known = inject(Router).currentNavigation()?.extras.info as HotelItinerary | undefined;
  protected readonly stay = computed(() => this.request.answer()?.hotelItinerary ?? this.known);
  /** Old links say so, too. */
  protected readonly isBookingNews = computed(
    () => this.fromCheckout && (this.isUnknown() ? this.isNew() : this.stay()?.local_status !== 'CANCELLED'),
  );
  /** As it was before a cancellation: it would offer that once more. */
  private outdated?: HotelItinerary;
  /** What the desk asks for. */
  protected readonly hotelNumbers = computed(
    () => this.stay()?.room_confirmations?.flatMap((room) => room.hotel_confirmation_number || []) ?? [],
  );

  private readonly sharing = viewChild(StaySharingComponent);
  protected readonly hasWallet = signal(false);

  protected readonly isActive = isActive;
  protected readonly ownerOf = ownerOf;
  protected readonly totalOf = totalOf;
  protected readonly timesOf = ({ hotel_content, start_date, end_date }: HotelItinerary) =>
    [
      { label: _('checkin'), time: hotel_content?.checkin_time, day: shownPaddedDay(start_date!) },
      { label: _('checkout'), time: hotel_content?.checkout_time, day: shownPaddedDay(end_date!) },
    ] as const;

  constructor() {
    addIcons({
      bedOutline,
      businessOutline,
      carOutline,
      cardOutline,
      checkmarkCircle,
      documentTextOutline,
      downloadOutline,
    });
    this.load();
    const isShown = isPageShown();
    const afterBooking = inject(AfterBookingService);
    toObservable(this.request.answer)
      .pipe(filter(Boolean), take(1))
      .subscribe(
        () => void afterBooking.begin(this.params, isShown, () => this.sharing()?.openCoTravelers()),
      );
    inject(BackgroundService).fetchAhead(loadRooms, loadPayment);
    void inject(WalletService)
      .isAvailable()
      .then((isAvailable) => this.hasWallet.set(isAvailable));
    onNetworkReturn(() => this.request.retry());
  }

  private load(): void {
    this.request.send(HotelItineraryActions.getHotelItinerary({ itineraryId: this.shortId }));
  }

  protected bookAgain(stay: HotelItinerary): void {
    this.bookAgainService.open(stay);
  }

  protected openMap(stay: HotelItinerary): void {
    void this.mapSite.open(stay);
  }

  protected rentCar(stay: HotelItinerary): void {
    void this.submit(() => this.rentACar.open(stay));
  }

  protected openHotel({ hotel_content = {} }: HotelItinerary): void {
    const info = import('@app/hotels/details/info/hotel-info.component').then((m) => m.HotelInfoComponent);
    const { mappedAmenities: amenities } = this.amenityService.listAmenities(hotel_content.amenities);
    void this.dialogues.open(info, {
      heading: _('hotel_details.title'),
      inputs: { details: hotel_content, amenities },
    });
  }

  protected openRooms(itinerary: HotelItinerary): void {
    void this.dialogues.open(loadRooms(), { heading: _('room_details'), inputs: { itinerary } });
  }

  protected openPayment(itinerary: HotelItinerary): void {
    void this.dialogues.open(loadPayment(), { heading: _('payment.summary'), inputs: { itinerary } });
  }

  protected async openPolicy(itinerary: HotelItinerary): Promise<void> {
    const cancellation = await this.dialogues.open(loadRooms(), {
      heading: _('cancellation_policy'),
      inputs: {
        itinerary,
        showCancellationPolicy: true,
        showCancelButton: itinerary !== this.outdated,
      },
    });
    if (!cancellation) return;
    this.outdated = itinerary;
    this.load();
    const { message } = cancellation;
    void this.alertHelper.present({
      header: this.translate.instant(message ? 'success' : 'notice'),
      message: message ? plainWords(message) : this.translate.instant(await this.whatHolds(itinerary)),
    });
  }

  /** The answer to a cancellation got lost: now the reservation tells. */
  private async whatHolds(before: HotelItinerary): Promise<string> {
    void this.loadingHelper.present();
    await this.request.ended;
    await this.loadingHelper.dismiss();
    const now = this.stay()!;
    if (now === before) return _('network_outcome_unknown');
    return cancelledRooms(now) > cancelledRooms(before)
      ? _('trips.was_cancelled')
      : _('trips.was_not_cancelled');
  }

  protected goHome(): void {
    this.rootPage.open('/tabs/home');
  }
}
