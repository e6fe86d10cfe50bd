/*
 * Serves the sign-in pages and trades their result for a session. A start route lists the members
 * of the airline, the choice of one stores a random token and redirects to the final address, and
 * the client hands that token to the last route to get its access token. The tokens live in
 * `world.signOnTokens` between these two steps, and each serves once.
 */
import { randomUUID } from 'node:crypto';
import type { FastifyReply } from 'fastify';
import { html } from '../pages/html.ts';
import { sendPage } from '../pages/page.ts';
import { open } from '../server/authorization.ts';
import { fields, filled, oneOf, optional, text } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import type { Area } from './area.ts';

/** Plays the airlines' own sign-in. It ends at an address that carries a token or, for OAuth 2, an error. */
export const singleSignOn: Area = (api, world) => {
  // An unknown code still gives a page, with the code itself in the title. `canFail` adds a link
  // that ends with an error instead of a token.
  const showSignIn = (reply: FastifyReply, code: string, canFail: boolean) => {
    const airline = world.airline(code);
    const members = world.members.filter(({ record }) => record.member.organization_id === airline?.id);
    return sendPage(
      reply,
      `${airline?.name ?? code} staff sign-in`,
      html`<h1>${airline?.name ?? code} staff sign-in</h1>
        <p>Who are you?</p>
        <ul>
          ${members.map(
            ({ record: { member } }) =>
              html`<li>
                <a class="button main" href="/sso/sign-in?member=${member.id}"
                  >${member.first_name} ${member.last_name}</a
                >
              </li>`,
          )}
          ${canFail && html`<li><a class="button" href="/sso/finished?sso_error=access_denied">Refuse</a></li>`}
        </ul>`,
    );
  };

  // A text and not a boolean, since it arrives in the query. Both start routes require it.
  const mobile_request = oneOf('true');
  api.get('/sso/new', open, ({ query }, reply) =>
    showSignIn(reply, fields(query, { mobile_request, airline: filled }).airline, false),
  );
  // Differs from the route above in the name of the airline parameter and in offering the refusal.
  api.get('/oauth2/login', open, ({ query }, reply) =>
    showSignIn(reply, fields(query, { mobile_request, airline_code: filled }).airline_code, true),
  );

  api.get('/sso/sign-in', open, (request, reply) => {
    const { member: id } = fields(request.query, { member: filled });
    // The id comes as text and is compared as a number; one that is not numeric becomes NaN,
    // matches nobody and ends in the 404.
    const member = world.members.find(({ record }) => record.member.id === Number(id));
    if (!member) throw new Refusal({ error_description: 'No such employee' }, 404);
    const token = randomUUID();
    world.signOnTokens.set(token, member);
    return reply.redirect(`/sso/finished?sso_token=${token}`);
  });

  // The handler does not read the query. The token or error is there in the address for the client
  // to pick up.
  api.get('/sso/finished', open, (_request, reply) =>
    sendPage(reply, 'Signed in', html`<h1>Back to ORVO Travel …</h1>`),
  );

  api.get('/sso/token-info.json', open, (request) => {
    const { sso_token } = fields(request.query, { sso_token: optional(text) });
    const member = world.signOnTokens.get(sso_token ?? '');
    if (!member)
      throw new Refusal({ error_code: 'InvalidToken', error_description: 'This sign-in has ended.' });
    // Removed before the session is opened, so a second call with the same token is refused.
    world.signOnTokens.delete(sso_token ?? '');
    return { access_token: world.openSession(member).token };
  });
};
