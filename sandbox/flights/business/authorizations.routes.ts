/*
 * Lists the authorizations of an employee and opens the search form for one of them. The list
 * hands out the values that openedBy derives, and the form request must send the same values back
 * to find its authorization. Opening also records the choice for the member, so that a later
 * lookup with several matches prefers it.
 */
import type { Airline } from '../../core/airlines.ts';
import type { Routes } from '../../feature.ts';
import { formSettings, windowsOf } from '../form-settings.ts';
import { checkTools, mayBook, relations } from '../travelers.ts';
import { bookableDays, leeway, openedBy, routeOf } from './authorizations.ts';

/** Flights for which the company pays. */
export const authorizations: Routes = (api) => {
  api.get('/api/v1/flights/pending_authorizations.json', ({ session: { member }, world }) => {
    checkTools(member, 'cobus');
    return world.flights.authorizations.of(member).map((authorization) => {
      // The key is called ssoKey in this answer, but the form request has to send it back under
      // the name authorization.
      const { employeeNumber, employeeAirline, authorization: ssoKey } = openedBy(authorization);
      const { name, code } = world.core.airlines.find(authorization.carrier) as Airline;
      return {
        employeeNumber,
        employeeAirline,
        ssoKey,
        reasonForTravelCode: authorization.reason,
        transportingAirline: `${name} (${code})`.toUpperCase(),
        tansportingAirlineDesignator: code.toUpperCase(),
        route: routeOf(authorization),
        ...bookableDays(authorization),
      };
    });
  });

  api.post('/api/v1/flights/cobus_form_config.json', ({ body, session: { member }, world: { flights } }) => {
    checkTools(member, 'cobus');
    // Spreading a missing body gives an empty object, so such a request ends in the refusal of
    // open instead of a type error.
    const query = { ...(body as Record<string, unknown>) };
    // Every value of openedBy must match, while further entries in the query are ignored. An
    // administrator who created the authorization can open it as well, although the list above
    // shows it to the employee alone.
    const authorization = flights.authorizations.open(member, (candidate) =>
      Object.entries(openedBy(candidate)).every(([name, value]) => query[name] === value),
    );
    const settings = formSettings(member);
    // The member's usual settings are spread into new objects, so the reason and the booking
    // windows of this authorization replace them in the answer only.
    return {
      config: {
        ...settings,
        reasonForTravel: authorization.reason,
        searchOption: {
          ...settings.searchOption,
          // They count from the day of each trip.
          calendarBookingWindows: windowsOf(authorization.trips.length, leeway),
        },
      },
      allowedToBook: mayBook(member),
      transportingAirlineRequired: false,
      relations,
      passengersInfo: authorization.passengers.map(({ id, type, firstName, lastName }) => ({
        passengerId: id,
        passengerType: type,
        firstName,
        lastName,
      })),
      authorizationInfo: {
        transportingAirlineDefault: authorization.carrier.toUpperCase(),
        nonStop: authorization.nonStop,
        tripType: authorization.tripType,
        trips: authorization.trips,
      },
    };
  });
};
