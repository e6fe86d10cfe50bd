/*
 * Drives the registration through the member settings and device effects, with a fake push
 * provider and an HTTP backend that the tests answer by hand, so that the requests themselves can
 * be checked. `turnOn` takes a run as far as the settings it sends, and `receive` then lets a
 * token come and returns the device requests it caused. That order matters, because the service
 * subscribes to the tokens during `turnNotifications`. A test begins with member 7 logged in,
 * empty local storage and a clock that stands still until it is moved.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { Subject } from 'rxjs';
import { MemberSettingsEffects } from '@app/account/member/member-settings.effects';
import { AppInfoService } from '@app/core/phone/app-info.service';
import { DeviceInfoService } from '@app/core/phone/device-info.service';
import { PushProviderService } from '@app/core/phone/push-provider.service';
import { environment } from '@app/core/settings/environment';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { DeviceEffects } from '@app/core/store/shared/device/device.effects';
import {
  selectTutorialActionError,
  selectTutorialActionPending,
} from '@app/core/store/shared/shared.selectors';
import { provideTestPage } from '@app/testing/provide-test-page';
import { PushRegistrationService } from './push-registration.service';

describe('PushRegistrationService', () => {
  // A factory, so that a test gets mocks without earlier calls and a subject without earlier
  // subscribers. As it comes, the phone grants everything.
  const provider = () => ({
    tokens$: new Subject<string>(),
    requestPermission: vi.fn().mockResolvedValue('granted'),
    permission: vi.fn().mockResolvedValue('granted'),
    signIn: vi.fn().mockResolvedValue(undefined),
    setToken: vi.fn().mockResolvedValue(undefined),
    register: vi.fn().mockResolvedValue(undefined),
  });
  const device = {
    uuid: 'phone',
    model: 'P9',
    platform: 'android',
    osVersion: '16',
    isVirtual: false,
  } as const;
  const settingsOf = `${environment.apiUrl}/api/v1/settings.json`;
  const deviceUrl = `${environment.apiUrl}/api/v1/device.json`;
  // The arguments have the same order as those of `inform`: `settings(false, true, false)` should
  // end up as `inform(0, 1, 0)`.
  const settings = (general: boolean, requests: boolean, answers: boolean) => ({
    general_notification_enabled: general,
    flm_request_notification_enabled: requests,
    flm_answer_notification_enabled: answers,
  });
  // The values are `unknown` because the two ways differ: a registration sends 1 or 0, a refusal
  // sends 0 together with two booleans.
  const inform = (
    notification: unknown,
    notificationFlmRequest: unknown,
    notificationFlmAnswer: unknown,
  ) => ({
    device_uuid: 'phone',
    application: 'orvotravel',
    notification,
    notificationFlmRequest,
    notificationFlmAnswer,
  });

  let push: ReturnType<typeof provider>;
  let api: HttpTestingController;
  let store: Store;
  // Moves the clock by nothing, but lets the waiting promise callbacks run. With fake timers a
  // real pause would never end.
  const settle = () => vi.advanceTimersByTimeAsync(0);

  beforeEach(() => {
    vi.useFakeTimers();
    localStorage.clear();
    push = provider();
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(MemberSettingsEffects, DeviceEffects),
        { provide: PushProviderService, useValue: push },
        { provide: DeviceInfoService, useValue: { read: async () => device } },
        { provide: AppInfoService, useValue: { version: async () => '3.12.0' } },
      ],
    });
    api = TestBed.inject(HttpTestingController);
    store = TestBed.inject(Store);
    // Without a member id `turnNotifications` returns before it asks the phone for anything.
    logIn(7);
  });

  function logIn(id: number) {
    const member = { id, member_id: id, email: `${id}@post.example` };
    const user = { access_token: 'T', member, account: { employeeNumber: `E${id}` } } as User;
    store.dispatch(AuthApiActions.loginSuccess({ user }));
  }

  /** Up to the answer of the API with the settings that it holds. */
  async function turnOn(held: object = {}) {
    // Not awaited: the promise stays open until the settings are answered, which happens further
    // down in this function.
    void TestBed.inject(PushRegistrationService).turnNotifications();
    await settle();
    api
      .expectOne({ method: 'GET', url: `${settingsOf}?device_uuid=phone&application=orvotravel` })
      .flush(held);
    await settle();
    // The PATCH is left unanswered, since the service doesn't wait for its outcome.
    const { body } = api.expectOne({ method: 'PATCH', url: settingsOf }).request;
    return body;
  }

  /** The phone has a token: what the API is told of it. */
  async function receive(token: string) {
    push.tokens$.next(token);
    await settle();
    // `match` takes what it finds off the list of open requests, so a later call returns new ones
    // alone. Finding none gives an empty list and no error, which lets the tests check for
    // silence.
    return api.match(deviceUrl);
  }

  it('registers a new phone for all messages', async () => {
    // JavaScript counts the offset in minutes behind UTC: -330 means 330 / 60 = 5.5 hours ahead,
    // hence the '5.5' below.
    vi.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(-330);
    // The empty answer knows none of the three switches, and what is unknown counts as on.
    expect(await turnOn()).toEqual(inform(1, 1, 1));
    expect(push.signIn).toHaveBeenCalledWith('7@post.example');

    const [{ request }] = await receive('abc');
    expect(push.setToken).toHaveBeenCalledWith('abc', '7@post.example');
    expect(request.body).toEqual({
      application: '',
      cordova_version: '3.12.0',
      firebaseToken: 'abc',
      isVirtual: false,
      member_id: 7,
      model: 'P9',
      platform: 'android',
      registrationId: 'abc',
      serial: '',
      status: 'active',
      timezone: '5.5',
      uuid: 'phone',
      version: '16',
    });
  });

  it('leaves off what the member has switched off', async () => {
    expect(await turnOn(settings(false, true, false))).toEqual(inform(0, 1, 0));
  });

  it('changes no settings that it could not read', async () => {
    void TestBed.inject(PushRegistrationService).turnNotifications();
    await settle();
    api.expectOne(({ method }) => method === 'GET').flush('', { status: 500, statusText: 'Down' });
    expect(store.selectSignal(selectTutorialActionPending)()).toBe(true);
    // As long as the service waits for the settings at most. After that it has given up, and the
    // error has replaced the pending state.
    await vi.advanceTimersByTimeAsync(10_000);
    expect(store.selectSignal(selectTutorialActionPending)()).toBe(false);
    expect(store.selectSignal(selectTutorialActionError)()).toBeTruthy();
    // Fails if a request is still open, so it proves that no PATCH followed the failed GET.
    api.verify();
  });

  it('sends a token until the API has it, and once only', async () => {
    await turnOn();
    const [lost] = await receive('abc');
    // A refused token isn't stored, so the next run has to send it again.
    lost.flush('', { status: 500, statusText: 'Down' });
    await settle();

    await turnOn();
    // `more` would hold a second request if the subscription of the first run were still alive.
    const [sent, ...more] = await receive('abc');
    expect(more).toEqual([]);
    sent.flush({});
    await settle();

    await turnOn();
    // The API has 'abc' by now, so it causes no request. 'new' differs from what is stored and
    // does.
    expect(await receive('abc')).toEqual([]);
    expect(await receive('new')).toHaveLength(1);
  });

  it('tells the API whose phone it is whenever another member has had it', async () => {
    // The third round matters most: 7 has registered this very token before, but 8 has had the
    // phone since.
    for (const member of [7, 8, 7]) {
      logIn(member);
      vi.advanceTimersByTime(1000);
      await turnOn();
      const [sent] = await receive('abc');
      expect(sent.request.body.member_id).toBe(member);
      sent.flush({});
      await settle();
    }
    // The subscription of the last round outlives the logout. The token still reaches it and is
    // dropped, as the session no longer belongs to that member.
    store.dispatch(AuthApiActions.logout());
    expect(await receive('new')).toEqual([]);
  });

  it('registers nothing for a member who has logged out meanwhile', async () => {
    // Logs the member out between the question for permission and the sign-in, just before the
    // service compares the sessions.
    TestBed.inject(DeviceInfoService).read = async () => {
      store.dispatch(AuthApiActions.logout());
      return device;
    };
    await TestBed.inject(PushRegistrationService).turnNotifications();
    expect(push.signIn).not.toHaveBeenCalled();
  });

  // A final refusal switches off the general setting and passes on the other two as they are. If
  // that one is off already, or the phone may still be asked again, there is nothing to send.
  it.each([
    { phone: 'denied', general: true, expected: [inform(0, true, false)] },
    { phone: 'denied', general: false, expected: [] },
    { phone: 'prompt-with-rationale', general: true, expected: [] },
  ])('registers no phone that refuses ($phone, on: $general)', async ({ phone, general, expected }) => {
    // The refusal goes by the settings in the store and doesn't ask the API for them, so they have
    // to be there beforehand.
    store.dispatch(
      AuthApiActions.getNotificationSettingsSuccess({ settings: settings(general, true, false) }),
    );
    push.requestPermission.mockResolvedValue('denied');
    push.permission.mockResolvedValue(phone);
    await TestBed.inject(PushRegistrationService).turnNotifications();
    // Matches whatever was requested, so an empty list also rules out a GET or a device record.
    expect(api.match(() => true).map(({ request }) => request.body)).toEqual(expected);
    expect(push.register).not.toHaveBeenCalled();
  });

  it('reports what the phone could not do', async () => {
    const error = new Error('No push service');
    push.register.mockRejectedValue(error);
    await TestBed.inject(PushRegistrationService).turnNotifications();
    expect(store.selectSignal(selectTutorialActionError)()).toBe(error);
    // The rejection comes before the settings are asked for, so no request may be open.
    api.verify();
  });
});
