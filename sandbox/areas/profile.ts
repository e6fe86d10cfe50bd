/*
 * Shows the member's account, lets the member change or delete it, and frees an address that
 * another account holds. One table, built at load from three lists of names, both tells the client
 * how to treat a field and decides which fields a change may write. Changes go straight into the
 * records of the session's member. Freeing an address takes two calls, joined by a code that is
 * stored under that address.
 */
import { email, fields, filled, optional, record, sixDigits, text } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';
import { checkCode, newCode } from '../world/codes.ts';
import { passportFields } from '../world/passport.ts';
import type { Area } from './area.ts';

const always = [
  'firstName',
  'lastName',
  'personalEmail',
  'birthDate',
  'gender',
  'country',
  'countryOfResidence',
];
/**
 * Shown but not enabled, so a change to one of these is skipped without an error.
 */
const employerKnows = [
  'employeeNumber',
  'employmentType',
  'employmentStatus',
  'travelStatus',
  'seniorityDate',
  'worksInAirline',
  'departmentName',
  'jobTitleDesc',
  'boardingPriority',
  'costCenterCode',
];
const others = [
  ...'middleName hireDate homePhone mobilePhone address aptUnit city state zip workEmail deleted'.split(' '),
  'knownTravelerNumber',
  'fqtvNumber',
  ...passportFields,
];

/**
 * If a name stood in two lists, the later list would win, since later entries overwrite earlier
 * ones.
 */
const fieldSettings = Object.fromEntries([
  ...always.map((name) => [name, { show: true, enabled: true, required: true }]),
  ...employerKnows.map((name) => [name, { show: true, enabled: false, required: false }]),
  ...others.map((name) => [name, { show: true, enabled: true, required: false }]),
]);

export const profile: Area = (api, world) => {
  api.get('/api/v1/profile.json', (request) => ({ employee: request.session.member.record.account }));

  api.get('/api/v1/profile/config.json', () => ({ config: fieldSettings }));

  api.put('/profile.json', (request) => {
    // The fields named here need handling of their own; what is left in `change` goes through the
    // table below.
    const { personalEmail, currency, image, birth, homePhone, ...change } = fields(request.body, {
      personalEmail: optional(text),
      currency: optional(text),
      image: optional(text),
      // The birth date as a social account tells it.
      birth: optional(text),
      homePhone: optional(record),
    });
    const { member } = request.session;
    const { member: login, account } = member.record;
    // Compared with undefined, so an empty address is put to the email check, whereas an empty
    // currency or image is simply passed over.
    if (personalEmail !== undefined) {
      if (!email(personalEmail)) throw new Refusal({ error: 'The email is not valid.' });
      // An address nobody holds falls back to `member` and passes, as does the member's own. Only
      // an address held by somebody else is refused.
      if ((world.memberWithEmail(personalEmail) ?? member) !== member) {
        throw new Refusal({ error: 'The email has already been registered' });
      }
      account.personalEmail = personalEmail;
    }
    if (currency) login.currency = currency;
    if (image) account.image = login.profile_image_url = image;
    if (birth) account.birthDate = birth;
    // The parts are joined in this fixed order: country 1, area 617 and number 5550100 become
    // 1|617|5550100. A missing part leaves its place empty, as in 1||5550100.
    if (homePhone) account.homePhone = ['country', 'area', 'number'].map((part) => homePhone[part]).join('|');
    for (const [name, value] of Object.entries(change)) {
      // Names without a setting are dropped just like disabled ones, and null clears a field to an
      // empty text.
      if (fieldSettings[name]?.enabled) Object.assign(account, { [name]: value ?? '' });
    }
    // The names are held in both records. Copying them after the loop carries a change just made
    // into the login record too.
    login.first_name = account.firstName;
    login.last_name = account.lastName;
    return {};
  });

  api.put('/api/v1/members/delete_profile.json', (request) => {
    const { password } = fields(request.body, { password: text });
    const { member } = request.session;
    if (password !== member.password) {
      throw new Refusal({ error_code: 'InvalidPassword', error_description: 'The password is not right.' });
    }
    world.removeMember(member);
    return {};
  });

  api.get('/api/v1/members/savings.json', () => ({ savings: '$1284.00' }));

  api.get('/api/v1/member_loyalty/index', (request) => {
    const { userCurrency } = fields(request.query, { userCurrency: filled });
    // Only the currency comes from the request. The amounts agree with each other: 170 reached and
    // 80 to go make 250, and 500 plus 170 make 670.
    return {
      summary: {
        user_currency: userCurrency,
        current_level: 2,
        next_level: 3,
        next_tier_reward: 25,
        current_tier_ltv: 500,
        next_tier_ltv: 250,
        next_tier_current_ltv: 170,
        next_tier_gap_ltv: 80,
        hotel_ltv: 670,
      },
    };
  });

  // An address that an old account holds is set free by a link that is mailed to it.
  api.post('/api/v1/unlink_email/request', (request) => {
    const { member_email, redirect_to } = fields(request.body, { member_email: email, redirect_to: text });
    const code = newCode(60);
    // Keyed by address, so a second request replaces the first code and only the newest link
    // works.
    world.codes.set(`unlink ${member_email}`, code);
    const link = new URLSearchParams({
      unlink_email: member_email,
      verification_code: code.digits,
      redirect: redirect_to,
    });
    world.send({
      kind: 'mail',
      to: member_email,
      subject: 'Use this address for another account',
      text: 'Somebody wants to use this address for another ORVO Travel account. If it was you, open the link.',
      link: `/unlink_email?${link}`,
    });
    return { success: true };
  });

  api.post('/api/v1/unlink_email/verify', (request) => {
    const form = fields(request.body, { member_email: email, verification_code: sixDigits });
    checkCode(world.codes.get(`unlink ${form.member_email}`), form.verification_code);
    // Reached only if `checkCode` does not throw. A code that has passed is gone and cannot be
    // used again.
    world.codes.delete(`unlink ${form.member_email}`);
    const owner = world.memberWithEmail(form.member_email);
    // The member's own address is left alone. For another owner both copies are emptied, in the
    // login record and in the account.
    if (owner && owner !== request.session.member) {
      owner.record.member.email = owner.record.account.personalEmail = '';
    }
    return { success: true };
  });
};
