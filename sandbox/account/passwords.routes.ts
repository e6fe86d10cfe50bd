/*
 * Handles forgotten and changed passwords. Recovery has two ways in, a mailed link or a code by
 * SMS, and both end with a token `h` that the reset route exchanges for a new password. Codes and
 * links live in the account's stores between requests. A signed-in member skips all this and gives
 * the old password instead.
 */
import { randomUUID } from 'node:crypto';
import { FRIENDS } from '../core/airlines.ts';
import type { Routes } from '../feature.ts';
import { open, plain } from '../server/authorization.ts';
import { boolean, fields, filled, id, nullable, oneOf, sixDigits, text } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import { checkPassword, setPassword } from './passwords.ts';

/** A code is good for the account that it was asked for, and no other. */
const codeKey = (id: string, account: { airlineCode: string; memberEmail: string }) =>
  `password ${id} ${account.airlineCode} ${account.memberEmail}`;

/** Recovery by mail or SMS, and the change by a member who knows the old password. */
export const passwords: Routes = (api) => {
  // Tells which ways of recovery an account has. A phone of "||" has no parts filled in and counts
  // as none.
  api.get('/api/v1/verify_user', open, ({ query, world }) => {
    const { employee_number, airline_code } = fields(query, {
      employee_number: filled,
      airline_code: text,
    });
    const airline = world.core.airlines.find(airline_code);
    const account = world.account.members.find(airline, employee_number)?.record.account;
    return {
      user_exist: Boolean(account),
      notification_opt: {
        email: Boolean(account?.personalEmail),
        phone_number: Boolean(account && account.homePhone !== '||'),
      },
    };
  });

  // Whether the account exists is not told: the answer is the same.
  api.post('/api/v1/members/reset_password.json', plain(), ({ body, world: { core, account } }) => {
    const form = fields(body, {
      organization_id: id,
      employee_number: filled,
      airline_code: nullable(text),
      new_reset_link: oneOf(true),
    });
    // Friends and family come without a code.
    const airline = core.airlines.find(form.airline_code ?? FRIENDS.code);
    const member = account.members.find(airline, form.employee_number);
    // Without a match no mail goes out, but the request still succeeds.
    if (member) {
      core.outbox.send({
        kind: 'mail',
        to: member.record.account.personalEmail || member.record.member.email,
        subject: 'Set a new password',
        text: 'You asked for a new ORVO Travel password. The link is valid for an hour.',
        link: `/password/edit?h=${account.passwordLinks.issue(member)}`,
      });
    }
    return {};
  });

  api.post(
    '/api/v1/mms_reset_password/generate_verification_code',
    open,
    ({ body, world: { core, account } }) => {
      const form = fields(body, {
        appHash: text,
        platform: oneOf('android', 'ios'),
        organizationId: id,
        medium: oneOf('sms'),
        airlineCode: text,
        airline: text,
        memberEmail: filled,
        verificationCode: oneOf(''),
      });
      // Made before the lookup, because the caller gets an id whether or not the member exists.
      const codeId = randomUUID();
      const member = account.members.find(core.airlines.find(form.airlineCode), form.memberEmail);
      if (member) {
        // The code is valid for 30 minutes and stored under id, airline and receiver, so all three
        // have to come back unchanged. Even "nv" instead of "NV" would miss it.
        const code = account.codes.issue(codeKey(codeId, form), 30);
        // The same code goes to the member's phones and by SMS; either copy can be typed in, but
        // only once.
        account.devices.push(member, {
          subject: 'Reset Password Push Notification',
          text: `Your code: ${code}`,
          code,
        });
        core.outbox.sendSms(member.record.account.homePhone.replaceAll('|', ' '), code, form.appHash);
      }
      return { id: codeId };
    },
  );

  api.post(
    '/api/v1/mms_reset_password/validate_verification_code',
    plain(),
    ({ body, world: { core, account } }) => {
      const form = fields(body, {
        organizationId: id,
        id: text,
        airlineCode: text,
        memberEmail: filled,
        verificationCode: sixDigits,
        medium: oneOf('sms'),
        action: oneOf('reset_pwd'),
      });
      // Throws on a wrong or old code, so no link is issued below. On success the code is deleted,
      // and a repeated request gets `CODE_EXPIRED`.
      account.codes.redeem(codeKey(form.id, form), form.verificationCode);
      const member = account.members.find(core.airlines.find(form.airlineCode), form.memberEmail);
      if (!member) throw new Refusal({ message: 'CODE_NOT_FOUND' }, 404);
      // From here on the SMS way is the same as the mailed link: `h` goes to the reset route.
      return { h: account.passwordLinks.issue(member) };
    },
  );

  api.get('/api/v1/members/reset_passwords/:token.json', plain(), ({ params, world }) => {
    // The owner is not used; the call is there to refuse a token that has none, before the member
    // types a new password.
    world.account.passwordLinks.owner((params as { token: string }).token);
    return {};
  });

  api.put('/api/v1/members/reset_password.json', plain(), ({ body, world: { account } }) => {
    const form = fields(body, {
      password: text,
      password_confirmation: text,
      h: filled,
      confirm_logout: boolean,
    });
    const member = account.passwordLinks.owner(form.h);
    // Comes before the link is deleted, so a refused password leaves the link usable for another
    // try.
    checkPassword(form.password, form.password_confirmation, 'message');
    setPassword(member, form.password);
    // Makes the link work once: the same request sent again is answered with `CODE_NOT_FOUND`.
    account.passwordLinks.delete(form.h);
    if (form.confirm_logout) account.sessions.endAll(member);
    return {};
  });

  // Unlike the routes above, this one names no `plain()` or `open` and works on the session's own
  // member, so no account is named in the form.
  api.put('/api/v1/members/change_password.json', ({ body, session, world }) => {
    const form = fields(body, {
      previous_password: text,
      new_password: text,
      confirmed_password: text,
      confirm_logout: boolean,
    });
    const { member } = session;
    // Checked first, so a wrong old password is refused before anything is said about the new one.
    if (form.previous_password !== member.password) {
      throw new Refusal({
        error_code: 'InvalidPassword',
        error_description: 'The current password is not right.',
      });
    }
    checkPassword(form.new_password, form.confirmed_password, 'error_description');
    setPassword(member, form.new_password);
    // The current session is handed over too, which the reset by link cannot do because it has
    // none.
    if (form.confirm_logout) world.account.sessions.endAll(member, session);
    return {};
  });
};
