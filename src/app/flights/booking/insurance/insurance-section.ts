import { computed, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { _, TranslateService } from '@ngx-translate/core';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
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

/** What the dialogue of the insurance has confirmed. */
export interface InsuranceChoice {
  dateFrom: string;
  dateTo: string;
  /** Ids of passengers. */
  insured: string[];
  /** What was entered of them, by their ids. */
  passengers: Record<string, PassengerValues>;
}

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
    if (this.payment.isCash() || !this.payment.acceptedCards().length) return true;
    const { country, state } = this.account()?.country
      ? this.account()!
      : this.payment.card.information().address;
    return (
      country === undefined ||
      this.helper.isRestrictedCountry(country) ||
      this.helper.isRestrictedState(state)
    );
  });
  readonly isOffered = computed(() => this.isAvailable() && !this.isRestricted());

  /** Nothing until the member has answered. */
  private readonly isWanted = signal<boolean | undefined>(undefined);
  readonly isSelected = computed(() => this.isOffered() && !!this.isWanted());
  private readonly chosenDays = signal<Pick<InsuranceChoice, 'dateFrom' | 'dateTo'> | undefined>(undefined);
  readonly days = computed(() => {
    const { date_from: dateFrom = '', date_to: dateTo = '' } = this.bookingPage.locals() ?? {};
    return this.chosenDays() ?? { dateFrom, dateTo };
  });

  /** What it costs for all of them. Nothing until the member has answered: then the API's own amount holds. */
  readonly amount = computed(() => {
    if (this.isWanted() === undefined) return undefined;
    return this.isSelected() ? (this.passengers.insured().length * centsOf(this.fare())) / 100 : 0;
  });

  /** Some have to say yes or no. Whoever has seen the question has answered it. */
  readonly hasSeenQuestion = signal(false);
  readonly isMandatory = computed(
    () =>
      this.featureNames().includes('abtest_trip_insurance_mandatory.true') &&
      !this.hasSeenQuestion() &&
      this.isOffered(),
  );

  constructor(
    private readonly passengers: TicketPassengersSection,
    private readonly payment: PaymentSection,
  ) {}

  /** Opens the dialogue. Whoever just leaves it changes nothing. */
  async ask(): Promise<void> {
    const choice = await this.dialogues.open(
      import('./flight-trip-insurance.component').then((m) => m.FlightTripInsuranceComponent),
      {
        heading: _('trip_insurance'),
        inputs: {
          passengers: this.passengers.passengers(),
          choice: { ...this.days(), insured: [...this.passengers.insured()] },
          fare: this.fare(),
          mandatoryConfirmInsurance: this.isMandatory(),
        },
      },
    );
    this.hasSeenQuestion.set(true);
    if (choice) this.choose(choice);
  }

  /** Whoever has entered a card reads why nothing is insured. */
  async explainRestriction(): Promise<void> {
    if (!this.isAvailable() || !this.isRestricted()) return;
    this.remove();
    await this.alertHelper.present({
      header: this.translate.instant(_('trip_insurance_not_available')),
      message: this.translate.instant(_('trip_insurance_country_restriction')),
    });
  }

  choose({ dateFrom, dateTo, insured, passengers }: InsuranceChoice): void {
    if (!insured.length) return this.remove();
    this.passengers.enter(passengers);
    this.passengers.insured.set(insured);
    this.chosenDays.set({ dateFrom, dateTo });
    this.isWanted.set(true);
  }

  remove(): void {
    this.passengers.insured.set([]);
    this.isWanted.set(false);
  }

  export(): object {
    if (!this.isAvailable()) return { insurance_included: false };
    if (!this.isSelected()) return this.isWanted() === undefined ? {} : { insurance_included: false };
    const { dateFrom: date_from, dateTo: date_to } = this.days();
    return { insurance_included: true, insurance: { date_from, date_to } };
  }
}
