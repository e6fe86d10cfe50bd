/*
 * Drives the account routes over requests, the way the app does, and checks answers, messages and
 * their effect on later logins. One sandbox is set up for the whole file; `ask` sends a request,
 * `logIn` signs in a sample member, and the outbox yields the links and codes that a person would
 * read. Most journeys go from a request to the newest message and back with what it carried, so
 * the order of the steps matters.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { testSandbox } from '../testing/client.ts';

const { sandbox, ask, logIn } = await testSandbox();
const NEW_PASSWORD = 'Aisle-12C';

/**
 * Reads the newest message only, so take what you need from it before the next request sends
 * another.
 */
const lastMessage = () => sandbox.outbox.at(-1) ?? assert.fail('nobody got a message');
/**
 * The links are paths without a host, and `URL` cannot parse those without a base. A missing link
 * gives null instead of an exception.
 */
const parameter = (link: string | undefined, name: string) =>
  new URL(link ?? '', 'http://app').searchParams.get(name);
/**
 * Six digits that surely differ from the code: 000000 becomes 000001, and everything else becomes
 * 000000.
 */
const wrong = (code: string | undefined) => (code === '000000' ? '000001' : '000000');

/**
 * Other tests spread this and change single fields, so it has to stay a form that would be
 * accepted as it is.
 */
const registrationForm = {
  airline: 'Norvane Air (NV)',
  airline_code: 'nv',
  employee_number: '7001',
  email: 'zoe.hart@norvane.example',
  password: NEW_PASSWORD,
  homePhone: '||',
  countryCode: '1',
};

test('a new member confirms the address by the mailed link', async () => {
  const answer = await ask('POST /api/v1/members', { body: registrationForm });
  const { id, airline, confirmed_at } = answer.body.member;
  assert.deepEqual([airline, confirmed_at], ['NV', null]);
  // A function, because the same login is made before and after the confirmation and has to answer
  // differently.
  const login = () => ask('POST /api/v1/sessions', { body: { ...registrationForm, remember_me: '1' } });
  assert.equal((await login()).body.member.confirmed, false);

  const { to, link } = lastMessage();
  assert.equal(to, registrationForm.email);
  assert.ok(link?.startsWith(`/members/${id}/confirm_email?token=`));
  // The wrong token goes first, which also shows that a failed try does not use up the right one.
  assert.equal((await ask(`GET /api/v1/confirm_emails/${id}.json?token=wrong`)).status, 422);
  assert.equal(
    (await ask(`GET /api/v1/confirm_emails/${id}.json?token=${parameter(link, 'token')}`)).status,
    200,
  );
  assert.equal((await login()).body.member.confirmed, true);
});

test('a registration is refused with its reason', async () => {
  // Each case spoils a single field of the valid form, so the expected reason can only come from
  // that field.
  const cases: [change: Partial<typeof registrationForm>, reason: RegExp][] = [
    [{ email: 'zoe' }, /not valid/],
    [{ email: 'zoe@elsewhere.example' }, /Norvane Air email/],
    [{ email: 'Ines.Moreau@norvane.example' }, /email has already/],
    [{ employee_number: '1001' }, /employee number has already/],
    [{ password: 'window-7a' }, /capital letters/],
    [{ airline_code: 'mr' }, /not open/],
  ];
  for (const [change, reason] of cases) {
    const { status, body } = await ask('POST /api/v1/members', { body: { ...registrationForm, ...change } });
    assert.equal(status, 422);
    assert.match(body.error_description, reason);
  }
});

test('a forgotten password is set anew by a mailed link, once', async () => {
  const user = 'GET /api/v1/verify_user?airline_code=NV&employee_number=';
  assert.equal((await ask(`${user}9999`)).body.user_exist, false);
  assert.deepEqual((await ask(`${user}1001`)).body.notification_opt, { email: true, phone_number: true });

  // The number 1001 is looked up within the airline, and the answer says nothing about a match, so
  // the proof of success is the message that follows.
  const body = { organization_id: 101, employee_number: '1001', airline_code: 'NV', new_reset_link: true };
  await ask('POST /api/v1/members/reset_password.json', { body });
  const h = parameter(lastMessage().link, 'h');
  assert.equal((await ask(`GET /api/v1/members/reset_passwords/${h}.json`)).status, 200);

  // This login comes before the change on purpose: its token has to stop working once the password
  // is set with `confirm_logout`.
  const { access_token: token } = (await logIn('ordinary')).body;
  const change = { password: NEW_PASSWORD, password_confirmation: NEW_PASSWORD, h, confirm_logout: true };
  const update = () => ask('PUT /api/v1/members/reset_password.json', { body: change });
  assert.equal((await update()).status, 200);
  // The first update deleted the link, so the same request now finds no owner for `h`.
  assert.equal((await update()).body.message, 'CODE_NOT_FOUND');
  assert.equal((await ask('GET /api/v1/current_user.json', { token })).status, 401);
  // The elements are awaited from left to right: first the old password, which is refused, then
  // the new one.
  assert.deepEqual(
    [(await logIn('ordinary')).status, (await logIn('ordinary', NEW_PASSWORD)).status],
    [422, 200],
  );
});

test('a forgotten password is set anew by a code from an SMS, which gets too old', async () => {
  const who = { airlineCode: 'NV', organizationId: 101, memberEmail: '1001', medium: 'sms' };
  const requestCode = async (): Promise<string> => {
    const phone = { appHash: '@travel.orvo.app', platform: 'ios' };
    const body = { ...who, ...phone, airline: 'Norvane Air (NV)', verificationCode: '' };
    return (await ask('POST /api/v1/mms_reset_password/generate_verification_code', { body })).body.id;
  };
  // The receiver can be replaced, because the code is stored under the request's id, the airline
  // and the receiver together.
  const check = async (id: string, verificationCode: string | undefined, memberEmail = '1001') => {
    const body = { ...who, memberEmail, id, verificationCode, action: 'reset_pwd' };
    return (await ask('POST /api/v1/mms_reset_password/validate_verification_code', { body })).body;
  };

  const old = await requestCode();
  const { text, code } = lastMessage();
  // Takes what stands after the first "is" in the first line, so the wording of the SMS has to
  // keep the code there.
  assert.equal(text.split('\n')[0]?.split('is')[1]?.trim(), code);
  // A code starts with three attempts, so one wrong try leaves two.
  assert.deepEqual(await check(old, wrong(code)), {
    message: 'CODE_NOT_VALID',
    remaining_attempts: 2,
    statusCode: 422,
  });
  // Another receiver makes another key, under which no code was sent. The try therefore takes
  // nothing from the attempts of 1001.
  assert.equal((await check(old, code, '1002')).h, undefined, 'the code of somebody else');
  // Sets the expiry of every sent code to 0, which is before any current time, so the right digits
  // now get 400.
  sandbox.expireCodes();
  assert.equal((await check(old, code)).statusCode, 400);
  // Arguments are evaluated in order: the new code is requested first, and only then is its
  // message read.
  assert.ok((await check(await requestCode(), lastMessage().code)).h);
});

test('2-Step Security takes the mailed code, and locks the account after three wrong ones', async () => {
  const { access_token: token, account } = (await logIn('notEnrolled')).body;
  const action = 'mfa_enrollment';
  const send = () =>
    ask('POST /api/v1/mms_mfa_email/send_verification_code', {
      token,
      body: { memberEmail: account.personalEmail, action },
    });
  const check = (verificationCode: string | undefined) =>
    ask('POST /api/v1/mms_mfa/verify_code', { token, body: { verificationCode, medium: 'email', action } });

  // Enrolling follows a code that was checked, and a new login then has to show `mfaEmail` 1.
  await send();
  assert.equal((await check(lastMessage().code)).status, 200);
  await ask('POST /api/v1/mms_mfa/enroll', { token, body: { medium: 'email', mfaEmail: 1 } });
  assert.equal((await logIn('notEnrolled')).body.account.mfaEmail, 1);

  await send();
  const left = [];
  // Every wrong try takes one from the three attempts, down to 0, and after that even the right
  // password gets `AccountLocked`.
  for (let attempt = 0; attempt < 3; attempt++) {
    left.push((await check(wrong(lastMessage().code))).body.remaining_attempts);
  }
  assert.deepEqual(left, [2, 1, 0]);
  assert.equal((await logIn('notEnrolled')).body.error_code, 'AccountLocked');
});

test('a first login sets address and password; an address of another account has to be set free first', async () => {
  const { access_token: token } = (await logIn('firstTime')).body;
  // The address belongs to another sample member, which makes the first try to finish fail.
  const taken = sandbox.members.ordinary.email;
  const setUp = {
    email: taken,
    phone_number: '||',
    new_password: NEW_PASSWORD,
    confirm_new_password: NEW_PASSWORD,
  };
  // Sent twice with the same body: only the unlinking in between turns the refusal into a success.
  const finish = () => ask('POST /first_time.json', { token, body: setUp });
  assert.equal((await finish()).body.error, 'The email has already been registered');

  const redirect_to = '/first-time-login';
  await ask('POST /api/v1/unlink_email/request', { token, body: { member_email: taken, redirect_to } });
  const { to, link } = lastMessage();
  // The mail goes to the address that is to be set free, and its link carries both that address
  // and the page to return to.
  assert.deepEqual(
    [to, parameter(link, 'unlink_email'), parameter(link, 'redirect')],
    [taken, taken, redirect_to],
  );
  const verification_code = parameter(link, 'verification_code');
  await ask('POST /api/v1/unlink_email/verify', { token, body: { member_email: taken, verification_code } });

  assert.equal((await finish()).status, 200);
  assert.equal((await ask('PUT /profile.json', { token, body: { personalEmail: taken } })).status, 200);
  // The login uses the new password, so it proves that the first login stored it as well as the
  // address.
  const { body: next } = await logIn('firstTime', NEW_PASSWORD);
  assert.deepEqual([next.first_time_login, next.account.personalEmail], [false, taken]);
});

test('an employee of a partner airline proves who it is, three times at most', async () => {
  const employee = { employeeNumber: '2002', airlineCode: 'mr', organizationId: '103' };
  // Replaces only the number, so all three lookups ask within the same airline.
  const known = async (employeeNumber: string) =>
    (await ask('POST /api/v1/validate_employee_number.json', { body: { ...employee, employeeNumber } })).body;
  assert.deepEqual(await known('2002'), { valid: true, ftl: false });
  assert.deepEqual(await known('2001'), { valid: true, ftl: true });
  assert.deepEqual(await known('2999'), { valid: false, ftl: false });

  // The first name is in lower case although the employer's record says "Piet": case does not
  // count for names, while the hire date has to be equal.
  const prove = (hireDate: string) =>
    ask('POST /api/v1/validate_user_information.json', {
      body: { ...employee, firstName: 'piet', lastName: 'Valen', hireDate },
    });
  assert.equal((await prove('2019-04-02')).body.attempts, 1);
  // This proof creates the member, and the one below has to find that same member again.
  await prove('2019-04-01');
  assert.equal((await known('2002')).ftl, false, 'may come back before the first login is done');
  const { response } = (await prove('2019-04-01')).body;
  const session = await ask('GET /api/v1/sessions/show', { token: response.access_token });
  assert.equal(session.body.first_time_login, true);

  // The wrong date above has already counted once. From a fresh start three wrong tries make 3,
  // and the right one is refused as the fourth.
  sandbox.reset();
  for (let attempt = 0; attempt < 3; attempt++) await prove('2019-04-02');
  assert.equal((await prove('2019-04-01')).body.attempts, 4);
});

test('the help desk takes a membership request with two pictures and a captcha', async () => {
  // The parts are appended in the order that the route insists on; moving one gets the request
  // refused with 400.
  const request = (size: number, captcha: string) => {
    const form = new FormData();
    form.append('badge', new File([new Uint8Array(size)], 'badge.png'));
    form.append('identification', new File([new Uint8Array(10)], 'id.png'));
    for (const [name, value] of Object.entries({
      name: 'Ana',
      airline: 'Norvane Air (NV)',
      email: 'ana%2Bx%40a.test',
    })) {
      form.append(name, value);
    }
    form.append('recaptcha', captcha);
    return ask('POST /api/v1/zendesk.json', { body: form });
  };
  // Exactly 2 MB is still accepted, and one byte more is refused. The mail shows the address
  // decoded, with its plus sign.
  assert.equal((await request(2 * 1024 * 1024, 'captcha-1')).status, 200);
  assert.match(lastMessage().text, /ana\+x@a\.test/);
  assert.equal((await request(2 * 1024 * 1024 + 1, 'captcha-1')).status, 422);
  assert.equal((await request(10, '')).status, 422);
});
