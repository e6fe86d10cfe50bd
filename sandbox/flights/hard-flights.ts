/*
 * Lists flights that each show one difficulty of a search, a check or a selection, and describes
 * them in words for people. The flights to Denver leave an hour apart and carry their text in
 * `about`, from which `hardFlightsToTry` is built. The legs with stops have no `about`, so their
 * entry is added by hand: four flights with two cabins each make its eight seat loads.
 * `threeStops` repeats their names and airports, so a change to a leg has to be made there too.
 */
import type { Oddity } from './flight.ts';
import { flight, type KnownFlight } from './known-flight.ts';

/**
 * Builds a flight from JFK to DEN with an H12, and adds `odd`, which `flight` doesn't set. `name`
 * needs exactly one space, as it is split there: "NV 901" becomes airline "NV" and number "901".
 * Times are those of each airport's own clock, so 06:00 to 08:20 is 4h 20m with two hours between
 * the zones, and an arrival at 00:20 is on the next day. Without `free` there are 4 seats in first
 * class and 40 in economy. Another type is set by spreading the result and writing `type` after
 * it.
 */
const toDenver = (
  name: string,
  leaves: string,
  arrives: string,
  odd: Oddity,
  free: readonly [F: number, Y: number] = [4, 40],
): KnownFlight => ({ ...flight(name, `JFK ${leaves}`, `DEN ${arrives}`, 'H12', free), odd });

/** Their seats come by a ticket, each at another poll. */
const leg = (name: string, departure: string, arrival: string, polls: number): KnownFlight => ({
  ...flight(name, departure, arrival, 'H12', [polls, 11 * polls]),
  odd: { ticket: { polls } },
});

/** From New York to Denver, where they are in nobody's way. */
export const hardFlights: readonly KnownFlight[] = [
  toDenver('NV 901', '06:00', '08:20', { about: 'its seats are gone at the first check', gone: 'first' }),
  toDenver('NV 902', '07:00', '09:20', { about: 'its seats are gone at the second check', gone: 'second' }),
  toDenver('NV 903', '08:00', '10:20', {
    about: 'it can’t be selected',
    refusal: { error: 'Norvane Air has closed this flight. Please choose another one.' },
  }),
  toDenver('NV 904', '09:00', '11:20', {
    about: 'it can’t be selected, and the search is over',
    refusal: { error: 'This flight has just left the program. Please search again.', redirect: 'back' },
  }),
  toDenver('NV 905', '10:00', '12:20', { about: 'its free seats are told at once' }, [3, 57]),
  toDenver('NV 906', '11:00', '13:20', { about: '… after one poll', ticket: { polls: 1 } }, [6, 61]),
  toDenver('NV 907', '12:00', '14:20', { about: '… after six polls', ticket: { polls: 6 } }, [7, 72]),
  toDenver('NV 908', '13:00', '15:20', { about: '… never', ticket: { polls: Infinity } }),
  toDenver(
    'NV 909',
    '14:00',
    '16:20',
    { about: '… after three polls, “waiting” until then', ticket: { polls: 3, isWaiting: true } },
    [9, 93],
  ),
  toDenver('OK 910', '15:00', '17:20', { about: '… in percent' }),
  toDenver('SY 911', '16:00', '18:20', { about: '… as “N/A”' }),
  toDenver('NV 912', '17:00', '19:20', { about: '… as less than none in economy' }, [2, -7]),
  toDenver('NV 913', '18:00', '20:20', { about: '60 names are on its stand-by list', standBy: 60 }),
  toDenver('NV 914', '19:00', '21:20', { about: 'nobody is on its stand-by list', standBy: 0 }),
  {
    ...toDenver('NV 915', '20:00', '22:20', { about: 'it has no first class' }, [0, 31]),
    type: 'C80',
  },
  {
    ...toDenver('NV 916', '21:00', '23:20', { about: 'it has no economy class' }, [8, 0]),
    type: 'H11',
  },
  toDenver('NV 917', '22:00', '00:20', { about: 'it doesn’t show its free seats', hidesLoads: true }),
  toDenver('HA 918', '23:00', '01:20', { about: 'it doesn’t fly at weekends', rests: [0, 6] }),

  leg('NV 921', 'JFK 06:30', 'BOS 07:45', 1),
  leg('NV 922', 'BOS 09:15', 'ORD 11:05', 2),
  leg('NV 923', 'ORD 12:30', 'DFW 15:10', 3),
  leg('NV 924', 'DFW 16:40', 'DEN 17:50', 4),
];

/** All of the above in a row. */
export const threeStops = 'NV 921 JFK, NV 922 BOS, NV 923 ORD, NV 924 DFW';

/** What each is for, by its name: "NV901". */
export const hardFlightsToTry: readonly (readonly [name: string, about: string])[] = [
  ...hardFlights.flatMap(({ airline, number, odd }) =>
    odd?.about ? [[airline + number, odd.about] as const] : [],
  ),
  ['NV921', 'three stops, with eight seat loads that all come by tickets'],
];
