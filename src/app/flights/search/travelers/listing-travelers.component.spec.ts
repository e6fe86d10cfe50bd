/*
 * Renders the listing travelers for a signed-in employee and checks what the rows, the disclaimer
 * and the form say. The dialogue is mocked, so each edit supplies its result and returns the
 * request it was opened with. Session and config reach the component through the real store, as
 * they would in the app.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { AppConfigActions } from '@app/core/store/shared/shared.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import {
  PersonalDetailsRequest,
  PersonalDetailsValue,
} from '@app/travelers/personal-details/personal-details.model';
import { ListingFormConfig } from '../flight-search.model';
import { newSearchForm, newSpecialPassenger } from '../search-form';
import { ListingTravelersComponent } from './listing-travelers.component';

/**
 * The first reason counts as leisure and the second does not. Both locks are on, to show that an
 * empty hire date stays open all the same. The relation's id 1 is expected on the employee.
 */
const formData = {
  config: { searchOption: { travelReasonOptions: [{ key: 'SAFAM' }, { key: 'PICMM' }] } },
  relations: [{ id: 1, description: 'Employee' }],
  disabledName: true,
  disabledHireDate: true,
} as ListingFormConfig;
/**
 * There is no middle name, and the airline code is one that the cargo labels below contain.
 */
const account = {
  employeeNumber: '1001',
  firstName: 'Inês',
  lastName: 'Moreau',
  hireDate: '2016-05-02',
  airlineCode: '5Y',
};

describe('who is listed', () => {
  // Loads the lazy dialogue ahead, so that no single test has to wait for it.
  beforeAll(() => import('@app/travelers/personal-details/personal-details-modal.component'));

  const open =
    vi.fn<(dialogue: unknown, options: { inputs: { people: PersonalDetailsRequest[] } }) => unknown>();

  async function show(changes: Partial<typeof account> = {}) {
    TestBed.configureTestingModule({
      providers: [provideTestPage(), { provide: DialogueService, useValue: { open } }],
    });
    const store = TestBed.inject(Store);
    const user = { member: {}, tools: ['listing', 'ticketing'], account: { ...account, ...changes } };
    // The login comes before the component exists, so its first effects already find the user.
    store.dispatch(AuthApiActions.loginSuccess({ user: user as User }));
    const fixture = TestBed.createComponent(ListingTravelersComponent);
    const form = newSearchForm();
    setInputs(fixture, { form, formData });
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    return {
      store,
      form,
      rows: () => [...element.querySelectorAll('.step')].map(({ textContent }) => textContent.trim()),
      hasDisclaimer: () => !!element.querySelector('ion-checkbox'),
      settle: () => fixture.whenStable(),
      edit: async (details?: Partial<PersonalDetailsValue>) => {
        // Without details the dialogue resolves to undefined, as when it is dismissed, and the
        // form stays as it was.
        open.mockResolvedValueOnce(details && [details]);
        element.querySelector<HTMLElement>('.step')?.click();
        await fixture.whenStable();
        // The mock is not cleared between tests, so the last call is the one to read.
        return open.mock.lastCall![1].inputs.people[0];
      },
    };
  }

  it('is the employee, with others for leisure alone', async () => {
    const { form, rows, edit, settle } = await show();
    // No reason is chosen yet, so the first option decides, and other passengers are offered.
    expect(rows()).toEqual(['Inês Moreau', 'flights.other_passengers']);
    // Sets traveling to false, which is allowed for leisure, so that the change of reason has
    // something to undo.
    await edit({
      employeeNumber: '1001',
      firstName: 'Inês',
      lastName: 'Moreau',
      hireDate: '2016-05-02',
      traveling: false,
    });
    form.controls.special_passengers.push(newSpecialPassenger({ first_name: 'Ada' }));
    form.controls.reason_for_travel.setValue('PICMM');
    await settle();
    expect(rows()).toEqual(['Inês Moreau']);
    // The new reason puts the employee back on the trip and removes Ada.
    expect(form.value).toMatchObject({
      passengers: [{ relationshipId: 1, passengerId: '1001', traveling: true }],
      special_passengers: [],
    });
    // The middle name is locked although it is empty, because the user has the ticketing tool and
    // the reason is not leisure.
    expect((await edit()).disabledInputConfig).toMatchObject({
      disabledTravelingToggle: true,
      disabledMiddleName: true,
      disabledFirstName: true,
    });
  });

  it('is asked for where the session does not know enough', async () => {
    const { rows, edit, form } = await show({ hireDate: '' });
    expect(rows()[0]).toBe('employee_information');
    // The form data locks the hire date, but here there is none to protect.
    expect((await edit()).disabledInputConfig).toMatchObject({ disabledHireDate: false });
    await edit({
      employeeNumber: '1001',
      firstName: 'Inês',
      lastName: 'Moreau',
      hireDate: '2016-05-02',
      traveling: true,
    });
    expect(rows()[0]).toBe('Inês Moreau');
    expect(form.value.passengers).toMatchObject([{ hireDate: '2016-05-02', traveling: true }]);
  });

  it('needs no disclaimer of whoever flies cargo, however late that is known', async () => {
    const { store, form, hasDisclaimer, settle } = await show();
    expect([hasDisclaimer(), form.value.check_listing_disclaimer]).toEqual([true, false]);
    // Arrives after the first rendering, so the disclaimer has to vanish, and its control to turn
    // true, without any action by the member.
    store.dispatch(
      AppConfigActions.getAppConfigSuccess({ config: { cargo_labels_airlines: 'FX|1|3 5Y|2|4' } }),
    );
    await settle();
    expect([hasDisclaimer(), form.value.check_listing_disclaimer]).toEqual([false, true]);
  });
});
