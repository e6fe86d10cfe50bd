/*
 * Follows push messages from login to delivery, on a phone whose plugins are played from a table.
 * After a login the app calls register, the test reports a token in return, and the app posts a
 * device record for it. The sandbox then pushes to the devices it has on record, and its outbox
 * tells whom a message reached. The token must not be reported before register has been called, so
 * the tests count those calls first.
 */
import { phoneCalls, playPhone, report, secureStorage } from '../phone.ts';
import { logIn, openLogin, showHomeAgain, signOut } from '../steps.ts';
import { expect, test } from '../test.ts';

const provider = 'PushNotificationKlaviyo';

/**
 * Each plugin lists its methods with the answers they give.
 */
const plugins = {
  SecureStorage: secureStorage,
  LocalNotifications: {},
  App: { getInfo: { version: '3.12.0' } },
  [provider]: {
    requestPermissions: { receive: 'granted' },
    setProfile: {},
    getUserToken: {},
    setUserToken: {},
    register: {},
    logOutKlaviyoProfile: {},
  },
};

test('a phone gets the messages that its member wants', async ({ page, sandbox }) => {
  await playPhone(page, plugins);
  // Filters the log anew at each call, which is what lets expect.poll see requests that arrive
  // later.
  const sent = (request: string) =>
    sandbox.requests.filter(({ method, path }) => `${method} ${path}` === request);
  const registrations = async () =>
    (await phoneCalls(page)).filter((call) => call === `${provider}.register`).length;

  const { devices, members } = sandbox.world.account;
  const messages = () => sandbox.outbox.filter(({ kind }) => kind === 'push');

  await openLogin(page);
  await logIn(page, sandbox.members.ordinary);
  await expect.poll(registrations).toBe(1);
  await expect.poll(() => sent('PATCH /api/v1/settings.json')).toHaveLength(1);

  await test.step('a device record lost on the way is sent at the next showing', async () => {
    // Only the next request is lost. The sandbox still logs it, so the length of 1 below means one
    // failed try.
    sandbox.nextAnswer('POST /api/v1/device.json', { unreachable: true });
    await report(page, provider, 'registration', { value: 'token-1' });
    await expect.poll(() => sent('POST /api/v1/device.json')).toHaveLength(1);

    await showHomeAgain(page);
    await expect.poll(registrations).toBe(2);
    // The played phone sends no token by itself, so each register needs its own report.
    await report(page, provider, 'registration', { value: 'token-1' });
    await expect
      .poll(() => {
        // Each try pushes another message, since one sent before the record has arrived reaches no
        // device. Several may land, hence more than zero and not exactly one.
        devices.push(members.sample.ordinary, { subject: 'Hello', text: 'A message' });
        return messages().length;
      })
      .toBeGreaterThan(0);
  });

  await test.step('what was switched off stays off after the next login', async () => {
    // The second showing has sent what it had read.
    await expect.poll(() => sent('PATCH /api/v1/settings.json')).toHaveLength(2);
    const { notificationSettings } = sandbox.world.profile;
    // One phone has sent its settings so far, so the first key is taken as its own. The wait above
    // makes sure that the entry exists.
    const [device] = notificationSettings.keys();
    const settings = {
      general_notification_enabled: false,
      flm_request_notification_enabled: true,
      flm_answer_notification_enabled: false,
    };
    // Written straight into the sandbox, behind the app's back. The mix of true and false matters:
    // a login that switched everything on, or everything off, would not match it.
    notificationSettings.set(device, settings);
    await page.getByRole('tab', { name: 'Profile' }).click();
    await signOut(page);
    // Counted after signing out, so that only the next login can add to it. The settings are
    // compared after that request, because it is the one that could overwrite them.
    const before = sent('PATCH /api/v1/settings.json').length;
    await openLogin(page);
    await logIn(page, sandbox.members.ordinary);
    await expect.poll(() => sent('PATCH /api/v1/settings.json').length).toBe(before + 1);
    expect(notificationSettings.get(device)).toEqual(settings);
  });
});

test('a phone gets the messages of whoever is logged in, and of nobody else', async ({ page, sandbox }) => {
  await playPhone(page, plugins);
  const { devices, members } = sandbox.world.account;
  const { ordinary, partner } = members.sample;
  // Pushes to both members and looks only at what this call added to the outbox: with 3 messages
  // there before, it reads from index 3 on. An exact list of one address thus also proves that the
  // other member got nothing.
  const reached = () => {
    const before = sandbox.outbox.length;
    for (const member of [ordinary, partner]) devices.push(member, { subject: 'Hello', text: 'A message' });
    return sandbox.outbox.slice(before).map(({ to }) => to.split(' ')[0]);
  };
  const registrations = async () =>
    (await phoneCalls(page)).filter((call) => call === `${provider}.register`).length;
  // The count is taken before the login, so a register call from an earlier login can't be
  // mistaken for the new one.
  const enter = async (member: typeof sandbox.members.ordinary) => {
    await openLogin(page);
    const before = await registrations();
    await logIn(page, member);
    await expect.poll(registrations).toBeGreaterThan(before);
    await report(page, provider, 'registration', { value: 'token-1' });
  };
  const leave = async () => {
    await page.getByRole('tab', { name: 'Profile' }).click();
    await signOut(page);
  };

  await enter(sandbox.members.ordinary);
  await expect.poll(reached).toEqual([ordinary.record.member.email]);

  await test.step('the record of the next login waits for the one that switches the phone off', async () => {
    for (const [next, record] of [
      [sandbox.members.partner, partner],
      [sandbox.members.ordinary, ordinary],
    ] as const) {
      // Set before signing out, so the delay hits the record that switches the phone off. If the
      // next login's record overtook it, the late one would take the phone away from the new
      // member. The poll below allows three times the delay.
      sandbox.nextAnswer('POST /api/v1/device.json', { delay: 5000 });
      await leave();
      await enter(next);
      await expect.poll(reached, { timeout: 15_000 }).toEqual([record.record.member.email]);
    }
  });

  await test.step('without a network it is switched off once that is back', async () => {
    sandbox.nextAnswer('POST /api/v1/device.json', { unreachable: true });
    await leave();
    await expect(page.getByRole('button', { name: 'Log In' }).first()).toBeVisible();
    // The lost request was a single one, so after this new start the network answers again. The
    // app must have kept in mind that the phone is still to be switched off.
    await page.reload();
    await expect.poll(reached).toEqual([]);
  });
});
