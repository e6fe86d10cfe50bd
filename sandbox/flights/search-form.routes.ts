/*
 * Answers what the search forms of the three flight tools need: airlines, travelers, benefits and
 * settings. A request for a form is checked against the member's tools first, then a party is made
 * of the employee and the travelers, and the tool's entry in `forms` adds its own part. Two
 * further routes tell which airlines price in the reservation system and which ones a reason for
 * travel allows.
 */
import type { Routes } from '../feature.ts';
import { fields, filled, oneOf, optional, text } from '../server/fields.ts';
import type { World } from '../world.ts';
import type { Program } from './benefits.ts';
import { carriers, contracts, listed, pricingInCrsFor } from './carriers.ts';
import { formSettings, reasonsForTravel, welcomeMessages, type Reason } from './form-settings.ts';
import {
  checkTools,
  employeeAnswer,
  mayBook,
  partyOf,
  relations,
  relationOf,
  travelerAnswer,
  type Party,
} from './travelers.ts';

function programAnswer({ campaigns, ...program }: Program) {
  // The campaign that expires first among those with something left. `filter` makes a new list, so
  // sorting does not disturb the order of `campaigns`.
  const [next] = campaigns
    .filter(({ allotments, used }) => allotments > used)
    .sort((one, other) => one.expirationDate.localeCompare(other.expirationDate));
  // The total counts what is used up too, the next quantity only what is left: campaigns of 4 with
  // 4 used and 6 with 1 used give 10 in total and 5 next.
  return {
    ...program,
    isSelectable: true,
    compensationAllotments: campaigns.reduce((sum, { allotments }) => sum + allotments, 0),
    compensationNextExpirationDate: next?.expirationDate ?? 'N/A',
    compensationNextExpirationQty: next ? next.allotments - next.used : 'N/A',
    compensationsDetails: campaigns,
  };
}

const forms = {
  ticketing({ core, flights }: World, { employee, travelers }: Party) {
    const { airlineCode } = employee.record.account;
    // Benefits are those of the party's employee, who need not be the member that is logged in.
    const benefits = flights.benefits.of(employee);
    const { buddyPasses, buddyHistory, sections, programs } = benefits;
    return {
      transportingAirlines: listed(core.airlines, carriers),
      // Elsewhere only those choose one who may choose a single airline of the reservation system.
      transportingAirlineRequired: !pricingInCrsFor(airlineCode).length,
      welcomeMessage: welcomeMessages[airlineCode],
      employee: employeeAnswer(employee, benefits),
      elegibleTravelers: travelers.map((traveler) => travelerAnswer(traveler, benefits)),
      specialPassengers: sections,
      remainingBuddyPasses: null,
      remainingBuddyPassesSA: buddyPasses,
      remainingBuddyPassesPS: null,
      buddyHistory,
      remainingProgramsDetails: programs.map(programAnswer),
    };
  },
  listing({ core }: World, { employee, travelers }: Party) {
    return {
      transportingAirlines: listed(core.airlines, contracts(employee, 'SAFAM')),
      transportingAirlineRequired: false,
      relations,
      listingTravelers: travelers.map(({ id, firstName, middleName, lastName, relationshipId }) => ({
        id,
        firstName,
        middleName,
        lastName,
        relationshipId: relationOf(relationshipId),
      })),
    };
  },
  // Needs no party, though the route passes one to every form.
  check_loads: ({ core }: World) => ({
    transportingAirlines: listed(core.airlines, carriers),
    transportingAirlineRequired: true,
  }),
};
const toolKey = oneOf('ticketing', 'listing', 'check_loads');

/** What the flight tools let a member search for. */
export const searchForm: Routes = (api) => {
  api.get('/flights/:toolKey/searches/new.json', ({ params, query, session: { member }, world }) => {
    // Only a key of `forms` gets through, which is what lets the tool pick its form below.
    const tool = fields(params, { toolKey }).toolKey;
    const { invited_traveler_id } = fields(query, { invited_traveler_id: optional(text) });
    // Ticketing has a second name under which it may be granted, for invited members.
    checkTools(member, tool, ...(tool === 'ticketing' ? ['ticketing_invited'] : []));
    const { listsAfter } = world.flights.benefits.of(member);
    // Comes before the party is made: whoever is sent elsewhere gets the redirect and no form at
    // all.
    if (tool === 'listing' && listsAfter) return { redirect: listsAfter };
    const party = partyOf(world, member, invited_traveler_id);
    return {
      config: formSettings(party.employee),
      allowedToBook: mayBook(party.employee),
      ...forms[tool](world, party),
    };
  });

  // The code may be written in small letters.
  api.get('/general/airlines-pricing-in-crs', ({ query }) =>
    pricingInCrsFor(fields(query, { employeeAirlineCode: filled }).employeeAirlineCode.toUpperCase()),
  );

  api.get(
    '/flights/listing/searches/airlines_for_travel_reason',
    ({ query, session: { member }, world: { core } }) => {
      checkTools(member, 'listing');
      // The reasons are read from the settings, so one that is added there is accepted here
      // without a change.
      const { reason_for_travel } = fields(query, {
        reason_for_travel: oneOf(...(Object.keys(reasonsForTravel) as Reason[])),
      });
      return { transportingAirlines: listed(core.airlines, contracts(member, reason_for_travel)) };
    },
  );
};
