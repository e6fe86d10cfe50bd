/*
 * Opens, resumes and ends sessions, lets the call center act as an employee, and completes a first
 * login. A login passes the captcha, the password, the lock and the pause in that order, and then
 * a session is opened in the world. Failures are counted there by airline and employee number
 * until a login succeeds. Login and resume answer with the same record, so a client can treat both
 * alike.
 */
import { heldSession, marked, noSession, open, plain } from '../server/authorization.ts';
import { email, fields, filled, oneOf, optional, phone, text } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import { checkCaptcha } from '../world/captcha.ts';
import { checkPassword, setPassword } from '../world/passwords.ts';
import type { Session } from '../world/world.ts';
import type { Area } from './area.ts';

const ATTEMPTS_BEFORE_CAPTCHA = 10;

/**
 * The last line must follow the spread to override the member's own value. A session for a picked
 * employee thus reports call center rights that the employee does not have.
 */
const sessionRecord = ({ token, rememberMeToken, member, firstTime, picked }: Session) => ({
  access_token: token,
  remember_me_token: rememberMeToken,
  ...member.record,
  first_time_login_session: firstTime,
  call_center_admin: picked || member.record.call_center_admin,
});

export const sessions: Area = (api, world) => {
  api.post('/api/v1/sessions', plain('x-api-call-v2'), (request) => {
    const form = fields(request.body, {
      airline: optional(text),
      airline_code: optional(text),
      employee_number: filled,
      password: filled,
      remember_me: oneOf('1'),
      device_uuid: optional(text),
      recaptcha: optional(text),
    });
    const airline = world.airline(form.airline_code || form.airline || '');
    const member = world.member(airline, form.employee_number);

    // Trimmed and in lower case, so that ' AB12 ' and 'ab12' share one count.
    const name = `${airline?.code} ${form.employee_number.trim().toLowerCase()}`;
    const failed = world.failedLogins.get(name) ?? 0;
    // The strict setting asks for a captcha at every login. The other asks from the eleventh
    // attempt on, when ten failures are counted. Both settings are texts, so they are compared
    // with '1' and 'true'.
    if (
      world.appConfiguration['strict_login_recaptcha'] === '1' ||
      (failed >= ATTEMPTS_BEFORE_CAPTCHA && world.remoteConfiguration['login_captcha_activated'] === 'true')
    ) {
      checkCaptcha(form.recaptcha, { login_attempts: failed });
    }
    // An unknown employee has no password to match, so the answer and the count are the same as
    // for a wrong password.
    if (member?.password !== form.password) {
      world.failedLogins.set(name, failed + 1);
      throw new Refusal({
        error_code: 'InvalidLogin',
        error_description: 'Invalid login credentials.',
        login_attempts: failed + 1,
      });
    }
    // Lock and pause are looked at after the password, so only somebody who knows it is told of
    // them. Both leave the count of failures as it was.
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
    world.failedLogins.delete(name);
    return sessionRecord(world.openSession(member));
  });

  api.get('/api/v1/sessions/show', plain('authorization', 'x-api-call-v2'), (request) => {
    const session = heldSession(request, world);
    if (!session) throw noSession();
    // An expired session is revived under its old token instead of being replaced. For that, the
    // remember-me token, the employee number and the airline must all match the session exactly;
    // one that differs ends in the same refusal as having no session.
    if (session.expired) {
      const { 'x-remember-me-token': token, 'x-user': user, 'x-airline': airline } = request.headers;
      const { employee_number, airline_code } = session.member.record.member;
      if (token !== session.rememberMeToken || user !== employee_number || airline !== airline_code)
        throw noSession();
      session.expired = false;
    }
    return sessionRecord(session);
  });

  // The first start of an installation logs out as well, without a token.
  api.delete('/api/v1/sessions/:id', open, (request) => {
    const session = heldSession(request, world);
    // The session comes from the request itself, not from the id in the path. The answer is the
    // same if there is none.
    if (session) world.sessions.delete(session.token);
    return {};
  });

  api.get('/api/v1/current_user.json', (request) => ({
    password_updated_at: request.session.member.record.member.password_updated_at,
  }));

  // An employee who cannot be picked is told with success, in `error`.
  api.post('/session/select_employee.json', marked('x-api-call'), (request) => {
    const { employee } = fields(request.body, { employee: text });
    const { member: operator, picked } = request.session;
    // A picked session may pick again, although the employee it stands for is usually no call
    // center admin.
    if (!picked && !operator.record.call_center_admin)
      return { error: 'Only the call center picks employees.' };
    // The employee is sought only within the airline of the session's member.
    const member = world.member(world.airline(operator.record.member.airline_code), employee);
    if (!member) return { error: `There is no employee ${employee}.` };
    // The operator's session is not closed here; the client gets the token of a further one.
    return { access_token: world.openSession(member, true).token };
  });

  api.post('/first_time.json', (request) => {
    const form = fields(request.body, {
      email: text,
      phone_number: phone,
      new_password: text,
      confirm_new_password: text,
    });
    const { member } = request.session;
    if (!email(form.email)) throw new Refusal({ error: 'The email is not valid.' });
    if ((world.memberWithEmail(form.email) ?? member) !== member) {
      throw new Refusal({ error: 'The email has already been registered' });
    }
    // The last check before the first write, so a refused form leaves the member as it was.
    checkPassword(form.new_password, form.confirm_new_password, 'error');
    setPassword(member, form.new_password);
    member.record.first_time_login = false;
    member.record.member.email = form.email;
    member.record.account.homePhone = form.phone_number;
    return {};
  });
};
