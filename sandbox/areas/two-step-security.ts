/*
 * Sends a code by mail or SMS, checks the code that comes back, and records that a member uses
 * two-step security by mail. Both ways of sending store the code in `world.codes` under one key
 * per member, so a new code replaces the one before, whichever way it went. Verifying reads that
 * key and clears it on success.
 */
import { email, fields, filled, oneOf, optional, sixDigits, text } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import { checkCode, newCode } from '../world/codes.ts';
import type { Area } from './area.ts';

const action = oneOf('mfa_enrollment', 'mfa_profile_update');
/**
 * Half an hour in milliseconds: 30 * 60,000 = 1,800,000.
 */
const LOCK = 30 * 60_000;

export const twoStepSecurity: Area = (api, world) => {
  api.post('/api/v1/mms_mfa_email/send_verification_code', (request) => {
    const { memberEmail } = fields(request.body, { memberEmail: email, action });
    const { member } = request.session;
    if (memberEmail !== member.record.account.personalEmail) {
      throw new Refusal({
        error_code: 'InvalidEmail',
        error_description: 'This is not the address of the account.',
      });
    }
    const code = newCode(15);
    world.codes.set(`security ${member.record.member.id}`, code);
    world.send({
      kind: 'mail',
      to: memberEmail,
      subject: 'Your verification code',
      text: 'Enter this code in the app. It is valid for 15 minutes.',
      code: code.digits,
    });
    return {};
  });

  api.post('/api/v1/mms_sms/send_verification_code', (request) => {
    const { phoneNumber, appHash } = fields(request.body, {
      appHash: text,
      platform: oneOf('android', 'ios'),
      memberEmail: text,
      action,
      phoneNumber: filled,
    });
    // A plus, a digit, then at least six more digits or spaces: '+1 617 555 0101' passes,
    // '6175550101' doesn't.
    if (!/^\+\d[\d ]{6,}$/.test(phoneNumber)) {
      throw new Refusal({ error_code: 'InvalidPhone', error_description: 'The phone number is not valid.' });
    }
    const code = newCode(15);
    world.codes.set(`security ${request.session.member.record.member.id}`, code);
    world.sendSms(phoneNumber, code.digits, appHash);
    return {};
  });

  api.post('/api/v1/mms_mfa/verify_code', (request) => {
    const { verificationCode } = fields(request.body, {
      verificationCode: sixDigits,
      medium: optional(oneOf('sms', 'email')),
      action,
    });
    const { member } = request.session;
    const key = `security ${member.record.member.id}`;
    const code = world.codes.get(key);
    // The refusal is caught only to see whether it used up the last attempt, which locks the
    // member, and is then thrown on. Without a stored code `code?.attemptsLeft` is undefined, so
    // nothing is locked.
    try {
      checkCode(code, verificationCode);
    } catch (refusal) {
      if (code?.attemptsLeft === 0) member.lockedUntil = Date.now() + LOCK;
      throw refusal;
    }
    // Reached only after `checkCode` let the digits pass. Deleting the code makes it good for one
    // use.
    world.codes.delete(key);
    return {};
  });

  api.post('/api/v1/mms_mfa/enroll', (request) => {
    fields(request.body, { medium: oneOf('email'), mfaEmail: oneOf(1) });
    const { record } = request.session.member;
    // The record holds this flag twice, under `account` and under `member`; both have to change
    // together.
    record.account.mfaEmail = record.member.mfaEmail = 1;
    record.is_new_device = false;
    return {};
  });
};
