/*
 * Creates an account and confirms its email address. The form is checked step by step, from the
 * airline through the address and duplicates to the password, and a member is added only after all
 * of that has passed. An address that an invitation has proved is confirmed at once; otherwise a
 * random token is kept on the member and mailed, and the second route accepts it. Neither route
 * opens a session.
 */
import { randomUUID } from 'node:crypto';
import { plain } from '../server/authorization.ts';
import { email, fields, filled, oneOf, optional, phone, text } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import { FRIENDS } from '../world/airlines.ts';
import { checkPassword } from '../world/passwords.ts';
import type { Area } from './area.ts';

const refuse = (error_description: string) =>
  new Refusal({ error_code: 'InvalidRegistration', error_description });

export const registration: Area = (api, world) => {
  api.post('/api/v1/members', plain(), (request) => {
    const form = fields(request.body, {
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
    const airline = world.airline(form.airline_code);
    const invited = form.airline_code === FRIENDS.code;
    // An airline must exist and must not be a partner, even for the invited. The code of `FRIENDS`
    // only lifts the need for open sign-up.
    if (!airline || airline.partner || !(invited || airline.sign_up_available)) {
      throw refuse('This company is not open for registration.');
    }
    const address = form.email.trim();
    if (!email(address)) throw refuse('The email is not valid.');
    const domains = [...airline.email_domains, ...(world.airline('orv')?.email_domains ?? [])];
    if (!invited && !domains.some((domain) => address.toLowerCase().endsWith(`@${domain}`))) {
      throw refuse(`Please use your ${airline.name} email address.`);
    }
    if (world.memberWithEmail(address)) throw refuse('The email has already been registered.');
    if (world.member(airline, form.employee_number)) {
      throw refuse('The employee number has already been registered.');
    }
    // A missing repetition is replaced by the password itself, so only one that was sent can
    // differ.
    checkPassword(form.password, form.repeat_password ?? form.password, 'error_description');

    const member = world.addMember({
      airline,
      employeeNumber: form.employee_number.trim(),
      email: address,
      phone: form.homePhone,
      password: form.password,
    });
    const record = member.record.member;
    // Whoever comes by an invitation to this very address has proved to own it.
    const invitation = world.invitation(form.unique_code);
    // Without an invitation the left side is undefined and the member stays unconfirmed. An
    // invitation sent to another address is still marked as confirmed below, but its user must
    // prove the new address by mail.
    record.confirmed = invitation?.email === address.toLowerCase();
    if (invitation) invitation.status = 'confirmed';
    else if (form.invite_code) {
      // No invitation matched the unique code, so the invite code is recorded with an entry of its
      // own, already confirmed.
      world.invitations.push({
        inviteCode: form.invite_code,
        alias: '',
        email: address,
        status: 'confirmed',
        expired: false,
      });
    }
    if (!record.confirmed) {
      member.confirmationToken = randomUUID();
      world.send({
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

  api.get('/api/v1/confirm_emails/:id.json', plain(), (request) => {
    const { id } = request.params as { id: string };
    const { token } = fields(request.query, { token: filled });
    const member = world.members.find(({ record }) => record.member.id === Number(id));
    // An unknown id gives undefined here, which never equals the required token, so it is refused
    // with the same words as a wrong token.
    if (member?.confirmationToken !== token) {
      throw new Refusal({ error_code: 'InvalidToken', error_description: 'This link is not valid.' });
    }
    // The token stays on the member, so opening the link a second time gives the same answer.
    member.record.member.confirmed = true;
    return { result: 'Your email address is confirmed. You can log in now.' };
  });
};
