/*
 * Holds the checks that the strategies share. They keep no state and accept missing lists, and an
 * empty text means that nothing is wrong, so callers can chain them with `||`.
 */
import { Injectable } from '@angular/core';
import { _ } from '@ngx-translate/core';
import { Leg, SearchPassenger, SpecialPassenger } from '../flight-search.model';
import { isComplete } from '../legs/legs';

interface Named {
  firstName?: string;
  lastName?: string;
}

/** Checks of a search. Each answers with the key of its message, or with an empty text. */
@Injectable({ providedIn: 'root' })
export class FlightSearchHelper {
  checkAirportsAreEqual(legs?: Leg[] | null): string {
    // An empty departure is not compared. A leg without airports is thus left to
    // `checkAirportsLocation` and does not get two messages.
    const isRoundabout = legs?.some(
      ({ departure_location, arrival_location }) =>
        !!departure_location && departure_location === arrival_location,
    );
    return isRoundabout ? _('flights.same_departure_and_arrival_airport') : '';
  }

  checkAirportsLocation(legs?: Leg[] | null): string {
    // The length is asked for first because `every` is true for an empty list.
    return legs?.length && legs.every(isComplete) ? '' : _('flights.airport_error');
  }

  checkPassengersRequired(
    passengers?: readonly SearchPassenger[] | null,
    specialPassengers?: readonly SpecialPassenger[] | null,
  ): string {
    return passengers?.length || specialPassengers?.length ? '' : _('flights.select_passengers');
  }

  checkDuplicatePassengerNames(
    passengers: readonly Named[],
    specialPassengers?: readonly SpecialPassenger[] | null,
  ): string {
    // Case does not matter: 'Theo Lima' and 'THEO lima' both become 'THEO-LIMA'. A missing part
    // joins as an empty text.
    const names = [
      ...passengers.map(({ firstName, lastName }) => [firstName, lastName]),
      ...(specialPassengers ?? []).map(({ first_name, last_name }) => [first_name, last_name]),
    ].map((name) => name.join('-').toUpperCase());
    // A set drops repeated names, so it is smaller than the list as soon as two are equal.
    return new Set(names).size < names.length ? _('flights.duplicate_passenger_names') : '';
  }
}
