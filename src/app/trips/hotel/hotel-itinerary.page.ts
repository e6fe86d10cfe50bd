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
  chevronForwardOutline,
  documentTextOutline,
  downloadOutline,
} from 'ionicons/icons';
import { filter, take } from 'rxjs';
import { BackgroundService } from '@app/core/background/background.service';
import { shownPaddedDay } from '@app/core/dates/day';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { submission } from '@app/core/forms/submission';
import { plainWords } from '@app/core/i18n/escape-html';
import { isPageShown, whileShown } from '@app/core/pages/while-shown';
import { NetworkStatusService } from '@app/core/phone/network-status.service';
import { WalletService } from '@app/core/phone/wallet.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { RootPageService } from '@app/core/services/root-page.service';
import { OwnRequest } from '@app/core/store/own-request';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import { clearPropertyId, stripPropertyId } from '@app/hotels/card/property-id';
import { AmenityService } from '@app/hotels/details/info/amenity.service';
import { selectNewStays } from '@app/hotels/store/hotel.selectors';
import { StaySharingComponent } from '@app/trips/sharing/stay/stay-sharing.component';
import { AddToWalletComponent } from '@app/trips/wallet/add-to-wallet.component';
import { ActivitiesBannerComponent } from './activities/activities-banner.component';
import { BookAgainService } from './book-again.service';
import { AfterBookingService } from './follow-up/after-booking.service';
import { CardNoticeComponent } from './follow-up/card-notice.component';
import * as HotelItineraryActions from './hotel-itinerary.actions';
import {
  addressOf,
  cancelledRooms,
  datesOf,
  isActive,
  HotelItinerary,
  ownerOf,
  pictureOf,
  shortIdOf,
} from './hotel-itinerary.model';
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
    PictureDirective,
    StaySharingComponent,
    TranslatePipe,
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

  protected readonly addressOf = addressOf;
  protected readonly datesOf = datesOf;
  protected readonly isActive = isActive;
  protected readonly ownerOf = ownerOf;
  protected readonly pictureOf = pictureOf;
  protected readonly shownPaddedDay = shownPaddedDay;
  protected readonly totalOf = totalOf;
  /** "3:00" and "PM" */
  protected readonly timeOf = (time = '') => time.split(' ');

  constructor() {
    addIcons({
      bedOutline,
      businessOutline,
      carOutline,
      cardOutline,
      checkmarkCircle,
      chevronForwardOutline,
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
    whileShown(inject(NetworkStatusService).changes$).subscribe(
      (isOnline) => isOnline && this.request.retry(),
    );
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
