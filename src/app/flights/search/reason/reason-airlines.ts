import { computed, Signal, signal } from '@angular/core';
import { isRefusal } from '@app/core/http/failed-response';
import { OwnRequest } from '@app/core/store/own-request';
import * as FlightSearchFormActions from '@app/flights/search/flight-search-form.actions';
import { TransportingAirline } from '@app/flights/search/flight-search.model';

/** On which airlines one can list for the reason that was chosen last. Make it where a component injects. */
export class ReasonAirlines {
  private readonly request = new OwnRequest(
    FlightSearchFormActions.loadAirlinesByReasonForTravelSuccess,
    FlightSearchFormActions.loadAirlinesByReasonForTravelFailure,
  );
  private readonly reason = signal('');

  /** Undefined until those of the reason have come. */
  readonly list = computed(() =>
    this.reason() ? this.request.answer()?.airlines.transportingAirlines : this.withoutReason(),
  );
  readonly failure = this.request.failure.asReadonly();
  readonly refusal = computed(() => {
    const failure = this.failure();
    return failure && isRefusal(failure) ? failure : undefined;
  });

  constructor(private readonly withoutReason: Signal<TransportingAirline[]>) {}

  load(reasonForTravel: string): void {
    this.reason.set(reasonForTravel);
    this.request.answer.set(undefined);
    this.request.send(FlightSearchFormActions.loadAirlinesByReasonForTravel({ reasonForTravel }));
  }

  /** Asks once more for what has not come. */
  retry(): void {
    this.request.retry();
  }
}
