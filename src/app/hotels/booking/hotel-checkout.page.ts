import { LowerCasePipe, NgTemplateOutlet } from '@angular/common';
import { Component, computed, effect, inject, untracked, viewChild } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { peopleOutline, walletOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { whileShown } from '@app/core/pages/while-shown';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { StepComponent } from '@app/core/widgets/step.component';
import { cancellationText } from '@app/hotels/details/rooms/room.model';
import { ToggleCredits } from '@app/hotels/stealth-credits/stealth-credits.actions';
import { PaymentTypeCardComponent } from '@app/payments/card/payment-type-card.component';
import { AgreementComponent } from '@app/payments/checkout/agreement.component';
import { CheckoutActionComponent, CheckoutStep } from '@app/payments/checkout/checkout-action.component';
import { CheckoutCard } from '@app/payments/checkout/checkout-card';
import { CheckoutService } from '@app/payments/checkout/checkout.service';
import { PersonalDetailsCardComponent } from '@app/travelers/personal-details/personal-details-card.component';
import { BestPriceCarService } from './best-price-car.service';
import { BookedRoomService } from './booked-room.service';
import { CheckoutExitService } from './checkout-exit.service';
import { CheckoutPricesService } from './checkout-prices.service';
import { PriceChangeService } from './comparison/price-change.service';
import { SoldOutService } from './comparison/sold-out.service';
import { CheckoutGuestsService } from './guests/checkout-guests.service';
import { HotelCheckoutAnalyticsService } from './hotel-checkout-analytics.service';
import { CheckoutInsuranceService } from './insurance/checkout-insurance.service';
import { TripInsuranceCardComponent } from './insurance/trip-insurance-card.component';
import { bookingCard } from './payment/booking-card';
import { PayOverTimeService } from './payment/pay-over-time.service';
import { SlideButtonComponent } from './slide-button/slide-button.component';
import { BookingRecoveryService } from './submission/booking-recovery.service';
import { BookingSubmissionService } from './submission/booking-submission.service';
import { CheckoutVisitService } from './submission/checkout-visit.service';
import { SimilarBookingService } from './submission/similar-booking.service';
import { CreditsComponent } from './summary/credits.component';
import { HotelCheckoutSummaryComponent } from './summary/hotel-checkout-summary.component';
import { NonRefundableAcknowledgeComponent } from './summary/non-refundable-acknowledge.component';

const loadPriceDetails = () =>
  import('./price-details/hotel-price-details.component').then((m) => m.HotelPriceDetailsComponent);

/**
 * Books one room of a hotel. The folders beside this page are the parts of the checkout: `guests/`, `insurance/` and
 * `payment/` know what the member has chosen, `submission/` leads from the slide to the reservation, and `comparison/`
 * asks when a price or a room has changed meanwhile. What they share lies here.
 */
@Component({
  selector: 'orvo-hotel-checkout',
  imports: [
    AgreementComponent,
    CheckoutActionComponent,
    CreditsComponent,
    HotelCheckoutSummaryComponent,
    LowerCasePipe,
    NgTemplateOutlet,
    NonRefundableAcknowledgeComponent,
    PAGE_PARTS,
    PaymentTypeCardComponent,
    PersonalDetailsCardComponent,
    SlideButtonComponent,
    StepComponent,
    TranslatePipe,
    TripInsuranceCardComponent,
  ],
  templateUrl: './hotel-checkout.page.html',
  styleUrl: './hotel-checkout.page.scss',
  providers: [
    BestPriceCarService,
    BookedRoomService,
    BookingRecoveryService,
    BookingSubmissionService,
    CheckoutExitService,
    CheckoutGuestsService,
    CheckoutInsuranceService,
    CheckoutPricesService,
    CheckoutService,
    CheckoutVisitService,
    HotelCheckoutAnalyticsService,
    PayOverTimeService,
    PriceChangeService,
    SimilarBookingService,
    SoldOutService,
    { provide: CheckoutCard, useFactory: bookingCard },
  ],
  host: {
    '(ionViewWillEnter)': 'enter()',
    '(ionViewDidEnter)': 'analytics.logResponseTime()',
  },
})
export class HotelCheckoutPageComponent {
  private readonly store = inject(Store);
  private readonly dialogues = inject(DialogueService);
  private readonly translate = inject(TranslateService);
  protected readonly analytics = inject(HotelCheckoutAnalyticsService);
  private readonly priceChange = inject(PriceChangeService);
  private readonly recovery = inject(BookingRecoveryService);
  protected readonly bookedRoom = inject(BookedRoomService);
  protected readonly guests = inject(CheckoutGuestsService);
  protected readonly insurance = inject(CheckoutInsuranceService);
  protected readonly card = inject(CheckoutCard);
  protected readonly payOverTime = inject(PayOverTimeService);
  protected readonly prices = inject(CheckoutPricesService);
  protected readonly submission = inject(BookingSubmissionService);
  private readonly visit = inject(CheckoutVisitService);

  private readonly acknowledgement = viewChild(NonRefundableAcknowledgeComponent);

  /** Nobody should slide before the sum and the card are there. */
  protected readonly isPending = computed(
    () =>
      !this.bookedRoom.room() ||
      this.bookedRoom.isPending() ||
      this.prices.isPending() ||
      this.card.isPending(),
  );
  /** The first one, and what leads to it. */
  protected readonly missingStep = computed<CheckoutStep | undefined>(() => {
    if (!this.guests.isComplete())
      return { text: _('add_guest_details'), lead: () => this.guests.openPersonalDetailsModal() };
    if (this.insurance.isUndecided())
      return {
        text: _('add_trip_insurance_button'),
        lead: () => this.insurance.forceCheckInsurance.set(true),
      };
    if (!this.payOverTime.isChosen() && !this.card.isValid())
      return { text: _('add_payment_details'), lead: () => this.card.choose() };
    if (this.bookedRoom.isNonRefundable() && !this.bookedRoom.acceptPolicy())
      return {
        text: _('hotel_checkout.non_refundable_ack_required'),
        lead: () => this.acknowledgement()?.show(),
      };
    return undefined;
  });

  constructor() {
    addIcons({ peopleOutline, walletOutline });
    this.bookedRoom.loadHotel();
    inject(BackgroundService).fetchAhead(loadPriceDetails);

    const newCurrency$ = inject(Actions).pipe(ofType(AuthApiActions.updateCurrencySuccess));
    whileShown(newCurrency$).subscribe(() => this.loadPrices());
    effect(() => {
      const failed = this.bookedRoom.failure();
      if (failed) untracked(() => void this.recovery.recoverRoom(failed));
    });
    effect(() => {
      this.prices.wantsCredits();
      const room = this.bookedRoom.room();
      if (!room) return;
      untracked(() => {
        this.analytics.publishSmartLookRevenueEvent();
        void this.priceChange.handleRoomSelectPriceChange(room);
      });
    });
    effect(() => {
      if (this.missingStep()) return;
      this.bookedRoom.room();
      this.bookedRoom.hotel();
      this.card.selected();
      const isOverTime = this.payOverTime.isChosen();
      untracked(() => this.analytics.logAddPaymentInfo(isOverTime));
    });
  }

  protected enter(): void {
    this.loadPrices();
    this.card.load();
    this.visit.begin();
  }

  protected updateCredits(): void {
    this.store.dispatch(ToggleCredits());
  }

  protected async showPriceDetails(): Promise<void> {
    await this.dialogues.open(loadPriceDetails(), {
      heading: _('rate_detail'),
      inputs: { priced: this.prices.priced()!, stay: this.bookedRoom.params },
    });
  }

  protected async onCancellationPolicyClick(): Promise<void> {
    const room = this.bookedRoom.room()!;
    const content = room.cancellation_policy || this.translate.instant(cancellationText(room));
    await this.dialogues.open(
      import('@app/core/widgets/text-modal.component').then((m) => m.TextModalComponent),
      { heading: _('cancellation_policy'), inputs: { content } },
    );
  }

  /** All of them come in the member's currency. */
  private loadPrices(): void {
    this.bookedRoom.loadRoom();
    this.prices.load();
  }
}
