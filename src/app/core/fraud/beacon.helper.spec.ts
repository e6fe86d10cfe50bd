/*
 * Runs BeaconHelper against a real store and reducer, with the phone's beacon and the web script
 * replaced by mocks. The phone mock remembers the id it was last given, so a test can make it lose
 * or swap that id behind the app's back. Each test picks phone or web and the switch from the API,
 * then compares the calls made with the id and flag left in the store.
 */
import { TestBed } from '@angular/core/testing';
import { provideState, provideStore, Store } from '@ngrx/store';
import { FraudBeaconService } from '@app/core/phone/fraud-beacon.service';
import { PlatformService } from '@app/core/phone/platform.service';
import { environment } from '@app/core/settings/environment';
import { RiskifiedScript } from '@app/core/vendors/riskified.script';
import { setBeaconSessionId } from './beacon.actions';
import { BeaconHelper } from './beacon.helper';
import { beaconReducer } from './beacon.reducer';

/**
 * A random UUID of version 4, the form that crypto.randomUUID gives.
 */
const uuid = /^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/;
const broken = () => Promise.reject(new Error('No such plugin'));

describe('BeaconHelper', () => {
  /** What the phone's beacon runs with. */
  let running: string;
  // Starting and updating both change the running id, as the helper compares it with the stored
  // one. Deleting fails each time, so the logout test also shows that the helper does not pass
  // this failure on.
  const phone = {
    getSessionToken: vi.fn(async () => running),
    startBeacon: vi.fn(async (id: string) => void (running = id)),
    updateSessionToken: vi.fn(async (id: string) => void (running = id)),
    deleteSessionToken: vi.fn(broken),
    resetFlags: vi.fn(async () => undefined),
    logRequest: vi.fn(async () => undefined),
  };
  const script = { start: vi.fn() };

  // Call it once per test, before anything else is injected. It forgets the running id and the
  // counted calls, because the mocks are shared by all tests.
  function beaconOn(where: 'phone' | 'web', riskified_enabled = '1') {
    running = '';
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideStore({ shared: () => ({ appConfig: { config: { riskified_enabled } } }) }),
        provideState('hotel', { beacon: beaconReducer }),
        { provide: PlatformService, useValue: { isNative: where === 'phone' } },
        { provide: FraudBeaconService, useValue: phone },
        { provide: RiskifiedScript, useValue: script },
      ],
    });
    return TestBed.inject(BeaconHelper);
  }

  it('starts the beacon of a phone once, for as long as it runs with the id that the app knows', async () => {
    const helper = beaconOn('phone');
    const first = await helper.setupRiskifiedBeacon();
    expect(first).toMatch(uuid);
    // On a phone the argument makes no difference: the ids agree and the flag is set, so the
    // running session is given back.
    expect(await helper.setupRiskifiedBeacon(true)).toBe(first);
    expect(phone.startBeacon.mock.calls).toEqual([[first]]);

    // Either a beacon without an id or one with a foreign id leads to a new start.
    for (const lost of ['', 'another']) {
      running = lost;
      const next = await helper.setupRiskifiedBeacon();
      expect(next).not.toBe(first);
      expect([running, helper.getSessionId(), helper.isBeaconStarted()]).toEqual([next, next, true]);
    }
    expect(script.start).not.toHaveBeenCalled();
  });

  // The helper writes to the store only after the phone has started, so a failed start leaves the
  // state as it was at first.
  it('tells whoever waits that the beacon of a phone has not started, and keeps no id', async () => {
    const helper = beaconOn('phone');
    phone.startBeacon.mockImplementationOnce(broken);
    await expect(helper.setupRiskifiedBeacon()).rejects.toThrow('No such plugin');
    expect([helper.getSessionId(), helper.isBeaconStarted()]).toEqual([undefined, false]);
  });

  // Without the argument the caller still gets an id, but no script starts and the store keeps
  // nothing. With it each call makes a new session, since the phone mock has no running id that
  // could match.
  it('starts a script on the web, anew for each checkout and for nothing else', async () => {
    const helper = beaconOn('web');
    await helper.setupRiskifiedBeacon();
    expect(helper.getSessionId()).toBeUndefined();
    const ids = [await helper.setupRiskifiedBeacon(true), await helper.setupRiskifiedBeacon(true)];
    expect(script.start.mock.calls).toEqual(ids.map((id) => [id]));
    expect(new Set(ids).size).toBe(2);
    expect(helper.getSessionId()).toBe(ids[1]);
  });

  // A session that has begun is updated, on the web too. Otherwise the helper falls back to a
  // setup not meant for the web: the phone starts its beacon, while the web only hands out an id
  // that is not stored.
  it.each([
    ['phone', true, { updated: 1, started: 0 }],
    ['phone', false, { updated: 0, started: 1 }],
    ['web', true, { updated: 1, started: 0 }],
    ['web', false, { updated: 0, started: 0 }],
  ] as const)('after a booking on the %s, begun %s, there is a new session', async (where, begun, calls) => {
    const helper = beaconOn(where);
    // The id is enough, as the reducer sets the started flag along with it.
    if (begun) TestBed.inject(Store).dispatch(setBeaconSessionId({ sessionId: 'first' }));
    const next = await helper.updateSessionId();
    expect(next).toMatch(uuid);
    expect(helper.getSessionId()).toBe(calls.updated || calls.started ? next : undefined);
    expect(phone.updateSessionToken).toHaveBeenCalledTimes(calls.updated);
    expect(phone.startBeacon).toHaveBeenCalledTimes(calls.started);
    expect(script.start).not.toHaveBeenCalled();
  });

  // With the switch off the helper returns before it touches the store, so 'first' stays and still
  // counts as started.
  it.each([
    ['1', ''],
    ['0', 'first'],
  ])('with the switch at "%s" a logout leaves the session "%s"', async (enabled, left) => {
    const helper = beaconOn('phone', enabled);
    TestBed.inject(Store).dispatch(setBeaconSessionId({ sessionId: 'first' }));
    await helper.deleteSessionId();
    expect([helper.getSessionId(), helper.isBeaconStarted()]).toEqual([left, !!left]);
    // A start does so in any case.
    await helper.resetFlags();
    // Resetting does not ask for the switch, so the id goes even where the logout has left it.
    expect(helper.getSessionId()).toBe('');
    expect(phone.resetFlags).toHaveBeenCalled();
  });

  it.each([
    ['by the API', 'phone', '0', {}],
    ['without an account at the service', 'phone', '1', { riskifiedShop: '' }],
    ['without a script on the web', 'web', '1', { riskifiedScript: '' }],
  ] as const)('does nothing while it is off %s', async (_case, where, enabled, settings) => {
    // The settings are one shared object, changed in place and put back afterwards. They have to
    // change before the helper first reads them: its computed signal does not notice changes to a
    // plain object.
    const before = { ...environment };
    onTestFinished(() => void Object.assign(environment, before));
    Object.assign(environment, settings);

    const helper = beaconOn(where, enabled);
    expect([await helper.setupRiskifiedBeacon(true), await helper.updateSessionId()]).toEqual([
      undefined,
      undefined,
    ]);
    await helper.trackScreen();
    await helper.deleteSessionId();
    for (const operation of [...Object.values(phone), script.start]) expect(operation).not.toHaveBeenCalled();
    expect(helper.getSessionId()).toBeUndefined();
  });
});
