/*
 * Drives the intro page through its login button, with the action sheet, the alerts and the
 * platform sign-in replaced by stubs that record or answer at once. What a test passes to
 * openLogin is what the sheet reports as tapped. From there the page's own code runs on, to the
 * login page, to a dispatched login or to nothing. Failures of the API are played in by hand, and
 * the tests then look at the navigation and at the alerts shown.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { AlertController } from '@ionic/angular/alert-controller';
import { Platform } from '@ionic/angular/platform';
import type { ActionSheetOptions, AlertOptions } from '@ionic/angular';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { ThirdPartyHelper } from '@app/account/session/social/third-party.helper';
import { PlatformService } from '@app/core/phone/platform.service';
import { AuthApiActions, LoginPageActions } from '@app/core/store/auth/auth.actions';
import { AppConfig } from '@app/core/store/shared/app-config/app-config.model';
import { AppConfigActions } from '@app/core/store/shared/shared.actions';
import { answerByHand } from '@app/testing/answer-by-hand';
import { provideTestPage } from '@app/testing/provide-test-page';
import { IntroPageComponent } from './intro.page';

interface Situation {
  config?: AppConfig;
  phone?: 'web' | 'ios' | 'android';
  width?: number;
  /** What the sign-in of a platform gives. */
  token?: string;
}

async function open({ config, phone = 'web', width = 390, token = 'token-1' }: Situation = {}) {
  const sheets: ActionSheetOptions[] = [];
  const alerts: AlertOptions[] = [];
  // Shared by the sheets of one test. openLogin sets it before the click, and the stub reads it
  // only when the page asks how the sheet was dismissed.
  let tapped: unknown;
  TestBed.configureTestingModule({
    providers: [
      provideTestPage(),
      provideRouter([{ path: '**', children: [] }]),
      {
        provide: ActionSheetController,
        useValue: {
          create: async (options: ActionSheetOptions) => {
            sheets.push(options);
            // One function serves both dismissals and resolves at once, so the page, which waits
            // for both after a social choice, does not hang.
            const dismissed = async () => ({ data: tapped });
            return { present: vi.fn(), onWillDismiss: dismissed, onDidDismiss: dismissed };
          },
        },
      },
      {
        provide: AlertController,
        useValue: {
          create: async (options: AlertOptions) => ({
            // Recorded when presented, so an alert that is created but not shown would not count.
            present: () => alerts.push(options),
            onWillDismiss: vi.fn(),
            onDidDismiss: vi.fn(),
          }),
        },
      },
      { provide: PlatformService, useValue: { name: phone } },
      { provide: ThirdPartyHelper, useValue: { getAuthToken: async () => token } },
    ],
  });
  // The page picks the long or the short label by this width; the default of 390 gives the short
  // one.
  vi.spyOn(TestBed.inject(Platform), 'width').mockReturnValue(width);
  const store = TestBed.inject(Store);
  // Without this dispatch the page runs as it does before the configuration has come, which is a
  // case of its own.
  if (config) store.dispatch(AppConfigActions.getAppConfigSuccess({ config }));

  const fixture = TestBed.createComponent(IntroPageComponent);
  await fixture.whenStable();
  const openLogin = async (choice?: unknown) => {
    tapped = choice;
    fixture.nativeElement.querySelector('ion-button').click();
    // A turn of the timer queue lets the page's chain of awaited promises run out before the sheet
    // or the address is looked at.
    await new Promise((done) => setTimeout(done));
    // Undefined if no sheet has been made. The texts are compared as translation keys.
    return sheets.at(-1)?.buttons?.map((button) => (typeof button === 'string' ? button : button.text));
  };
  return { openLogin, sheets, alerts, store };
}

describe('IntroPageComponent', () => {
  const key = (name: string) => `login_page.third_parties.title_${name}`;
  const always = [key('email_short'), 'cancel'];

  // Apple needs an iPhone as well as its switch, so "1" does not bring it to Android. There
  // Facebook is missing because a configuration without its switch counts as off. With no
  // configuration at all the switches are not asked.
  it.each<[string, Situation, string[]]>([
    ['before the configuration is there', {}, [...always, key('facebook'), key('google')]],
    ['on an iPhone', { phone: 'ios' }, [...always, key('facebook'), key('google'), key('apple')]],
    [
      'on an Android phone',
      { phone: 'android', config: { login_google_enabled: '1', login_apple_enabled: '1' } },
      [...always, key('google')],
    ],
    [
      'with switches that are not "1"',
      { phone: 'ios', config: { login_google_enabled: '0', login_facebook_enabled: 'true' } },
      always,
    ],
    ['on a screen 400 wide', { width: 400, config: {} }, always],
    ['on a wider one', { width: 401, config: {} }, [key('email'), 'cancel']],
  ])('offers the ways to log in %s', async (_case, situation, entries) => {
    const { openLogin } = await open(situation);
    expect(await openLogin()).toEqual(entries);
  });

  it('offers them once to a member who taps twice', async () => {
    const { openLogin, sheets } = await open();
    // Both clicks happen in the same turn, before the page has got past its first await, so the
    // second one meets the flag that the first has set.
    await Promise.all([openLogin(), openLogin()]);
    expect(sheets).toHaveLength(1);
  });

  it('opens the login page for the first of them', async () => {
    const { openLogin } = await open();
    await openLogin('Email');
    expect(TestBed.inject(Router).url).toBe('/login');
  });

  /** A social sign-in that the API refuses. */
  async function fail(error: unknown) {
    const page = await open();
    // Set up before the tap, so that the login stays open until the test itself hands in the
    // failure.
    const answer = answerByHand(LoginPageActions.loginThirdParty);
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl');
    await page.openLogin('Google');
    answer(AuthApiActions.loginFailure({ error }));
    await new Promise((done) => setTimeout(done));
    return { ...page, navigate };
  }

  it('lets a member without a linked account log in and link it, and keeps the token out of the address', async () => {
    const { navigate, alerts } = await fail({ error: { error_code: 'InvalidLogin' } });
    // The address is the bare path; platform and token travel in the second argument, the
    // navigation's extras.
    expect(navigate.mock.calls).toEqual([['/login', { info: { platform: 'Google', token: 'token-1' } }]]);
    expect(alerts).toEqual([]);
  });

  it.each([
    ['an account that is not verified', { error_code: 'VerifyAccount' }, 'Please verify'],
    ['an expired token', { error_code: 'TokenExpired' }, 'Try another way'],
    ['a lost connection', { internet_error: 'No network' }, undefined],
  ])('tells of %s and stays', async (_case, error, error_description) => {
    // The code lies in the inner error and the description beside it, so the page has to merge
    // both levels to find the message. The lost connection has no description, and its text comes
    // from the inner internet_error.
    const { alerts, navigate } = await fail({ error, error_description });
    const message = error_description ?? 'No network';
    expect(alerts).toMatchObject([{ header: 'error', message, buttons: ['ok'] }]);
    expect(navigate).not.toHaveBeenCalled();
  });

  it('says nothing where the failure is empty', async () => {
    // With null there is neither a code to compare nor a reason to show, so both branches are
    // passed over.
    expect((await fail(null)).alerts).toEqual([]);
  });

  it('does nothing after a cancelled sign-in', async () => {
    const { openLogin } = await open({ token: '' });
    const login = vi.fn();
    // Listens to the actions themselves, so a login would be noticed even though nothing here
    // answers it.
    TestBed.inject(Actions).pipe(ofType(LoginPageActions.loginThirdParty)).subscribe(login);
    await openLogin('Facebook');
    expect(login).not.toHaveBeenCalled();
  });
});
