/*
 * Serves the start page of the sandbox, which lists accounts, names and codes to try, and carries
 * the forms that change how the sandbox behaves. One table of switches feeds both the buttons and
 * the POST routes behind them, and one table of disturbances feeds both the select and the check
 * of what it posts. A POST acts on the shared sandbox and then redirects to the page with a
 * sentence in the query, which the page shows at its top.
 */
import type { FastifyInstance, FastifyReply } from 'fastify';
import { PASSWORD } from '../account/sample-members.ts';
import { outcomes as carOutcomes } from '../cars/car-bookings.ts';
import { hardCars } from '../cars/hard-cars.ts';
import { FRIENDS } from '../core/airlines.ts';
import { airportWith } from '../core/airports.ts';
import { cityOf, places } from '../core/places.ts';
import { hardDeals } from '../cruises/hard-deals.ts';
import { outcomes } from '../hotels/booking/outcomes.ts';
import { specialHotels } from '../hotels/special-hotels.ts';
import { promotionCodes } from '../rewards/credits.ts';
import { outcomes as giftCardOutcomes } from '../rewards/gift-cards.routes.ts';
import type { Sandbox } from '../sandbox.ts';
import { oddBodies, type Fault } from '../server/faults.ts';
import { fields, filled, oneOf, optional, text } from '../server/fields.ts';
import { hardRentals } from '../trips/car-rentals.ts';
import { hardStays } from '../trips/hard-stays.ts';
import { bookedFlightsToTry, flightsToTry } from './flights-to-try.ts';
import { html } from './html.ts';
import { appAddress, listOf, sendOwnPage } from './page.ts';

/**
 * The options of the form have no value of their own, so a browser posts their text: each name is
 * label, form value and key of this table at once. The entries made from `oddBodies` get their
 * names by the same rule, with "It is " in front.
 */
const disturbances: Record<string, Fault> = {
  'It takes 5 seconds': { delay: 5000 },
  'It never comes': { delay: Infinity },
  'It fails': { status: 500 },
  'No network': { unreachable: true },
  'It gets lost after the work was done': { lost: true },
  'A gateway gives up before it comes, after the work was done': { gateway: true },
  'It is a stream and breaks after its first part': { broken: true },
  ...Object.fromEntries(Object.entries(oddBodies).map(([name, body]) => [`It is ${name}`, { body }])),
};

/** Who can log in, and the switches that tests have, for people. */
export function frontPage(site: FastifyInstance, sandbox: Sandbox): void {
  // Each key becomes the last part of a path below /sandbox/, so it must differ from the two paths
  // registered by hand, "faults" and "answer-as-usual"; Fastify refuses to register a route twice.
  // `act` is taken out of its entry and called bare, so a function put here must not rely on
  // `this`.
  const switches = {
    'expire-sessions': {
      name: 'Expire access tokens',
      act: sandbox.expireSessions,
      done: 'Access tokens have expired.',
    },
    'expire-codes': {
      name: 'Expire codes and links',
      act: sandbox.expireCodes,
      done: 'Codes and links have expired.',
    },
    'expire-flight-searches': {
      name: 'Let flight searches run out',
      act: sandbox.expireFlightSearches,
      done: 'Flight searches have run out.',
    },
    'new-day': {
      name: 'Let a new day begin for the free entry',
      // `sandbox.world` is read at the click and not when the page is registered, so this reaches
      // whatever world the sandbox holds by then.
      act: () => sandbox.world.rewards.challenges.beginNewDay(),
      done: 'Every challenge has a free entry again.',
    },
    'chat-desk': {
      name: 'Open or close the chat desk',
      // One button serves both directions: each click turns the flag round. That is why the
      // sentence below names both outcomes.
      act: () => {
        const { chatDesk } = sandbox.world.profile;
        chatDesk.isOpen = !chatDesk.isOpen;
      },
      done: 'The chat desk has opened, or closed.',
    },
    reset: { name: 'Start afresh', act: sandbox.reset, done: 'Everything is as it was at the start.' },
  };

  // Rendered once, when the page is registered, and reused for each request, unlike `waysIn`,
  // which is worked out anew each time.
  const members = Object.values(sandbox.members).map(
    ({ airline, username, name, about }) =>
      html`<li class="member">
        <div><strong>${name}</strong><small>${about}</small></div>
        <div>
          <b class="copied">${username}</b>
          <small>${airline === FRIENDS.code ? 'Friends & Family' : airline}</small>
        </div>
      </li>`,
  );

  // Gives pairs of a name and a few words, the shape that `listOf` takes. As a function it reads
  // the world on each request, so the employees shown are those of the moment.
  const waysIn = () => {
    const { core, account } = sandbox.world;
    // Takes the first airline as the example for signing up, and below the first of its mail
    // domains.
    const [signUp] = core.airlines.all;
    return [
      ['Sign up', `${signUp?.name}, any new number, any address at ${signUp?.email_domains[0]}`],
      ...account.employees.all.map(({ airline, employeeNumber, firstName, lastName, hireDate }) => [
        'Prove who you are',
        `${core.airlines.find(airline)?.name}, number ${employeeNumber}: ` +
          `${firstName} ${lastName}, hired on ${hireDate}`,
      ]),
      ['Be invited', 'Open an invitation in the outbox'],
      ['Promotion codes', [...promotionCodes.keys()].join(', ')],
    ];
  };

  site.get('/', (request, reply) => {
    // The sentence comes from the address and is inserted as a plain string, so `html` turns its
    // markup letters into entities and it shows as text. Without it the value is undefined, which
    // `html` prints as nothing.
    const { done } = fields(request.query, { done: optional(text) });
    // The form of the switches has no action: each button brings its own path as `formaction`, so
    // one form is enough for the whole table. `formnovalidate` lets the button for usual answers
    // work even when the required path has been emptied. The app's address is derived from the
    // host of the request, so it fits the name under which the browser reached the sandbox.
    return sendOwnPage(
      request,
      reply,
      'Log in as',
      html`${done && html`<p class="done" role="status">${done}</p>`}
        <p>Everyone’s password is <b class="copied">${PASSWORD}</b></p>
        <ul>
          ${members}
        </ul>

        <h2>Without an account</h2>
        ${listOf(waysIn())} ${flightsToTry(sandbox, appAddress(request.host))}

        <h2>Find hotels</h2>
        <p>${places.map(({ name }) => cityOf(name)).join(', ')}. There are none anywhere else.</p>
        <p>Denver has some that are unlike the others:</p>
        ${listOf(specialHotels.map(({ name, sample }) => [name, sample]))}

        <h2>Book rooms</h2>
        <p>
          Cards without an owner: Visa <b class="copied">4111 1111 1111 1111</b>, Mastercard
          <b class="copied">5105 1051 0510 5100</b>.
        </p>
        <p>
          The last name of the first guest chooses what becomes of a booking, once for each offer. Two names
          have their turns one after the other: “Pricechange Badcard”.
        </p>
        ${listOf(Object.entries(outcomes).map(([name, { about }]) => [name, about]))}

        <h2>Rent cars</h2>
        <p>They wait at every airport but Malé’s. Denver’s cheapest are unlike the others:</p>
        ${listOf(hardCars.map(({ makeModel, about }) => [makeModel, about]))}
        <p>The last name of the driver chooses what becomes of a booking, as a guest’s does:</p>
        ${listOf(Object.entries(carOutcomes).map(([name, { about }]) => [name, about]))}

        <h2>Find cruises</h2>
        <p>
          Staff of Tallis Air gets other deals than everybody else. These are unlike the others; “Family”
          leaves twelve deals, and “Adults Only” none:
        </p>
        ${listOf(Object.entries(hardDeals).map(([headline, deal]) => [headline, deal?.about]))}

        <h2>Buy gift cards</h2>
        <p>
          Inês Moreau finds them with her credits. A word in the name of the recipient chooses what becomes of
          the order:
        </p>
        ${listOf(Object.entries(giftCardOutcomes))}

        <h2>Booked stays</h2>
        <p>Inês Moreau has some that are hard to show or to cancel:</p>
        ${listOf(Object.entries(hardStays).map(([hotel, { about }]) => [hotel, about]))}

        <h2>Booked flights</h2>
        <p>Hard to show, to change or to cancel, by their codes. Those of Inês Moreau name nobody:</p>
        ${bookedFlightsToTry(sandbox)}

        <h2>Booked cars</h2>
        <p>Those of Inês Moreau that are unlike the others, by where they are fetched:</p>
        ${listOf(Object.entries(hardRentals).map(([code, { about }]) => [airportWith(code)!.city, about]))}

        <h2>Disturb the next answers</h2>
        <form method="post" action="/sandbox/faults">
          <label>Path, * for any text<input name="path" value="*" required /></label>
          <label>
            What happens
            <select name="fault">
              ${Object.keys(disturbances).map((name) => html`<option>${name}</option>`)}
            </select>
          </label>
          <label>How often, empty for always<input name="times" type="number" min="1" value="1" /></label>
          <button>Plan</button>
          <button formaction="/sandbox/answer-as-usual" formnovalidate>Answer as usual again</button>
        </form>

        <h2>Let time pass</h2>
        <form method="post">
          ${Object.entries(switches).map(
            ([path, { name }]) => html`<button formaction="/sandbox/${path}">${name}</button>`,
          )}
        </form>
        <small>The sandbox plays everything outside the app. It forgets all changes when it stops.</small>`,
    );
  });

  // Status 303 makes the browser fetch the page with GET, so reloading it does not post the form
  // again. URLSearchParams encodes the sentence: "Codes and links have expired." travels as
  // `done=Codes+and+links+have+expired.`
  const tell = (reply: FastifyReply, done: string) =>
    reply.redirect(`/?${new URLSearchParams({ done })}`, 303);

  // `oneOf` admits nothing but the names in the table, so the lookup by `fault` below finds an
  // entry. `times` stays text here, because an empty field has a meaning of its own.
  site.post('/sandbox/faults', (request, reply) => {
    const { path, fault, times } = fields(request.body, {
      path: filled,
      fault: oneOf(...Object.keys(disturbances)),
      times: text,
    });
    // "3" becomes 3, while an empty field becomes 0, which is falsy and so turns into Infinity:
    // the fault then has no last time.
    sandbox.nextAnswer(path, { ...disturbances[fault], times: Number(times) || Infinity });
    // Decided on the posted text, not on the number: "1" gives "the next answer", "3" gives "the
    // next 3 answers", and an empty field gives "every answer".
    return tell(
      reply,
      `Planned for ${times ? `the next ${times === '1' ? 'answer' : `${times} answers`}` : 'every answer'}.`,
    );
  });

  // Posted by the second button of the same form, so the body still carries path, fault and times;
  // they are ignored.
  site.post('/sandbox/answer-as-usual', (_request, reply) => {
    sandbox.answerAsUsual();
    return tell(reply, 'Nothing is disturbed any more.');
  });

  // Nothing awaits `act`, so it has to finish its work before it returns. Otherwise the page would
  // report as done what is still going on.
  for (const [path, { act, done }] of Object.entries(switches)) {
    site.post(`/sandbox/${path}`, (_request, reply) => {
      act();
      return tell(reply, done);
    });
  }
}
