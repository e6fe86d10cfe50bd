import { randomUUID } from 'node:crypto';
import { open, plain } from '../server/authorization.ts';
import { boolean, fields, filled, id, nullable, oneOf, sixDigits, text } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import { FRIENDS } from '../world/airlines.ts';
import { checkCode, newCode } from '../world/codes.ts';
import type { Member } from '../world/members.ts';
import { checkPassword, setPassword } from '../world/passwords.ts';
import type { Area } from './area.ts';

const HOUR = 3_600_000;

/** A code is good for the account that it was asked for, and no other. */
const codeKey = (id: string, account: { airlineCode: string; memberEmail: string }) =>
  `password ${id} ${account.airlineCode} ${account.memberEmail}`;

/** Recovery by mail or SMS, and the change by a member who knows the old password. */
export const passwords: Area = (api, world) => {
  const newLink = (member: Member): string => {
    const token = randomUUID();
    world.passwordLinks.set(token, { member, expires: Date.now() + HOUR });
    return token;
  };

  const ownerOf = (token: string): Member => {
    const link = world.passwordLinks.get(token);
    if (!link) throw new Refusal({ message: 'CODE_NOT_FOUND' }, 404);
    if (link.expires < Date.now()) throw new Refusal({ message: 'CODE_EXPIRED' }, 400);
    return link.member;
  };

  api.get('/api/v1/verify_user', open, (request) => {
    const { employee_number, airline_code } = fields(request.query, {
      employee_number: filled,
      airline_code: text,
    });
    const account = world.member(world.airline(airline_code), employee_number)?.record.account;
    return {
      user_exist: Boolean(account),
      notification_opt: {
        email: Boolean(account?.personalEmail),
        phone_number: Boolean(account && account.homePhone !== '||'),
      },
    };
  });

  // Whether the account exists is not told: the answer is the same.
  api.post('/api/v1/members/reset_password.json', plain(), (request) => {
    const form = fields(request.body, {
      organization_id: id,
      employee_number: filled,
      airline_code: nullable(text),
      new_reset_link: oneOf(true),
    });
    // Friends and family come without a code.
    const airline = world.airline(form.airline_code ?? FRIENDS.code);
    const member = world.member(airline, form.employee_number);
    if (member) {
      world.send({
        kind: 'mail',
        to: member.record.account.personalEmail || member.record.member.email,
        subject: 'Set a new password',
        text: 'You asked for a new ORVO Travel password. The link is valid for an hour.',
        link: `/password/edit?h=${newLink(member)}`,
      });
    }
    return {};
  });

  api.post('/api/v1/mms_reset_password/generate_verification_code', open, (request) => {
    const form = fields(request.body, {
      appHash: text,
      platform: oneOf('android', 'ios'),
      organizationId: id,
      medium: oneOf('sms'),
      airlineCode: text,
      airline: text,
      memberEmail: filled,
      verificationCode: oneOf(''),
    });
    const codeId = randomUUID();
    const member = world.member(world.airline(form.airlineCode), form.memberEmail);
    if (member) {
      const code = newCode(30);
      world.codes.set(codeKey(codeId, form), code);
      world.push(member, {
        subject: 'Reset Password Push Notification',
        text: `Your code: ${code.digits}`,
        code: code.digits,
      });
      world.sendSms(member.record.account.homePhone.replaceAll('|', ' '), code.digits, form.appHash);
    }
    return { id: codeId };
  });

  api.post('/api/v1/mms_reset_password/validate_verification_code', plain(), (request) => {
    const form = fields(request.body, {
      organizationId: id,
      id: text,
      airlineCode: text,
      memberEmail: filled,
      verificationCode: sixDigits,
      medium: oneOf('sms'),
      action: oneOf('reset_pwd'),
    });
    const key = codeKey(form.id, form);
    checkCode(world.codes.get(key), form.verificationCode);
    world.codes.delete(key);
    const member = world.member(world.airline(form.airlineCode), form.memberEmail);
    if (!member) throw new Refusal({ message: 'CODE_NOT_FOUND' }, 404);
    return { h: newLink(member) };
  });

  api.get('/api/v1/members/reset_passwords/:token.json', plain(), (request) => {
    ownerOf((request.params as { token: string }).token);
    return {};
  });

  api.put('/api/v1/members/reset_password.json', plain(), (request) => {
    const form = fields(request.body, {
      password: text,
      password_confirmation: text,
      h: filled,
      confirm_logout: boolean,
    });
    const member = ownerOf(form.h);
    checkPassword(form.password, form.password_confirmation, 'message');
    setPassword(member, form.password);
    world.passwordLinks.delete(form.h);
    if (form.confirm_logout) world.endSessions(member);
    return {};
  });

  api.put('/api/v1/members/change_password.json', (request) => {
    const form = fields(request.body, {
      previous_password: text,
      new_password: text,
      confirmed_password: text,
      confirm_logout: boolean,
    });
    const { member } = request.session;
    if (form.previous_password !== member.password) {
      throw new Refusal({
        error_code: 'InvalidPassword',
        error_description: 'The current password is not right.',
      });
    }
    checkPassword(form.new_password, form.confirmed_password, 'error_description');
    setPassword(member, form.new_password);
    if (form.confirm_logout) world.endSessions(member, request.session);
    return {};
  });
};
