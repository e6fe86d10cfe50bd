/*
 * Drives the two validation pages through their real templates and forms, with the service, the
 * route parameters and the alerts replaced. A helper builds a page and hands back its element, its
 * instance and a way to submit. The tests then look at what a member would notice: the address
 * that is opened, the alert, or the fields that are shown. Store and router are taken from the
 * test bed, so that a test can dispatch to the one and spy on the other.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { AlertController } from '@ionic/angular/alert-controller';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Observable, of, throwError } from 'rxjs';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { AuthenticationService } from '@app/core/store/auth/authentication.service';
import { AppConfigActions } from '@app/core/store/shared/shared.actions';
import { answerByHand } from '@app/testing/answer-by-hand';
import { provideTestPage } from '@app/testing/provide-test-page';
import { AccountAccessPageComponent } from './account-access.page';
import { ValidateAccountPageComponent } from './validate-account.page';

describe('account validation', () => {
  // Shared by the tests, and so cleared whenever a page is opened. It returns the few methods of
  // an alert that are called on it.
  const alerts = vi.fn(async () => ({ present: vi.fn(), onWillDismiss: vi.fn(), onDidDismiss: vi.fn() }));

  // The api needs just the methods that a test is about. Anything else would fail when it is
  // called.
  async function open<Page>(page: Type<Page>, params: object, api: Partial<AuthenticationService> = {}) {
    alerts.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        { provide: ActivatedRoute, useValue: { snapshot: { params } } },
        { provide: AuthenticationService, useValue: api },
        { provide: AlertController, useValue: { create: alerts } },
      ],
    });
    const fixture = TestBed.createComponent(page);
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    return {
      element,
      page: fixture.componentInstance,
      settle: () => fixture.whenStable(),
      send: async () => {
        element.querySelector('form')?.dispatchEvent(new Event('submit'));
        // The handler awaits several promises in a row. A timer comes after those that are already
        // settled, so the page has moved on before its stability is awaited.
        await new Promise((done) => setTimeout(done));
        await fixture.whenStable();
      },
    };
  }

  const airline = { airline_code: 'mr', airline_name: 'MARISOLE AIR (MR)', organization_id: '103' };

  describe('account-access page', () => {
    // The last column is the address that has to be opened. Where there is none, exactly one alert
    // is expected instead, be it for an unknown employee or for a request that failed.
    it.each<[string, Observable<object>, string | undefined]>([
      [
        'known',
        of({ valid: true, ftl: false }),
        '/validate-account;airline_code=mr;organization_id=103;username=2002',
      ],
      ['registered', of({ valid: true, ftl: true }), '/forgot-password;ftl=true'],
      ['unknown', of({ valid: false, ftl: false }), undefined],
      ['not looked up', throwError(() => new Error('offline')), undefined],
    ])('leads an employee who is %s on, or says no', async (_, answer, next) => {
      const { page, send } = await open(AccountAccessPageComponent, airline, { validateUser: () => answer });
      // The router's navigate ends in navigateByUrl with a tree of the address. Catching it there
      // yields the written address, matrix parameters included, and keeps the test from really
      // leaving. The brackets below reach a protected field, which TypeScript allows.
      const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
      page['userForm'].setValue({ username: '2002' });
      await send();
      expect(navigate.mock.calls.map(([url]) => String(url))).toEqual(next ? [next] : []);
      expect(alerts).toHaveBeenCalledTimes(next ? 0 : 1);
    });

    // The airline's code may come in small letters, but the configured ones may not: "sy" is found
    // in "HA SY" and not in "sy". Without a code there is no form, whatever the configuration
    // says.
    it.each([
      ['mr', undefined, true],
      ['mr', 'SY HA', true],
      ['sy', 'HA SY', false],
      ['sy', 'sy', true],
      [undefined, undefined, false],
    ])('offers %s with the switch "%s" a validation: %s', async (airline_code, skipped, isOffered) => {
      const { element, settle } = await open(AccountAccessPageComponent, { airline_code });
      const config = { skip_account_validation: skipped };
      TestBed.inject(Store).dispatch(AppConfigActions.getAppConfigSuccess({ config }));
      await settle();
      expect(!!element.querySelector('form ion-input')).toBe(isOffered);
    });

    // The name is cut at " (" and put in title case, which leaves the angle brackets in. If they
    // were taken for markup, the picture would be an element and its tag would be gone from the
    // text.
    it('names the airline without its code, and never as markup', async () => {
      const { element, settle } = await open(AccountAccessPageComponent, {
        airline_name: 'MARISOLE <img src=x> AIR (MR)',
      });
      const translate = TestBed.inject(TranslateService);
      translate.setTranslation('en', {
        access_page: { temporary_password_answer: 'Ask <b>{{ company }}</b>' },
      });
      translate.use('en');
      await settle();
      expect(element.querySelector('b')?.textContent).toBe('Marisole <Img Src=x> Air');
    });
  });

  describe('validate-account page', () => {
    // Blocking takes a count of three or more, or the one error code that blocks by itself. The
    // last two rows have no count, and one of them has no body at all.
    it.each([
      [{ attempts: 1 }, false],
      [{ attempts: 2, error_code: 'InvalidInformation' }, false],
      [{ attempts: 3 }, true],
      [{ attempts: 4 }, true],
      [{ attempts: 2, error_code: 'InvalidLogin' }, true],
      [{ internet_error: 'offline' }, false],
      [null, false],
    ])('after the refusal %j it is blocked: %s', async (error, isBlocked) => {
      // The inner "error" is the body of the answer, as Angular's HTTP errors carry it.
      const validateAccount = vi.fn(() => throwError(() => ({ status: 422, error })));
      const params = { airline_code: 'mr', organization_id: '103', username: '2002' };
      const { element, page, send } = await open(ValidateAccountPageComponent, params, { validateAccount });
      page['userDataForm'].setValue({
        firstName: 'Piet',
        lastName: 'Valen',
        dateOfHire: '2019-04-01T00:00:00',
      });
      await send();
      expect(validateAccount).toHaveBeenCalledWith({
        firstName: 'Piet',
        lastName: 'Valen',
        hireDate: '2019-04-01',
        employeeNumber: '2002',
        airlineCode: 'mr',
        organizationId: '103',
      });
      // The warning takes the place of the form, so exactly one of the two is on the page.
      expect(!!element.querySelector('fraud-alert')).toBe(isBlocked);
      expect(!!element.querySelector('ion-input')).toBe(!isBlocked);
    });

    // The proof is accepted here, and the login that follows it is held back until the test
    // answers it. Up to then there must be no alert.
    it('tells an employee who was right, but cannot be logged in', async () => {
      const answer = of({ response: { access_token: 'token' } });
      const { page, send } = await open(ValidateAccountPageComponent, {}, { validateAccount: () => answer });
      const answerLogin = answerByHand(AuthApiActions.reloadSSOUser);
      page['userDataForm'].setValue({ firstName: 'Piet', lastName: 'Valen', dateOfHire: '2019-04-01' });
      await send();
      expect(alerts).not.toHaveBeenCalled();
      answerLogin(AuthApiActions.loginFailure({ error: null }));
      // The page hears of the failed login some promises later, hence the waiting.
      await vi.waitFor(() =>
        expect(alerts).toHaveBeenCalledWith(expect.objectContaining({ message: 'generic_error' })),
      );
    });
  });
});
