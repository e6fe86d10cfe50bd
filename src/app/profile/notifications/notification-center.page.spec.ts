/*
 * Runs the notification page with its real effects and store against a fake HTTP backend. The
 * setup logs a member in and creates the page, which starts loading at once; `load` then answers
 * those two requests. After that the tests tap toggles, answer what was sent and look at the
 * switches, the messages and the open requests. The alerts, the device and the backend are the
 * only parts replaced by name here.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { MemberSettingsEffects } from '@app/account/member/member-settings.effects';
import { provideProfile } from '@app/account/member/store/provide-profile';
import { DeviceInfoService } from '@app/core/phone/device-info.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { MemberInterestsEffects } from './member-interests.effects';
import { NotificationCenterPreferencesComponent } from './notification-center.page';

describe('NotificationCenterPreferencesComponent', () => {
  const alerts = { presentToast: vi.fn(), tellFailure: vi.fn() };
  // The opposite of what the two phone interests below say, so that a test can tell which source a
  // switch follows.
  const settings = { general_notification_enabled: true, flm_answer_notification_enabled: false };
  const interest = (id: string, method: string, subscribed: boolean) => ({
    id,
    name: id,
    method,
    subscribed,
  });
  const interests = [
    interest('general_notification', 'PUSH', false),
    interest('flex', 'PUSH', true),
    interest('hotel_deals', 'EMAIL', true),
  ];
  let page: ComponentFixture<NotificationCenterPreferencesComponent>;
  let api: HttpTestingController;

  // One wait may end before a follow-up promise or request has begun, hence several in a row.
  const settle = async () => {
    for (let turn = 0; turn < 5; turn++) await page.whenStable();
  };
  const toggles = () => [...(page.nativeElement as HTMLElement).querySelectorAll('ion-toggle')];
  const states = () => toggles().map(({ textContent, checked }) => [textContent.trim(), checked]);
  // Places count through both sections: 0 and 1 are push, 2 is mail.
  const tap = (place: number, checked: boolean) =>
    toggles()[place].dispatchEvent(new CustomEvent('ionChange', { detail: { checked } }));
  /** The only request that is under way. */
  const next = async () => {
    await settle();
    // Fails on no request and also on two, so it proves that changes aren't sent side by side.
    return api.expectOne(() => true);
  };

  beforeEach(async () => {
    // The alert mocks are shared by all tests, so their calls must not carry over.
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(MemberInterestsEffects, MemberSettingsEffects),
        provideProfile(),
        { provide: AlertHelper, useValue: alerts },
        { provide: DeviceInfoService, useValue: { read: async () => ({ uuid: 'phone' }) } },
      ],
    });
    const member = { id: 1, email: 'ana+trips@post.example' };
    // Has to come before the page is created, because its constructor already asks for the
    // interests by the member's address.
    TestBed.inject(Store).dispatch(AuthApiActions.loginSuccess({ user: { member, account: {} } }));
    api = TestBed.inject(HttpTestingController);
    page = TestBed.createComponent(NotificationCenterPreferencesComponent);
    await settle();
  });

  async function load() {
    api.expectOne(({ url }) => url.endsWith('interests?email=ana%2Btrips%40post.example')).flush(interests);
    api.expectOne(({ url }) => url.endsWith('settings.json')).flush(settings);
    await settle();
  }

  it('shows what this phone gets, and what the member has subscribed to', async () => {
    await load();
    expect(states()).toEqual([
      ['general_notification', true],
      ['flex', false],
      ['hotel_deals', true],
    ]);
  });

  it('saves quick changes one after the other, and ends where the last one was', async () => {
    await load();
    // All three taps come before the first save runs. That save finds the last wish, false, and
    // sends it; the two behind it find no wish left and send nothing.
    for (const checked of [false, true, false]) tap(2, checked);
    const change = await next();
    expect(change.request.body).toEqual({ name: 'hotel_deals', subscribed: false });
    change.flush({ interests: [interests[0], interests[1], interest('hotel_deals', 'EMAIL', false)] });
    await settle();
    // Nothing more was sent for the second and third tap.
    api.verify();
    expect(states()[2]).toEqual(['hotel_deals', false]);
    expect(alerts.presentToast).toHaveBeenCalledOnce();
  });

  it('tells the settings of the phone first, and goes back when they are refused', async () => {
    await load();
    tap(1, true);
    const { request } = await next().then(
      (sent) => (sent.flush('', { status: 422, statusText: 'No' }), sent),
    );
    // `flex` fills both flm fields and comes from the tap, while `notification` comes from the
    // settings.
    expect(request.body).toMatchObject({
      device_uuid: 'phone',
      notification: true,
      notificationFlmRequest: true,
      notificationFlmAnswer: true,
    });
    await settle();
    // The wish is gone, so the switch is back at the false of the settings.
    expect(states()[1]).toEqual(['flex', false]);
    expect(alerts.tellFailure).toHaveBeenCalledOnce();
  });

  it.each([0, 1])('says nothing of what the end of the session has cut off (%i)', async (place) => {
    await load();
    // The second switch is off already, but a tap is saved without comparing it to the held state.
    tap(place, false);
    await next();
    TestBed.inject(Store).dispatch(AuthApiActions.logout());
    await settle();
    // The phone's settings were under way, and the interest that would have followed them is not
    // sent.
    api.verify();
    expect([alerts.presentToast, alerts.tellFailure].map(({ mock }) => mock.calls.length)).toEqual([0, 0]);
  });

  it('offers another try when there is nothing to show', async () => {
    for (const request of api.match(() => true)) request.flush('', { status: 500, statusText: 'Down' });
    await settle();
    (page.nativeElement as HTMLElement).querySelector<HTMLElement>('.failed ion-button')!.click();
    await settle();
    // The button has to ask for both again, or `load` would find no requests to answer.
    await load();
    expect(states()).toHaveLength(3);
  });
});
