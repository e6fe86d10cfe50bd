/*
 * Runs the pages, effects and services of registration, invitation and first-time login together
 * against a fake HTTP backend. A typical test opens a page with open, fills and submits its form,
 * picks the request with asked and answers it with flush or refuse. What follows is read from the
 * spies alerts and navigate, so no alert is shown and no route is entered. Both start without
 * calls in each test.
 */
import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { AlertController } from '@ionic/angular/alert-controller';
import { Store } from '@ngrx/store';
import { provideProfile } from '@app/account/member/store/provide-profile';
import { MfaEffects } from '@app/account/mfa/mfa.effects';
import { AuthEffects } from '@app/account/session/auth.effects';
import { environment } from '@app/core/settings/environment';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { selectUser } from '@app/core/store/auth/auth.selectors';
import { User } from '@app/core/store/auth/session.model';
import { Airline } from '@app/core/store/shared/airlines/airline.model';
import { provideTestPage } from '@app/testing/provide-test-page';
import { airlineOfEmail } from './airline-of-email';
import { FirstTimeLoginComponent } from './first-time-login.page';
import { InvitationService } from './invitation.service';
import { PromoCodeEffects } from './promo-code.effects';
import { RegistrationInviteComponent } from './registration-invite.page';
import { RegistrationEffects } from './registration.effects';
import { RegistrationPageComponent } from './registration.page';

const password = 'Aisle-12C';
/**
 * The defaults follow the code: nv gives the name nv, the display name NV, the domain nv.example
 * and the id 110, the character code of n. Codes with the same first letter share an id.
 */
const airline = (code: string, fields: Partial<Airline> = {}): Airline => ({
  id: code.charCodeAt(0),
  code,
  name: code,
  display_name: code.toUpperCase(),
  partner: false,
  sign_in_available: true,
  sign_up_available: true,
  employee_number_required: true,
  email_domains: [`${code}.example`],
  blocked_domains: [],
  ...fields,
});

/**
 * Records the options of each alert and gives back an object whose dismissals resolve at once, so
 * code that waits for the user goes on.
 */
const alerts = vi.fn(async (alert: { message?: string }) => ({
  ...alert,
  present: async () => undefined,
  onWillDismiss: async () => undefined,
  onDidDismiss: async () => undefined,
}));
/**
 * One object serves all tests: open swaps its snapshot before the page is created, as a page may
 * read it while it is built.
 */
const route = { snapshot: { params: {} } };
let navigate: ReturnType<typeof vi.spyOn>;

beforeEach(() => {
  alerts.mockClear();
  TestBed.configureTestingModule({
    providers: [
      provideTestPage(AuthEffects, RegistrationEffects, PromoCodeEffects, MfaEffects),
      provideProfile(),
      { provide: ActivatedRoute, useValue: route },
      { provide: AlertController, useValue: { create: alerts } },
    ],
  });
  // Router.navigate ends in navigateByUrl, so this one spy catches both kinds of call. It may get
  // a URL tree instead of a text, which is why opened turns each argument into a string.
  navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
});

afterEach(() => localStorage.clear());

async function open<Page>(page: Type<Page>, params = {}) {
  route.snapshot = { params };
  const fixture = TestBed.createComponent(page);
  await fixture.whenStable();
  return {
    page: fixture.componentInstance,
    // A real submit event passes through the template, so the binding of the form is tested as
    // well.
    send: () => fixture.nativeElement.querySelector('form').dispatchEvent(new Event('submit')),
  };
}

const opened = () => navigate.mock.calls.map(([url]: unknown[]) => String(url));
/**
 * expectOne throws unless exactly one request matches, and takes that one off the list. A second
 * call for the same path therefore finds only a request sent since.
 */
const asked = (path: string) =>
  TestBed.inject(HttpTestingController).expectOne(({ url }) => url === environment.apiUrl + path);
const refuse = (request: TestRequest, body: object) =>
  request.flush(body, { status: 422, statusText: 'refused' });

describe('the registration of airline staff', () => {
  it('takes the rules of the chosen company, also when it changes', async () => {
    const { page, send } = await open(RegistrationPageComponent);
    const form = page['registrationForm'];
    form.patchValue({ email: 'ana@nv.example', password });

    page['choose'](airline('nv'));
    form.patchValue({ airline: 'NV' });
    expect(form.controls.employee_number.errors).toEqual({ required: true });

    page['choose'](airline('tl', { employee_number_required: false }));
    expect(form.controls.email.errors).toEqual({ invalidDomain: true });
    form.patchValue({ airline: 'TL', email: 'ana@tl.example' });
    send();
    expect(asked('/api/v1/members').request.body).toMatchObject({
      airline: 'TL',
      airline_code: 'tl',
      email: 'ana@tl.example',
      employee_number: 'ana@tl.example',
      homePhone: '||',
      countryCode: '1',
    });

    // The address that went in place of the number is not left in the field.
    page['choose'](airline('nv'));
    expect(form.value.employee_number).toBe('');
  });

  it.each([
    [{}, ['generic_error']],
    [{ internet_error: 'No network' }, ['No network']],
  ])('tells of the failure %j in the alerts %j', async (failure, messages) => {
    const { page, send } = await open(RegistrationPageComponent);
    page['choose'](airline('nv'));
    const staff = { airline: 'NV', employee_number: '7001', email: 'ana@nv.example', password };
    page['registrationForm'].patchValue(staff);
    send();
    refuse(asked('/api/v1/members'), failure);
    // One turn of the timer lets pending promises finish, so that a second alert would show up in
    // the list compared below.
    await new Promise((done) => setTimeout(done));
    expect(alerts.mock.calls.map(([{ message }]) => message)).toEqual(messages);
  });

  it('says why the new account is not let in', async () => {
    const { page, send } = await open(RegistrationPageComponent);
    page['choose'](airline('nv'));
    const staff = { airline: 'NV', employee_number: '7001', email: 'ana@nv.example', password };
    page['registrationForm'].patchValue(staff);
    send();
    // With confirmed_at set, the new account is logged in at once; that is the request to sessions
    // which is refused next.
    asked('/api/v1/members').flush({ member: { id: 7, confirmed_at: '2027-01-01' } });
    refuse(asked('/api/v1/sessions'), { error_description: 'Closed for the day.' });
    // Before the first alert calls[0] is undefined and the callback throws; waitFor takes that as
    // a reason to try again.
    await vi.waitFor(() => expect(alerts.mock.calls[0][0].message).toBe('Closed for the day.'));
    expect(opened()).toEqual(['/login']);
  });

  it('leads staff of a partner to the account that they have, and keeps the form', async () => {
    const { page } = await open(RegistrationPageComponent);
    page['choose'](airline('nv'));
    page['registrationForm'].patchValue({ airline: 'MR' });
    // The partner's id is 109, the character code of m, and the URL carries it. The form goes back
    // to NV, though MR was already in the field.
    page['choose'](airline('mr', { partner: true }));
    expect(opened()).toEqual(['/access-account;airline_code=mr;airline_name=mr;organization_id=109']);
    expect(page['registrationForm'].value).toMatchObject({ airline: 'NV', airline_code: 'nv' });
  });
});

describe('an invitation', () => {
  it.each<[string, object | null, object | null]>([
    ['open', { enable_invite: true }, { link_enabled: true }],
    ['disabled', { disabled_invite: true }, { link_enabled: false }],
    ['expired', {}, { link_enabled: true }],
    ['expired', { enable_invite: true }, { link_enabled: false }],
    // The registration will tell.
    ['open', null, null],
  ])('is %s when the API says %j of its code and %j of its link', (state, code, link) => {
    const heard = vi.fn();
    TestBed.inject(InvitationService).stateOf('SUN', 'ANA1').subscribe(heard);
    // Both questions are out at the same time. The invitation is open only if the code has
    // enable_invite and the link has link_enabled; a disabled code outweighs a dead link, and two
    // failed requests count as open.
    for (const [path, answer] of [
      ['validate_invite_code', code],
      ['validate_expiration_invite', link],
    ] as const) {
      const request = asked(`/api/v1/rms_invites/${path}`);
      if (answer) request.flush(answer);
      else request.error(new ProgressEvent('error'));
    }
    // The full list of calls is compared, so the state has to come once, with no interim state
    // before it.
    expect(heard.mock.calls).toEqual([[state]]);
  });

  it.each([
    ['ana@nv.example', 'nv'],
    ['ana@NV.example', 'nv'],
    ['ana@crew.nv.example', undefined],
    ['ana@twin.example', undefined],
    ['ana@mr.example', undefined],
    ['ana@orvo.example', undefined],
    ['ana@friends.example', undefined],
  ])('makes %s a member of the airline %s', (email, code) => {
    // Two airlines share twin.example, so neither is chosen; mr is a partner; orvo.example gives
    // nothing although orv lists it. The airline xx has no list of domains, which must not break
    // the search.
    const airlines = [
      airline('nv'),
      airline('ar', { email_domains: ['twin.example'] }),
      airline('bw', { email_domains: ['twin.example'] }),
      airline('mr', { partner: true }),
      airline('orv', { email_domains: ['orvo.example'] }),
      airline('xx', { email_domains: undefined }),
    ];
    expect(airlineOfEmail(email, airlines)?.code).toBe(code);
  });

  it('puts the code aside that was typed last, for the first login', async () => {
    const { page, send } = await open(RegistrationInviteComponent, { promo_code: 'OLD', share_code: 'A/B' });
    refuse(asked('/api/v1/valid_signup_credits_promotion_code/OLD'), {});
    await vi.waitFor(() => expect(page['isPromoCodeValid']()).toBe(false));

    const form = page['registrationForm'];
    form.patchValue({ employee_number: 'ana@friends.example', password, repeat_password: password });
    form.patchValue({ promo_code: 'SEA' });
    void page['validatePromocode']();
    asked('/api/v1/valid_signup_credits_promotion_code/SEA').flush(null);
    await vi.waitFor(() => expect(page['isPromoCodeValid']()).toBe(true));

    form.patchValue({ promo_code: 'SUN' });
    void page['validatePromocode']();
    asked('/api/v1/valid_signup_credits_promotion_code/SUN').flush({ invite_code: 'SUN26' });
    // The validity is already true from SEA, so only the invite code shows that the answer for SUN
    // has come.
    await vi.waitFor(() => expect(form.value.invite_code).toBe('SUN26'));
    expect(page['isPromoCodeValid']()).toBe(true);

    send();
    const request = asked('/api/v1/members');
    // The address was entered as employee_number and goes out as email. The share code ends the
    // redirect, with its slash kept.
    expect(request.request.body).toMatchObject({
      airline_code: '100',
      organization_id: '1326',
      email: 'ana@friends.example',
      redirect: 'share-itinerary/A/B',
    });
    expect({ ...localStorage }).toMatchObject({ promo_code: 'SUN', share_code: 'A/B' });

    refuse(request, { error_description: '<b>Taken' });
    await vi.waitFor(() =>
      expect(alerts).toHaveBeenCalledWith(expect.objectContaining({ message: 'Taken' })),
    );
    // An emptied field must also remove the stored code, or SUN would still be there at the first
    // login.
    form.patchValue({ promo_code: '' });
    send();
    asked('/api/v1/members');
    expect(localStorage.getItem('promo_code')).toBeNull();
  });
});

describe('the first-time login', () => {
  const inUse = 'The email has already been registered';
  const duplicate = '/duplicate-email;newMemberEmail=ana@nv.example;redirectTo=%2Ffirst-time-login';

  async function setUp() {
    const user = { access_token: 'token', member: { id: 1 }, account: {}, first_time_login: true } as User;
    TestBed.inject(Store).dispatch(AuthApiActions.loginSuccess({ user }));
    const opened = await open(FirstTimeLoginComponent);
    opened.page['firstTimeLoginForm'].patchValue({
      email: 'ana@nv.example',
      new_password: password,
      confirm_new_password: 'another',
    });
    opened.send();
    return asked('/first_time.json');
  }

  // The text counts up to its first full stop: further sentences may follow it, but further words
  // in the same sentence lead to an alert.
  it.each([
    [inUse, duplicate],
    [`${inUse}. Please choose another.`, duplicate],
    [`${inUse} twice. Really.`, undefined],
    ['The passwords do not match.', undefined],
  ])('answers "%s" with the page %s, or an alert', async (error, page) => {
    const request = await setUp();
    expect(request.request.body).toEqual({
      email: 'ana@nv.example',
      phone_number: '||',
      new_password: password,
      confirm_new_password: 'another',
    });
    refuse(request, { error });
    // Alerts and pages are added up, so there must be one reaction of either kind; the next check
    // tells which.
    await vi.waitFor(() => expect(alerts.mock.calls.length + opened().length).toBe(1));
    expect(opened()).toEqual(page ? [page] : []);
  });

  it.each([
    ['as soon as the address is saved', 0],
    ['with an alert when it cannot be saved', 1],
  ])('opens the tabs %s', async (_, alerted) => {
    (await setUp()).flush({});
    // The enrolment is sent some turns after the answer; asked throws until then and waitFor
    // repeats it. Once it is answered, the request for the profile is already out and needs no
    // waiting.
    await vi.waitFor(() => asked('/api/v1/mms_mfa/enroll').flush({}));
    const update = asked('/profile.json');
    expect(update.request.body).toEqual({ personalEmail: 'ana@nv.example' });
    // The text that led to the duplicate page above gives only an alert here: the first login is
    // already accepted, so the tabs open and first_time_login becomes false either way.
    if (alerted) refuse(update, { error: inUse });
    else update.flush({});
    await vi.waitFor(() => expect(opened()).toEqual(['/tabs']));
    expect(alerts).toHaveBeenCalledTimes(alerted);
    expect(TestBed.inject(Store).selectSignal(selectUser)()?.first_time_login).toBe(false);
  });
});
