/*
 * Checks the timetable and what rests on it: connections, local clocks, load keys and free seats.
 * Most tests use one fixed day in June 2027, so the flights they expect do not depend on when they
 * run. Journeys are compared as short texts of flight number, airports and local times, and their
 * length in minutes is checked apart from that.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { airports, airportWith, largeAirports, type Airport } from '../core/airports.ts';
import { Configuration } from '../core/configuration.ts';
import { momentOf } from '../core/local-time.ts';
import { journeysBetween, minutesOf, type Journey } from './connections.ts';
import { loadKeyOf, readLoadKey } from './load-key.ts';
import { Seats } from './seats.ts';
import { findFlight, flightsBetween } from './timetable.ts';

/**
 * The cast hides that a code may be unknown, so use only codes that exist.
 */
const at = (code: string) => airportWith(code) as Airport;

const told = (journey: Journey) =>
  journey
    .map(({ airline, number, departure, arrival }) =>
      [airline + number, departure.airport.code, departure.time, arrival.airport.code, arrival.time].join(
        ' ',
      ),
    )
    .join(', ');

test('the best known flights go every day, to a town also to its other airport', () => {
  // Minutes are real time, not the difference of the clocks: from 10:45 in Lisbon to 13:50 in New
  // York the clocks show 185, and the five hours between the places make it 485.
  for (const [from, to, expected] of [
    [
      'LIS',
      'JFK',
      {
        'NV1284 LIS 10:45 JFK 13:50': 485,
        'NV1286 LIS 11:30 JFK 14:35': 485,
        'NV1288 LIS 16:20 JFK 19:30': 490,
        'TL402 LIS 07:05 FRA 11:05, HA84 FRA 12:30 JFK 15:15': 790,
        'MR77 LIS 21:55 LHR 00:25, MR177 LHR 03:15 EWR 06:40': 825,
      },
    ],
    [
      'JFK',
      'LIS',
      {
        'NV1289 JFK 21:15 LIS 09:20': 425,
        'TL402 JFK 07:05 LIS 19:20': 435,
        'TL403 JFK 17:40 FRA 07:20, HA85 FRA 09:50 LIS 11:55': 795,
        'MR78 EWR 15:10 BOS 16:20, UA16 BOS 18:45 LHR 06:20, MR76 LHR 11:00 LIS 13:45': 1055,
      },
    ],
  ] as const) {
    const journeys = journeysBetween(at(from), at(to), '2027-06-07');
    const minutes = Object.fromEntries(journeys.map((journey) => [told(journey), minutesOf(journey)]));
    assert.partialDeepStrictEqual(minutes, expected);
    // The clocks of both places change on different days.
    const inMarch = journeysBetween(at(from), at(to), '2027-03-20').map(told);
    // On 20 March New York has summer time and Lisbon does not yet. The local times must stay the
    // same, which changes the minutes, so only the texts are compared. What is missing shows up in
    // the failure.
    assert.deepEqual(
      Object.keys(expected).filter((journey) => !inMarch.includes(journey)),
      [],
    );
  }
});

test('clocks are read as they stand at each place', () => {
  // In New York the clocks jump from 2:00 to 3:00 on that night, so 1:30 and 3:30 are one hour
  // apart in UTC. Lisbon is back on winter time by nine on its day.
  for (const [zone, day, time, utc] of [
    ['America/New_York', '2027-03-14', '01:30', '06:30'],
    ['America/New_York', '2027-03-14', '03:30', '07:30'],
    ['Europe/Lisbon', '2027-10-31', '09:00', '09:00'],
    ['Asia/Kolkata', '2027-06-07', '12:00', '06:30'],
    ['Pacific/Honolulu', '2027-06-07', '12:00', '22:00'],
  ]) {
    assert.equal(new Date(momentOf(zone, { day, time })).toISOString(), `${day}T${utc}:00.000Z`, zone);
  }
  const [overTheDateLine] = flightsBetween(at('NRT'), at('HNL'), '2027-06-07');
  // Days written this way sort as texts, so they can be compared directly.
  assert.equal(overTheDateLine.arrival.day < '2027-06-08', true);
});

test('one gets from nearly anywhere to anywhere, in flights that reach each other', () => {
  const withFlights = airports.filter(({ zone }) => zone);
  // The wide step scatters the picks over the list, yet gives the same airports on each run with
  // the same list.
  const some = (index: number) => withFlights[(index * 7919) % withFlights.length];
  const unreached: string[] = [];
  for (let index = 0; index < 100; index++) {
    const [from, to] = [some(index), some(index + 50)];
    const journeys = journeysBetween(from, to, '2027-06-07');
    if (!journeys.length) unreached.push(`${from.code} ${to.code}`);
    for (const journey of journeys) {
      assert.equal(journey[0].departure.day, '2027-06-07');
      // As the first flight is cut off, `before` is the index of the flight that comes before this
      // one.
      journey.slice(1).forEach(({ departure }, before) => {
        assert.equal(departure.airport, journey[before].arrival.airport);
        assert.ok(departure.moment > journey[before].arrival.moment);
      });
    }
  }
  // Up to two of the hundred pairs may have no journey.
  assert.ok(unreached.length < 3, unreached.join());
  for (const airlines of [['BW'], ['TL', 'HA']]) {
    const journeys = journeysBetween(at('LIS'), at('JFK'), '2027-06-07', airlines);
    assert.ok(journeys.some(({ length }) => length > 1));
    assert.ok(journeys.flat().every(({ airline }) => airlines.includes(airline)));
    assert.equal(new Set(journeys.map(told)).size, journeys.length, 'each once');
  }
});

test('number, day and airport name one flight, and so does its load key', () => {
  const day = '2027-06-07';
  for (const from of [at('LIS'), at('JFK'), at('FNC')]) {
    for (const to of largeAirports) {
      const flights = flightsBetween(from, to, day);
      assert.equal(new Set(flights.map(({ number }) => number)).size, flights.length, 'numbers of a way');
      for (const flight of flights) {
        assert.deepEqual(findFlight(flight.airline, flight.number, day, from), flight);
        // Not every aircraft has seats in Y, and the key must name a cabin that exists.
        const cabin = flight.aircraft.seats.Y ? 'Y' : 'F';
        assert.deepEqual(readLoadKey(loadKeyOf(flight, cabin)), { flight, cabin });
      }
    }
  }
  // The first six each spoil one part of the key for NV1284: time, destination, origin, cabin or
  // day. 2027-06-31 has the form of a day, but June ends on the 30th.
  for (const unknown of [
    'H40;NV;1284;2027-06-07;LIS;JFK;1046AM;Y',
    'H40;NV;1284;2027-06-07;LIS;MIA;1045AM;Y',
    'H40;NV;1284;2027-06-07;XXX;JFK;1045AM;Y',
    'H40;NV;1284;2027-06-07;LIS;JFK;1045AM;Z',
    'H40;NV;1284;someday;LIS;JFK;1045AM;Y',
    'H40;NV;1284;2027-06-31;LIS;JFK;1045AM;Y',
    'NV1284',
    '',
  ]) {
    assert.equal(readLoadKey(unknown), undefined, unknown);
  }
});

test('seats go until the day of the departure, on some flights more than there are', ({ mock }) => {
  // A freighter has too few to tell.
  const flights = flightsBetween(at('JFK'), at('MIA'), '2027-06-07').filter(
    ({ aircraft }) => aircraft.seats.Y > 4,
  );
  const freeOn = (today: string) => {
    // The clock is set once for each day in the list, and mocked timers cannot be enabled again
    // without a reset. `Seats` counts from today, so the date is all that has to be mocked; a new
    // one has nothing taken.
    mock.timers.reset();
    mock.timers.enable({ apis: ['Date'], now: new Date(`${today}T12:00`) });
    return flights.map((flight) => new Seats().free(flight, 'Y'));
  };
  const course = ['2026-09-01', '2027-05-01', '2027-06-01', '2027-06-07'].map(freeOn);
  // Every flight must have fewer free seats than at the date before. With 100 seats and a demand
  // of 1, 76 are sold 37 days ahead, 95 at 6 days and 100 on the day itself.
  course.slice(1).forEach((free, before) => {
    assert.ok(free.every((seats, index) => seats < course[before][index]));
  });
  // A demand above 1 sells more seats than there are, which leaves less than none.
  const last = course.at(-1) as number[];
  assert.ok(last.some((seats) => seats < 0) && last.some((seats) => seats > 10));
});

test('a cargo airline flies freighters, with the few seats that the app names', () => {
  for (const entry of new Configuration().app['cargo_labels_airlines'].split(' ')) {
    // An entry holds the airline, then its seats in F and in Y, split by bars.
    const [airline, F, Y] = entry.split('|');
    const flights = ['MIA', 'LHR', 'BOS'].flatMap((to) =>
      flightsBetween(at('JFK'), at(to), '2027-06-07', [airline]),
    );
    assert.ok(flights.length, airline);
    for (const { aircraft } of flights) assert.deepEqual(aircraft.seats, { F: Number(F), Y: Number(Y) });
  }
});
