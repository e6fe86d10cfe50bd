import type { FastifyInstance } from 'fastify';
import type { Sandbox } from '../sandbox.ts';
import { fields, filled, oneOf, text } from '../server/fields.ts';
import { FRIENDS } from '../world/airlines.ts';
import { html } from './html.ts';
import { appAddress, sendPage } from './page.ts';

/** Who can log in, and the switches that tests have, for people. */
export function frontPage(site: FastifyInstance, sandbox: Sandbox): void {
  site.get('/', (request, reply) =>
    sendPage(
      reply,
      'Sandbox',
      html`<nav><a href="${appAddress(request.host)}">Open ORVO Travel</a><a href="/outbox">Outbox</a></nav>
        <h1>Sandbox</h1>
        <p>This server plays everything outside the app. It forgets all changes when it stops.</p>

        <h2>Log in as</h2>
        <ul>
          ${Object.values(sandbox.members).map(
            ({ airline, username, password, name, about }) =>
              html`<li>
                <strong>${name}</strong>, ${about}<br />
                <small>
                  ${airline === FRIENDS.code ? 'Friends & Family' : airline} ·
                  <b>${username}</b> · ${password}
                </small>
              </li>`,
          )}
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
          <button formaction="/sandbox/expire-sessions">Expire access tokens</button>
          <button formaction="/sandbox/expire-codes">Expire codes and links</button>
          <button formaction="/sandbox/reset">Start afresh</button>
        </form>`,
    ),
  );

  site.post('/sandbox/faults', (request, reply) => {
    const { path, fault, times } = fields(request.body, {
      path: filled,
      fault: oneOf('delay', 'status', 'unreachable'),
      times: text,
    });
    const faults = { delay: { delay: 5000 }, status: { status: 500 }, unreachable: { unreachable: true } };
    sandbox.nextAnswer(path, { ...faults[fault], times: Number(times) || 1 });
    return reply.redirect('/', 303);
  });

  const switches = {
    'expire-sessions': sandbox.expireSessions,
    'expire-codes': sandbox.expireCodes,
    reset: sandbox.reset,
  };
  for (const [name, act] of Object.entries(switches)) {
    site.post(`/sandbox/${name}`, (_request, reply) => {
      act();
      return reply.redirect('/', 303);
    });
  }
}
