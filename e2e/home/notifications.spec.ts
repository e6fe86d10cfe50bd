import { phoneCalls, playPhone, report, secureStorage } from '../phone.ts';
import { logIn, openLogin, showHomeAgain } from '../steps.ts';
import { expect, test } from '../test.ts';

const provider = 'PushNotificationKlaviyo';

test('a phone gets the messages that its member wants', async ({ page, sandbox }) => {
  await playPhone(page, {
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
  });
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
    sandbox.nextAnswer('POST /api/v1/device.json', { unreachable: true });
    await report(page, provider, 'registration', { value: 'token-1' });
    await expect.poll(() => sent('POST /api/v1/device.json')).toHaveLength(1);

    await showHomeAgain(page);
    await expect.poll(registrations).toBe(2);
    await report(page, provider, 'registration', { value: 'token-1' });
    await expect
      .poll(() => {
        devices.push(members.sample.ordinary, { subject: 'Hello', text: 'A message' });
        return messages().length;
      })
      .toBeGreaterThan(0);
  });

  await test.step('what was switched off stays off after the next login', async () => {
    // The second showing has sent what it had read.
    await expect.poll(() => sent('PATCH /api/v1/settings.json')).toHaveLength(2);
    const { notificationSettings } = sandbox.world.profile;
    const [device] = notificationSettings.keys();
    const settings = {
      general_notification_enabled: false,
      flm_request_notification_enabled: true,
      flm_answer_notification_enabled: false,
    };
    notificationSettings.set(device, settings);
    await page.getByRole('tab', { name: 'Profile' }).click();
    await page.getByText('Sign Out').click();
    const before = sent('PATCH /api/v1/settings.json').length;
    await openLogin(page);
    await logIn(page, sandbox.members.ordinary);
    await expect.poll(() => sent('PATCH /api/v1/settings.json').length).toBe(before + 1);
    expect(notificationSettings.get(device)).toEqual(settings);
  });
});
