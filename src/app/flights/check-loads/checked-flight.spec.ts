/*
 * Checks how flights of checked loads are turned from search results into the body that is saved,
 * and from a saved search back into flights to show.
 */
import { Flight } from '@app/flights/card/flight.model';
import { foundFlight, savedFlights, toSave } from './checked-flight';

/**
 * `segment` is spread last, so a test can replace any default. The cast is needed because only the
 * fields used by the conversion are filled in.
 */
const found = (segment: object) =>
  ({
    segments: [
      {
        airlineCode: 'NV',
        flightNumber: '1284',
        flightTime: '8:05',
        departureCode: 'LIS',
        departureTime: '10:45',
        departureMeridian: 'AM',
        arrivalCode: 'JFK',
        arrivalTime: '01:50',
        arrivalMeridian: 'PM',
        ...segment,
      },
    ],
  }) as Flight;

// Both are found by a search for June 8. The first has an economy key, whose fourth part,
// 2027-06-07, wins over that day; the second has an empty key and falls back to 2027-06-08.
it('saves flights by their places, those without an economy class on the day of their search', () => {
  const flights = [
    found({ flightLoadKeyEconomy: 'NV;1284;LIS;2027-06-07;Y', flightLoadKeyFirst: '' }),
    found({ flightNumber: '1286', flightLoadKeyEconomy: '', flightLoadKeyFirst: 'F' }),
  ].map((flight, place) => foundFlight(flight, place, '2027-06-08'));
  // The parts that both expected flights share. Time and meridian are joined by a space here,
  // though the segment keeps them apart.
  const way = {
    airline_code: 'NV',
    flight_time: '8:05',
    departure_code: 'LIS',
    departure_time: '10:45 AM',
    arrival_code: 'JFK',
    arrival_time: '01:50 PM',
  };
  expect(toSave(flights)).toEqual({
    flights: {
      '0': {
        ...way,
        flight_number: '1284',
        date: '2027-06-07',
        flight_load_economy: 'NV;1284;LIS;2027-06-07;Y',
        flight_load_first: '',
      },
      '1': {
        ...way,
        flight_number: '1286',
        date: '2027-06-08',
        flight_load_economy: '',
        flight_load_first: 'F',
      },
    },
  });
});

it('shows the flights of the first day of a saved search', () => {
  const saved = {
    airline_code: 'NV',
    flight_number: '1284',
    flight_time: '8:05',
    departure_code: 'LIS',
    departure_time: '10:45 AM',
    arrival_code: 'JFK',
    arrival_time: '01:50 PM',
    flight_load_key_economy: '',
    flight_load_key_first: 'F',
  };
  // The second day has two flights, yet one is expected: only the first entry is read.
  const flights = savedFlights({ '2027-06-08': [saved], '2027-06-09': [saved, saved] });
  expect(flights).toMatchObject([
    {
      id: 0,
      flightDate: '2027-06-08',
      segment: { departureTime: '10:45', departureMeridian: 'AM', flightLoadKeyFirst: 'F' },
    },
  ]);
  // A search without days gives an empty list and doesn't throw.
  expect(savedFlights({})).toEqual([]);
});
