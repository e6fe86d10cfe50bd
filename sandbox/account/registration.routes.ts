/*
 * Takes in new members and confirms their email addresses. A registration passes its checks on
 * company, address, duplicates and password in turn, and the member is added only after the last
 * of them, so a form refused by a check leaves nobody behind. Unless an invitation is accepted,
 * the member gets a random token by mail, and the second endpoint marks the address as confirmed
 * when that token comes back.
 */
import { randomUUID } from 'node:crypto';
import { FRIENDS } from '../core/airlines.ts';
import type { Routes } from '../feature.ts';
import { plain } from '../server/authorization.ts';
import { email, fields, filled, oneOf, optional, phone, text } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import { checkPassword } from './passwords.ts';

const refuse = (error_description: string) =>
  new Refusal({ error_code: 'InvalidRegistration', error_description });

export const registration: Routes = (api) => {
  api.post('/api/v1/members', plain(), ({ body, world: { core, account, rewards } }) => {
    const form = fields(body, {
      airline_code: filled,
      employee_number: filled,
      email: text,
      password: text,
      homePhone: phone,
      countryCode: filled,
      // Only of those who come by an invitation.
      repeat_password: optional(text),
      accept_terms_of_service: optional(oneOf(true)),
      invite_code: optional(text),
      unique_code: optional(text),
    });
    const airline = core.airlines.find(form.airline_code);
    const invited = form.airline_code === FRIENDS.code;
    // An invited friend is spared only the test of `sign_up_available`; the company must still be
    // found and must not be a partner.
    if (!airline || airline.partner || !(invited || airline.sign_up_available)) {
      throw refuse('This company is not open for registration.');
    }
    const address = form.email.trim();
    if (!email(address)) throw refuse('The email is not valid.');
    // Addresses at the domains of `orv` count for every airline, next to the airline's own.
    const domains = [...airline.email_domains, ...(core.airlines.find('orv')?.email_domains ?? [])];
    if (!invited && !domains.some((domain) => address.toLowerCase().endsWith(`@${domain}`))) {
      throw refuse(`Please use your ${airline.name} email address.`);
    }
    if (account.members.withEmail(address)) throw refuse('The email has already been registered.');
    if (account.members.find(airline, form.employee_number)) {
      throw refuse('The employee number has already been registered.');
    }
    // Without `repeat_password` the password is compared with itself, so only the rule for its
    // characters can refuse it.
    checkPassword(form.password, form.repeat_password ?? form.password, 'error_description');

    const member = account.members.add({
      airline,
      employeeNumber: form.employee_number.trim(),
      email: address,
      phone: form.homePhone,
      password: form.password,
    });
    const record = member.record.member;
    record.confirmed = rewards.invitations.accept(address, form.invite_code, form.unique_code);
    if (!record.confirmed) {
      member.confirmationToken = randomUUID();
      core.outbox.send({
        kind: 'mail',
        to: address,
        subject: 'Confirm your email address',
        text: 'Welcome to ORVO Travel! One tap, and your account is ready.',
        link: `/members/${record.id}/confirm_email?token=${member.confirmationToken}`,
      });
    }
    return {
      member: {
        id: record.id,
        orvo_user_id: record.orvo_user_id,
        airline: record.airline_code,
        confirmed_at: record.confirmed ? new Date().toISOString() : null,
      },
    };
  });

  api.get('/api/v1/confirm_emails/:id.json', plain(), ({ params, query, world }) => {
    const { id } = params as { id: string };
    const { token } = fields(query, { token: filled });
    const member = world.account.members.withId(id);
    // An unknown id gives undefined, which equals no token string, so it is refused in the same
    // words as a wrong token.
    if (member?.confirmationToken !== token) {
      throw new Refusal({ error_code: 'InvalidToken', error_description: 'This link is not valid.' });
    }
    member.record.member.confirmed = true;
    return { result: 'Your email address is confirmed. You can log in now.' };
  });
};
