import type { Routes } from '../feature.ts';
import { html } from '../pages/html.ts';
import { appAddress, sendPage } from '../pages/page.ts';
import { open, plain } from '../server/authorization.ts';
import { fields, filled, oneOf } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import {
  EXPIRED_SOCIAL_TOKEN,
  socialAccountOf,
  socialAccounts as people,
  socialToken,
} from './social-accounts.ts';

const platform = oneOf('google', 'facebook', 'apple');

/** `error_description` is a key of the app's texts here. */
export const socialAccounts: Routes = (api) => {
  // Asks and answers as the platforms do: it leads back to the app with a token behind the "#".
  api.get('/outside/social-sign-in/:platform', open, (request, reply) => {
    const form = fields(request.params, { platform });
    const query = fields(request.query, {
      redirect_uri: oneOf(`${appAddress(request.host)}/assets/signed-in.html`),
      response_type: filled,
      state: filled,
    });
    const answer = query.response_type === 'token' ? 'access_token' : 'id_token';
    const choices = [
      ...people.map(({ email, first_name, last_name, about }) => ({
        name: `${first_name} ${last_name}`,
        about,
        token: socialToken(email),
      })),
      { name: 'An expired sign-in', about: 'the API refuses its token', token: EXPIRED_SOCIAL_TOKEN },
    ];
    return sendPage(
      reply,
      `Sign in with ${form.platform}`,
      html`<h1>${form.platform} sign-in</h1>
        <ul>
          ${choices.map(({ name, about, token }) => {
            const fragment = new URLSearchParams({ [answer]: token, state: query.state });
            return html`<li>
              <a class="button main" href="${query.redirect_uri}#${fragment}">${name}</a>
              <p><small>${about}</small></p>
            </li>`;
          })}
        </ul>`,
    );
  });

  api.post('/api/v1/third_parties/authenticate', plain('x-api-call-v2'), ({ body, world: { account } }) => {
    const form = fields(body, { platform });
    const { email } = socialAccountOf(body);
    const linked = account.socialLinks.member(form.platform, email);
    const member = linked ?? account.members.withEmail(email);
    if (!member) {
      throw new Refusal({
        error_code: 'InvalidLogin',
        error_description: 'login_page.third_parties.account_not_found',
      });
    }
    if (!member.record.member.confirmed) {
      throw new Refusal({ error_code: 'VerifyAccount', error_description: 'verify_account' });
    }
    return { response: { access_token: account.sessions.begin(member).token, link_account: !linked } };
  });

  api.post('/api/v1/third_parties/connect', ({ body, session: { member }, world }) => {
    const form = fields(body, { platform });
    const account = socialAccountOf(body);
    const { socialLinks } = world.account;
    if ((socialLinks.member(form.platform, account.email) ?? member) !== member) {
      throw new Refusal({ error_code: 'AlreadyLinked', error_description: 'invalid_credentials' });
    }
    socialLinks.connect(form.platform, account.email, member);
    const { first_name, last_name, gender, birthday, picture } = account;
    return { response: { third_party_account: { first_name, last_name, gender, birthday, picture } } };
  });

  api.post('/api/v1/third_parties/disconnect', ({ body, session, world }) => {
    world.account.socialLinks.disconnect(session.member, fields(body, { platform }).platform);
    return {};
  });
};
