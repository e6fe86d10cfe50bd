/*
 * Renders the security dialogue for various members, features and platforms and compares its rows
 * with the expected texts. Each case then receives different features late and checks that the
 * number of rows has stayed the same. The store is filled before the component is created, because
 * the component reads part of it just once, at that moment.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { PlatformService } from '@app/core/phone/platform.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { AppConfigActions, FeatureFlagsActions } from '@app/core/store/shared/shared.actions';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { LoginAndSecurityComponent } from './login-and-security.component';

/**
 * `mfaEmail` makes this member enrolled, so 'mfa.enabled' is expected unless a case replaces
 * `account`.
 */
const session = { member: { id: 1, confirmed: true }, account: { mfaEmail: 1 } } as User;
const traveler = { invitedTravelerInfo: { invitedTravelerSelected: { airlineCode: 'NV' } } } as Partial<User>;
const [status, password] = ['mfa.2_step_security', 'change_password.title'];
const [connect, disconnect] = ['connect', 'disconnect'].map((what) => `login_page.third_parties.${what}`);
const deletion = 'delete_account.link';

describe('LoginAndSecurityComponent', () => {
  // The columns are the name, the changes to the session, the feature flags, the platform and the
  // expected rows. Null flags mean that none were loaded: the social rows then show bare names, as
  // neither connect nor disconnect is known to apply.
  it.each<[string, Partial<User>, string[] | null, 'android' | 'ios', string[]]>([
    [
      'of an enrolled member',
      {},
      ['mfa', 'google_linked'],
      'android',
      [`${status} mfa.enabled`, password, disconnect, connect, deletion],
    ],
    [
      'on an iPhone',
      {},
      ['mfa', 'apple_linked'],
      'ios',
      [`${status} mfa.enabled`, password, connect, connect, disconnect, deletion],
    ],
    [
      'of a record that does not say whether they are enrolled',
      { account: {} as User['account'] },
      ['mfa'],
      'android',
      [`${status} mfa.not_enabled`, password, connect, connect, deletion],
    ],
    [
      'while the features are unknown',
      {},
      null,
      'android',
      [`${status} mfa.enabled`, password, 'Google', 'Facebook', deletion],
    ],
    ['without 2-Step Security', {}, [], 'android', [password, connect, connect, deletion]],
    ['of partner staff', { is_partner: true }, [], 'android', [password, connect, connect]],
    ["of who travels on another's benefits", traveler, [], 'android', [password, connect, connect]],
  ])('shows the rows %s', async (_case, change, featureFlags, name, rows) => {
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        provideTestDialogue(),
        { provide: PlatformService, useValue: { name, isNative: true } },
      ],
    });
    const store = TestBed.inject(Store);
    // The spread replaces whole top-level keys: `account: {}` takes `mfaEmail` away rather than
    // merging with it.
    store.dispatch(AuthApiActions.loginSuccess({ user: { ...session, ...change }, thirdPartyParams: null }));
    const config = { login_google_enabled: '1', login_facebook_enabled: '1', login_apple_enabled: '1' };
    store.dispatch(AppConfigActions.getAppConfigSuccess({ config }));
    // An empty list is still dispatched, since knowing that there are no features differs from not
    // knowing.
    if (featureFlags) store.dispatch(FeatureFlagsActions.loadFeatureFlagsSuccess({ featureFlags }));
    const fixture = TestBed.createComponent(LoginAndSecurityComponent);
    await fixture.whenStable();

    const shown = () =>
      [...(fixture.nativeElement as HTMLElement).querySelectorAll('.guard, ion-item')].map((row) =>
        row.textContent.replace(/\s+/g, ' ').trim(),
      );
    expect(shown()).toEqual(rows);

    // What comes late moves no row under a finger.
    store.dispatch(
      FeatureFlagsActions.loadFeatureFlagsSuccess({ featureFlags: featureFlags?.length ? [] : ['mfa'] }),
    );
    await fixture.whenStable();
    // The flags were turned round: a filled list became empty, an empty or unknown one became
    // ['mfa']. Only the count is compared, because texts may change, as when 'google_linked' goes
    // and disconnect turns into connect.
    expect(shown()).toHaveLength(rows.length);
  });
});
