import { randomUUID } from 'node:crypto';
import type { FastifyReply, FastifyRequest } from 'fastify';
import type { Routes } from '../feature.ts';
import { html } from '../pages/html.ts';
import { sendPage } from '../pages/page.ts';
import { open } from '../server/authorization.ts';
import { fields, filled, oneOf, optional, text } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';

/** Plays the airlines' own sign-in. It ends at an address that carries a token or, for OAuth 2, an error. */
export const singleSignOn: Routes = (api) => {
  const showSignIn = ({ world }: FastifyRequest, reply: FastifyReply, code: string, canFail: boolean) => {
    const airline = world.core.airlines.find(code);
    const members = world.account.members.all.filter(
      ({ record }) => record.member.organization_id === airline?.id,
    );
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

  const mobile_request = oneOf('true');
  api.get('/sso/new', open, (request, reply) =>
    showSignIn(request, reply, fields(request.query, { mobile_request, airline: filled }).airline, false),
  );
  api.get('/oauth2/login', open, (request, reply) =>
    showSignIn(
      request,
      reply,
      fields(request.query, { mobile_request, airline_code: filled }).airline_code,
      true,
    ),
  );

  api.get('/sso/sign-in', open, ({ query, world: { account } }, reply) => {
    const { member: id } = fields(query, { member: filled });
    const member = account.members.withId(id);
    if (!member) throw new Refusal({ error_description: 'No such employee' }, 404);
    const token = randomUUID();
    account.signOnTokens.set(token, member);
    return reply.redirect(`/sso/finished?sso_token=${token}`);
  });

  api.get('/sso/finished', open, (_request, reply) =>
    sendPage(reply, 'Signed in', html`<h1>Back to ORVO Travel …</h1>`),
  );

  api.get('/sso/token-info.json', open, ({ query, world: { account } }) => {
    const { sso_token = '' } = fields(query, { sso_token: optional(text) });
    const member = account.signOnTokens.get(sso_token);
    if (!member)
      throw new Refusal({ error_code: 'InvalidToken', error_description: 'This sign-in has ended.' });
    account.signOnTokens.delete(sso_token);
    return { access_token: account.sessions.begin(member).token };
  });
};
