/*
 * Runs the helper against a real auth store, with fakes for the recorder and the remote
 * configuration. A member is logged in before each test; the test then sets the configuration and
 * calls the helper. The recorder's calls and the helper's answers show who is recorded, how long a
 * decision holds and where failures end.
 */
import { TestBed } from '@angular/core/testing';
import { combineReducers, provideStore, Store } from '@ngrx/store';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { authReducers } from '@app/core/store/auth/auth.reducer';
import { User } from '@app/core/store/auth/session.model';
import { SmartlookSdk } from '@app/core/vendors/smartlook.sdk';
import { RemoteConfigService } from './remote-config.service';
import { SmartlookHelper } from './smartlook.helper';

describe('SmartlookHelper', () => {
  const recorder = {
    available: true,
    start: vi.fn(),
    stop: vi.fn(),
    identify: vi.fn(),
    track: vi.fn(),
    isRecording: vi.fn(),
  };
  // The fake service looks this up at each call, so a test can swap the configuration after the
  // helper exists. Nothing resets it between tests: each one assigns its own.
  let config: Record<string, string>;
  let helper: SmartlookHelper;

  // The given id becomes orvo_user_id, the number that is looked for in the configured list. The
  // member's other id stays 7.
  const logIn = (id: number) =>
    TestBed.inject(Store).dispatch(
      AuthApiActions.loginSuccess({
        user: {
          member: { id: 7, orvo_user_id: id, first_name: 'Ada', last_name: 'Lind', email: 'ada@example.com' },
          account: { employeeNumber: '4711', airlineCode: 'UA' },
        } as User,
      }),
    );

  beforeEach(() => {
    // All tests share one recorder object. Without the reset, counted calls and rejections set by
    // one test would carry over to the next.
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideStore({ auth: combineReducers(authReducers) }),
        { provide: SmartlookSdk, useValue: recorder },
        {
          provide: RemoteConfigService,
          useValue: { fetchAndActivate: async () => undefined, value: (key: string) => config[key] },
        },
      ],
    });
    helper = TestBed.inject(SmartlookHelper);
    logIn(42);
  });

  // The list [4,2] shows that ids are compared as whole numbers: 42 is not in it. With no switch
  // at all the decision throws, yet both calls of the helper still resolve.
  it.each([
    ['everyone', { initSmartlook: 'true' }, true],
    ['nobody', { initSmartlook: 'false' }, false],
    ['everyone, for an empty list', { initSmartlook: 'true', memberSmartlook: '{"members":[]}' }, true],
    ['a listed member', { initSmartlook: 'true', memberSmartlook: '{"members":[42]}' }, true],
    ['other members alone', { initSmartlook: 'true', memberSmartlook: '{"members":[4,2]}' }, false],
    ['a listed member, switched off', { initSmartlook: 'false', memberSmartlook: '{"members":[42]}' }, false],
    ['nobody while the switch is unknown', {}, false],
  ])('records %s', async (_, values, recorded) => {
    config = values;
    await helper.startSmartlook();
    await helper.customRevenueEvent('Room Total', 120);
    // The flag serves as a number: true expects one start, false expects none.
    expect(recorder.start).toHaveBeenCalledTimes(+recorded);
    expect(recorder.track.mock.calls).toEqual(
      recorded ? [['Revenue Event', { type: 'Room Total', revenue: 120 }]] : [],
    );
  });

  it('decides for each member afresh, and once', async () => {
    config = { initSmartlook: 'true', memberSmartlook: '{"members":[42]}' };
    expect(await helper.isRecordeableMember()).toBe(true);
    logIn(43);
    expect(await helper.isRecordeableMember()).toBe(false);
    // Member 43 was turned down under the list [42]. That answer is kept, so a list that now names
    // 43 changes nothing.
    config = { initSmartlook: 'true', memberSmartlook: '{"members":[43]}' };
    expect(await helper.isRecordeableMember()).toBe(false);
  });

  it('tells the recorder who the member is', async () => {
    config = { initSmartlook: 'true' };
    await helper.startSmartlook();
    expect(recorder.identify).toHaveBeenCalledWith({
      identifier: '4711',
      name: 'Ada Lind',
      email: 'ada@example.com',
      properties: {
        airline: 'UA',
        hotelID: '42',
        webappID: '7',
        appVersion: expect.stringMatching(/^\d+\.\d+/),
      },
    });
  });

  it('keeps failures of the recorder from callers', async () => {
    config = { initSmartlook: 'true' };
    const failure = new Error('no plugin');
    recorder.start.mockRejectedValue(failure);
    recorder.stop.mockRejectedValue(failure);
    recorder.track.mockRejectedValue(failure);
    recorder.isRecording.mockRejectedValue(failure);
    // The failure comes back as the result, the very same error object, instead of as a rejection.
    expect(await helper.startSmartlook()).toBe(failure);
    await expect(helper.customEvent('Login Success')).resolves.toBeUndefined();
    await expect(helper.stopRecording()).resolves.toBeUndefined();
    expect(await helper.isRecording()).toBe(false);
  });
});
