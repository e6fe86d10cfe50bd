/*
 * Lets members watch the loads of flights: list the watchers, add, refresh and remove them, and
 * read the preferences for notices. The watchers are kept by `watchlist.flights`, and each call
 * names the member of the session. A new watcher starts from a flight as the app describes it, but
 * the flight itself is read from the load key. answerOf gives list and refresh the same shape.
 */
import { airportWith } from '../core/airports.ts';
import { moment } from '../core/days.ts';
import type { Routes } from '../feature.ts';
import type { Cabin } from '../flights/aircraft.ts';
import { readLoadKey } from '../flights/load-key.ts';
import type { Seats } from '../flights/seats.ts';
import {
  date,
  email,
  fields,
  filled,
  listOf,
  matching,
  oneOf,
  optional,
  record,
  text,
} from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import { newlyWatched, statusOf, type WatchedFlight } from './watched-flight.ts';
import type { Watcher } from './watchers.ts';

/** The tools under which flights are found. */
const toolKeys = ['ticketing', 'listing', 'cobus', 'check_loads', 'cobus_admin'];
/**
 * Serves twice: as the values that a new watcher may ask for, and as the preferences reported to
 * the app.
 */
const notificationTypes = [9, 11, 13, 15];

const cityAt = (code: string) => airportWith(code)?.city;

/** Loads are checked by a service of its own, with its own ids. */
const apiIdOf = (id: number) => `load-${id}`;
/**
 * Undoes apiIdOf: "load-12" gives 12. Anything else gives NaN, which equals no number, not even
 * itself.
 */
const idOf = (params: unknown) => Number(/^load-(\d+)$/.exec((params as { apiId: string }).apiId)?.[1]);

/**
 * The status is worked out from the seats at each call and not stored with the watcher.
 */
function answerOf(watcher: Watcher<WatchedFlight>, seats: Seats) {
  const { id, record, cabin, updatedAt } = watcher;
  return {
    id,
    api_id: apiIdOf(id),
    updated_at: updatedAt,
    watching_data: {
      ...record,
      departureAirportName: cityAt(record.departureAirportCode),
      arrivalAirportName: cityAt(record.arrivalAirportCode),
      bookingClassDescription: cabin === 'F' ? 'First' : 'Economy',
      last_load_check_status: statusOf(watcher, seats),
    },
  };
}

/**
 * Takes "9:05 am" or "12:30 pm", in small letters and with one space. Only the form is checked, so
 * "99:99 am" would pass.
 */
const time = matching(/^\d{1,2}:\d\d [ap]m$/);
/**
 * An airport must be known here, so that answerOf later finds a city for both ends.
 */
const airportCode = (value: unknown): value is string => text(value) && !!cityAt(value);

/**
 * Each flight arrives as a JSON text of its own inside the body, so it is parsed and checked
 * separately.
 */
function flightIn(json: string, cabin: Cabin): WatchedFlight {
  const record = fields(JSON.parse(json), {
    transportingCarrier: filled,
    flightNumber: filled,
    departureAirportCode: airportCode,
    arrivalAirportCode: airportCode,
    departureDate: date,
    arrivalDate: date,
    departureTime: time,
    arrivalTime: time,
    entitlement: oneOf('sa'),
    flightLoadKeyEconomy: text,
    flightLoadKeyFirst: text,
  });
  const key = cabin === 'F' ? record.flightLoadKeyFirst : record.flightLoadKeyEconomy;
  const load = readLoadKey(key);
  // Covers two cases at once: a key that cannot be read gives no cabin, and a key for the other
  // cabin gives the wrong one.
  if (load?.cabin !== cabin) throw new Refusal({ error: `There is no such flight: ${key}` }, 400);
  return newlyWatched(load.flight, cabin, record);
}

export const flightWatchers: Routes = (api) => {
  api.get('/api/v1/flights/watchers.json', ({ session: { member }, world: { flights, watchlist } }) =>
    watchlist.flights.of(member).map((watcher) => answerOf(watcher, flights.seats)),
  );

  api.post('/flights/:toolKey/check_load_watcher.json', (request) => {
    fields(request.params, { toolKey: oneOf(...toolKeys) });
    const { watchlist } = fields(request.body, { watchlist: record });
    const { serviceClass, flights } = fields(watchlist, {
      serviceClass: oneOf('F', 'Y'),
      flights: listOf(filled),
      email: optional(email),
      watchlist_notification_type_ids: listOf(oneOf(...notificationTypes)),
    });
    // All flights are read before any is added, so one that is refused keeps the whole request
    // from taking effect.
    const watched = flights.map((flight) => flightIn(flight, serviceClass));
    request.world.watchlist.flights.add(request.session.member, ...watched);
    return {};
  });

  api.delete(
    '/api/v1/flights/watchers/:apiId.json',
    ({ params, session: { member }, world: { watchlist } }) => {
      watchlist.flights.remove(member, idOf(params));
      return {};
    },
  );

  api.get(
    '/watchlist/watchers/:apiId/refresh.json',
    ({ params, session: { member }, world: { flights, watchlist } }) => {
      const watcher = watchlist.flights.find(member, idOf(params));
      // Sets the time on the stored watcher, so later lists show it too. It has to happen before
      // answerOf copies it.
      watcher.updatedAt = moment(0);
      const { api_id, updated_at, watching_data } = answerOf(watcher, flights.seats);
      return { watcher: { api_id, updated_at, watching_data } };
    },
  );

  api.get('/api/v1/watchlist_preferences.json', ({ session: { member } }) => {
    const { personalEmail, homePhone } = member.record.account;
    // The phone number is stored in parts with the country code first: "1|617|5550177" gives "1"
    // and "6175550177".
    const [countryCode, ...number] = homePhone.split('|');
    return {
      notification_preference: {
        email: personalEmail,
        phone_country_code: countryCode,
        phone: number.join(''),
      },
      flight_notification_types_ids: notificationTypes,
    };
  });
};
