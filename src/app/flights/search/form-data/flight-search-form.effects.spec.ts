/*
 * Follows a load from its dispatch to what the asking page gets back, with the HTTP answers given
 * by hand. ask sends the load for a page, asked takes the waiting requests for a path, flush
 * answers them, and soon lets the outcome arrive. A test that looks at the page before that last
 * wait would see nothing yet. The second group puts a question about the inviting member in front
 * of the form request.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { MemberSettingsEffects } from '@app/account/member/member-settings.effects';
import { environment } from '@app/core/settings/environment';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { answerOf } from '@app/core/store/outcome.service';
import { OwnRequest } from '@app/core/store/own-request';
import { provideTestPage } from '@app/testing/provide-test-page';
import * as FlightSearchFormActions from '../flight-search-form.actions';
import { CobusFormConfig, FormToolKey, TicketingFormConfig } from '../flight-search.model';
import { FlightSearchFormEffects } from './flight-search-form.effects';

/**
 * forms("listing") gives "/flights/listing/searches/new.json". Company business has a path of its
 * own, so it does not use this.
 */
const forms = (tool: string) => `/flights/${tool}/searches/new.json`;
const invitation = '/api/v1/rms_travelers/member_information';
/**
 * The tests pass different ids, 42 and 43, so the parameter of the form request shows which answer
 * it came from.
 */
const invitedAs = (invitedTravelerId: number) => ({
  data: { available_airlines: [{ invitedTravelerId, eligibleId: 7, airline_code: 'NV' }] },
});
/**
 * The employee comes selected and the traveler without any flag, so the first test can see one
 * reset and the other filled in.
 */
const ticketing = {
  employee: { passengerId: '1', selected: true },
  elegibleTravelers: [{ passengerId: '2' }],
};

const { loadFlightSearchForm, loadFlightSearchFormFailure, loadFlightSearchFormSuccess } =
  FlightSearchFormActions;

let backend: HttpTestingController;

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [provideTestPage(FlightSearchFormEffects, MemberSettingsEffects)],
  });
  backend = TestBed.inject(HttpTestingController);
});
// Fails a test that leaves a request untouched. One that asked has taken out no longer counts,
// even if it was never answered, as with the last form requests of invited members.
afterEach(() => backend.verify());

const logIn = (...tools: string[]) =>
  TestBed.inject(Store).dispatch(
    AuthApiActions.loginSuccess({ user: { member: {}, account: { employeeNumber: '5' }, tools } }),
  );

/** Until what was asked has led to requests, or what was answered has reached the page. */
const soon = () => new Promise((resolve) => setTimeout(resolve));
/**
 * match takes the requests out of the waiting list, so a second call finds only newer ones. url is
 * without the query, which the tests check through params.
 */
const asked = (path: string) => backend.match(({ url }) => url === environment.apiUrl + path);

/** A page that asks for the form data of a tool. */
async function ask(toolkey: FormToolKey, params = {}) {
  // The context lets inject work in what is created here, outside any constructor. Of the three
  // actions the first is the answer; the other two both end the request as a failure.
  const page = TestBed.runInInjectionContext(
    () =>
      new OwnRequest(
        answerOf(
          loadFlightSearchFormSuccess,
          loadFlightSearchFormFailure,
          FlightSearchFormActions.LoadFlightsSearchFormRedirect,
        ),
      ),
  );
  // The wait gives the effect time to send its request, so that asked finds it as soon as ask is
  // done.
  page.send(loadFlightSearchForm({ toolkey, params }));
  await soon();
  return page;
}

describe('the form data of a flight search', () => {
  it('have nobody chosen yet, and no gaps where the API leaves some', async () => {
    const page = await ask('ticketing');
    const [request] = asked(forms('ticketing'));
    // Nobody has invited this member, so no invited_traveler_id goes along.
    expect(request.request.params.keys()).toEqual([]);
    request.flush(ticketing);
    await soon();
    const { passengers, welcomeMessage } = page.answer()!.searchFormData as TicketingFormConfig;
    expect(welcomeMessage).toBe('');
    expect([passengers.employee, ...passengers.elegibleTravelers]).toEqual([
      { passengerId: '1', selected: false, usingRetireeProgram: false },
      { passengerId: '2', selected: false, usingRetireeProgram: false },
    ]);
    expect(passengers).toMatchObject({
      specialPassengers: [],
      specialPassengersConfig: { buddyHistory: [] },
    });
  });

  it.each(['ticketing', 'listing', 'check_loads'] as const)('name the airlines of %s', async (tool) => {
    // The listing needs these three switches to be there; ticketing and check_loads get them as
    // well, so that one answer serves the three tools.
    const flight = { modifyEmployeeNumber: {}, modifyName: {}, modifyHireDate: {} };
    // The first has no name and drops out; the second has numbers, which become texts.
    const transportingAirlines = [
      { airlineCode: 'NV', airlineName: null },
      { airlineCode: 45, airlineName: 7 },
    ];
    const page = await ask(tool);
    asked(forms(tool))[0].flush({ ...ticketing, config: { flight }, transportingAirlines });
    await soon();
    expect(page.answer()?.searchFormData.transportingAirlines).toEqual([
      { airlineCode: '45', airlineName: '7' },
    ]);
  });

  it('of company business are asked for with the authorization, whose airline is the only one', async () => {
    const params = { toolKey: 'cobus', authorization: 'K1' };
    const page = await ask('cobus', params);
    const [request] = asked('/api/v1/flights/cobus_form_config.json');
    expect(request.request.body).toEqual(params);
    const authorizationInfo = { transportingAirlineDefault: 'DL', trips: [] };
    // NV is offered in the usual list as well, so DL alone in the result shows that the
    // authorization decides.
    request.flush({ config: {}, authorizationInfo, transportingAirlines: [{ airlineCode: 'NV' }] });
    await soon();
    const formData = page.answer()!.searchFormData as CobusFormConfig;
    expect([formData.authorization, formData.transportingAirlines]).toEqual([authorizationInfo, ['DL']]);
  });

  // Each answer has a gap: ticketing has no elegibleTravelers, the listing one of three switches,
  // company business no authorizationInfo. They arrive with status 200, so the failure comes from
  // checking the content.
  it.each<[FormToolKey, string, object]>([
    ['ticketing', forms('ticketing'), { employee: {} }],
    ['listing', forms('listing'), { config: { flight: { modifyName: {} } } }],
    ['cobus', '/api/v1/flights/cobus_form_config.json', { config: {} }],
  ])('of %s are a failure where the API leaves out what they need', async (toolKey, path, answer) => {
    const page = await ask(toolKey);
    asked(path)[0].flush(answer);
    await soon();
    expect(page.failure()).toMatchObject({ type: loadFlightSearchFormFailure.type });
  });

  // A redirect also comes with status 200. failure() then holds the redirect action with its url,
  // not a failed response.
  it.each<[FormToolKey, string]>([
    ['ticketing', forms('ticketing')],
    ['cobus', '/api/v1/flights/cobus_form_config.json'],
    ['check_loads', forms('check_loads')],
  ])('of %s may be a way elsewhere, which the page that asked is told', async (toolKey, path) => {
    const page = await ask(toolKey);
    asked(path)[0].flush({ redirect: '/terms' });
    await soon();
    expect(page.failure()).toMatchObject({ url: '/terms' });
    expect(page.answer()).toBeUndefined();
  });
});

describe('for an invited member', () => {
  // The session has to name this tool before the form is asked for, since that is what makes the
  // load wait for the inviting member.
  beforeEach(() => logIn('ticketing_invited'));

  it('wait until it is known who has invited them, and ask that once', async () => {
    await ask('ticketing');
    // A second cause for the same question while the first is still open; more staying empty shows
    // that one request serves both.
    TestBed.inject(Store).dispatch(AuthApiActions.loadInvitedUser({ employeeNumber: '5' }));
    // The form request needs the id 42, which is not known until the question is answered.
    expect(asked(forms('ticketing'))).toEqual([]);
    const [question, ...more] = asked(invitation);
    expect(more).toEqual([]);
    question.flush(invitedAs(42));
    await soon();
    expect(asked(forms('ticketing'))[0].request.params.get('invited_traveler_id')).toBe('42');
  });

  it('fail with that, and begin there again', async () => {
    const page = await ask('ticketing');
    // The form itself is never asked for here: the 503 of the question becomes the failure of the
    // page.
    asked(invitation)[0].flush({ error: 'busy' }, { status: 503, statusText: 'Busy' });
    await soon();
    expect(page.failure()).toMatchObject({ status: 503, error: { error: 'busy' } });
    // The retry asks about the inviting member again, because the first attempt brought no id. The
    // form request then carries 43.
    page.retry();
    await soon();
    asked(invitation)[0].flush(invitedAs(43));
    await soon();
    expect(asked(forms('ticketing'))[0].request.params.get('invited_traveler_id')).toBe('43');
  });
});
