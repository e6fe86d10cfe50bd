import { inject, Injectable } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { Action } from '@ngrx/store';
import { FailedResponse } from '@app/core/http/failed-response';
import { AnyCreator } from '@app/core/store/any-creator';
import { OutcomeService } from '@app/core/store/outcome.service';
import { Flight, FlightSegment } from '@app/flights/card/flight.model';
import * as FlightResultsActions from '@app/flights/results/flight-results.actions';
import { SelectFlightResponse } from '@app/flights/results/search-flight.service';
import * as FlightAvailabilityActions from './flight-availability.actions';
import * as FlightLoadAvailabilityActions from './flight-load-availability.actions';

const { checkAvailability, checkAvailabilityFailure, checkAvailabilitySuccess } = FlightAvailabilityActions;
const {
  checkFlightLoadAvailability,
  checkFlightLoadAvailabilityFailure,
  checkFlightLoadAvailabilitySuccess,
} = FlightLoadAvailabilityActions;
const { selectFlight, selectFlightFailure, selectFlightSuccess } = FlightResultsActions;

/** A seat on a flight, for one segment of a search. */
export interface FlightChoice {
  toolKey: string;
  searchId: string;
  segmentId: string;
  flight: Flight;
  /** The cabin and the entitlement: "Y-PS". */
  seat: string;
}

/** `refusal`: the API's reason why the seat can't be had any more, if it gives one. */
export type SelectionEnd =
  { selected: SelectFlightResponse } | { refusal: string | undefined } | { failure: FailedResponse };

/** From a chosen seat to a flight that the API holds. Each step reads its own answer, and waits for the one before. */
@Injectable()
export class FlightSelectionService {
  private readonly outcomes = inject(OutcomeService);
  private isLeft = false;

  constructor() {
    // While a dialogue moves away, its button can still be hit.
    inject(IonModalToken).addEventListener('ionModalWillDismiss', () => (this.isLeft = true));
  }

  /** Without an end nobody waits for one any more: the session is over, or the member has left the dialogue. */
  async select(choice: FlightChoice): Promise<SelectionEnd | undefined> {
    const check = await this.check(choice);
    if (check !== 'passed') return check;

    const { toolKey, searchId, segmentId, flight, seat } = choice;
    const [service_class, entitlement] = seat.split('-');
    const params = { entitlement, route_id: flight.routeId, service_class };
    const request = selectFlight({ toolKey, searchId, segmentId, params });
    const end = await this.ask(request, selectFlightSuccess, selectFlightFailure);
    if (!end) return undefined;
    return 'res' in end ? { selected: end.res } : { failure: end.error };
  }

  /** Where the seats themselves were asked for, the seat loads are not. */
  private async check(choice: FlightChoice): Promise<SelectionEnd | 'passed' | undefined> {
    const { toolKey: toolkey, flight, seat } = choice;
    const keys = keysToCheck(flight.segments, seat, 'checkAvailability');
    const seats = await this.ask(
      checkAvailability({ toolkey, keys }),
      checkAvailabilitySuccess,
      checkAvailabilityFailure,
    );
    if (!seats) return undefined;
    if ('error' in seats) return { failure: seats.error };
    if (!seats.data.isAvailable) return { refusal: seats.data.error };
    if (keys.length) return 'passed';

    const loadKeys = keysToCheck(flight.segments, seat, 'checkFlightLoadAvailability');
    const loads = await this.ask(
      checkFlightLoadAvailability({ toolkey, keys: loadKeys }),
      checkFlightLoadAvailabilitySuccess,
      checkFlightLoadAvailabilityFailure,
    );
    if (!loads) return undefined;
    if ('error' in loads) return { failure: loads.error };
    const { error, info, isAvailable } = loads.data;
    const isAnswer = !!info || isAvailable !== undefined;
    const isRefused = !!error || info?.some(({ PsAvailable }) => PsAvailable === 'N');
    return isAnswer && !isRefused ? 'passed' : { refusal: error };
  }

  private async ask<Ends extends AnyCreator[]>(request: Action, ...ends: Ends) {
    return this.isLeft ? undefined : this.outcomes.of(request, ...ends);
  }
}

/** The seat loads of those segments whose airline wants to be asked. */
function keysToCheck(
  segments: readonly FlightSegment[],
  seat: string,
  check: 'checkAvailability' | 'checkFlightLoadAvailability',
): string[] {
  const [cabin, entitlement] = seat.split('-') as ['Y' | 'F', 'PS' | 'SA'];
  return segments
    .filter((segment) => segment[`${check}${entitlement}`])
    .map((segment) => (cabin === 'Y' ? segment.flightLoadKeyEconomy : segment.flightLoadKeyFirst));
}
