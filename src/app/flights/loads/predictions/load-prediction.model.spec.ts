/*
 * Checks which loads get a request for predictions, what it holds in each version, and when a
 * member is told that a flight lies too far ahead. The first group pins the clock, so its dates
 * can be fixed; the table at the end counts from today.
 */
import { dayFromToday } from '@app/core/dates/day';
import { FlightSegment } from '@app/flights/card/flight.model';
import { isBeyondPredictions, predictionRequest } from './load-prediction.model';

const id = '738;NV;1284;2019-03-05;LIS;JFK;0745PM;F';
const segment = {
  airlineCode: 'NV',
  flightNumber: '1284',
  departureAirportCode: 'LIS',
  arrivalAirportCode: 'JFK',
  departureDate: '2019-03-05',
  departureTime: '07:45',
  departureMeridian: 'PM',
} as FlightSegment;
const load = { id, value: '12/150', description: '', encryptedFlightLoad: 'opaque' };
const asked = {
  airline_code: 'NV',
  departure_airport: 'LIS',
  arrival_airport: 'JFK',
  request_id: id,
  service_class: 'F',
  available_seats: 12,
  total_seats: 150,
  encrypted_flight_load: 'opaque',
};

describe('predictionRequest', () => {
  // Months count from 0, so it is 9:00 on 5 March 2019. The flight leaves at 19:45, 0 whole days
  // later, which the first version sends as 1.
  beforeEach(() => vi.useFakeTimers({ now: new Date(2019, 2, 5, 9), toFake: ['Date'] }));

  it('tells the load and when it flies, as each version wants it', () => {
    expect(predictionRequest(segment, load, 'v1')).toEqual({
      ...asked,
      day_of_week: 2,
      days_until_travel: 1,
    });
    expect(predictionRequest(segment, load, 'v2')).toEqual({
      ...asked,
      departure_date: '2019-03-05 19:45:00',
      flight_number: '1284',
    });
  });

  // An empty value splits into one empty part: `Number('')` gives 0 free seats, and the absent
  // total falls back to 1.
  it('hands on a load that only the API can read', () => {
    expect(predictionRequest(segment, { ...load, value: '' }, 'v1')).toMatchObject({
      available_seats: 0,
      total_seats: 1,
    });
  });

  it.each([
    ['15 days ahead', '2019-03-20', load, true],
    ['16 days ahead', '2019-03-21', load, false],
    ['not available', '2019-03-05', { ...load, value: 'N/A' }, false],
    ['of an unknown flight', '2019-03-05', { ...load, id: '' }, false],
    ['told in words alone', '2019-03-05', { id, value: '', description: '24% seats available' }, false],
  ])('asks for a load %s or not', (_name, departureDate, load, isAsked) => {
    expect(!!predictionRequest({ ...segment, departureDate }, load, 'v1')).toBe(isAsked);
  });
});

// The day counts from its midnight, so day 16 is 15 whole days away, still within the limit, and
// day 17 is 16.
it.each<[string[], string | undefined, boolean]>([
  [['flight_load_predictions'], `${dayFromToday(16)}~0900AM`, false],
  [['flight_load_predictions'], `${dayFromToday(17)}~0900AM`, true],
  [['cars', 'flight_load_predictions_v2'], dayFromToday(17), true],
  [['flight_load_predictions'], undefined, false],
  [['cars'], dayFromToday(17), false],
])('with %j and a flight on %s there is a note: %s', (features, flightDate, isTold) => {
  expect(isBeyondPredictions(features, flightDate)).toBe(isTold);
});
