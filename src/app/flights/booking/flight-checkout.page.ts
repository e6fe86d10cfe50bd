/*
 * Shows a booking page and leads the member through it with one button. The services provided here
 * live as long as the page, so each visit starts with its own booking page, strategy and
 * submission. The strategy supplies the sections, some of which a tool may lack, and `nextStep`
 * asks them in turn what is still missing; once nothing is, the button submits. Choosing a card or
 * cash can affect the insurance, so the handlers here pass such changes on.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  alertCircle,
  cashOutline,
  checkmarkCircle,
  chevronForwardOutline,
  eyeOutline,
  peopleOutline,
  ticketOutline,
} from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { plainMoney } from '@app/core/i18n/money';
import { TranslateHtmlPipe } from '@app/core/i18n/translate-html.pipe';
import { RemoteConfigService } from '@app/core/services/remote-config.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { RemoteConfigCardsContainerComponent } from '@app/home/remote-cards/remote-config-cards-container.component';
import { PaymentTypeCardComponent } from '@app/payments/card/payment-type-card.component';
import { CheckoutActionComponent, CheckoutStep } from '@app/payments/checkout/checkout-action.component';
import { CheckoutService } from '@app/payments/checkout/checkout.service';
import { selectTicketingSearchFormConfig } from '@app/flights/store/flight.selectors';
import { BookingPageService } from './booking-page.service';
import { FlightCheckoutAnalyticsService } from './flight-checkout-analytics.service';
import { FlightConfirmationComponent } from './confirmation/flight-confirmation.component';
import { InsuranceStepComponent } from './insurance/insurance-step.component';
import { ReferenceDataService } from './reference-data.service';
import { BookingStrategy, bookingStrategy } from './strategy/booking-strategy';
import { FlightBookingSubmissionService } from './submission/flight-booking-submission.service';
import { FlightCheckoutSkeletonComponent } from './summary/flight-checkout-skeleton.component';
import { FlightSummaryComponent } from './summary/flight-summary.component';

/**
 * A function rather than a promise, so that the constructor can have it fetched ahead and
 * `showPricing` can call it again: a module that has been imported once is not loaded a second
 * time.
 */
const loadPricing = () =>
  import('./payment/flight-pricing-details.component').then((m) => m.FlightPricingDetailsComponent);

/**
 * Books the flights that were chosen in a search. Each folder beside this page is a section of the checkout: what the
 * member enters or chooses in it, its dialogue, and what it adds to the request. `strategy/` joins the sections of a
 * tool, `submission/` leads from the last button to the reservation.
 */
@Component({
  selector: 'flight-checkout',
  imports: [
    CheckoutActionComponent,
    FlightCheckoutSkeletonComponent,
    FlightConfirmationComponent,
    FlightSummaryComponent,
    InsuranceStepComponent,
    IonCheckbox,
    IonSkeletonText,
    NgTemplateOutlet,
    PAGE_PARTS,
    PaymentTypeCardComponent,
    RemoteConfigCardsContainerComponent,
    TranslateHtmlPipe,
    TranslatePipe,
  ],
  templateUrl: './flight-checkout.page.html',
  styleUrl: './flight-checkout.page.scss',
  providers: [
    BookingPageService,
    CheckoutService,
    FlightBookingSubmissionService,
    FlightCheckoutAnalyticsService,
    ReferenceDataService,
    { provide: BookingStrategy, useFactory: bookingStrategy },
  ],
})
export class FlightCheckoutPageComponent {
  private readonly dialogues = inject(DialogueService);
  private readonly analytics = inject(FlightCheckoutAnalyticsService);
  private readonly referenceData = inject(ReferenceDataService);
  protected readonly bookingPage = inject(BookingPageService);
  private readonly submission = inject(FlightBookingSubmissionService);
  /**
   * Has to stay above the sections: fields are initialized in order, and each section is read from
   * `this.strategy`.
   */
  private readonly strategy = inject(BookingStrategy);
  protected readonly passengers = this.strategy.passengers;
  protected readonly insurance = this.strategy.insurance;
  protected readonly payment = this.strategy.payment;
  protected readonly allotments = this.strategy.allotments;
  protected readonly watchlist = this.strategy.watchlist;
  protected readonly confirmation = this.strategy.confirmation;
  /**
   * Undefined as long as the confirmation section is not rendered, hence the `?.` where it is
   * used.
   */
  private readonly confirmationForm = viewChild(FlightConfirmationComponent);
  /** Cards that come while the page shows would push it away. */
  protected readonly hasCards = !!inject(RemoteConfigService).json(
    `${this.bookingPage.toolKey}FlightsNotificationsCheckout`,
  );

  private readonly ticketing = inject(Store).selectSignal(selectTicketingSearchFormConfig);
  /**
   * Only ticketing can be barred, and only by a config that is there and lacks `allowedToBook`.
   * While there is no config, booking stays allowed.
   */
  protected readonly isAllowedToBook = computed(() => {
    const config = this.ticketing();
    return this.bookingPage.toolKey !== 'ticketing' || !config || !!config.allowedToBook;
  });

  /** The last button has led to their details, in vain. */
  protected readonly hasMissedPassengers = signal(false);

  /**
   * Empty for a tool without payment, so whoever uses it has to cope with ''.
   */
  protected readonly total = computed(() =>
    this.payment ? plainMoney(this.payment.fares().total, this.payment.currency()) : '',
  );
  protected readonly isPending = computed(
    () => this.bookingPage.request.pending() || this.referenceData.isPending(),
  );
  /** To what is missing first, then to the reservation. */
  protected readonly nextStep = computed<CheckoutStep>(() => {
    // The fares that still show are no longer those of these flights.
    if (this.bookingPage.request.failure())
      return { text: _('try_again'), lead: () => this.bookingPage.request.retry() };
    // Each check returns at once, so the order decides what the member is sent to: with incomplete
    // passengers and no card, the button asks for the passengers, and for the card only after
    // that.
    if (!this.passengers.isValid())
      return { text: _('add_passenger_details'), lead: () => this.completePassengers() };
    // A tool without payment passes over this step.
    if (this.payment && !this.payment.isValid())
      return { text: _('add_payment_details'), lead: () => this.chooseCard() };
    // The mistake is itself the text of the button, and the step leads to the field that caused
    // it.
    const mistake = this.confirmation.mistake();
    if (mistake) return { text: mistake, lead: () => this.confirmationForm()?.focusOnError() };
    // Within the callback `!` holds, because `insurance` is readonly and has just been found to be
    // there.
    if (this.insurance?.isMandatory())
      return { text: _('add_trip_insurance_button'), lead: () => this.insurance!.ask() };
    // Reached only when every check above has passed, which makes this the one place on the page
    // that submits.
    return { text: _('complete_booking'), lead: () => this.submission.submit() };
  });

  constructor() {
    // Ionicons finds an icon by its name only after it has been registered.
    addIcons({
      alertCircle,
      cashOutline,
      checkmarkCircle,
      chevronForwardOutline,
      eyeOutline,
      peopleOutline,
      ticketOutline,
    });
    inject(BackgroundService).fetchAhead(loadPricing);
  }

  /**
   * The flag is set once the dialogue has closed, not while it is open, and regardless of whether
   * the details are complete by then.
   */
  private async completePassengers(): Promise<void> {
    await this.passengers.edit();
    this.hasMissedPassengers.set(true);
  }

  /**
   * Must only be called where there is payment, and relies on such a tool having insurance as
   * well. The card is noted before the dialogue opens, since afterwards there would be nothing to
   * compare with. The payment is logged even if the same card is kept, but the restriction is
   * explained only when the card has changed.
   */
  protected async chooseCard(): Promise<void> {
    const card = this.payment!.card;
    const before = card.information();
    await card.choose();
    this.analytics.logAddPaymentInfo(this.total());
    if (card.information() !== before) await this.insurance!.explainRestriction();
  }

  /**
   * Paying cash takes the insurance away. Going back to a card doesn't restore it here, so the
   * member has to choose it again.
   */
  protected toggleCash(isCash: boolean): void {
    this.payment!.payCash(isCash);
    if (isCash) this.insurance!.remove();
  }

  protected async showPricing(): Promise<void> {
    const { fares, currency } = this.payment!;
    // The signals are read as the dialogue opens: it gets the fares and the currency of that
    // moment, not the signals themselves.
    await this.dialogues.open(loadPricing(), {
      heading: _('payment.summary'),
      inputs: { fares: fares(), currency: currency() },
    });
  }
}
