/*
 * Opens, shows, revives and ends sessions, and lets the call center open one for an employee. A
 * login finds the member, may ask for a captcha, and compares the password before it looks at the
 * state of the member; only then does a session begin. Login and show answer through
 * `sessionRecord`, so the app gets the same fields from both. The first login also ends here, with
 * a new password, address and phone number.
 */
import { checkCaptcha } from '../core/captcha.ts';
import type { Routes } from '../feature.ts';
import { heldSession, marked, noSession, open, plain } from '../server/authorization.ts';
import { email, fields, filled, oneOf, optional, phone, text } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import { checkPassword, setPassword } from './passwords.ts';
import type { Session } from './sessions.ts';

const ATTEMPTS_BEFORE_CAPTCHA = 10;

/**
 * The last two fields stand after the spread so that they win over the record. A picked session
 * thus keeps the mark of the call center, though its member is an ordinary employee.
 */
const sessionRecord = ({ token, rememberMeToken, member, firstTime, picked }: Session) => ({
  access_token: token,
  remember_me_token: rememberMeToken,
  ...member.record,
  first_time_login_session: firstTime,
  call_center_admin: picked || member.record.call_center_admin,
});

export const sessions: Routes = (api) => {
  api.post('/api/v1/sessions', plain('x-api-call-v2'), ({ body, world: { core, account } }) => {
    const form = fields(body, {
      airline: optional(text),
      airline_code: optional(text),
      employee_number: filled,
      password: filled,
      remember_me: oneOf('1'),
      device_uuid: optional(text),
      recaptcha: optional(text),
    });
    // With `||`, an empty code also falls back to the other field, which `??` would not do.
    const airline = core.airlines.find(form.airline_code || form.airline || '');
    const member = account.members.find(airline, form.employee_number);

    const { failedLogins } = account.sessions;
    // Trimmed and in small letters, so that “ 1001 ” and “1001” share one count. Names without a
    // member are counted too.
    const name = `${airline?.code} ${form.employee_number.trim().toLowerCase()}`;
    const failed = failedLogins.get(name) ?? 0;
    // Checked before the password: after ten failures even the right password needs a captcha. The
    // first setting asks for one at every login, whatever the count.
    if (
      core.configuration.app['strict_login_recaptcha'] === '1' ||
      (failed >= ATTEMPTS_BEFORE_CAPTCHA && core.configuration.remote['login_captcha_activated'] === 'true')
    ) {
      checkCaptcha(form.recaptcha, { login_attempts: failed });
    }
    // An unknown member gives undefined here and is refused exactly like a wrong password.
    if (member?.password !== form.password) {
      failedLogins.set(name, failed + 1);
      throw new Refusal({
        error_code: 'InvalidLogin',
        error_description: 'Invalid login credentials.',
        login_attempts: failed + 1,
      });
    }
    // Comes after the password, so only somebody who knows it learns that the account is locked or
    // paused.
    if (member.lockedUntil > Date.now()) {
      throw new Refusal({
        error_code: 'AccountLocked',
        error_description: 'Your account is locked after too many wrong codes. Please try again later.',
      });
    }
    if (member.inactive) {
      throw new Refusal({
        error_code: 'MembershipRenewalRequired',
        error_description: 'Your account is paused.',
      });
    }
    // Reached only when nothing has refused the login, so a locked or paused account keeps its
    // count.
    failedLogins.delete(name);
    return sessionRecord(account.sessions.begin(member));
  });

  api.get('/api/v1/sessions/show', plain('authorization', 'x-api-call-v2'), (request) => {
    const session = heldSession(request);
    if (!session) throw noSession();
    if (session.expired) {
      const { 'x-remember-me-token': token, 'x-user': user, 'x-airline': airline } = request.headers;
      const { employee_number, airline_code } = session.member.record.member;
      // The token alone does not revive an expired session; all three headers have to match it.
      if (token !== session.rememberMeToken || user !== employee_number || airline !== airline_code)
        throw noSession();
      // Revives the same session, so the app goes on with the token it has.
      session.expired = false;
    }
    return sessionRecord(session);
  });

  // The first start of an installation logs out as well, without a token.
  api.delete('/api/v1/sessions/:id', open, (request) => {
    const session = heldSession(request);
    if (session) request.world.account.sessions.end(session);
    return {};
  });

  api.get('/api/v1/current_user.json', (request) => ({
    password_updated_at: request.session.member.record.member.password_updated_at,
  }));

  // An employee who cannot be picked is told with success, in `error`.
  api.post(
    '/session/select_employee.json',
    marked('x-api-call'),
    ({ body, session, world: { core, account } }) => {
      const { employee } = fields(body, { employee: text });
      const { member: operator, picked } = session;
      // A picked session may pick again, although its own member is not of the call center.
      if (!picked && !operator.record.call_center_admin)
        return { error: 'Only the call center picks employees.' };
      // Taken from the operator and not from the request, which keeps the choice within the same
      // company.
      const airline = core.airlines.find(operator.record.member.airline_code);
      const member = account.members.find(airline, employee);
      if (!member) return { error: `There is no employee ${employee}.` };
      return { access_token: account.sessions.begin(member, true).token };
    },
  );

  api.post('/first_time.json', ({ body, session: { member }, world }) => {
    const form = fields(body, {
      email: text,
      phone_number: phone,
      new_password: text,
      confirm_new_password: text,
    });
    if (!email(form.email)) throw new Refusal({ error: 'The email is not valid.' });
    // A free address falls back to `member`, so both a free address and the member's own pass.
    if ((world.account.members.withEmail(form.email) ?? member) !== member) {
      throw new Refusal({ error: 'The email has already been registered' });
    }
    // The last check before anything is changed, so a refused form leaves the member as it was.
    checkPassword(form.new_password, form.confirm_new_password, 'error');
    setPassword(member, form.new_password);
    member.record.first_time_login = false;
    member.record.member.email = form.email;
    member.record.account.homePhone = form.phone_number;
    return {};
  });
};
