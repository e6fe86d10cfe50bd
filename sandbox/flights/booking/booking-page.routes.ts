/*
 * Answers with the booking page of a chosen search, and sets or removes the program that it uses.
 * The second path stores the program in the wishes of the search, where the first finds it on the
 * next request.
 */
import type { Routes } from '../../feature.ts';
import { fields, optional, text } from '../../server/fields.ts';
import { Refusal } from '../../server/refusal.ts';
import { passesLeft } from '../benefits.ts';
import { checkInvitation } from '../tools.ts';
import { passesFor, programsFor, selectionOf } from './allotments.ts';
import { bookingPage } from './booking-page.ts';
import { chosenSearch, newSearch } from './chosen-search.ts';

const path = '/flights/:toolKey/searches/:searchId';

/** What the chosen flights ask and cost, under the program that is chosen for them. */
export const bookingPages: Routes = (api) => {
  api.get(`${path}/book.json`, (request) => {
    checkInvitation(request, request.query);
    const search = chosenSearch(request);
    if (!search) return newSearch(request);
    if (search.booked) throw new Refusal({ error: 'These flights are booked already.', redirect: 'back' });
    return { locals: bookingPage(search, request.world) };
  });

  api.post(`${path}/segments/apply_allotment.json`, (request) => {
    const { allotment } = fields(request.body, { allotment: optional(text) });
    const search = chosenSearch(request);
    if (!search) return newSearch(request);
    const benefits = request.world.flights.benefits.of(search.wishes.employee);
    const program = programsFor(search, benefits).find(({ id }) => String(id) === allotment);
    // No text, or an empty one, passes here without a program, which is how a program is given up.
    if (allotment && !program) throw new Refusal({ error: 'This program is not for these flights.' });
    // With one passenger and one way, Annual Passes has 5 - 1 + 2 = 6 left for the 1 needed, while
    // Confirmed Tickets has 2 - 2 = 0 and is refused.
    if (program && passesLeft(program) < passesFor(search)) {
      throw new Refusal({ error: `You don’t have enough passes left of “${program.alias}”.` });
    }
    // Comes after both refusals, so a refused request leaves the former program in place.
    search.wishes.program = program;
    const selection = program ? selectionOf(program) : '';
    return {
      redirect: `/flights/${search.wishes.tool}/searches/${search.id}/book?allotment_selected=${selection}`,
    };
  });
};
