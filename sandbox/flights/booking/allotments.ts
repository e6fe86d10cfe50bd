import type { Benefits, Program } from '../benefits.ts';
import { flyingAmong } from '../passengers.ts';
import type { FlightSearch } from '../results/flight-search.ts';

/** As a booking names the passes of a program. */
export const selectionOf = ({ id }: Program) => `${id}-A`;

/** One for each passenger and way. */
export const passesFor = ({ choices, wishes }: FlightSearch) =>
  choices.length * flyingAmong(wishes.passengers).length;

/** Programs with a confirmed discount are chosen before the flights, and for good. */
export const programsFor = ({ wishes }: FlightSearch, { programs }: Benefits) =>
  programs.filter(({ isConfirmedDiscount }) => isConfirmedDiscount === !!wishes.program?.isConfirmedDiscount);

/** The programs that a booking may use, and the one that it uses. */
export function allotmentsOf(search: FlightSearch, benefits: Benefits) {
  const { program } = search.wishes;
  const offered = programsFor(search, benefits);
  return {
    allotmentsAvailable: offered.length > 0,
    allotments: {
      allotmentsProgram: offered.map(({ id, alias }) => ({ id: String(id), description: alias })),
    },
    ...(program && {
      allotmentsApplied: { allotmentId: String(program.id), allotmentSelected: selectionOf(program) },
      allotmentDetailsSelected: { allotmentName: program.alias, allotmentsUsed: passesFor(search) },
    }),
  };
}
