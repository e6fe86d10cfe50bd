/*
 * Tests when the campaign dialogues open, by visiting a home route behind GamificationGuard or by
 * calling playGame directly. The store and the HTTP client are real but answered by hand, while
 * DialogueService is replaced by two spies, so a dialogue counts as opened when open is called. A
 * test first calls start, then navigates, then answers the requests in the order in which the
 * service sends them. After each test, verify fails on any request left unanswered, so the tests
 * also prove which requests are not made.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { Store } from '@ngrx/store';
import { of } from 'rxjs';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { FeatureNames } from '@app/core/store/shared/feature-flags/feature-names';
import {
  GamificationCampaign,
  GamificationStatistics,
} from '@app/core/store/shared/gamification/gamification.model';
import { GamificationActions } from '@app/core/store/shared/shared.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { CampaignDialogues } from './campaign-dialogues.service';
import { GamificationEffects } from './gamification.effects';
import { GamificationGameComponent } from './gamification-game.component';
import { GamificationGuard } from './gamification.guard';
import { ParticipationModalComponent } from './participation-modal.component';

@Component({ template: '' })
class Page {}

/**
 * Null stands for a question not yet answered. It differs from false, a refusal, and from
 * undefined, and the tests below rely on all three.
 */
const unanswered = { id: 7, require_participation: true, user_participating: null };
const redeemable = { id: 7, require_participation: true, user_participating: true, redeemable: true };
/**
 * Measured against a target of 9: a value of 4 leaves the goal open, a value of 9 just meets it.
 */
const halfway = { value: 4, metadata: { target: 9 } };
const atTheGoal = { value: 9, metadata: { target: 9 } };

/**
 * By default a member for whom nothing more urgent is due, so each test changes just the one thing
 * it is about. Account values are merged into the defaults, whereas an account passed in fields
 * would replace them all.
 */
const member = (account: Partial<User['account']> = {}, fields: Partial<User> = {}): User => ({
  member: { id: 1, confirmed: true },
  account: { idMembers: 5001, mfaEmail: 1, homePhone: '1|617|5550101', ...account },
  ...fields,
});

describe('GamificationGuard', () => {
  let store: Store;
  let api: HttpTestingController;
  const open = vi.fn();
  const isOpen = vi.fn();

  // A row that passes undefined for the user still gets the default member. The spies are shared
  // by all tests, so their calls and return values are reset here first.
  async function start(campaign?: Partial<GamificationCampaign>, user = member()) {
    open.mockReset().mockResolvedValue(undefined);
    isOpen.mockReset().mockReturnValue(false);
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(GamificationEffects),
        provideRouter([
          { path: 'tabs/home', component: Page, canActivate: [GamificationGuard] },
          { path: 'hotels', component: Page },
        ]),
        { provide: FeatureNames, useValue: { known$: () => of(['mfa']) } },
        { provide: DialogueService, useValue: { open, isOpen, ready: async () => undefined } },
      ],
    });
    store = TestBed.inject(Store);
    api = TestBed.inject(HttpTestingController);
    store.dispatch(AuthApiActions.loginSuccess({ user }));
    // The campaign with id 1 is there in every test and asks for no participation, so it must
    // never be the one that is picked.
    const campaigns = [{ id: 1 }, ...(campaign ? [campaign] : [])] as GamificationCampaign[];
    store.dispatch(GamificationActions.loadActiveCampaignsSuccess({ campaigns }));
    // Marks the tour as seen. Without this entry the home tab asks nothing, which one row below
    // checks and play makes use of.
    localStorage.setItem('first_time_tutorial', 'true');
  }

  /** All that follows a navigation or an answer has had its time. */
  const settled = async () => {
    // The dialogue components are imported lazily, so their imports have to finish before a look
    // at the spy means anything. The short timer then lets remaining promises and navigations run.
    await vi.dynamicImportSettled();
    await new Promise((resolve) => setTimeout(resolve, 20));
  };
  const openHome = async () => {
    await RouterTestingHarness.create('/tabs/home');
    await settled();
  };
  const answer = async (path: string, body: GamificationStatistics | boolean) => {
    // Fails unless exactly one open request ends with this path, so a request sent twice is
    // noticed too.
    api.expectOne(({ url }) => url.endsWith(path)).flush(body);
    await settled();
  };
  // Awaits the component because open may be given either a class or the promise of one. If
  // nothing was opened, both entries are undefined.
  const opened = async () => {
    const [component, { inputs }] = open.mock.lastCall ?? [undefined, {}];
    return [await component, inputs];
  };

  afterEach(() => {
    // This is what proves "not even the API" below: an unexpected request for the statistics would
    // still be open here.
    api.verify();
    localStorage.clear();
  });

  it.each<[string, Partial<GamificationCampaign> | undefined, User?, (() => void)?]>([
    ['no campaign to join', undefined],
    ['one that is over', { ...unanswered, finished: true }],
    ['a shared account', unanswered, member({}, { generic_user: true })],
    ['a call center', unanswered, member({}, { call_center_admin: true })],
    ['a company that pays', unanswered, member({}, { cobus_authorization: true })],
    ['a restricted member', unanswered, member({ restricted: true })],
    ['2-Step Security due', unanswered, member({ mfaEmail: 0 })],
    ['a phone that cannot exist', unanswered, member({ homePhone: '1|000|0000000' })],
    ['another dialogue', unanswered, undefined, () => isOpen.mockReturnValue(true)],
    ['the tour still to come', unanswered, undefined, () => localStorage.removeItem('first_time_tutorial')],
  ])('asks nobody, not even the API: %s', async (_case, campaign, user, change) => {
    await start(campaign, user);
    // Runs before the navigation, so the obstacle is in place when the guard starts.
    change?.();
    await openHome();
    expect(open).not.toHaveBeenCalled();
  });

  it('asks whoever has not answered, as soon as the campaigns of the login are there', async () => {
    await start();
    // Puts the campaigns back into loading. The navigation must finish all the same, which the
    // check of the URL shows while the request is still unanswered; the question follows only
    // after the campaigns and then the statistics have arrived.
    store.dispatch(GamificationActions.loadActiveCampaigns());
    await openHome();
    expect(TestBed.inject(Router).url).toBe('/tabs/home');
    api.expectOne(({ url }) => url.endsWith('/campaigns')).flush([unanswered]);
    await settled();
    await answer('getUserStats', halfway);
    const inputs = { campaign: unanswered, statistics: halfway };
    expect(await opened()).toEqual([ParticipationModalComponent, inputs]);
  });

  // Here the statistics are requested, but nothing after them: a request for transactions would
  // fail the final verify. With the goal reached and no answer given, for instance, it is too late
  // for the question, and the draw is only for those who joined.
  it.each<[string, Partial<GamificationCampaign>, GamificationStatistics, (() => void)?]>([
    ['has declined', { ...unanswered, user_participating: false }, halfway],
    ['says nothing of an answer', { ...unanswered, user_participating: undefined }, halfway],
    ['has reached the goal without joining', { ...unanswered, redeemable: true }, atTheGoal],
    ['can win nothing any more', { ...redeemable, redeemable: false }, atTheGoal],
    ['is still on the way', redeemable, halfway],
    [
      'has closed the question before',
      unanswered,
      halfway,
      () => store.dispatch(GamificationActions.closeParticipationModal()),
    ],
    ['has gone on meanwhile', unanswered, halfway, () => TestBed.inject(Router).navigateByUrl('/hotels')],
    ['has opened something meanwhile', unanswered, halfway, () => isOpen.mockReturnValue(true)],
  ])('leaves alone who %s', async (_case, campaign, statistics, change) => {
    await start(campaign);
    await openHome();
    // Happens between the request for the statistics and its answer. The check for open dialogues
    // has passed by then, so a dialogue opened now has to be noticed at a later step.
    await change?.();
    await answer('getUserStats', statistics);
    expect(open).not.toHaveBeenCalled();
  });

  it.each([
    ['has booked and not played', true, false, 1],
    ['has played', true, true, 0],
    ['has never booked', false, undefined, 0],
  ])('offers the game to who %s', async (_case, hasBooked, hasPlayed, times) => {
    // A finished campaign still counts as long as it is redeemable, because the draw comes after
    // the challenge.
    await start({ ...redeemable, finished: true });
    await openHome();
    await answer('getUserStats', atTheGoal);
    await answer('hasTransactions/7', hasBooked);
    // Without a booking the second question is never sent, so there is nothing to answer.
    if (hasPlayed !== undefined) await answer('hasDoneGoalMetTx/7', hasPlayed);
    expect(open).toHaveBeenCalledTimes(times);
    if (!times) return;
    const [component, inputs] = await opened();
    expect(component).toBe(GamificationGameComponent);
    expect(inputs).toMatchObject({ userId: '5001', campaign: { id: 7 } });
    expect(open.mock.lastCall?.[1]).toMatchObject({ id: 'gamification_modal', backdropDismiss: false });
  });

  /** Where everybody gets the game, the guard aside. */
  async function play(campaign: Partial<GamificationCampaign>) {
    await start(campaign);
    // Removes the tour entry that start has set, so the guard stays silent and the single request
    // for statistics comes from playGame.
    localStorage.clear();
    await openHome();
    // Not awaited, because the promise cannot settle before the test has answered the requests.
    void TestBed.inject(CampaignDialogues).playGame();
  }

  // Whether the member has played is asked only of those who joined and met the goal; the last row
  // has no such request.
  it.each([
    ['has joined and not played', redeemable, false, { campaign: { id: 7 }, hasEntered: false }],
    ['has played', redeemable, true, { campaign: { id: 7 }, hasEntered: true }],
    ['has not joined', unanswered, undefined, {}],
  ])('tells the game that a member %s', async (_case, campaign, hasPlayed, expected) => {
    await play(campaign);
    await answer('getUserStats', atTheGoal);
    if (hasPlayed !== undefined) await answer('hasDoneGoalMetTx/7', hasPlayed);
    const [component, { userId, ...inputs }] = await opened();
    expect([component, userId]).toEqual([GamificationGameComponent, '5001']);
    expect(inputs).toMatchObject(expected);
  });

  // In the first row playGame returns early, since the question takes precedence. In the second, 4
  // of 9 would open the game without a campaign, and only the open dialogue prevents it.
  it.each([
    ['who is yet to be asked whether to join', unanswered, false],
    ['who has opened something meanwhile', redeemable, true],
  ])('keeps the game from a member %s', async (_case, campaign, isBusy) => {
    await play(campaign);
    isOpen.mockReturnValue(isBusy);
    await answer('getUserStats', halfway);
    expect(open).not.toHaveBeenCalled();
  });

  it('forgets a member who has left', async () => {
    await start(unanswered);
    await openHome();
    store.dispatch(AuthApiActions.logout());
    // The request was still waiting for its answer, so the logout must have ended the subscription
    // behind it.
    expect(api.expectOne(({ url }) => url.endsWith('getUserStats')).cancelled).toBe(true);
  });
});
