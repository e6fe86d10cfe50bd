/*
 * Tests what the service behind a search page does when the answer about its form comes, fails,
 * redirects, or arrives while the page is covered. A bare page provides the service, and `open`
 * surrounds it with the real flight reducers and with mocks for navigation and alerts. Requests
 * are answered by hand, so a test decides when an answer comes and whether the page shows at that
 * moment.
 */
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { provideState, Store } from '@ngrx/store';
import { Subject } from 'rxjs';
import { NetworkStatusService } from '@app/core/phone/network-status.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { RootPageService } from '@app/core/services/root-page.service';
import { flightFeatureKey, flightReducers } from '@app/flights/store/flight.reducer';
import { selectTicketingSearchFormConfig } from '@app/flights/store/flight.selectors';
import { answerByHand } from '@app/testing/answer-by-hand';
import { provideTestPage } from '@app/testing/provide-test-page';
import * as FlightSearchFormActions from './flight-search-form.actions';
import { SearchFormConfig } from './flight-search.model';
import { ShownFormService } from './shown-form.service';

/**
 * The service has no `providedIn`, so the page has to provide it. Each page thereby gets its own
 * form and its own request.
 */
@Component({ template: '', providers: [ShownFormService] })
class Page {
  readonly shown = inject(ShownFormService);
}

const { loadFlightSearchForm, loadFlightSearchFormFailure, LoadFlightsSearchFormRedirect } =
  FlightSearchFormActions;
const loaded = (settings: SearchFormConfig['config'] = {}) =>
  FlightSearchFormActions.loadFlightSearchFormSuccess({
    toolkey: 'ticketing',
    searchFormData: { defaultReasonForTravel: '', welcomeMessage: '', config: settings },
  });
const refusal = loadFlightSearchFormFailure({ status: 422, error: { error: 'No' } });
/**
 * Status 0 without a body counts as no answer: the page stays and `isUnanswered` turns true. The
 * 422 above counts as a refusal and leads back.
 */
const nothing = loadFlightSearchFormFailure({ status: 0, error: null });
const redirect = LoadFlightsSearchFormRedirect({ url: '/elsewhere' });

describe('the form data of a search page', () => {
  const navigateBack = vi.fn();
  const openRoot = vi.fn();
  const tellFailure = vi.fn();
  // The mocks outlive a single test, so calls of one would otherwise count in the next.
  beforeEach(() => [navigateBack, openRoot, tellFailure].forEach((mock) => mock.mockClear()));

  function open(toolKey = 'ticketing') {
    // Silent until a test emits. The first load comes from the `startWith(true)` in the service.
    const network = new Subject<boolean>();
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        provideState(flightFeatureKey, flightReducers),
        { provide: ActivatedRoute, useValue: { snapshot: { params: { toolKey }, queryParams: {} } } },
        { provide: NetworkStatusService, useValue: { changes$: network, online: true } },
        { provide: NavController, useValue: { navigateBack } },
        { provide: RootPageService, useValue: { open: openRoot } },
        { provide: AlertHelper, useValue: { tellFailure } },
      ],
    });
    const answer = answerByHand(loadFlightSearchForm);
    const fixture = TestBed.createComponent(Page);
    const page: HTMLElement = fixture.nativeElement;
    const tell = (event: string) => page.dispatchEvent(new CustomEvent(event));
    const { shown } = fixture.componentInstance;
    // No Ionic outlet runs here to send the lifecycle events, so the helper sends the first one
    // and the tests send the later ones.
    tell('ionViewWillEnter');
    return {
      shown,
      network,
      show: () => tell('ionViewWillEnter'),
      cover: () => tell('ionViewWillLeave'),
      answer: async (action: Parameters<typeof answer>[0]) => {
        answer(action);
        // `load` goes on in a microtask after the request has ended. A timer fires later than
        // that, so form and mocks are settled when this resolves.
        await new Promise((done) => setTimeout(done));
      },
    };
  }

  it('bring what nobody chooses', async () => {
    const { shown, answer } = open();
    await answer(
      loaded({ defaultMct: '00:45', reasonForTravel: 'SAFAM', flight: { nonStop: { checked: true } } }),
    );
    expect(shown.form.getRawValue()).toMatchObject({
      minimum_connection_time: '00:45',
      only_nonstop_flights: '1',
      reason_for_travel: 'SAFAM',
    });
  });

  // The columns are the name, the action that ends the request, and the calls expected of
  // `navigateBack` and of `openRoot`.
  it.each([
    ['a refusal', refusal, [['/flights']], []],
    ['a redirect', redirect, [], [['/']]],
  ])(
    'lead away by %s only while the page shows, which asks again on return',
    async (_case, end, back, root) => {
      const { shown, answer, cover, show } = open();
      // With the page covered, `load` stops at `isShown()` and leads nowhere. A failure leaves no
      // answer to reuse, so the return sends a new request.
      cover();
      await answer(end);
      expect([navigateBack.mock.calls, openRoot.mock.calls]).toEqual([[], []]);
      show();
      await answer(end);
      expect([navigateBack.mock.calls, openRoot.mock.calls]).toEqual([back, root]);
      // The refusal has one way back and so expects one message, 'No'. The redirect has none and
      // must stay silent.
      expect(tellFailure.mock.calls).toEqual(back.map(() => ['No']));
      expect(shown.formData()).toBeUndefined();
    },
  );

  it('come with the network, and are asked for once', async () => {
    const { shown, answer, network, cover, show } = open();
    await answer(nothing);
    expect([shown.isUnanswered(), navigateBack.mock.calls]).toEqual([true, []]);
    network.next(true);
    expect(shown.isUnanswered()).toBe(false);
    await answer(loaded());
    const formData = shown.formData();
    cover();
    show();
    await answer(loaded({ defaultMct: '09:00' }));
    // `toBe` asks for the same object: once an answer is known, `load` dispatches it again and
    // sends no request, so the 09:00 is not taken.
    expect(shown.formData()).toBe(formData);
  });

  it('stand in the store again after another search page has emptied it', async () => {
    const { answer, cover, show } = open();
    await answer(loaded({ defaultMct: '00:45' }));
    cover();
    const store = TestBed.inject(Store);
    store.dispatch(FlightSearchFormActions.clearFlightSearchForm());
    // No second answer is given: what fills the store again is the first one, which the service
    // has kept.
    show();
    expect(store.selectSignal(selectTicketingSearchFormConfig)()?.config).toEqual({ defaultMct: '00:45' });
  });

  it('are those of ticketing for a tool that has no search page', () => {
    // `searchTools` does not contain `check_loads`, so the lookup falls back.
    expect(open('check_loads').shown.toolKey).toBe('ticketing');
  });
});
