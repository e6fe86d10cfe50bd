/*
 * Renders the page where an employee is chosen and plays the API by hand. `open` logs a user in,
 * creates the page, answers the request for the reasons and hands back the means to go on. A test
 * then submits an employee number and answers the requests that follow. Their order matters: the
 * page asks for the authorization only after the employee was found, so an answer given too early
 * meets no request. What counts in the end is the query that was asked, the navigation, or the
 * failure that was told.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { Account, User } from '@app/core/store/auth/session.model';
import { provideTestPage } from '@app/testing/provide-test-page';
import { CobusAdminReasonsForTravel, CobusEmployeeValidation } from './cobus-admin.model';
import { CobusAdminPageComponent } from './cobus-admin.page';

/**
 * The tests type '7' and not this number, so a query with 7 shows that the field was sent and not
 * the account.
 */
const ownAccount = { airlineCode: 'NV', employeeNumber: '1025' };
/**
 * Listed against the order of their names, so that a list that was left unsorted would fail the
 * test.
 */
const reasonsForTravel = [
  { reasonCode: 'PSCB', reasonName: 'Company Business' },
  { reasonCode: 'SHOW', reasonName: 'Air Show' },
];
/**
 * Just enough to pass the checks of the service: the employee has a `passengerId`, and the lists
 * are there, though empty.
 */
const authorizationPage = {
  employee: { passengerId: '4' },
  config: {},
  classOfServices: [],
  entitlements: [],
  prioritiesCodes: {},
};

describe('the choice of an employee', () => {
  // One mock serves the whole block, so `open` clears it. Otherwise `toHaveBeenCalledOnce` would
  // also count the failures of earlier tests.
  const tellFailure = vi.fn();

  // The user has to be in the store before the page is created, because the page reads the account
  // once, while it is constructed.
  async function open(reasons: CobusAdminReasonsForTravel, account: Account = ownAccount) {
    tellFailure.mockClear();
    TestBed.configureTestingModule({
      providers: [provideTestPage(), { provide: AlertHelper, useValue: { tellFailure } }],
    });
    const user: User = { member: { airline_code: 'NV', employee_number: '1025' }, account };
    TestBed.inject(Store).dispatch(AuthApiActions.loginSuccess({ user }));
    // Keeps the router from really leaving, and resolves because the page awaits the navigation.
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
    const api = TestBed.inject(HttpTestingController);
    const fixture = TestBed.createComponent(CobusAdminPageComponent);
    const element: HTMLElement = fixture.nativeElement;
    // No Ionic outlet brings the page in here, so the test sends the event itself.
    element.dispatchEvent(new Event('ionViewWillEnter'));

    // The timeout lets promises that are already resolved run on, which may send the next request;
    // after that the view has to become stable.
    const settle = async () => {
      await new Promise((done) => setTimeout(done));
      await fixture.whenStable();
    };
    /** Answers the newest request, if it goes there, and tells what it has asked. */
    const answer = async (path: string, body: object) => {
      // `match` takes what it finds out of the open requests, so none is answered twice. Where
      // nothing was asked, `request` is undefined and so is the result, which is how tests prove
      // that the page kept silent.
      const [request] = api.match(({ url }) => url.endsWith(`/cobus/admin/${path}`));
      request?.flush(body);
      await settle();
      return request?.request.params.toString();
    };
    await settle();
    await answer('reasons-for-travel', reasons);
    return {
      element,
      navigate,
      answer,
      settle,
      select: async (employeeNumber: string) => {
        // `form` is protected, and the brackets let the test reach it without a complaint from
        // TypeScript.
        fixture.componentInstance['form'].patchValue({ employeeNumber });
        element.querySelector('form')?.dispatchEvent(new Event('submit'));
        await settle();
      },
    };
  }

  // The parameters come in the order in which the page declares its controls.
  const asked = (number: string, reason: string) =>
    `transportingAirlineCode=NV&employeeAirlineCode=NV&employeeNumber=${number}&reasonForTravelCode=${reason}`;

  it('offers the reasons by their names, and none is chosen unless the company says so', async () => {
    const { element, select, answer, settle } = await open({ reasonsForTravel });
    element.querySelector('select')?.dispatchEvent(new Event('focus'));
    await settle();
    const options = [...element.querySelectorAll('option:not([hidden])')];
    expect(options.map(({ textContent }) => textContent)).toEqual(['Air Show', 'Company Business']);
    await select('7');
    // Without a default reason the reason stays empty, the form is invalid, and no employee is
    // asked for.
    expect(await answer('employee', {})).toBeUndefined();
    expect(element.querySelector('[role=alert]')?.textContent).toContain('flights.travel_reason');
  });

  it('offers reasons whose names are numbers, and leaves out those without one', async () => {
    // The index serves as the code, which gives 0 for 2027, 1 for the missing name and 2 for 'Air
    // Show'. The page sorts with `localeCompare`, which a number does not have, so 2027 must have
    // become text by then.
    const names = [2027, null, 'Air Show'].map((reasonName, reasonCode) => ({ reasonCode, reasonName }));
    const { element, settle } = await open({ reasonsForTravel: [...names, null] as never });
    element.querySelector('select')?.dispatchEvent(new Event('focus'));
    await settle();
    const options = [...element.querySelectorAll('option:not([hidden])')];
    expect(options.map(({ textContent }) => textContent)).toEqual(['2027', 'Air Show']);
  });

  it('sends the usual reason where there is no choice, and the number as it was typed', async () => {
    // With just one of the two flags set the form stays; it merely loses the field for the reason.
    const configs = { defaultReason: 'PSCB', disableReasonForTravel: true };
    const { element, select, answer } = await open({ reasonsForTravel: [], configs });
    expect(element.querySelector('select')).toBeNull();
    await select(' 7 ');
    expect(await answer('employee', {})).toBe(asked('%207%20', 'PSCB'));
  });

  // Each row holds the title, the employee found, the path that must be asked next and its query.
  // A row without a path expects a failure instead.
  it.each<[string, CobusEmployeeValidation['employee'], string | undefined, string | undefined]>([
    ['without a record', undefined, undefined, undefined],
    ['without name and address', { firstName: '', dateOfHire: '2010-01-31' }, undefined, undefined],
    [
      'with an address alone',
      { email: 'bo@example.com', passengerType: 'EM', dateOfHire: '2010-01-31' },
      'authorization',
      'email=bo@example.com&title=EM&dateOfHire=2010-01-31',
    ],
    [
      'who is not validated',
      { firstName: 'Bo', noValidatedEmployee: true },
      'autho-no-validated-employee',
      asked('7', 'PSCB'),
    ],
  ])('knows an employee %s', async (_, employee, path, query) => {
    const { navigate, select, answer } = await open({ configs: { defaultReason: 'PSCB' } });
    await select('7');
    await answer('employee', { employee });
    if (path) {
      expect(await answer(path, authorizationPage)).toBe(query);
      // Neither flag is set in `configs`, so the form stays in the history and one can go back to
      // it.
      expect(navigate).toHaveBeenCalledWith(['/flights/cobus-admin/search', { isDisabledAdmin: false }], {
        info: { page: authorizationPage },
        replaceUrl: false,
      });
    } else {
      expect(tellFailure).toHaveBeenCalledOnce();
      expect(navigate).not.toHaveBeenCalled();
    }
  });

  it.each([{ employee: {} }, { classOfServices: undefined }, { prioritiesCodes: null }])(
    'opens no authorization that could never be completed: %o',
    async (lack) => {
      const { navigate, select, answer } = await open({ configs: { defaultReason: 'PSCB' } });
      await select('7');
      await answer('employee', { employee: { email: 'bo@example.com' } });
      // The spread comes last, so `lack` replaces one good part: an employee without
      // `passengerId`, or a list or table that is missing.
      await answer('authorization', { ...authorizationPage, ...lack });
      expect(tellFailure).toHaveBeenCalledOnce();
      expect(navigate).not.toHaveBeenCalled();
    },
  );

  it('says that an account without an employee number can authorize nothing', async () => {
    // Without the number the page sends no request for the reasons either, so the answer that
    // `open` gives meets nothing and does no harm.
    const { element, select, answer } = await open({ reasonsForTravel }, { airlineCode: 'NV' });
    await select('7');
    expect(await answer('employee', {})).toBeUndefined();
    expect(element.textContent).toContain('flights.account_incomplete');
  });
});
