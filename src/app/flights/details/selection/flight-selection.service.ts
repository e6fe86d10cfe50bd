import { inject, Injectable } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { Observable } from 'rxjs';
import { FailedResponse } from '@app/core/http/failed-response';
import { answerOf, OutcomeService } from '@app/core/store/outcome.service';
import { Flight, FlightSegment } from '@app/flights/card/flight.model';
import {
  selectFlight,
  selectFlightFailure,
  selectFlightSuccess,
} from '@app/flights/results/flight-results.actions';
import { SearchFlightService, SelectFlightResponse } from '@app/flights/results/search-flight.service';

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
  private readonly searchFlightService = inject(SearchFlightService);
  private readonly selection = answerOf(selectFlightSuccess, selectFlightFailure);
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
    const end = await this.ask(() => this.selection(selectFlight({ toolKey, searchId, segmentId, params })));
    return end?.answer ? { selected: end.answer.res } : end;
  }

  /** Where the seats themselves were asked for, the seat loads are not. */
  private async check(choice: FlightChoice): Promise<SelectionEnd | 'passed' | undefined> {
    const { toolKey, flight, seat } = choice;
    const keys = keysToCheck(flight.segments, seat, 'checkAvailability');
    const seats = await this.ask(() => this.searchFlightService.checkAvailability(toolKey, keys));
    if (!seats?.answer) return seats;
    if (!seats.answer.isAvailable) return { refusal: seats.answer.error };
    if (keys.length) return 'passed';

    const loadKeys = keysToCheck(flight.segments, seat, 'checkFlightLoadAvailability');
    const loads = await this.ask(() =>
      this.searchFlightService.checkFlightLoadAvailability(toolKey, loadKeys),
    );
    if (!loads?.answer) return loads;
    const { error, info, isAvailable } = loads.answer;
    const isAnswer = !!info || isAvailable !== undefined;
    const isRefused = !!error || info?.some(({ PsAvailable }) => PsAvailable === 'N');
    return isAnswer && !isRefused ? 'passed' : { refusal: error };
  }

  private async ask<Answer>(call: () => Observable<Answer>) {
    return this.isLeft ? undefined : this.outcomes.ofCall(call);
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
