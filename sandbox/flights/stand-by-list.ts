import dayjs from 'dayjs';
import { chance } from '../core/chance.ts';
import type { Flight } from './flight.ts';
import { loadKeyOf } from './load-key.ts';
import type { Reservations } from './reservations/reservations.ts';

const people = (
  'Inês Moreau, Tomasz Wieliczko, Adaeze Okonkwo-Lindqvist, Rui Carvalho, Marguerite Delacroix, Jonas Ekström, ' +
  'Svetlana Aleksandrova, Henrique Sá, Priya Raghunathan, Daniel Okafor, Lucía Benavides, Mikkel Sørensen, ' +
  'Catarina Lourenço, Yusuf Demirci, Chloé Fontaine, Peter Novák, Ana Ribeiro'
)
  .split(', ')
  .map((name) => name.split(' '));

/** Further ones share first names with some, and last names with others. */
function personAt(index: number) {
  const round = Math.floor(index / people.length);
  const [[name], [, lastName]] = [people[index % people.length], people[(index + 5 * round) % people.length]];
  return { name, lastName };
}

const PRIORITIES = 5;
/** Of members. */
export const PRIORITY = 'S3';

type Listed = ReturnType<Reservations['on']>;

/** Members come between the others. */
const membersOn = (listed: Listed) =>
  listed.map(({ passenger, reservation }) => ({
    name: passenger.firstName,
    lastName: passenger.lastName,
    boardingPriority: PRIORITY,
    hired: reservation.member.record.account.hireDate,
  }));

/** Who hopes for a seat: the highest priority first, then whoever has been with an airline for longer. */
export function standByListOf(flight: Flight, listed: Listed) {
  const key = loadKeyOf(flight, 'Y');
  // Lists begin with different people, so that a mix-up shows.
  const start = Math.floor(people.length * chance(`${key} first`));
  const count = flight.odd?.standBy ?? 6 + Math.floor(18 * chance(key));
  const others = Array.from({ length: count }, (_, index) => ({
    ...personAt(start + index),
    boardingPriority: `S${1 + Math.floor((PRIORITIES * index) / count)}`,
    hired: dayjs('1999-01-01')
      .add(Math.floor(9000 * chance(key + index)), 'day')
      .format('YYYY-MM-DD'),
  }));
  return [...others, ...membersOn(listed)]
    .sort(
      (one, other) =>
        one.boardingPriority.localeCompare(other.boardingPriority) || one.hired.localeCompare(other.hired),
    )
    .map(({ hired, ...passenger }, index) => ({
      order: index + 1,
      ...passenger,
      dateHire: dayjs(hired).format('MM/DD/YYYY'),
    }));
}
