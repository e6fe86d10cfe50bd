import { computed, inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { ConstantsService } from '@app/core/settings/constants.service';
import { selectMember } from '@app/core/store/auth/auth.selectors';
import { answerOf } from '@app/core/store/outcome.service';
import { LastingRequest } from '@app/core/store/lasting-request';
import { TripInsuranceActions } from '@app/core/store/shared/shared.actions';
import { selectTripInsuranceDetails } from '@app/core/store/shared/shared.selectors';
import { CheckoutCard } from '@app/payments/checkout/checkout-card';
import { BookedRoomService } from '../booked-room.service';
import { InsuranceTraveler } from '../hotel-booking.model';

/** Who gets travel protection, and what it costs. */
@Injectable()
export class CheckoutInsuranceService {
  private readonly store = inject(Store);
  private readonly bookedRoom = inject(BookedRoomService);
  private readonly card = inject(CheckoutCard);
  private readonly activeCountries = inject(ConstantsService).TRIP_INSURANCE_ACTIVE_COUNTRIES;
  private readonly member = this.store.selectSignal(selectMember);
  private readonly plan = this.store.selectSignal(selectTripInsuranceDetails);
  private readonly planRequest = new LastingRequest(
    answerOf(
      TripInsuranceActions.loadTripInsuranceDetailsSuccess,
      TripInsuranceActions.loadTripInsuranceDetailsFailure,
    ),
  );

  /** The insurer serves some countries alone. */
  readonly isOffered = computed(() => {
    const country = this.member()?.country || this.card.information().address.country;
    return this.activeCountries.includes(country);
  });
  /** For each traveler, in the currency of the room. Nothing until it is known. */
  readonly price = computed(() => this.priceIn(this.bookedRoom.currency()));
  readonly priceUSD = computed(() => this.plan()?.price);

  /** As the member has entered them. They stay while no insurance is offered. */
  readonly travelers = signal<InsuranceTraveler[]>([]);
  /** The member wants it, but its price is not there yet. */
  readonly isPending = computed(
    () => this.price() === undefined && this.isOffered() && this.travelers().length > 0,
  );

  /** Nothing asks for it yet. */
  private readonly mandatoryConfirmInsurance = signal(false);
  readonly hasOpenInsurance = signal(false);
  readonly forceCheckInsurance = signal(false);
  /** The member has yet to say yes or no. */
  readonly isUndecided = computed(
    () =>
      this.mandatoryConfirmInsurance() &&
      this.isOffered() &&
      !this.forceCheckInsurance() &&
      !this.hasOpenInsurance(),
  );

  load(): void {
    this.planRequest.send(TripInsuranceActions.loadTripInsuranceDetails());
  }

  /** Who is insured with a room that has its prices in this currency, and what that costs for all of them. */
  forRoomIn(currency: string) {
    const price = this.priceIn(currency);
    const insured = this.isOffered() && price !== undefined ? this.travelers() : [];
    const costOf = (each = 0) => insured.length * each;
    return { insured, insurance: { amount: costOf(price), inDollars: costOf(this.priceUSD()) } };
  }

  private priceIn(currency: string): number | undefined {
    const { price, display_price, currency: own } = this.plan() ?? {};
    if (currency === 'USD') return price;
    return currency === own ? display_price : undefined;
  }
}
