/*
 * Holds the flights whose times are fixed, together with the ways on which they are the only ones
 * without a stop and the connections made of them. A connection names each leg by flight and
 * airport of departure, "TL 402 LIS", so a change to a flight has to be repeated there. Ways have
 * a direction: "JFK DEN" is wholly known, "DEN JFK" isn't.
 */
import { askingFlights } from './booking/asking-flights.ts';
import { hardFlights, threeStops } from './hard-flights.ts';
import { flight, type KnownFlight } from './known-flight.ts';

/**
 * The last pair is the free seats in first class and economy. [0, 0] means full on every day,
 * while a flight without the pair has its seats worked out. A number can occur twice, as TL 402
 * leaves both JFK and LIS, so the airport is needed to tell them apart. Numbers have to stay below
 * 2000, where those of `numberOf` begin. An arrival that is earlier by the clock, such as 21:15 to
 * 09:20, is on the next day.
 */
export const knownFlights: readonly KnownFlight[] = [
  flight('NV 1284', 'LIS 10:45', 'JFK 13:50', 'H40', [3, 42]),
  flight('NV 1286', 'LIS 11:30', 'JFK 14:35', 'C22', [0, 0]),
  flight('NV 1288', 'LIS 16:20', 'JFK 19:30', 'H40', [5, 118]),
  flight('NV 1290', 'LIS 20:55', 'JFK 00:10', 'H40'),
  flight('TL 406', 'LIS 08:20', 'JFK 11:35', 'H40'),
  flight('SY 208', 'LIS 14:15', 'JFK 17:25', 'H40'),

  flight('NV 1285', 'JFK 09:05', 'LIS 21:10', 'H40', [5, 0]),
  flight('NV 1287', 'JFK 07:50', 'LIS 19:55', 'C22', [0, 0]),
  flight('NV 1289', 'JFK 21:15', 'LIS 09:20', 'H40'),
  flight('TL 402', 'JFK 07:05', 'LIS 19:20', 'H40'),
  flight('TL 407', 'JFK 18:15', 'LIS 06:20', 'H40'),
  flight('HA 31', 'JFK 18:30', 'LIS 06:35', 'C22'),
  flight('SY 210', 'JFK 19:05', 'LIS 07:20', 'H40'),

  flight('TL 402', 'LIS 07:05', 'FRA 11:05', 'H12'),
  flight('HA 84', 'FRA 12:30', 'JFK 15:15', 'C30'),
  flight('TL 403', 'JFK 17:40', 'FRA 07:20', 'C30'),
  flight('HA 85', 'FRA 09:50', 'LIS 11:55', 'H12'),

  flight('MR 77', 'LIS 21:55', 'LHR 00:25', 'H12', [1, 0]),
  flight('UA 15', 'LHR 02:15', 'EWR 05:40', 'C30', [4, 11]),
  flight('MR 177', 'LHR 03:15', 'EWR 06:40', 'C30'),
  flight('MR 78', 'EWR 15:10', 'BOS 16:20', 'C80'),
  flight('UA 16', 'BOS 18:45', 'LHR 06:20', 'C30'),
  flight('MR 76', 'LHR 11:00', 'LIS 13:45', 'H12'),

  flight('NV 1310', 'BOS 19:20', 'LIS 06:45', 'H40'),
  flight('NV 1266', 'LIS 13:05', 'MIA 17:25', 'C22'),
  flight('NV 418', 'CDG 08:10', 'LIS 09:45', 'C22'),
  flight('G4 77', 'BOS 12:10', 'MIA 15:42', 'H12'),
  flight('OK 6', 'OSL 21:30', 'BCN 00:55', 'H12'),

  ...hardFlights,
  ...askingFlights,
];

/** Between these no other flight goes without a stop. */
export const isWhollyKnown = (from: string, to: string) =>
  ['LIS JFK', 'JFK LIS', 'JFK DEN', 'JFK LHR'].includes(`${from} ${to}`);

/** Connections that are always offered, by the way that was asked for. Some end at another airport of the town. */
export const knownConnections: Record<string, readonly string[]> = {
  'LIS JFK': ['TL 402 LIS, HA 84 FRA', 'MR 77 LIS, MR 177 LHR'],
  'JFK LIS': ['TL 403 JFK, HA 85 FRA', 'MR 78 EWR, UA 16 BOS, MR 76 LHR'],
  'JFK DEN': [threeStops],
};
