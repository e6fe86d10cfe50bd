import { nameOf } from '../account/member.ts';
import type { SampleName } from '../account/sample-members.ts';
import { askingFlights } from '../flights/booking/asking-flights.ts';
import { outcomes } from '../flights/booking/outcomes.ts';
import { openedBy, routeOf } from '../flights/business/authorizations.ts';
import { employeesToSend } from '../flights/business/employees.ts';
import { hardFlightsToTry } from '../flights/hard-flights.ts';
import type { Sandbox } from '../sandbox.ts';
import { html } from './html.ts';
import { listOf } from './page.ts';

/** What is asked and offered, and who meets it on which flight. */
function bookingsToTry({ members }: Sandbox): [string, string][] {
  const onAnyFlight: [string, SampleName][] = [
    ['Fares in pesos, without insurance', 'paysInPesos'],
    ['Insurance that must be answered', 'testsFeatures'],
    ['Allotments that change the fare', 'ordinary'],
    ['Nationality of guests and companions', 'takesFriends'],
    ['Conditions of the airline, and an e-mail address that stays', 'partner'],
  ];
  const toLondon: Partial<Record<string, SampleName>> = {
    NV954: 'takesFriends',
    NV962: 'notEnrolled',
    '5Y965': 'ofCargoAirline',
  };
  return [
    ...onAnyFlight.map(([about, name]): [string, string] => [about, `Any flight, for ${members[name].name}`]),
    ['Nothing to pay', 'NV1288, Lisbon (LIS) to New York (JFK)'],
    ...askingFlights.map(({ airline, number, odd }): [string, string] => {
      const name = toLondon[airline + number];
      return [odd.about, `${airline}${number}${name ? `, for ${members[name].name}` : ''}`];
    }),
    ['Listing of somebody who doesn’t fly', 'Any flight, for an employee who stays at home'],
  ];
}

/** The flights of the first page: those that a company pays, and those that are unlike others. */
export function flightsToTry(sandbox: Sandbox, app: string) {
  const business = sandbox.world.flights.authorizations.all.map((authorization) => {
    const address = `${app}/flights/search/cobus?${new URLSearchParams(openedBy(authorization))}`;
    return [html`<a href="${address}">${routeOf(authorization)}</a>`, nameOf(authorization.employee)];
  });
  return html`<h2>Fly on company business</h2>
    <p>Each opens the search for a trip that the company pays, once its employee has logged in.</p>
    ${listOf(business)}
    <p>Administrators meet something else with each of these employees, by their numbers:</p>
    ${listOf(
      employeesToSend.map(([name, about]) => {
        const { username, name: employee } = sandbox.members[name];
        return [html`<b class="copied">${username}</b>`, `${employee}, ${about}`];
      }),
    )}

    <h2>Find flights</h2>
    <p>They go every day, nearly everywhere. Those from New York (JFK) to Denver (DEN) are the hard ones:</p>
    ${listOf(hardFlightsToTry)}

    <h2>Book flights</h2>
    <p>
      Tickets are paid by card or cash, and listings ask for little, but for these. NV951 and all after it fly
      from New York (JFK) to London (LHR).
    </p>
    ${listOf(bookingsToTry(sandbox))}
    <p>
      A copy of the confirmation to <b class="copied">lost@outcome.example</b> chooses what becomes of a
      booking, as do other names. “CCExp.lost” gives each try the next answer, and after the last all goes
      well:
    </p>
    ${listOf([...Object.entries(outcomes), ['CCExp', 'refused with this code, as with any other']])}`;
}

/** Reservations that are hard to show, to change or to cancel, by their confirmation codes. */
export const bookedFlightsToTry = ({ world, members }: Sandbox) =>
  listOf(
    world.flights.reservations.all.flatMap(({ pnr, odd, member }) => {
      const owner = nameOf(member);
      return odd ? [[pnr, odd.about + (owner === members.ordinary.name ? '' : `, of ${owner}`)]] : [];
    }),
  );
