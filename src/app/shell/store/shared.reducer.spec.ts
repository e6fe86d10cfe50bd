/*
 * Folds lists of actions over the combined reducers of the `shared` feature and checks the slices
 * that come out. The starting state is computed once at load and serves all the tests, so a
 * reducer that mutated it would let one test leak into the next. No store or effect runs: a
 * request and its answer are simply dispatched in turn, and their order in the list is the order
 * of events. Payloads are mostly partial records cast to their models.
 */
import { Action, combineReducers } from '@ngrx/store';
import { environment } from '@app/core/settings/environment';
import { GamificationCampaign } from '@app/core/store/shared/gamification/gamification.model';
import { MfaAction } from '@app/core/store/shared/mfa/mfa.model';
import {
  RecentHotelSearch,
  RecentHotelView,
} from '@app/core/store/shared/recent-searches/recent-search.model';
import {
  AppReviewActions,
  FeatureFlagsActions,
  GamificationActions,
  HotelRecentSearchesActions,
  HotelRecentViewsApiActions,
  MfaActions,
  PaymentMethodsActions,
  UTMParamsActions,
} from '@app/core/store/shared/shared.actions';
import { SharedState } from '@app/core/store/shared/shared.model';
import { sharedReducers } from './shared.reducer';

const reducer = combineReducers(sharedReducers);
/**
 * An undefined state makes each slice fall back to its own default.
 */
const initial = reducer(undefined, { type: 'init' });
/**
 * Applies the actions from left to right; with none, it gives back `initial` itself.
 */
const after = (...actions: Action[]): SharedState => actions.reduce(reducer, initial);

const body = { error_code: 'Refused' };
/**
 * Serves both as the whole payload of a failure and as the `error` inside one.
 */
const refused = { status: 422, error: body };

// The reducers pass most records on as they come, so that few fields matter.
const some = <T>(fields: object = { some: 'record' }) => fields as T;
/**
 * Builds a new array on each call, so comparisons with it go by content, not by identity.
 */
const list = <T>() => [some<T>()];
/**
 * `checkin` is unknown so that null and unreadable dates can be passed as well.
 */
const view = (checkin: unknown, destination = 'Rome') => some<RecentHotelView>({ checkin, destination });

describe('recent searches', () => {
  const to = (destination: string) => some<RecentHotelSearch>({ destination });

  it('puts a new one first and archives every entry of a destination', () => {
    const add = HotelRecentSearchesActions.addHotelRecentSearch;
    const searches = [
      add({ recentSearch: to('Rome') }),
      add({ recentSearch: to('Oslo') }),
      add({ recentSearch: to('Rome') }),
      add({ recentSearch: to('') }),
    ];
    // Adds the four searches, then whatever the case needs, and reads the destinations in the
    // order of the state.
    const held = (...more: Action[]) =>
      after(...searches, ...more).hotelRecentSearches.recentSearches.map(({ destination }) => destination);

    // The newest entry leads, and the second Rome does not replace the first.
    expect(held()).toEqual(['', 'Rome', 'Oslo', 'Rome']);
    // An entry without a destination counts as invalid; the others keep their order.
    expect(held(HotelRecentSearchesActions.removeInvalidHotelRecentSearches())).toEqual([
      'Rome',
      'Oslo',
      'Rome',
    ]);
    // One archive action takes out both Rome entries and leaves the empty one alone.
    expect(held(HotelRecentSearchesActions.archiveHotelSuccess({ destination: 'Rome' }))).toEqual([
      '',
      'Oslo',
    ]);
  });
});

describe('recent hotel views', () => {
  // Gives the time zone back, so that the Tokyo setting does not reach later tests.
  afterEach(() => void vi.unstubAllEnvs());

  it('leaves out stays that have begun by the calendar of the phone', () => {
    vi.stubEnv('TZ', 'Asia/Tokyo');
    // In Tokyo it is 01:00 on 1 January, but in UTC still 16:00 on 31 December. A filter that took
    // today from UTC would wrongly keep the stays of 1 January.
    vi.useFakeTimers({ now: new Date('2027-01-01T01:00:00+09:00') });
    // The second is midnight UTC, thus 09:00 on 2 January in Tokyo: still a later day.
    const ahead = [view('2027-01-02'), view('2027-01-02T00:00:00Z')];
    // Besides the two ahead, these must all go: a stay of today, even with 23:59 as its time, one
    // without a destination, and those whose check-in is null or no date.
    const destinations = [
      ...ahead,
      view('2027-01-01'),
      view('2027-01-01T23:59:00'),
      view('2027-01-02', ''),
      view(null),
      view('soon'),
    ];

    const { hotelRecentViews } = after(HotelRecentViewsApiActions.loadSuccess({ destinations }));
    expect(hotelRecentViews.destinations).toEqual(ahead);
  });
});

it('holds no feature names until a load has ended well, but those of the load before', () => {
  const { loadFeatureFlags, loadFeatureFlagsSuccess, loadFeatureFlagsFailure } = FeatureFlagsActions;
  const loaded = loadFeatureFlagsSuccess({ featureFlags: ['mfa'] });

  const { featureFlags } = after(loadFeatureFlags(), loaded);
  expect(featureFlags).toMatchObject({
    feature: ['mfa'],
    loadingFeature: false,
    configDate: expect.any(Date),
  });
  // A new load moves the names to `lastFeature` and empties `feature`, so nobody mistakes old
  // names for fresh ones.
  expect(after(loaded, loadFeatureFlags()).featureFlags).toMatchObject({
    feature: null,
    lastFeature: ['mfa'],
    loadingFeature: true,
  });
  // A failed load ends the loading but does not bring the old names back into `feature`.
  expect(
    after(loaded, loadFeatureFlags(), loadFeatureFlagsFailure({ error: refused })).featureFlags,
  ).toMatchObject({ feature: null, loadingFeature: false });
});

describe('app review', () => {
  const { appSession, getAppReviewSuccess, resetAppSessions, reviewDeniedSuccess } = AppReviewActions;
  const sessions = (count: number) => Array.from({ length: count }, () => appSession());
  // Only the denial varies; `review_sent` stays false throughout.
  const answer = (review_denied: boolean) =>
    getAppReviewSuccess({ reviewData: { review_sent: false, review_denied } });
  // Read from the settings, so the cases move along when the threshold changes.
  const enough = environment.appSessionsForReview;

  // Order matters in the last two cases: a denial must outlast the sessions counted after it, and
  // a postponement must still hold when the next session begins.
  it.each([
    { when: 'one session too few', actions: sessions(enough - 1), shown: false },
    { when: 'enough sessions', actions: sessions(enough), shown: true },
    {
      when: 'enough sessions, and the API agrees',
      actions: [...sessions(enough), answer(false)],
      shown: true,
    },
    { when: 'denied on the API', actions: [...sessions(enough), answer(true)], shown: false },
    { when: 'denied in this run', actions: [reviewDeniedSuccess(), ...sessions(enough)], shown: false },
    {
      when: 'asked to be asked later',
      actions: [...sessions(enough), resetAppSessions({ waitToShowUntil: '2027-05-01' }), appSession()],
      shown: false,
    },
  ])('$when: shown $shown', ({ actions, shown }) => {
    expect(after(...actions).appReview.showReviewModal).toBe(shown);
  });
});

describe('gamification', () => {
  // The first campaign is unanswered (null); the second lacks the field altogether.
  const campaigns = [{ id: 1, user_participating: null }, { id: 2 }] as GamificationCampaign[];

  it('keeps the answer with its campaign', () => {
    const { gamification } = after(
      GamificationActions.loadActiveCampaignsSuccess({ campaigns }),
      GamificationActions.participateCampaignSuccess({ campaignId: 1, participate: false }),
    );
    // Null turns into an explicit false for campaign 1, while campaign 2 stays as it came.
    expect(gamification.activeCampaigns).toEqual([{ id: 1, user_participating: false }, { id: 2 }]);
  });
});

describe('payment methods', () => {
  // Used twice: to fill the slice before a request, and as the reload that settles it.
  const cards = PaymentMethodsActions.loadPaymentMethodsSuccess({ paymentMethods: list() });

  // All four operations must go through the same states, so each row gives just its three actions.
  it.each([
    {
      request: PaymentMethodsActions.addPaymentMethod({ params: some() }),
      success: PaymentMethodsActions.addPaymentMethodSuccess({}),
      failure: PaymentMethodsActions.addPaymentMethodFailure(refused),
    },
    {
      request: PaymentMethodsActions.updatePaymentMethod({ params: some() }),
      success: PaymentMethodsActions.updatePaymentMethodSuccess({}),
      failure: PaymentMethodsActions.updatePaymentMethodFailure(refused),
    },
    {
      request: PaymentMethodsActions.removePaymentMethod({ params: { token: 'a' } }),
      success: PaymentMethodsActions.removePaymentMethodSuccess({}),
      failure: PaymentMethodsActions.removePaymentMethodFailure(refused),
    },
    {
      request: PaymentMethodsActions.setDefaultPaymentMethod({ params: { token: 'a' } }),
      success: PaymentMethodsActions.setDefaultPaymentMethodSuccess({}),
      failure: PaymentMethodsActions.setDefaultPaymentMethodFailure(refused),
    },
  ])('$request.type lasts until the cards are loaded again', ({ request, success, failure }) => {
    // Starts with the cards loaded and the request already under way.
    const slice = (...actions: Action[]) => after(cards, request, ...actions).paymentMethods;
    // The settled state: defaults plus the loaded cards, with no operation open.
    const held = { ...initial.paymentMethods, paymentMethods: list(), loaded: true };

    // After a failure, too: it may be done all the same.
    for (const end of [success, failure]) {
      // The old cards stay in view, while `pending` and `dirty` remain set until a reload.
      expect(slice(end)).toEqual({ ...held, pending: true, dirty: true });
    }
    // The reload clears both flags; the success alone does not.
    expect(slice(success, PaymentMethodsActions.loadPaymentMethods(), cards)).toEqual(held);
    // A reset drops the cards too, not just the flags.
    expect(slice(success, PaymentMethodsActions.resetPaymentMethodState())).toEqual(initial.paymentMethods);
  });
});

describe('two-step verification', () => {
  const sent = MfaActions.sendCodeSuccess({ params: { any: 'answer' } });
  const third = [sent, sent, sent];

  it('notes when the third code was sent, in English and local time', () => {
    // Built from local parts (month 0 is January), so 09:05 holds in whatever zone the tests run.
    vi.useFakeTimers({ now: new Date(2027, 0, 1, 9, 5) });
    expect(after(sent, sent).mfa).toMatchObject({ attempts: 2, lastAttemptDate: null });
    // The pattern ends after the offset, so the zone name that `Date.toString()` appends in
    // brackets must be gone.
    expect(after(...third).mfa).toMatchObject({
      attempts: 3,
      lastAttemptDate: expect.stringMatching(/^Fri Jan 01 2027 09:05:00 GMT[+-]\d{4}$/),
    });
    // The date belongs to the third code alone: a fourth sets it back to null.
    expect(after(...third, sent).mfa).toMatchObject({ attempts: 4, lastAttemptDate: null });
  });

  // Each case starts from three sent codes, so both the count and the date have something to lose.
  // Only a verified code ends with `requestMfa` false.
  it.each([
    { end: MfaActions.enrollSuccess(), requestMfa: true },
    { end: MfaActions.verifyCodeSuccess({ action: MfaAction.MFA_PROFILE_UPDATE }), requestMfa: false },
    { end: MfaActions.resetMfaRequest(), requestMfa: true },
  ])('counts anew after $end.type', ({ end, requestMfa }) => {
    expect(after(...third, end).mfa).toMatchObject({ attempts: 0, lastAttemptDate: null, requestMfa });
  });
});

it('merges what a link tells over what earlier ones told', () => {
  const { loadUTMParams, clearUTMParams } = UTMParamsActions;
  const links = [
    loadUTMParams({ UTMParams: { utmCampaign: 'spring', utmSource: 'mail', expirationTime: 'soon' } }),
    loadUTMParams({ UTMParams: { utmSource: 'app', expirationTime: 'later' } }),
  ];
  // `utmCampaign` survives from the first link because the second lacks it, `utmSource` goes from
  // mail to app, and fields that neither names keep their empty default.
  expect(after(...links).UTMParams).toEqual({
    utmCampaign: 'spring',
    utmMedium: '',
    utmSource: 'app',
    utmAffiliate: '',
    expirationTime: 'later',
  });
  expect(after(...links, clearUTMParams()).UTMParams).toEqual(initial.UTMParams);
});
