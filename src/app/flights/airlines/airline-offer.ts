import { computed, inject, Signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { INVITED_MEMBERS_AIRLINE_CODE } from '@app/core/settings/constants.service';
import { selectAccountAirlineCode } from '@app/core/store/auth/auth.selectors';
import { findAirline } from '@app/core/store/shared/airlines/airline.model';
import {
  selectAirlines,
  selectAirlinesPricingInCRS,
  selectLastFeatureFlags,
} from '@app/core/store/shared/shared.selectors';
import {
  SearchFormConfig,
  TicketingFormConfig,
  TransportingAirline,
} from '@app/flights/search/flight-search.model';

/** The form data of any tool; those of ticketing know the airline behind an invitation. */
type AirlineFormData = SearchFormConfig & Partial<Pick<TicketingFormConfig, 'passengers'>>;

const sameCodes = (some: string[], others: string[]) => some.join() === others.join();

/**
 * Which airlines a search can be for. All of it follows what comes late: the form data, the list of airlines, the
 * member's features, and the airlines whose fares the reservation system (CRS) prices. Those can't be mixed with
 * others. Make it where a component injects.
 */
export class AirlineOffer {
  private readonly store = inject(Store);
  private readonly allAirlines = this.store.selectSignal(selectAirlines);
  private readonly accountAirline = this.store.selectSignal(selectAccountAirlineCode);
  private readonly features = this.store.selectSignal(selectLastFeatureFlags);
  /** Codes. */
  readonly pricedInCrs = this.store.selectSignal(selectAirlinesPricingInCRS);

  constructor(private readonly formData: Signal<AirlineFormData | null | undefined>) {}

  /** The member's own; for somebody invited, that of the employee who has invited them. */
  readonly own = computed<TransportingAirline | undefined>(() => {
    const isInvited = this.accountAirline() === INVITED_MEMBERS_AIRLINE_CODE;
    const code = isInvited ? this.formData()?.passengers?.employee.carrierCode : this.accountAirline();
    const airline = findAirline(this.allAirlines(), code);
    return airline && { airlineCode: airline.code.toUpperCase(), airlineName: airline.display_name };
  });

  private readonly onlineFlights = computed(() => this.formData()?.config?.flight?.onlineFlights);
  private readonly isOwnAdded = computed(
    () =>
      !!this.onlineFlights()?.show &&
      !this.formData()?.transportingAirlines?.some(
        ({ airlineCode }) => airlineCode === this.own()?.airlineCode,
      ),
  );

  readonly airlines = computed<TransportingAirline[]>(() => {
    const { show, checked, disabled } = this.onlineFlights() ?? {};
    const own = [this.own() ?? []].flat();
    if (show && checked && disabled) return own;
    const airlines = [...(this.formData()?.transportingAirlines ?? []), ...(this.isOwnAdded() ? own : [])];
    return airlines.sort((one, other) => one.airlineName.localeCompare(other.airlineName));
  });

  private readonly choosesByPricing = computed(
    () => !!this.features()?.includes('choose_airline_pricing_in_crs'),
  );
  /** A search without an airline is refused, since some can't be mixed. */
  readonly isRequired = computed(
    () =>
      this.choosesByPricing() &&
      this.airlines().some(({ airlineCode }) => this.pricedInCrs().includes(airlineCode)),
  );
  /** The member chooses among them. */
  readonly isChoice = computed(() => {
    const isAsked = this.choosesByPricing() && !!this.pricedInCrs().length;
    return !!this.own() && (!!this.formData()?.transportingAirlineRequired || isAsked);
  });
  /** The codes that a search is for until the member chooses. */
  readonly usual = computed<string[]>(
    () => {
      const own = this.own()?.airlineCode ?? '';
      const isOwnAlone = this.isOwnAdded() && this.formData()?.transportingAirlineRequired;
      if (this.pricedInCrs().includes(own) || isOwnAlone) return [own];
      const codes = this.airlines().map(({ airlineCode }) => airlineCode);
      const mixable = codes.filter((code) => !this.pricedInCrs().includes(code));
      return [...mixable.filter((code) => code === own), ...mixable.filter((code) => code !== own)];
    },
    { equal: sameCodes },
  );
}
