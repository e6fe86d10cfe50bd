/*
 * Drives the effects and reducers that SharedModule brings along, with a real store and a backend
 * that the tests answer by hand. An action goes in, the request it causes is checked and answered,
 * and the action that comes out of it is read from `last`. A table takes the plain questions to
 * the API through refusal, empty answer and success; the tests after it cover what differs:
 * encoding, order, cancelling, logout and toasts. `store`, `backend` and `last` are filled anew
 * before each test.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Actions, provideEffects } from '@ngrx/effects';
import { Action, createFeatureSelector, provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { AlertHelper } from '@app/core/services/alert.helper';
import { environment } from '@app/core/settings/environment';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { logoutMetaReducer } from '@app/core/store/persistence/logout-reset';
import { Airline } from '@app/core/store/shared/airlines/airline.model';
import * as HotelDestinationsActions from '@app/core/store/shared/hotel-destinations/hotel-destinations.actions';
import {
  AbandonHotelCardActions,
  AirlinesActions,
  AirportsActions,
  AppConfigActions,
  ArrivalAirportRecentSearchesActions,
  CarRecentSearchesActions,
  CoTravelerAddActions,
  CoTravelersActions,
  CountriesActions,
  CurrencyActions,
  DepartureAirportRecentSearchesActions,
  DestinationImagesActions,
  DeviceActions,
  HotelRecentSearchesActions,
  HotelRecentViewsActions,
  HotelRecentViewsApiActions,
  NeedARoomCardActions,
  PaymentMethodsActions,
  RciActions,
  TrendingDestinationsActions,
  TripInsuranceActions,
  UserPreferencesActions,
} from '@app/core/store/shared/shared.actions';
import { SharedState } from '@app/core/store/shared/shared.model';
import { SharedModule } from './shared.module';

let store: Store;
let backend: HttpTestingController;
let last: Action;
const presentToast = vi.fn();

beforeEach(() => {
  // The mock is made once for the whole file, so the calls of earlier tests have to go.
  presentToast.mockClear();
  // The store starts without any slice; 'shared' comes with the module. `provideEffects` without
  // arguments sets up the root that the module's effects need.
  TestBed.configureTestingModule({
    imports: [SharedModule],
    providers: [
      provideStore({}, { metaReducers: [logoutMetaReducer] }),
      provideEffects(),
      provideHttpClient(),
      provideHttpClientTesting(),
      provideTranslateService(),
      { provide: AlertHelper, useValue: { presentToast } },
    ],
  });
  store = TestBed.inject(Store);
  backend = TestBed.inject(HttpTestingController);
  // Actions arrive here after the reducers have run. An answer's action follows the one that
  // asked, so it is the one that remains.
  TestBed.inject(Actions).subscribe((action) => (last = action));
});

// Fails a test that leaves a request unanswered, such as one more attempt than expected. What
// `expectOne` or `match` has returned no longer counts as open, answered or not.
afterEach(() => backend.verify());

// Effects pass most records on as they come, so that few fields matter.
const some = <T>(fields: object = { some: 'record' }) => fields as T;
/**
 * Each call makes a new array with a new record, so the answer and the expected action are equal
 * by value but never the same object.
 */
const list = <T>() => [some<T>()];

const norvane = some<Airline>({ code: 'nv', name: 'Norvane Air', display_name: 'Norvane Air (NV)' });
/**
 * What the second of the texts below is to become. Its parts stand between ' - ', so the minus of
 * '-0.45' belongs to the number. The coordinates stay text.
 */
const heathrow = {
  airportCode: 'LHR',
  airportName: 'Heathrow',
  city: 'London',
  lat: '51.47',
  lng: '-0.45',
  name: 'LHR - Heathrow, London',
  displayText: 'LHR - Heathrow, London',
};
/**
 * Two texts with one code: the result is keyed by code, and the later one is expected to win, so
 * 'Old name' with its zeros must not appear.
 */
const airportTexts = ['LHR - Old name - London - 0 - 0', 'LHR - Heathrow - London - 51.47 - -0.45'];
/**
 * Goes out with the question and has to come back in the success action, next to the answer.
 */
const invited = { itineraryId: 7, invitations: [] };
/**
 * Only 'LHR' is expected in the success actions; 'LOND' has to be left out.
 */
const recentAirports = { data: [{ airport_code: 'LHR' }, { airport_code: 'LOND' }] };

describe('an action that asks the API', () => {
  // One row of the table. All rows go through the same three rounds, so a row has to fit each of
  // them.
  interface Question {
    ask: Action;
    /**
     * Method and path with one space between them, and none within the path, since the text is
     * split there. It is the title of the test as well.
     */
    request: string;
    answer: object;
    /**
     * Compared as a whole, so it must name every field that the action carries.
     */
    success: Action;
    /**
     * The action creator itself; only its type is used, as the error comes from the round.
     */
    failure: { type: string };
    /**
     * How many requests go out before the failure is told, the first included: 6 means five
     * repeats. Without it there is one.
     */
    attempts?: number;
    /** Nothing of the answer is needed. */
    mayBeEmpty?: true;
  }

  // Where an action has two rows, they differ in what is passed: `includeBusiness` left out is
  // sent as false, and coordinates of null are sent as 0. A latitude of 0 beside a real longitude
  // stays as it is.
  it.each<Question>([
    {
      ask: AbandonHotelCardActions.getAbandonHotelCard(),
      request: 'GET /api/v2/abandon_hotel_card.json',
      answer: some(),
      success: AbandonHotelCardActions.getAbandonHotelCardSuccess({ card: some() }),
      failure: AbandonHotelCardActions.getAbandonHotelCardFailure,
      mayBeEmpty: true,
    },
    {
      ask: AirlinesActions.loadAirlines(),
      request: 'GET /airlines',
      // Of many, one without a name would keep everybody from looking for theirs.
      answer: [norvane, { ...norvane, display_name: null }],
      success: AirlinesActions.loadAirlinesSuccess({ airlines: [norvane] }),
      failure: AirlinesActions.loadAirlinesFailure,
      attempts: 6,
    },
    {
      ask: AirlinesActions.LoadAirlinesPricingInCRS({ employeeAirlineCode: 'UA' }),
      request: 'GET /general/airlines-pricing-in-crs?employeeAirlineCode=UA',
      answer: ['UA'],
      success: AirlinesActions.LoadAirlinesPricingInCRSSuccess({ airlinesPricingInCRS: ['UA'] }),
      failure: AirlinesActions.LoadAirlinesPricingInCRSFailure,
    },
    {
      ask: AirportsActions.loadAirports(),
      request: 'GET /airports',
      answer: airportTexts,
      success: AirportsActions.loadAirportsSuccess({ airports: { LHR: heathrow } }),
      failure: AirportsActions.loadAirportsFailure,
    },
    {
      ask: AirportsActions.getNearbyAirports({ coords: { latitude: 51.5, longitude: -0.1 } }),
      request: 'GET /airports/location?latitude=51.5&longitude=-0.1',
      answer: airportTexts,
      success: AirportsActions.getNearbyAirportsSuccess({ nearbyAirports: { LHR: heathrow } }),
      failure: AirportsActions.getNearbyAirportsFailure,
    },
    {
      ask: AppConfigActions.getAppConfig(),
      request: 'GET /api/v2/ffs_app_config_V2.json',
      answer: { a_switch: '1' },
      success: AppConfigActions.getAppConfigSuccess({ config: { a_switch: '1' } }),
      failure: AppConfigActions.getAppConfigFailure,
    },
    {
      ask: CarRecentSearchesActions.loadCarRecentSearches(),
      request: 'GET /api/v1/recent_car_searches.json?enable=',
      answer: { data: list() },
      success: CarRecentSearchesActions.loadCarRecentSearchesSuccess({ recentSearches: list() }),
      failure: CarRecentSearchesActions.loadCarRecentSearchesFailure,
    },
    {
      ask: CoTravelersActions.removeFromItinerary({ shareItineraryCode: 7 }),
      request: 'PATCH /api/v1/rms_itineraries/remove_from_itinerary/7',
      answer: { sharedItinerary: { id: 7 } },
      success: CoTravelersActions.removeFromItinerarySuccess({ response: { sharedItinerary: { id: 7 } } }),
      failure: CoTravelersActions.removeFromItineraryFailure,
    },
    {
      ask: CoTravelerAddActions.addCoTraveler({ params: invited }),
      request: 'POST /api/v1/rms_itineraries',
      answer: some(),
      success: CoTravelerAddActions.addCoTravelerSuccess({ response: some(), params: invited }),
      failure: CoTravelerAddActions.addCoTravelerFailure,
      mayBeEmpty: true,
    },
    {
      ask: CountriesActions.loadCountries(),
      request: 'GET /api/v1/countries.json?nanp=true',
      answer: list(),
      success: CountriesActions.loadCountriesSuccess({ countries: list() }),
      failure: CountriesActions.loadCountriesFailure,
    },
    {
      ask: CurrencyActions.loadBookableCurrencies(),
      request: 'GET /api/v1/currency_config.json',
      answer: { enabled_booking_currencies: ['USD'] },
      success: CurrencyActions.loadBookableCurrenciesSuccess({ bookableCurrencies: ['USD'] }),
      failure: CurrencyActions.loadBookableCurrenciesFailure,
    },
    {
      ask: DepartureAirportRecentSearchesActions.loadDepartureAriportRecentSearches(),
      request: 'GET /api/v1/recent_flight_search_destinations.json?type=departure',
      answer: recentAirports,
      success: DepartureAirportRecentSearchesActions.loadDepartureAriportRecentSearchesSuccess({
        destinations: [some({ airport_code: 'LHR' })],
      }),
      failure: DepartureAirportRecentSearchesActions.loadDepartureAriportRecentSearchesFailure,
    },
    {
      ask: ArrivalAirportRecentSearchesActions.loadArrivalAriportRecentSearches(),
      request: 'GET /api/v1/recent_flight_search_destinations.json?type=arrival',
      answer: recentAirports,
      success: ArrivalAirportRecentSearchesActions.loadArrivalAriportRecentSearchesSuccess({
        destinations: [some({ airport_code: 'LHR' })],
      }),
      failure: ArrivalAirportRecentSearchesActions.loadArrivalAriportRecentSearchesFailure,
    },
    {
      ask: DestinationImagesActions.getDestinationImages({ params: { latitude: 38.7, longitude: -9.1 } }),
      request: 'GET /api/v1/hotels/destinations.json?latitude=38.7&longitude=-9.1',
      answer: list(),
      success: DestinationImagesActions.getDestinationImagesSuccess({ images: list() }),
      failure: DestinationImagesActions.getDestinationImagesFailure,
    },
    {
      ask: HotelDestinationsActions.loadHotelDestination(),
      request: 'GET /api/v1/hotels/deal_destinations.json?type=by_regions',
      answer: list(),
      success: HotelDestinationsActions.loadHotelDestinationSuccess({ destinations: list() }),
      failure: HotelDestinationsActions.loadHotelDestinationFailure,
    },
    {
      ask: HotelRecentSearchesActions.loadHotelRecentSearches(),
      request: 'GET /api/v1/recent_hotel_searches.json?enable=',
      answer: { data: list() },
      success: HotelRecentSearchesActions.loadHotelRecentSearchesSuccess({ recentSearches: list() }),
      failure: HotelRecentSearchesActions.loadHotelRecentSearchesFailure,
    },
    {
      ask: HotelRecentViewsActions.loadHotelRecentViews(),
      request: 'GET /api/v1/recent_hotel_views.json?enable=',
      answer: { data: list() },
      success: HotelRecentViewsApiActions.loadSuccess({ destinations: list() }),
      failure: HotelRecentViewsApiActions.loadFailure,
    },
    {
      ask: NeedARoomCardActions.getNeedARoomCard(),
      request: 'GET /api/v2/need_a_room_card.json',
      answer: some(),
      success: NeedARoomCardActions.getNeedARoomCardSuccess({ card: some() }),
      failure: NeedARoomCardActions.getNeedARoomCardFailure,
      mayBeEmpty: true,
    },
    {
      ask: PaymentMethodsActions.loadPaymentMethods(),
      request: 'GET /profile/payment_methods.json?include_business_cards=false',
      answer: list(),
      success: PaymentMethodsActions.loadPaymentMethodsSuccess({ paymentMethods: list() }),
      failure: PaymentMethodsActions.loadPaymentMethodsFailure,
    },
    {
      ask: PaymentMethodsActions.loadPaymentMethods({ includeBusiness: true }),
      request: 'GET /profile/payment_methods.json?include_business_cards=true',
      answer: list(),
      success: PaymentMethodsActions.loadPaymentMethodsSuccess({ paymentMethods: list() }),
      failure: PaymentMethodsActions.loadPaymentMethodsFailure,
    },
    {
      ask: PaymentMethodsActions.addPaymentMethod({ params: some() }),
      request: 'POST /profile/payment_methods.json',
      answer: some(),
      success: PaymentMethodsActions.addPaymentMethodSuccess(some()),
      failure: PaymentMethodsActions.addPaymentMethodFailure,
      mayBeEmpty: true,
    },
    {
      ask: PaymentMethodsActions.updatePaymentMethod({ params: some() }),
      request: 'PUT /profile/payment_methods/token.json',
      answer: some(),
      success: PaymentMethodsActions.updatePaymentMethodSuccess(some()),
      failure: PaymentMethodsActions.updatePaymentMethodFailure,
      mayBeEmpty: true,
    },
    {
      ask: PaymentMethodsActions.removePaymentMethod({ params: { token: 'a-1' } }),
      request: 'DELETE /profile/payment_methods.json',
      answer: some(),
      success: PaymentMethodsActions.removePaymentMethodSuccess(some()),
      failure: PaymentMethodsActions.removePaymentMethodFailure,
      mayBeEmpty: true,
    },
    {
      ask: PaymentMethodsActions.setDefaultPaymentMethod({ params: { token: 'a-1' } }),
      request: 'PATCH /profile/payment_methods.json',
      answer: some(),
      success: PaymentMethodsActions.setDefaultPaymentMethodSuccess(some()),
      failure: PaymentMethodsActions.setDefaultPaymentMethodFailure,
      mayBeEmpty: true,
    },
    {
      ask: RciActions.getRciRedirectUrl(),
      request: 'GET /api/v1/rci/redirect.json',
      answer: { redirect_to: 'https://a.test' },
      success: RciActions.getRciRedirectUrlSuccess({ response: { redirect_to: 'https://a.test' } }),
      failure: RciActions.getRciRedirectUrlError,
    },
    {
      ask: TrendingDestinationsActions.loadTrendingDestinations({ lat: 0, lng: -78.5 }),
      request: 'GET /api/v2/trending/destinations?latitude=0&longitude=-78.5&limit=10',
      answer: list(),
      success: TrendingDestinationsActions.loadTrendingDestinationsSuccess({ destinations: list() }),
      failure: TrendingDestinationsActions.loadTrendingDestinationsFailure,
    },
    {
      ask: TrendingDestinationsActions.loadTrendingDestinations({ lat: null, lng: null }),
      request: 'GET /api/v2/trending/destinations?latitude=0&longitude=0&limit=10',
      answer: list(),
      success: TrendingDestinationsActions.loadTrendingDestinationsSuccess({ destinations: list() }),
      failure: TrendingDestinationsActions.loadTrendingDestinationsFailure,
    },
    {
      ask: TripInsuranceActions.loadTripInsuranceDetails(),
      request: 'GET /api/v1/insurance_plans/3',
      answer: { display_price: 11, price: 12.5 },
      success: TripInsuranceActions.loadTripInsuranceDetailsSuccess({
        details: { display_price: 11, price: 12.5 },
      }),
      failure: TripInsuranceActions.loadTripInsuranceDetailsFailure,
    },
    {
      ask: UserPreferencesActions.loadUserPreferences(),
      request: 'GET /api/v1/ups_user_preferences/available_languages?fd=df',
      answer: list(),
      success: UserPreferencesActions.loadUserPreferencesSuccess({ userPreferences: list() }),
      failure: UserPreferencesActions.loadUserPreferencesFailure,
    },
  ])('$request', ({ ask, request, answer, success, failure, attempts = 1, mayBeEmpty }) => {
    // 'GET /airlines' gives 'GET' and '/airlines'.
    const [method, path] = request.split(' ');
    // Fails unless exactly one open request matches, and takes it out of the open ones. The
    // address is compared with its query, so the order and the encoding of the parameters matter
    // too.
    const sent = () => backend.expectOne({ method, url: environment.apiUrl + path });

    store.dispatch(ask);
    // Each refusal but the last has to bring the next request at once, as nothing here waits. For
    // the airlines six are refused before the failure comes.
    for (let attempt = 1; attempt <= attempts; attempt++) {
      sent().flush({ error_code: 'Refused' }, { status: 422, statusText: 'Refused' });
    }
    // The fields of the HTTP error lie directly in the action, beside its type. It holds more than
    // these, so only a part is compared.
    expect(last).toMatchObject({ type: failure.type, status: 422, error: { error_code: 'Refused' } });

    store.dispatch(ask);
    // An empty body counts as a failure where the answer is needed, and is tried again just as a
    // refusal is: six times for the airlines. Where it may be empty, the first one already
    // succeeds.
    for (let attempt = 1; attempt <= (mayBeEmpty ? 1 : attempts); attempt++) sent().flush(null);
    // Here the success is compared by type alone, since the expected action was written for the
    // full answer.
    expect(last).toMatchObject(mayBeEmpty ? { type: success.type } : { type: failure.type, error: null });

    // The good answer comes last for two reasons. It shows that the failures before have not
    // stopped the effect, and countries once held would keep `loadCountries` from asking again.
    store.dispatch(ask);
    sent().flush(answer);
    expect(last).toEqual(success);
  });
});

it('archives a search only when the API has', () => {
  const destination = 'Rome & Lazio, Italy';
  // The '&' of the name must go out as %26, or the query would end the destination at 'Rome ' and
  // begin another parameter. The comma stays as it is.
  const url = `${environment.apiUrl}/api/v1/recent_hotel_searches.json?destination=Rome%20%26%20Lazio,%20Italy`;
  // Returns the open request, so that each call can be given its own answer.
  const archive = () => {
    store.dispatch(HotelRecentSearchesActions.archiveHotelRecentSearch({ destination }));
    return backend.expectOne({ method: 'DELETE', url });
  };

  archive().flush(null, { status: 500, statusText: 'Broken' });
  expect(last).toEqual(HotelRecentSearchesActions.archiveHotelFailure());
  // The success names the destination that was asked for, not the one in the answer.
  archive().flush({ destination: 'whatever' });
  expect(last).toEqual(HotelRecentSearchesActions.archiveHotelSuccess({ destination }));
});

it('sends the record of the device as it is, without the session', async () => {
  // The type is read from the action creator, so it follows the action if that changes.
  const request = some<Parameters<typeof DeviceActions.updateInformation>[0]['request']>();
  // The request does not go out within the dispatch, unlike those of the table, so it has to be
  // waited for.
  const send = () => {
    store.dispatch(DeviceActions.updateInformation({ request }));
    // After the one before it.
    return vi.waitFor(() =>
      backend.expectOne({ method: 'POST', url: `${environment.apiUrl}/api/v1/device.json` }),
    );
  };

  const sent = await send();
  expect(sent.request.body).toEqual(request);
  // The header is how the request says that it goes without the session.
  expect(sent.request.headers.get('No-Auth')).toBe('true');
  // The first request has to be answered before the second is sent, which waits for it.
  sent.flush({});
  await vi.waitFor(() => expect(last).toEqual(DeviceActions.updateInformationSuccess()));
  (await send()).flush({ error_code: 'Refused' }, { status: 422, statusText: 'Refused' });
  // Here the whole HTTP error lies under `error`, so the status is at `error.status` and the body
  // one level deeper, unlike in the table.
  await vi.waitFor(() =>
    expect(last).toMatchObject({
      type: DeviceActions.updateInformationFailure.type,
      error: { status: 422, error: { error_code: 'Refused' } },
    }),
  );
});

it('asks for no countries while some are held', () => {
  // Fills the state by the success action alone, without a request.
  store.dispatch(CountriesActions.loadCountriesSuccess({ countries: list() }));
  store.dispatch(CountriesActions.loadCountries());
  // Matches whatever is open, so a request to some other address would fail the test too.
  backend.expectNone(() => true);
  // No answer will come that could end the waiting, so the question must not leave `pending` set.
  expect(store.selectSignal(createFeatureSelector<SharedState>('shared'))().countries.pending).toBe(false);
});

it('ends at a logout what the member has asked for, also where the lists stay; what is for everyone goes on', () => {
  const coords = { latitude: 51.5, longitude: -0.1 };
  const shared = store.selectSignal(createFeatureSelector<SharedState>('shared'));
  // In the order in which the three are asked for below, so that the flags and the requests can be
  // read side by side.
  const pending = () => {
    const { airlines, airports } = shared();
    return [airlines.pending, airports.nearbyAirportsPending, airports.pending];
  };
  store.dispatch(AirlinesActions.LoadAirlinesPricingInCRS({ employeeAirlineCode: 'UA' }));
  store.dispatch(AirportsActions.getNearbyAirports({ coords }));
  store.dispatch(AirportsActions.loadAirports());
  expect(pending()).toEqual([true, true, true]);

  store.dispatch(AuthApiActions.logout());
  // The prices and the nearby airports were asked for the member. The list of all airports is the
  // same for everyone and is still awaited.
  expect(pending()).toEqual([false, false, true]);
  // The first two are cancelled, not merely ignored when they answer. `match` also takes the third
  // out of the open ones, which would otherwise fail the check after the test.
  expect(backend.match(() => true).map(({ cancelled }) => cancelled)).toEqual([true, true, false]);
});

it('takes the latest recent views only', () => {
  store.dispatch(HotelRecentViewsActions.loadHotelRecentViews());
  store.dispatch(HotelRecentViewsActions.loadHotelRecentViews());
  // In the order of sending. The second load has to cancel the first, or a slow older answer could
  // replace the newer list.
  const [older, newer] = backend.match(() => true);
  expect(older.cancelled).toBe(true);
  // Only this one can be answered; the testing backend throws when a cancelled request is flushed.
  newer.flush({ data: list() });
  expect(last).toEqual(HotelRecentViewsApiActions.loadSuccess({ destinations: list() }));
});

describe('the stored cards', () => {
  const params = { token: 'a-1' };
  // Answers the single open request, whatever its address. An empty body is enough, as none of the
  // changes needs its answer.
  const answer = () => backend.expectOne(() => true).flush(null);

  it('are removed with a body of JSON text', () => {
    store.dispatch(PaymentMethodsActions.removePaymentMethod({ params }));
    // `toBe` with a text shows that the body is already serialised when it reaches the HTTP
    // client; an object with the same token would not pass.
    expect(backend.expectOne(() => true).request.body).toBe('{"token":"a-1"}');
  });

  it('tell only of a removal and of a new default', () => {
    store.dispatch(PaymentMethodsActions.addPaymentMethod({ params: some() }));
    answer();
    store.dispatch(PaymentMethodsActions.updatePaymentMethod({ params: some() }));
    answer();
    // Checked before the other two, so that a toast for an added or updated card shows up here.
    expect(presentToast).not.toHaveBeenCalled();

    store.dispatch(PaymentMethodsActions.removePaymentMethod({ params }));
    answer();
    store.dispatch(PaymentMethodsActions.setDefaultPaymentMethod({ params }));
    answer();
    // The whole list of calls is compared, so a second toast or a changed order fails as well. The
    // texts are keys, as no translations are loaded.
    expect(presentToast.mock.calls).toEqual([
      ['payment.delete_success'],
      ['payment.set_default_confirmation'],
    ]);
  });

  it('are those of the newest load, while changes run side by side', () => {
    // The two loads ask for different lists, with business cards and without, and still the newer
    // one cancels the older.
    store.dispatch(PaymentMethodsActions.loadPaymentMethods({ includeBusiness: true }));
    store.dispatch(PaymentMethodsActions.loadPaymentMethods());
    store.dispatch(PaymentMethodsActions.removePaymentMethod({ params }));
    // Another card, removed while the first removal is open: neither may cancel the other, or a
    // change would be lost.
    store.dispatch(PaymentMethodsActions.removePaymentMethod({ params: { token: 'a-2' } }));
    // In the order of sending: the old load, the new load and the two removals. Only the old load
    // is cancelled, so a change does not stop a load either.
    expect(backend.match(() => true).map(({ cancelled }) => cancelled)).toEqual([true, false, false, false]);
  });
});
