import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  bedOutline,
  businessOutline,
  checkmarkCircle,
  chevronForwardOutline,
  documentTextOutline,
  downloadOutline,
} from 'ionicons/icons';
import { shownPaddedDay } from '@app/core/dates/day';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { whileShown } from '@app/core/pages/while-shown';
import { NetworkStatusService } from '@app/core/phone/network-status.service';
import { WalletService } from '@app/core/phone/wallet.service';
import { BrowserService } from '@app/core/services/browser.service';
import { RootPageService } from '@app/core/services/root-page.service';
import { OwnRequest } from '@app/core/store/own-request';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import { encodeVendorPropertyID, stripPropertyId } from '@app/hotels/card/property-id';
import { AmenityService } from '@app/hotels/details/info/amenity.service';
import { AddToWalletComponent } from '@app/trips/wallet/add-to-wallet.component';
import { ActivitiesBannerComponent } from './activities/activities-banner.component';
import { BookAgainService } from './book-again.service';
import * as HotelItineraryActions from './hotel-itinerary.actions';
import {
  addressOf,
  datesOf,
  isActive,
  HotelItinerary,
  ownerOf,
  pictureOf,
  totalOf,
} from './hotel-itinerary.model';
import { MapSiteService } from './map-site.service';

const loadRooms = () =>
  import('./rooms/hotel-itinerary-rooms.component').then((m) => m.HotelItineraryRoomsComponent);

/** A booked stay, and all that can be done with it. Its number is there before anything has loaded. */
@Component({
  selector: 'hotel-itinerary',
  imports: [
    ActivitiesBannerComponent,
    AddToWalletComponent,
    IonSkeletonText,
    PAGE_PARTS,
    PictureDirective,
    TranslatePipe,
  ],
  templateUrl: './hotel-itinerary.page.html',
  styleUrl: './hotel-itinerary.page.scss',
})
export class HotelItineraryPageComponent {
  private readonly rootPage = inject(RootPageService);
  private readonly dialogues = inject(DialogueService);
  private readonly browser = inject(BrowserService);
  private readonly amenityService = inject(AmenityService);
  private readonly bookAgainService = inject(BookAgainService);
  private readonly mapSite = inject(MapSiteService);
  private readonly params = inject(ActivatedRoute).snapshot.params;

  /** In either form; links put a word before it. */
  private readonly id: string = (this.params['itineraryId'] ?? '').replace('itineraryId-', '');
  protected readonly shortId = this.id.includes(':') ? encodeVendorPropertyID(this.id) : this.id;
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
  /** What the list has shown of it. */
  private readonly known = inject(Router).currentNavigation()?.extras.info as HotelItinerary | undefined;
  protected readonly stay = computed(() => this.request.answer()?.hotelItinerary ?? this.known);
  /** What the desk asks for. */
  protected readonly hotelNumbers = computed(
    () => this.stay()?.room_confirmations?.flatMap((room) => room.hotel_confirmation_number || []) ?? [],
  );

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
      checkmarkCircle,
      chevronForwardOutline,
      documentTextOutline,
      downloadOutline,
    });
    this.request.send(HotelItineraryActions.getHotelItinerary({ itineraryId: this.shortId }));
    void inject(WalletService)
      .isAvailable()
      .then((isAvailable) => this.hasWallet.set(isAvailable));
    whileShown(inject(NetworkStatusService).changes$).subscribe(
      (isOnline) => isOnline && this.request.retry(),
    );
  }

  protected bookAgain(stay: HotelItinerary): void {
    this.bookAgainService.open(stay);
  }

  protected openMap(stay: HotelItinerary): void {
    void this.mapSite.open(stay);
  }

  protected openReceipt(): void {
    void this.browser.openUrl(this.stay()!.receipt!);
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

  protected openPolicy(itinerary: HotelItinerary): void {
    void this.dialogues.open(loadRooms(), {
      heading: _('cancellation_policy'),
      inputs: { itinerary, showCancellationPolicy: true },
    });
  }

  protected goHome(): void {
    this.rootPage.open('/tabs/home');
  }
}
