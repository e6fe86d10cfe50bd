import type { Routes } from '../feature.ts';
import { email, fields, sixDigits, text } from '../server/fields.ts';

/** An address that an old account holds is set free by a link that is mailed to it. */
export const unlinkedEmails: Routes = (api) => {
  api.post('/api/v1/unlink_email/request', ({ body, world: { core, account } }) => {
    const { member_email, redirect_to } = fields(body, { member_email: email, redirect_to: text });
    const link = new URLSearchParams({
      unlink_email: member_email,
      verification_code: account.codes.issue(`unlink ${member_email}`, 60),
      redirect: redirect_to,
    });
    core.outbox.send({
      kind: 'mail',
      to: member_email,
      subject: 'Use this address for another account',
      text: 'Somebody wants to use this address for another ORVO Travel account. If it was you, open the link.',
      link: `/unlink_email?${link}`,
    });
    return { success: true };
  });

  api.post('/api/v1/unlink_email/verify', ({ body, session, world: { account } }) => {
    const form = fields(body, { member_email: email, verification_code: sixDigits });
    account.codes.redeem(`unlink ${form.member_email}`, form.verification_code);
    const owner = account.members.withEmail(form.member_email);
    if (owner && owner !== session.member) {
      owner.record.member.email = owner.record.account.personalEmail = '';
    }
    return { success: true };
  });
};
