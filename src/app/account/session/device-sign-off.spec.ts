import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { Subject } from 'rxjs';
import { DeviceInfoService } from '@app/core/phone/device-info.service';
import { NetworkStatusService } from '@app/core/phone/network-status.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { DeviceEffects } from '@app/core/store/shared/device/device.effects';
import { deviceRecord } from '@app/core/store/shared/device/device.model';
import { DeviceActions } from '@app/core/store/shared/shared.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { SessionEffects } from './session.effects';

describe('the phone of a member who has gone', () => {
  const device = {
    uuid: 'phone',
    model: 'P9',
    platform: 'android',
    osVersion: '16',
    isVirtual: false,
  } as const;
  let network: Subject<boolean>;
  let store: Store;
  const settle = async () => {
    await vi.dynamicImportSettled();
    await vi.advanceTimersByTimeAsync(10);
  };

  function start() {
    network = new Subject();
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(SessionEffects, DeviceEffects),
        { provide: DeviceInfoService, useValue: { read: async () => device } },
        { provide: NetworkStatusService, useValue: { changes$: network, online: true } },
      ],
    });
    store = TestBed.inject(Store);
  }

  function logIn(id: number) {
    const member = { id, member_id: id };
    store.dispatch(AuthApiActions.loginSuccess({ user: { member, account: {} } as User }));
  }

  /** The records that have gone out since the last look. */
  const sent = async (): Promise<TestRequest[]> => {
    await settle();
    return TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith('/api/v1/device.json'));
  };
  const inWords = (records: TestRequest[]) =>
    records.map(({ request }) => `${request.body.member_id} ${request.body.status}`);

  beforeEach(() => {
    vi.useFakeTimers();
    localStorage.clear();
    start();
    logIn(7);
  });

  it('is switched off before it is registered for the next one, however slow that is', async () => {
    store.dispatch(AuthApiActions.logout());
    const [off] = await sent();
    expect(off.request.body).toMatchObject({
      member_id: 7,
      status: 'disabled',
      firebaseToken: '',
      registrationId: null,
      uuid: 'phone',
    });
    logIn(8);
    store.dispatch(DeviceActions.updateInformation({ request: deviceRecord(device, '3', 8, 'token') }));
    expect(await sent()).toEqual([]);
    off.flush({});
    expect(inWords(await sent())).toEqual(['8 active']);
  });

  it('is also switched off when somebody else logs in without a logout', async () => {
    logIn(8);
    expect(inWords(await sent())).toEqual(['7 disabled']);
  });

  it.each([
    ['as soon as there is a network', () => network.next(true), ['7 disabled']],
    ['after the next start', () => (TestBed.resetTestingModule(), start()), ['7 disabled']],
    ['not when its member is back', () => (logIn(7), network.next(true)), []],
  ])('is switched off later: %s', async (_when, happen, expected) => {
    store.dispatch(AuthApiActions.logout());
    (await sent())[0].error(new ProgressEvent('error'));
    await settle();
    happen();
    expect(inWords(await sent())).toEqual(expected);
  });

  it('stays with the next member, whose record was on its way when it was to be switched off again', async () => {
    store.dispatch(AuthApiActions.logout());
    (await sent())[0].error(new ProgressEvent('error'));
    await settle();
    logIn(8);
    store.dispatch(DeviceActions.updateInformation({ request: deviceRecord(device, '3', 8, 'token') }));
    const [ofNext] = await sent();
    network.next(true);
    expect(await sent()).toEqual([]);
    ofNext.flush({});
    expect(inWords(await sent())).toEqual([]);
  });

  it('is switched off once', async () => {
    store.dispatch(AuthApiActions.logout());
    (await sent())[0].flush({});
    await settle();
    network.next(true);
    expect(await sent()).toEqual([]);
  });
});
