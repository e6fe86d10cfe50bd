import type { Routes } from '../feature.ts';
import { email, fields, filled, oneOf, optional, sixDigits, text } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import type { Member } from './member.ts';

const action = oneOf('mfa_enrollment', 'mfa_profile_update');
const LOCK = 30 * 60_000;

const codeFor = ({ record }: Member) => `security ${record.member.id}`;

export const twoStepSecurity: Routes = (api) => {
  api.post(
    '/api/v1/mms_mfa_email/send_verification_code',
    ({ body, session: { member }, world: { core, account } }) => {
      const { memberEmail } = fields(body, { memberEmail: email, action });
      if (memberEmail !== member.record.account.personalEmail) {
        throw new Refusal({
          error_code: 'InvalidEmail',
          error_description: 'This is not the address of the account.',
        });
      }
      core.outbox.send({
        kind: 'mail',
        to: memberEmail,
        subject: 'Your verification code',
        text: 'Enter this code in the app. It is valid for 15 minutes.',
        code: account.codes.issue(codeFor(member), 15),
      });
      return {};
    },
  );

  api.post(
    '/api/v1/mms_sms/send_verification_code',
    ({ body, session: { member }, world: { core, account } }) => {
      const { phoneNumber, appHash } = fields(body, {
        appHash: text,
        platform: oneOf('android', 'ios'),
        memberEmail: text,
        action,
        phoneNumber: filled,
      });
      if (!/^\+\d[\d ]{6,}$/.test(phoneNumber)) {
        throw new Refusal({
          error_code: 'InvalidPhone',
          error_description: 'The phone number is not valid.',
        });
      }
      core.outbox.sendSms(phoneNumber, account.codes.issue(codeFor(member), 15), appHash);
      return {};
    },
  );

  api.post(
    '/api/v1/mms_mfa/verify_code',
    ({
      body,
      session: { member },
      world: {
        account: { codes },
      },
    }) => {
      const { verificationCode } = fields(body, {
        verificationCode: sixDigits,
        medium: optional(oneOf('sms', 'email')),
        action,
      });
      try {
        codes.redeem(codeFor(member), verificationCode);
      } catch (refusal) {
        if (!codes.attemptsLeft(codeFor(member))) member.lockedUntil = Date.now() + LOCK;
        throw refusal;
      }
      return {};
    },
  );

  api.post('/api/v1/mms_mfa/enroll', (request) => {
    fields(request.body, { medium: oneOf('email'), mfaEmail: oneOf(1) });
    const { record } = request.session.member;
    record.account.mfaEmail = record.member.mfaEmail = 1;
    record.is_new_device = false;
    return {};
  });
};
