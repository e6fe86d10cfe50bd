/*
 * Puts the page of one booked stay together: ShownStayService holds the stay, and the signals here
 * derive from it and the route what the template shows. The first reservation to arrive starts the
 * steps that follow a booking, which may open the co-travellers through the sharing component.
 * Leaving the page has a member's credits loaded again. Most of the other services are only held
 * for the template.
 */
import { Component, computed, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle, downloadOutline } from 'ionicons/icons';
import { filter, take } from 'rxjs';
import { shownPaddedDay } from '@app/core/dates/day';
import { OutOfDateComponent } from '@app/core/pages/out-of-date.component';
import { isPageShown } from '@app/core/pages/while-shown';
import { WalletService } from '@app/core/phone/wallet.service';
import { RootPageService } from '@app/core/services/root-page.service';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { selectIsLoggedIn } from '@app/core/store/auth/auth.selectors';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { StayPictureComponent } from '@app/hotels/card/stay-picture.component';
import { selectNewStays } from '@app/hotels/store/hotel.selectors';
import { CardNoticeComponent } from '@app/payments/stored-cards/card-notice.component';
import { getCreditHistory, getCredits } from '@app/rewards/credits/credits.actions';
import { StaySharingComponent } from '@app/trips/sharing/stay/stay-sharing.component';
import { TripTimesComponent } from '@app/trips/trip-times.component';
import { AddToWalletComponent } from '@app/trips/wallet/add-to-wallet.component';
import { ActivitiesBannerComponent } from './activities/activities-banner.component';
import { BookAgainService } from './book-again.service';
import { AfterBookingService } from './follow-up/after-booking.service';
import { HotelItinerary, isActive, isCancelled, ownerOf } from './hotel-itinerary.model';
import { MapSiteService } from './map-site.service';
import { ReceiptService } from './payment/receipt.service';
import { ShownStayService } from './shown-stay.service';
import { StayDetailsComponent } from './stay-details.component';

/** A booked stay, and all that can be done with it. Its number is there before anything has loaded. */
@Component({
  selector: 'hotel-itinerary',
  imports: [
    ActivitiesBannerComponent,
    AddToWalletComponent,
    CardNoticeComponent,
    IonSkeletonText,
    OutOfDateComponent,
    PAGE_PARTS,
    StayDetailsComponent,
    StayPictureComponent,
    StaySharingComponent,
    TranslatePipe,
    TripTimesComponent,
  ],
  providers: [ShownStayService],
  templateUrl: './hotel-itinerary.page.html',
  styleUrl: './hotel-itinerary.page.scss',
})
export class HotelItineraryPageComponent {
  /**
   * Provided by the component itself, so each page has its own instance and two open stays don't
   * mix.
   */
  protected readonly shown = inject(ShownStayService);
  protected readonly bookAgain = inject(BookAgainService);
  protected readonly mapSite = inject(MapSiteService);
  protected readonly receipts = inject(ReceiptService);
  protected readonly rootPage = inject(RootPageService);
  private readonly store = inject(Store);
  private readonly smartlookHelper = inject(SmartlookHelper);
  /**
   * A snapshot, read once: parameters that change while the page is open are not noticed.
   */
  private readonly params = inject(ActivatedRoute).snapshot.params;

  /** The member has just booked it. Old links say so, too. */
  protected readonly fromCheckout = this.params['fromCheckout'] === 'true';
  protected readonly savesCard = this.params['savePayment'] === 'true';
  private readonly newStays = this.store.selectSignal(selectNewStays);
  /** Just booked, and not seen since. */
  protected readonly isNew = computed(() => !!this.newStays()?.includes(this.shown.longId));
  /**
   * Without a stay the answer depends on why. If it is unknown, it counts as booked only while it
   * is among the new stays; if it is still loading, the empty object is not cancelled, so the news
   * shows at once. A cancelled stay ends it, and without fromCheckout it is false throughout.
   */
  protected readonly isBookingNews = computed(() => {
    const isBooked = this.shown.isUnknown() ? this.isNew() : !isCancelled(this.shown.stay() ?? {});
    return this.fromCheckout && isBooked;
  });
  /** What the desk asks for. */
  protected readonly hotelNumbers = computed(
    () =>
      this.shown.stay()?.room_confirmations?.flatMap((room) => room.hotel_confirmation_number || []) ?? [],
  );

  /**
   * Undefined until the template has rendered the sharing component, hence the optional call in
   * the constructor.
   */
  private readonly sharing = viewChild(StaySharingComponent);
  protected readonly hasWallet = signal(false);

  /**
   * A template reaches only members of its class, so the imported functions are made members here.
   */
  protected readonly isActive = isActive;
  protected readonly ownerOf = ownerOf;
  /**
   * Both dates are asserted, so call this only for a stay that has them. The times may be missing.
   */
  protected readonly timesOf = ({ hotel_content, start_date, end_date }: HotelItinerary) =>
    [
      { label: _('checkin'), time: hotel_content?.checkin_time, day: shownPaddedDay(start_date!) },
      { label: _('checkout'), time: hotel_content?.checkout_time, day: shownPaddedDay(end_date!) },
    ] as const;

  constructor() {
    addIcons({ checkmarkCircle, downloadOutline });
    // Called here and not in the callback below, which runs later, outside the injection context.
    const isShown = isPageShown();
    const afterBooking = inject(AfterBookingService);
    // The signal is empty until something has loaded, which filter skips. take(1) ends the
    // subscription after the first reservation, so loading the stay again does not begin these
    // steps twice.
    toObservable(this.shown.reservation)
      .pipe(filter(Boolean), take(1))
      .subscribe(
        () => void afterBooking.begin(this.params, isShown, () => this.sharing()?.openCoTravelers()),
      );
    // Until the answer is there hasWallet stays false, so the page does not wait for it.
    void inject(WalletService)
      .isAvailable()
      .then((isAvailable) => this.hasWallet.set(isAvailable));
    inject(DestroyRef).onDestroy(() => this.renewCredits());
  }

  protected reportUnsavedCard(): void {
    void this.smartlookHelper.customEvent('Hotels - Purchase Error');
  }

  /** A booking or a cancellation may have changed them. */
  private renewCredits(): void {
    // Read at the moment of leaving, so a login made while the page was open counts. Guests cause
    // no requests.
    if (!this.store.selectSignal(selectIsLoggedIn)()) return;
    this.store.dispatch(getCreditHistory());
    this.store.dispatch(getCredits());
  }
}
