/*
 * Shows a member's account, tells the app which profile fields to show, and saves changes or
 * deletes the profile after a password check. One table of field settings serves two ends: it is
 * sent to the app as configuration, and it decides which fields a save may write. The name, email
 * and picture in the login record are a separate matter from the account, so a save copies some
 * values into both.
 */
import { passportFields } from '../account/passport.ts';
import type { Routes } from '../feature.ts';
import { email, fields, optional, phone, record, text } from '../server/fields.ts';
import { Refusal } from '../server/refusal.ts';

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
 * Shown but not enabled, so a save skips these without an error.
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
  ...'middleName hireDate homePhone mobilePhone address aptUnit city state zip workEmail'.split(' '),
  'knownTravelerNumber',
  'fqtvNumber',
  ...passportFields,
];

/**
 * Where a name comes twice, the later entry wins.
 */
const fieldSettings = Object.fromEntries([
  ...always.map((name) => [name, { show: true, enabled: true, required: true }]),
  ...employerKnows.map((name) => [name, { show: true, enabled: false, required: false }]),
  ...others.map((name) => [name, { show: true, enabled: true, required: false }]),
  // Nobody sets it in a form of their own.
  ['deleted', { show: false, enabled: true, required: false }],
]);

type FieldSettings = typeof fieldSettings;

/** Marisole keeps addresses and phone numbers itself, and knows one number of a passport. */
const hiddenByAirline: Record<string, string[]> = {
  MR: 'homePhone mobilePhone address aptUnit city state zip country passportNumberDomestic'.split(' '),
};

/**
 * Overrides the shared table in a new object and leaves the table itself alone. For MR, country
 * goes from shown and required to hidden and optional, yet stays enabled; an airline without an
 * entry gets the plain settings.
 */
function settingsFor(airlineCode: string): FieldSettings {
  const hidden = (hiddenByAirline[airlineCode] ?? []).map((name) => [
    name,
    { show: false, enabled: true, required: false },
  ]);
  return { ...fieldSettings, ...Object.fromEntries(hidden) };
}

export const profile: Routes = (api) => {
  api.get('/api/v1/profile.json', (request) => ({ employee: request.session.member.record.account }));

  api.get('/api/v1/profile/config.json', ({ session }) => ({
    config: settingsFor(session.member.record.account.airlineCode),
  }));

  api.put('/profile.json', ({ body, session: { member }, world }) => {
    const { personalEmail, currency, image, birth, homePhone, ...change } = fields(body, {
      personalEmail: optional(text),
      currency: optional(text),
      image: optional(text),
      // The birth date as a social account tells it.
      birth: optional(text),
      homePhone: optional(record),
    });
    const { member: login, account } = member.record;
    // Joins the parts with bars: country 1, area 617 and number 5550199 give "1|617|5550199". A
    // null part joins as nothing. Without a homePhone the value stays undefined, and the phone is
    // left as it is.
    const newPhone = homePhone && ['country', 'area', 'number'].map((part) => homePhone[part]).join('|');
    // The phone is checked before the email is written below, so a refused request changes nothing
    // at all. Further checks belong above the first assignment too.
    if (newPhone !== undefined && !phone(newPhone)) {
      throw new Refusal({ error: 'The phone number is not valid.' });
    }
    if (personalEmail !== undefined) {
      if (!email(personalEmail)) throw new Refusal({ error: 'The email is not valid.' });
      // An address nobody has falls back to the member, and the member's own address finds the
      // member; both pass. Only another member's address is refused.
      if ((world.account.members.withEmail(personalEmail) ?? member) !== member) {
        throw new Refusal({ error: 'The email has already been registered' });
      }
      account.personalEmail = personalEmail;
    }
    // An empty currency, image or birth leaves the old value standing, as these test for truth and
    // not for undefined.
    if (currency) login.currency = currency;
    if (image) account.image = login.profile_image_url = image;
    if (birth) account.birthDate = birth;
    if (newPhone !== undefined) account.homePhone = newPhone;
    for (const [name, value] of Object.entries(change)) {
      // Names outside the table, such as street, are dropped, and null is stored as an empty
      // string. The email and phone were taken out of change above, so they cannot get here
      // unchecked.
      if (fieldSettings[name]?.enabled) Object.assign(account, { [name]: value ?? '' });
    }
    // Copied after the loop, which may just have changed the names.
    login.first_name = account.firstName;
    login.last_name = account.lastName;
    return {};
  });

  api.put('/api/v1/members/delete_profile.json', ({ body, session: { member }, world }) => {
    const { password } = fields(body, { password: text });
    // Being signed in is not enough: the password is compared again before the member is removed.
    if (password !== member.password) {
      throw new Refusal({ error_code: 'InvalidPassword', error_description: 'The password is not right.' });
    }
    world.account.remove(member);
    return {};
  });
};
