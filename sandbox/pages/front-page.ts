import type { FastifyInstance, FastifyReply } from 'fastify';
import { PASSWORD } from '../account/sample-members.ts';
import { FRIENDS } from '../core/airlines.ts';
import { promotionCodes } from '../rewards/credits.ts';
import type { Sandbox } from '../sandbox.ts';
import { fields, filled, oneOf, optional, text } from '../server/fields.ts';
import { html } from './html.ts';
import { sendOwnPage } from './page.ts';

/** Who can log in, and the switches that tests have, for people. */
export function frontPage(site: FastifyInstance, sandbox: Sandbox): void {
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
    reset: { name: 'Start afresh', act: sandbox.reset, done: 'Everything is as it was at the start.' },
  };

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

  const waysIn = () => {
    const { core, account } = sandbox.world;
    const [signUp] = core.airlines.all;
    const ways = [
      ['Sign up', `${signUp?.name}, any new number, any address at ${signUp?.email_domains[0]}`],
      ...account.employees.all.map(({ airline, employeeNumber, firstName, lastName, hireDate }) => [
        'Prove who you are',
        `${core.airlines.find(airline)?.name}, number ${employeeNumber}: ` +
          `${firstName} ${lastName}, hired on ${hireDate}`,
      ]),
      ['Be invited', 'Open an invitation in the outbox'],
      ['Promotion codes', [...promotionCodes.keys()].join(', ')],
    ];
    return ways.map(([name, how]) => html`<li><strong>${name}</strong><small>${how}</small></li>`);
  };

  site.get('/', (request, reply) => {
    const { done } = fields(request.query, { done: optional(text) });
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
        <ul>
          ${waysIn()}
        </ul>

        <h2>Disturb the next answers</h2>
        <form method="post" action="/sandbox/faults">
          <label>Path, * for any text<input name="path" value="*" required /></label>
          <label>
            What happens
            <select name="fault">
              <option value="delay">It takes 5 seconds</option>
              <option value="status">It fails</option>
              <option value="unreachable">No network</option>
            </select>
          </label>
          <label>How often<input name="times" type="number" min="1" value="1" /></label>
          <button>Plan</button>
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

  const tell = (reply: FastifyReply, done: string) =>
    reply.redirect(`/?${new URLSearchParams({ done })}`, 303);

  site.post('/sandbox/faults', (request, reply) => {
    const { path, fault, times } = fields(request.body, {
      path: filled,
      fault: oneOf('delay', 'status', 'unreachable'),
      times: text,
    });
    const faults = { delay: { delay: 5000 }, status: { status: 500 }, unreachable: { unreachable: true } };
    const count = Number(times) || 1;
    sandbox.nextAnswer(path, { ...faults[fault], times: count });
    return tell(reply, `Planned for the next ${count === 1 ? 'answer' : `${count} answers`}.`);
  });

  for (const [path, { act, done }] of Object.entries(switches)) {
    site.post(`/sandbox/${path}`, (_request, reply) => {
      act();
      return tell(reply, done);
    });
  }
}
