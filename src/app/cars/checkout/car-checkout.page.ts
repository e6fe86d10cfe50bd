/*
 * Leads a member from a found car to its booking. The link gives the car and the search, from
 * which the details are requested; their answer, the driver and the card together decide the one
 * next step that the button offers. Only when nothing is missing does that step book, through the
 * shared checkout service, which reports back how the booking ended. That end decides whether the
 * page counts as over. Failures split in two: a refusal with a reason is final, anything else can
 * be tried again.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { NavController } from '@ionic/angular/nav-controller';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { tap } from 'rxjs';
import { Amount } from '@app/cars/results/car.model';
import { CarSearch } from '@app/cars/search/car-search.model';
import { CarSummaryBottomComponent } from '@app/cars/summary/car-summary-bottom.component';
import { CarSummaryTopComponent } from '@app/cars/summary/car-summary-top.component';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { isRefusal } from '@app/core/http/failed-response';
import { money } from '@app/core/i18n/money';
import { onNetworkReturn } from '@app/core/pages/on-network-return';
import { BrowserService } from '@app/core/services/browser.service';
import { MessageErrorHandler } from '@app/core/services/message-error.handler';
import { RootPageService } from '@app/core/services/root-page.service';
import { environment } from '@app/core/settings/environment';
import { OwnRequest } from '@app/core/store/own-request';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { PaymentTypeCardComponent } from '@app/payments/card/payment-type-card.component';
import { CheckoutActionComponent, CheckoutStep } from '@app/payments/checkout/checkout-action.component';
import { CheckoutCard } from '@app/payments/checkout/checkout-card';
import { CheckoutService } from '@app/payments/checkout/checkout.service';
import { PersonalDetailsCardComponent } from '@app/travelers/personal-details/personal-details-card.component';
import { CarBookService } from './car-book.service';
import { carBookingRequest } from './car-booking.model';
import { CarCheckoutAnalyticsService } from './car-checkout-analytics.service';
import { CarDriverService } from './car-driver.service';
import { CarsDetailsService } from './cars-details.service';
import { KnownCar } from './known-car';
import { OfferedCar } from './offered-car.model';

/**
 * Imported on demand and fetched ahead by the constructor, so that the rental conditions needn't
 * wait for their code.
 */
const loadTerms = () => import('@app/core/widgets/terms-modal.component').then((m) => m.TermsModalComponent);

/** Books a car for the search that has found it. What its card has shown of it is there before anything has loaded. */
@Component({
  selector: 'orvo-car-checkout',
  imports: [
    CarSummaryBottomComponent,
    CarSummaryTopComponent,
    CheckoutActionComponent,
    IonSkeletonText,
    NgTemplateOutlet,
    NoContentComponent,
    PAGE_PARTS,
    PaymentTypeCardComponent,
    PersonalDetailsCardComponent,
    TranslatePipe,
  ],
  templateUrl: './car-checkout.page.html',
  styleUrl: './car-checkout.page.scss',
  providers: [CarCheckoutAnalyticsService, CarDriverService, CheckoutService],
})
export class CarCheckoutComponent {
  private readonly nav = inject(NavController);
  private readonly rootPage = inject(RootPageService);
  private readonly translate = inject(TranslateService);
  private readonly dialogues = inject(DialogueService);
  private readonly browser = inject(BrowserService);
  private readonly messageErrorHandler = inject(MessageErrorHandler);
  private readonly checkout = inject(CheckoutService);
  private readonly carBookService = inject(CarBookService);
  private readonly carsDetailsService = inject(CarsDetailsService);
  private readonly analytics = inject(CarCheckoutAnalyticsService);
  protected readonly driver = inject(CarDriverService);

  private readonly params = inject(ActivatedRoute).snapshot.params;
  private readonly carId: string = this.params['id'] ?? '';
  /**
   * The link spells the currency as currency_code, the search as currencyCode, so it is set by
   * hand after the spread.
   */
  protected readonly search = new CarSearch({ ...this.params, currencyCode: this.params['currency_code'] });
  /** A link may lack anything. */
  private readonly isPossible = !!this.carId && this.search.isPossible();

  /**
   * The router knows a current navigation only while it lasts, so this must be read during
   * construction. Opened by a bare link, the page has no such info and waits for the details.
   */
  protected readonly known = inject(Router).currentNavigation()?.extras.info as KnownCar | undefined;
  protected readonly details = new OwnRequest(() => this.carsDetailsService.get(this.carId, this.search));
  /** It can't be had any more, however often the member tries. */
  protected readonly isGone = computed(() => {
    // A status 422 with an error_description ends it, while a plain status 500 leaves the retry
    // open. A link that can't be used counts as gone from the start.
    const failure = this.details.failure();
    return !this.isPossible || (!!failure && isRefusal(failure, 'error_description'));
  });
  /** Why nothing can be booked: a text with markup, or its key. */
  protected readonly obstacle = computed(() =>
    this.isPossible
      ? this.messageErrorHandler.shownDescriptionOf(this.details.failure())
      : _('car_checkout.not_found'),
  );

  /**
   * Stored cards are not taken, so picking one has nothing to do. The form for a new card starts
   * from the driver as now known.
   */
  protected readonly card = new CheckoutCard({
    takesStoredCards: () => false,
    pick: () => undefined,
    start: () => this.driver.driver(),
  });
  protected readonly termsUrl = environment.carsProvider.termsUrl;
  /**
   * Amounts may be text: "152.4" in EUR shows as €152.40.
   */
  protected readonly price = (amount: Amount, currency: string) => money(Number(amount), currency, 2);

  /**
   * The order of the checks matters: each relies on those before it. The button names the first
   * thing that is missing, and recomputes when the details, the driver or the card change.
   */
  protected readonly nextStep = computed<CheckoutStep | undefined>(() => {
    if (this.details.failure()) return { text: 'try_again', lead: () => this.details.retry() };
    const car = this.details.answer();
    // No step yet: either the car hasn't come, or the countries that its driver's phone is matched
    // against haven't.
    if (!car || this.driver.isPending()) return undefined;
    if (!this.driver.isComplete())
      return {
        text: _('car_checkout.add_driver_details'),
        lead: () => this.driver.openPersonalDetailsModal(),
      };
    // A car that needs no card skips this, even if the card is empty.
    if (car.cc_required && !this.card.isValid())
      return { text: _('add_payment_details'), lead: () => this.card.choose() };
    // Holds on to the car of this answer, so what is booked is what the step was computed from.
    return { text: _('book_now'), lead: () => this.book(car) };
  });
  /** The car is booked, or may be. */
  private readonly isOver = signal(false);

  constructor() {
    inject(BackgroundService).fetchAhead(loadTerms);
    // Before the request below, as this starts the clock for the response time.
    this.analytics.begin(this.carId);
    if (this.isPossible) this.details.send();
    // Back online, the details are tried again unless the car is gone for good.
    onNetworkReturn(() => this.isGone() || this.details.retry());
    effect(() => {
      const car = this.details.answer();
      // Reading signals inside the report, such as the currency of the member, must not make the
      // effect depend on them, or a change there would report the same checkout twice.
      if (car) untracked(() => this.analytics.logBeginCheckout(car));
    });
    effect(() => {
      if (this.card.selected()) untracked(() => this.analytics.logAddPaymentInfo(this.details.answer()!));
    });
    this.checkout.giveWay('/trips/cars', this.isOver);
  }

  protected openTermsAndConditions(): void {
    void this.browser.openUrl(this.termsUrl);
  }

  protected async openRentalConditions(): Promise<void> {
    await this.dialogues.open(loadTerms(), {
      heading: _('car_checkout.t_a_c.rental_conditions'),
      inputs: {
        // Passed as a function, so the request is left to the dialogue and can be made anew.
        load: () => this.carsDetailsService.getConditions(this.carId, this.search),
        repeat: 5,
      },
    });
  }

  private book(car: OfferedCar): Promise<void> {
    const { carId, search } = this;
    // A card typed in is left out unless this car needs one.
    const payment = car.cc_required ? this.card.information() : undefined;
    // Built before the submission starts, so later changes to the driver don't reach a booking
    // under way.
    const request = carBookingRequest({ carId, search, driver: this.driver.driver(), payment });
    return this.checkout.submit(async () => {
      const end = await this.checkout.pay({
        // The purchase is reported inside the order itself, as its answer arrives. It thus doesn't
        // depend on the page still being there.
        order: () =>
          this.carBookService
            .book(request)
            .pipe(tap((booked) => this.analytics.logPurchase(car, search, booked))),
        refusedBy: ['error_description'],
        name: car.make_model,
        // Uses the id of the reservation from the answer, both for the itinerary and for the
        // message.
        leadsTo: ({ api_id }) => ({
          page: '/trips/cars/itinerary',
          params: { reservationId: api_id, fromCheckoutPage: true },
          news: this.translate.instant(_('car_checkout.booked'), { number: api_id }),
        }),
        ifUnknown: _('car_checkout.outcome_unknown'),
        ifAgain: _('car_checkout.another_one'),
      });
      // An unknown outcome counts as over too, since the car may well be booked. After a refusal,
      // or with no end at all, the page stays open for another go.
      this.isOver.set(end?.how === 'made' || end?.how === 'unknown');
      if (!end || end.how === 'made') return;
      const reason = this.messageErrorHandler.descriptionOf(end.failure);
      // An unknown outcome is reported as an error as well. Without a reason from the API, the
      // general text stands in for it.
      this.analytics.logBookingError(reason ?? this.translate.instant('generic_error'));
      // Nobody says whether it is the card's fault: it stays.
      if (end.how === 'refused') await this.checkout.tellFailure(reason);
    });
  }

  /** Back to the cars among which it was found. */
  protected async leave(): Promise<void> {
    // When there is no page below to go back to, as after opening a link directly, the start of
    // the car search is opened instead.
    if (!(await this.nav.pop())) this.rootPage.open('/cars');
  }
}
