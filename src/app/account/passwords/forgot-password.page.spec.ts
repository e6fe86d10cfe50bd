/*
 * Drives the forgot-password page through a real router and store, with HTTP, alerts, analytics
 * and the action sheet replaced. A test opens the page, names an account, picks a way on the
 * sheet, and answers each request by its path. The helpers depend on that order: `open` creates
 * the page and backend, the look-up brings up the sheet, and only then does `choose` act on the
 * present sheet. The last group also fakes the date and keeps local storage between two openings,
 * to follow a block over time.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import type { ActionSheetButton } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { environment } from '@app/core/settings/environment';
import { ResetPasswordActions } from '@app/core/store/auth/auth.actions';
import { Airline } from '@app/core/store/shared/airlines/airline.model';
import { AirlinesActions, AppConfigActions } from '@app/core/store/shared/shared.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { ForgotPasswordComponent } from './forgot-password.page';

@Component({ template: '' })
class Page {}

/**
 * The code stays in lower case while the display name shows it in capitals: `airline(7, 'ok',
 * 'Okrela Air')` gives "Okrela Air (OK)". So the tests also cover that the page raises the code
 * itself.
 */
const airline = (id: number, code: string, name: string) =>
  ({ id, code, name, display_name: `${name} (${code.toUpperCase()})` }) as Airline;
const okrela = airline(7, 'ok', 'Okrela Air');
/**
 * Its code is cut to "OK" for the look-up and for sending, which leads to airline 7 instead of 8.
 */
const retirees = airline(8, 'okr', 'Okrela Air Retirees');

/**
 * With both ways open the sheet offers both buttons, so a test may choose either.
 */
const found = { user_exist: true, notification_opt: { email: true, phone_number: true } };
const lookUpPath = '/api/v1/verify_user';
const linkPath = '/api/v1/members/reset_password.json';
const codePath = '/api/v1/mms_reset_password/generate_verification_code';
const checkPath = '/api/v1/mms_reset_password/validate_verification_code';
const refused = { status: 422, statusText: 'refused' };

describe('ForgotPasswordComponent', () => {
  const alerts = { tellFailure: vi.fn() };
  const analytics = { logPageView: vi.fn(), logEvent: vi.fn() };
  let backend: HttpTestingController;
  let harness: RouterTestingHarness;
  let page: ForgotPasswordComponent;
  // Filled in when the page waits for the sheet to close, so it can be called only after a look-up
  // that found somebody.
  let choose: (way: 'Email' | 'SMS') => Promise<void>;

  const text = () => harness.routeNativeElement?.textContent ?? '';

  /** As in a new run of the app, of which local storage is what the last one left. */
  async function open(params: string, block_guest_attempts = '3|30') {
    vi.clearAllMocks();
    const actionSheet = async ({ buttons }: { buttons: ActionSheetButton[] }) => {
      const onDidDismiss = () =>
        new Promise((resolve) => {
          choose = async (way) => {
            // The sheet resolves with the button itself, because the page reads `data` from the
            // result and the buttons carry their medium under that name. A way that was not
            // offered would resolve with undefined, and the page would fail on reading it.
            resolve(buttons.find(({ text }) => text === way));
            await settled();
          };
        });
      return { present: async () => undefined, onDidDismiss };
    };
    // A second `open` within one test needs a new injector, or the store and the page's services
    // would carry over and it would be no restart.
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        provideTestPage(),
        provideRouter([
          { path: 'forgot-password', component: ForgotPasswordComponent },
          { path: 'password/edit', component: Page },
        ]),
        { provide: AlertHelper, useValue: alerts },
        { provide: AnalyticsService, useValue: analytics },
        { provide: ActionSheetController, useValue: { create: actionSheet } },
      ],
    });
    const store = TestBed.inject(Store);
    // The page asks whether it is blocked while it is being constructed, so the rule has to be in
    // the store before the navigation.
    store.dispatch(AppConfigActions.getAppConfigSuccess({ config: { block_guest_attempts } }));
    store.dispatch(AirlinesActions.loadAirlinesSuccess({ airlines: [okrela, retirees] }));
    backend = TestBed.inject(HttpTestingController);
    harness = await RouterTestingHarness.create();
    page = await harness.navigateByUrl(`/forgot-password${params}`, ForgotPasswordComponent);
  }

  const settled = async () => {
    // A real timer lets the pending promises run first; only then is there something for the
    // fixture to become stable about.
    await new Promise((resolve) => setTimeout(resolve));
    await harness.fixture.whenStable();
  };

  /** Answers the one request to `path`, and gives what was asked. */
  async function answer(path: string, body: object, options?: object) {
    // `url` leaves out the query, so a look-up matches by its path alone. None or more than one
    // open request fails the test here.
    const asked = backend.expectOne(({ url }) => url === environment.apiUrl + path);
    asked.flush(body, options);
    await settled();
    return asked.request;
  }

  /** Names the account; the API finds it, or does not. */
  async function lookUp(username: string, company?: Airline, result: object = found) {
    if (company) {
      // Picking comes with the name in the field, and fills in the id and code. Without a company
      // the page must have set these itself, as it does for friends.
      page['resetForm'].patchValue({ airline: company.display_name });
      page['pickAirline'](company);
    }
    page['resetForm'].patchValue({ username });
    // Not awaited, since it ends only after the request below is answered and, for an account that
    // exists, after a way is chosen and the sending is over.
    void page['onResetPasswordClicked']();
    return answer(lookUpPath, result);
  }

  // The retiree is looked up under "OK" and sent to organization 7, while the body of the mail
  // request still names "OKR". The friend gets the fixed organization and no airline code.
  it.each([
    {
      who: 'a retiree',
      params: '?airline=true',
      company: retirees,
      query: 'employee_number=a%2Bb@post.example&airline_code=OK',
      body: { organization_id: 7, airline_code: 'OKR' },
    },
    {
      who: 'a friend',
      params: '?airline=false',
      company: undefined,
      query: 'employee_number=a%2Bb@post.example&airline_code=100',
      body: { organization_id: '1326', airline_code: null },
    },
  ])('sends a link by mail to $who', async ({ params, company, query, body }) => {
    await open(params);
    const { params: asked } = await lookUp(' a+b@post.example ', company);
    // The plus must arrive as %2B, because a bare one in a query is commonly read as a space. The
    // spaces around the address are gone too.
    expect(asked.toString()).toBe(query);

    await choose('Email');
    const request = await answer(linkPath, {});
    expect(request.body).toEqual({ ...body, employee_number: 'a+b@post.example', new_reset_link: true });
    expect(text()).toContain('forgot_password.message_link.title');
  });

  it('takes the code from an SMS, and goes on to the new password', async () => {
    // No `airline` in the query here: `ftl` alone makes it the page for airline staff.
    await open(';ftl=true');
    await lookUp(' 1001 ', retirees);
    await choose('SMS');
    const request = await answer(codePath, { id: 'sms-1' });
    expect(request.body).toEqual({
      appHash: environment.iosAppLink,
      platform: 'ios',
      organizationId: 7,
      medium: 'sms',
      airlineCode: 'OK',
      airline: 'Okrela Air Retirees (OKR)',
      memberEmail: ' 1001 ',
      verificationCode: '',
    });

    const digits = { 0: '0', 1: '1', 2: '2', 3: '3', 4: '4', 5: '5' };
    // Keys 0 to 5 are joined in order, which gives the "012345" expected below.
    void page['validateVerificationCode'](digits);
    // An answer without a token counts as a failure. The member is told and stays, so the same
    // digits can be checked again.
    await answer(checkPath, {});
    expect(alerts.tellFailure).toHaveBeenCalledOnce();

    void page['validateVerificationCode'](digits);
    const check = await answer(checkPath, { h: 'token' });
    // The check sends the account as it was picked, 8 and "OKR", unlike the request for the code,
    // which had 7 and "OK".
    expect(check.body).toEqual({
      organizationId: 8,
      memberEmail: ' 1001 ',
      id: 'sms-1',
      airlineCode: 'OKR',
      verificationCode: '012345',
      medium: 'sms',
      action: 'reset_pwd',
    });
    expect(TestBed.inject(Router).url).toBe('/password/edit;h=token');
  });

  // Two attempts left with status 422 means a wrong code. Status 400, or no attempts left, each
  // make it an expired one.
  it.each([
    [
      { message: 'no', remaining_attempts: 2, statusCode: 422 },
      'mfa.verification_error_invalid_code_reset_password',
    ],
    [{ message: 'no', remaining_attempts: 2, statusCode: 400 }, 'errors.CODE_EXPIRED'],
    [{ message: 'no', remaining_attempts: 0, statusCode: 422 }, 'errors.CODE_EXPIRED'],
  ])('says of a code refused with %j: %s', async (refusal, message) => {
    await open('');
    await lookUp('rui@friends.example');
    await choose('SMS');
    await answer(codePath, { id: 'sms-1' });
    // No digits are needed, as the refusal comes from the backend's answer.
    void page['validateVerificationCode']({});
    await answer(checkPath, refusal, refused);
    expect(text()).toContain(message);
  });

  it('says so too when the code has run out on the page above', async () => {
    await open('');
    await lookUp('rui@friends.example');
    await choose('SMS');
    await answer(codePath, {});
    const refusal = { message: 'CODE_EXPIRED' };
    // Takes the part of the new-password page, which lies above this one and reports the refusal
    // through the store.
    TestBed.inject(Store).dispatch(ResetPasswordActions.codeRefused({ refusal }));
    await settled();
    expect(text()).toContain('errors.CODE_EXPIRED');
  });

  // Only the lost network brings a reason for the alert. A failed mail leaves the first step on
  // show, a failed SMS the step for the code.
  it.each([
    { way: 'Email', path: linkPath, body: { reason: 'any' }, told: undefined, stays: 'heading' },
    {
      way: 'SMS',
      path: codePath,
      body: { internet_error: 'Offline' },
      told: 'Offline',
      stays: 'mfa.body_title',
    },
  ] as const)(
    'tells when sending by $way has failed, and stays',
    async ({ way, path, body, told, stays }) => {
      await open('');
      await lookUp('rui@friends.example');
      await choose(way);
      await answer(path, body, refused);
      expect(alerts.tellFailure).toHaveBeenCalledExactlyOnceWith(told, { buttons: ['Try Again'] });
      // A friend has no airline to pick, so the fixed code "100" is logged.
      expect(analytics.logEvent.mock.calls).toEqual([
        ['forgot_password', { username: 'rui@friends.example', airline: '100', error: body }],
      ]);
      expect(text()).toContain(stays);
      expect(page['resendCodeInProgress']()).toBe(false);
    },
  );

  describe('after look-ups that find nobody', () => {
    const isBlocked = () => text().includes('errors.blocked_due_to_attempts');
    const findNobody = () => lookUp('x@friends.example', undefined, { user_exist: false });

    // Only `Date` is faked. The timers stay real, or the `setTimeout` that `settled` waits for
    // would not fire.
    beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-01-01T12:00:00Z') }));
    // Attempts outlive the page in local storage and would otherwise count in the next test.
    afterEach(() => localStorage.clear());

    // With "3|30" the third miss at 12:00:00 blocks until 12:30:00, so 12:29:59 is still blocked
    // and 12:30:00 is free.
    it('is blocked from the third one on for 30 minutes, also after a restart', async () => {
      await open('');
      await findNobody();
      await findNobody();
      expect(text()).toContain('errors.user_not_found');
      expect(isBlocked()).toBe(false);
      await findNobody();
      expect(isBlocked()).toBe(true);

      vi.setSystemTime('2027-01-01T12:29:59Z');
      await open('');
      expect(isBlocked()).toBe(true);
      await page['onResetPasswordClicked']();
      // A click while blocked must return before it sends a look-up.
      backend.expectNone(() => true);

      vi.setSystemTime('2027-01-01T12:30:00Z');
      await open('');
      // One more miss does not block at once, so the count has begun anew after the block.
      await findNobody();
      expect(isBlocked()).toBe(false);
    });

    it('is not blocked for longer by a clock that was wrong', async () => {
      // An end four years ahead cannot come from a block of 30 minutes, so it must not hold.
      localStorage.setItem('block_guest_attempts', '2031-01-01T12:30:00.000Z');
      await open('');
      expect(isBlocked()).toBe(false);
    });

    // A missing part, a zero on either side or a word for a number turns blocking off. Four misses
    // go past the three that would block under the usual rule.
    it.each(['', '3', '0|30', '3|0', 'three|30'])('is never blocked by the rule "%s"', async (rule) => {
      await open('', rule);
      for (let attempt = 1; attempt <= 4; attempt++) await findNobody();
      expect(isBlocked()).toBe(false);
    });
  });
});
