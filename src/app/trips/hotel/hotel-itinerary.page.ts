import { Component, computed, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TranslatePipe } from '@ngx-translate/core';
import { whileShown } from '@app/core/pages/while-shown';
import { NetworkStatusService } from '@app/core/phone/network-status.service';
import { RootPageService } from '@app/core/services/root-page.service';
import { OwnRequest } from '@app/core/store/own-request';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import { encodeVendorPropertyID, stripPropertyId } from '@app/hotels/card/property-id';
import * as HotelItineraryActions from './hotel-itinerary.actions';
import { datesOf, HotelItinerary, pictureOf, totalOf } from './hotel-itinerary.model';

/** Where a booking ends. Its number is there before anything has loaded. */
@Component({
  selector: 'orvo-hotel-itinerary',
  imports: [IonSkeletonText, PAGE_PARTS, PictureDirective, TranslatePipe],
  templateUrl: './hotel-itinerary.page.html',
  styleUrl: './hotel-itinerary.page.scss',
  host: { class: 'form-page' },
})
export class HotelItineraryPageComponent {
  private readonly rootPage = inject(RootPageService);
  private readonly id: string = inject(ActivatedRoute).snapshot.params['itineraryId'] ?? '';

  protected readonly request = new OwnRequest(
    HotelItineraryActions.getHotelItinerarySuccess,
    HotelItineraryActions.getHotelItineraryFailure,
  );
  /** What the list has shown of it. */
  private readonly known = inject(Router).currentNavigation()?.extras.info as HotelItinerary | undefined;
  protected readonly stay = computed(() => this.request.answer()?.hotelItinerary ?? this.known);
  protected readonly itineraryNumber = stripPropertyId(this.id);
  protected readonly pictureOf = pictureOf;
  protected readonly datesOf = datesOf;
  protected readonly totalOf = totalOf;

  constructor() {
    const itineraryId = this.id.includes(':') ? encodeVendorPropertyID(this.id) : this.id;
    this.request.send(HotelItineraryActions.getHotelItinerary({ itineraryId }));
    whileShown(inject(NetworkStatusService).changes$).subscribe(
      (isOnline) => isOnline && this.request.retry(),
    );
  }

  protected goHome(): void {
    this.rootPage.open('/tabs/home');
  }
}
