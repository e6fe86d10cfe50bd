import { computed, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { _, TranslateService } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { money } from '@app/core/i18n/money';
import { AlertHelper } from '@app/core/services/alert.helper';
import { selectAccount } from '@app/core/store/auth/auth.selectors';
import { BookingPageService } from '../booking-page.service';
import { centsOf } from '../fares';
import { ReferenceDataService } from '../reference-data.service';
import { PassengerValues } from '../passengers/passenger-fields';
import { TicketPassengersSection } from '../passengers/ticket-passengers-section';
import { PaymentSection } from '../payment/payment-section';
import { CheckoutSection } from '../strategy/checkout-section';
import { TripInsuranceHelper } from './trip-insurance.helper';

/** Which days are insured, and who. */
export interface InsuranceChoice {
  dateFrom: string;
  dateTo: string;
  /** Ids of passengers. */
  insured: string[];
}

/** What the dialogue has confirmed. */
export interface ConfirmedInsurance extends InsuranceChoice {
  /** What was entered of them, by their ids. */
  passengers: Record<string, PassengerValues>;
}

const loadDialogue = () =>
  import('./flight-trip-insurance.component').then((m) => m.FlightTripInsuranceComponent);

/** Travel protection for some of the passengers, or for nobody. */
export class InsuranceSection implements CheckoutSection {
  private readonly dialogues = inject(DialogueService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly bookingPage = inject(BookingPageService);
  private readonly helper = inject(TripInsuranceHelper);
  private readonly featureNames = inject(ReferenceDataService).featureNames;
  private readonly account = inject(Store).selectSignal(selectAccount);

  private readonly plan = computed(() => this.bookingPage.config().insurance);
  /** For each passenger. */
  readonly fare = computed(() => centsOf(this.plan()?.insuranceFare) / 100);
  private readonly isAvailable = computed(() => !!this.plan()?.enabled);

  /** The member's country decides, or that of the card where no other is known. */
  readonly isRestricted = computed(() => {
    if (!this.payment.acceptedCards().length) return true;
    const account = this.account();
    const { country, state } =
      account?.country === '' ? this.payment.card.information().address : (account ?? {});
    return this.helper.isRestrictedCountry(country) || this.helper.isRestrictedState(state);
  });
  /** Whoever pays cash sees it all the same: otherwise the rows below would move under the finger. */
  readonly isShown = computed(() => this.isAvailable() && !this.isRestricted());
  readonly isOffered = computed(() => this.isShown() && !this.payment.isCash());

  /** Nothing until the member has answered. */
  private readonly choice = signal<InsuranceChoice | undefined>(undefined);
  /** By their ids. */
  readonly insured = computed(() => (this.isOffered() ? (this.choice()?.insured ?? []) : []));
  private readonly days = computed(() => {
    const { date_from = '', date_to = '' } = this.bookingPage.locals() ?? {};
    const { dateFrom, dateTo } = this.choice() ?? { dateFrom: date_from, dateTo: date_to };
    return { dateFrom, dateTo };
  });
  /** What it costs for all of them. Nothing until the member has answered: then the API's own amount holds. */
  readonly amount = computed(() =>
    this.choice() ? (this.insured().length * centsOf(this.fare())) / 100 : undefined,
  );

  private readonly isAsked = signal(false);
  /** Also while the dialogue is open: whoever just leaves it sees that nothing is insured. */
  readonly isTicked = computed(() => this.insured().length > 0 || this.isAsked());

  /** Some have to say yes or no. Whoever has seen the question has answered it. */
  private readonly hasSeenQuestion = signal(false);
  readonly isMandatory = computed(
    () =>
      this.featureNames().includes('abtest_trip_insurance_mandatory.true') &&
      !this.hasSeenQuestion() &&
      this.isOffered(),
  );

  constructor(
    private readonly passengers: TicketPassengersSection,
    private readonly payment: PaymentSection,
  ) {
    inject(BackgroundService).fetchAhead(loadDialogue);
  }

  /** Whoever just leaves the dialogue changes nothing. */
  async ask(): Promise<void> {
    this.isAsked.set(true);
    const choice = await this.openDialogue().finally(() => this.isAsked.set(false));
    this.hasSeenQuestion.set(true);
    if (!choice) return;
    const { passengers, ...insurance } = choice;
    this.passengers.enter(passengers);
    this.choice.set(insurance);
  }

  /** Whoever has entered a card reads why nothing is insured. */
  async explainRestriction(): Promise<void> {
    if (!this.isRestricted()) return;
    this.remove();
    await this.alertHelper.present({
      header: this.translate.instant(_('trip_insurance_not_available')),
      message: this.translate.instant(_('trip_insurance_country_restriction')),
    });
  }

  remove(): void {
    this.choice.set({ ...this.days(), insured: [] });
  }

  export(): object {
    const insurance_included = this.insured().length > 0;
    if (!insurance_included) return this.isAvailable() && !this.choice() ? {} : { insurance_included };
    const { dateFrom: date_from, dateTo: date_to } = this.days();
    return { insurance_included, insurance: { date_from, date_to } };
  }

  private async openDialogue(): Promise<ConfirmedInsurance | undefined> {
    const heading = _('trip_insurance');
    const isWanted =
      !this.isMandatory() ||
      (await this.dialogues.open(
        import('@app/payments/insurance/insurance-force-confirmation.component').then(
          (m) => m.InsuranceForceConfirmationComponent,
        ),
        { heading, inputs: { price: money(this.fare(), 'USD', 2) } },
      ));
    if (!isWanted) return undefined;
    return this.dialogues.open(loadDialogue(), {
      heading,
      inputs: {
        passengers: this.passengers.passengers(),
        choice: { ...this.days(), insured: this.insured() },
        fare: this.fare(),
      },
    });
  }
}
