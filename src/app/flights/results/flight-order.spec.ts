/*
 * Checks sorting and filtering on small made-up flights that carry just the fields these steps
 * read. One helper builds a flight from readable times, another runs the arrangement with neutral
 * defaults and reduces the result to flight numbers, so that each expectation is a plain list.
 */
import { Flight } from '@app/flights/card/flight.model';
import { arrangeFlights, FlightChoice } from './flight-order';

/** Named by its number, from "1:05 AM" to "3:15 PM" on the same day. */
function flight(
  flightNumber: string,
  { leaves = '1:00 AM', lands = '2:00 AM', later = 0, takes = 60, ...more },
) {
  const [departureTime, departureMeridian] = leaves.split(' ');
  const [arrivalTime, arrivalMeridian] = lands.split(' ');
  return {
    segments: [
      {
        flightNumber,
        departureDate: '2027-03-28',
        departureTime,
        departureMeridian,
        arrivalTime,
        arrivalMeridian,
        dayDiff: later,
      },
    ],
    economyClass: { ps: 'Y', sa: 'Y' },
    discount: {},
    flightDetailsParams: { flightNumber: `NV${flightNumber}`, totTravelTime: takes },
    ...more,
  } as unknown as Flight;
}

const arranged = (flights: Flight[], choice: Partial<FlightChoice>) =>
  arrangeFlights(flights, {
    sortBy: 'recommended',
    hideSoldout: false,
    isConfirmedDiscount: false,
    goodLoadsFlights: [],
    ...choice,
  }).map(({ segments }) => segments[0].flightNumber);

it.each([
  ['recommended', ['30', '4', '200', '1']],
  ['time-depart', ['4', '1', '30', '200']],
  ['time-arrival', ['4', '30', '200', '1']],
  ['time-total', ['4', '30', '200', '1']],
  // As text.
  ['airline', ['1', '200', '30', '4']],
] as const)('sorts flights: %s', (sortBy, expected) => {
  // Chosen to catch mistakes at the edges: 12:05 AM is 00:05 and 12:30 PM stays 12:30, flight 1
  // lands after midnight on the next day, and durations come both as minutes and as text, where
  // "2:15" is 135.
  const flights = [
    flight('30', { leaves: '12:30 PM', lands: '12:45 PM', takes: '2:15' as never }),
    flight('4', { leaves: '12:05 AM', lands: '09:00 AM', takes: 55 }),
    flight('200', { leaves: '01:00 PM', lands: '11:00 PM', takes: '10:00.50' as never }),
    flight('1', { leaves: '01:00 AM', lands: '12:10 AM', later: 1, takes: 1400 }),
  ];
  expect(arranged(flights, { sortBy })).toEqual(expected);
});

it('leaves only flights with good loads, if there are any, and hides those without a seat', () => {
  const full = { economyClass: { ps: 'N', sa: 'N' } };
  const flights = [flight('0123', {}), flight('45', full), flight('67', {})];
  // "123" must find flight "0123". Flight 45 stays although it is full, because sold-out flights
  // are hidden only on request.
  const goodLoadsFlights = [{ flight_number: '123' }, { flight_number: '45' }];
  expect(arranged(flights, { goodLoadsFlights })).toEqual(['0123', '45']);
  expect(arranged(flights, { hideSoldout: true })).toEqual(['0123', '67']);
});
