/*
 * Drives the page with the campaign effects and a store filled by actions, while HTTP, alerts and
 * dialogues are replaced. `show` fills the store before the page is created and then brings it
 * into view, which makes the page ask for its campaigns. The later tests answer such requests by
 * hand through `sent` and wait with `settled`, because an answer passes through promises and
 * signals before the page changes.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { Airline } from '@app/core/store/shared/airlines/airline.model';
import { GamificationCampaign } from '@app/core/store/shared/gamification/gamification.model';
import { AirlinesActions, GamificationActions } from '@app/core/store/shared/shared.actions';
import { selectActiveCampaigns } from '@app/core/store/shared/shared.selectors';
import { provideTestPage } from '@app/testing/provide-test-page';
import { CampaignDialogues } from './campaign-dialogues.service';
import { GamificationEffects } from './gamification.effects';
import { GamificationSectionComponent } from './gamification-section.page';

describe('the page of a challenge', () => {
  const joined: GamificationCampaign = {
    id: 7,
    require_participation: true,
    user_participating: true,
    free_entry: true,
  };
  const used = { ...joined, free_entry: false };
  const terms = 'gamification.sweepstakes.terms_condition';
  const tellFailure = vi.fn();
  // Async, because the page chains `finally` to the promise it gets.
  const tellEntry = vi.fn(async () => undefined);
  let fixture: ComponentFixture<GamificationSectionComponent>;

  const settled = async () => {
    // A timer fires after the promise callbacks already queued, so the page's chains of awaits can
    // move on before the fixture is asked whether it is stable.
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
  };
  const element = (): HTMLElement => fixture.nativeElement;
  const enter = () =>
    [...element().querySelectorAll('ion-button')].find(({ textContent }) =>
      textContent.includes('daily_free_entry'),
    );
  const footer = () =>
    [...element().querySelectorAll('ion-footer > *')].map(({ textContent }) => textContent.trim());
  // `match` also takes what it finds off the list of open requests, so a second call returns only
  // what was sent since the first.
  const sent = (path: string) =>
    TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith(`/gamification/${path}`));
  const refusal = { status: 500, statusText: 'out of order' };

  /** Shows it as the last start has left it. */
  async function show(campaign: GamificationCampaign, value = 4): Promise<void> {
    // The spies are shared by all tests here, and calls from an earlier row would be counted
    // again.
    [tellFailure, tellEntry].forEach((spy) => spy.mockClear());
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(GamificationEffects),
        { provide: AlertHelper, useValue: { tellFailure } },
        { provide: CampaignDialogues, useValue: { tellEntry } },
      ],
    });
    const translate = TestBed.inject(TranslateService);
    // This is the one text with a translation; the others appear as their keys, which the tests
    // look for.
    translate.setTranslation('en', { gamification: { sweepstakes: { content: '{{ airline }} together' } } });
    translate.use('en');
    const store = TestBed.inject(Store);
    const user = { member: { id: 1, airline_code: 'TL' }, account: {} };
    store.dispatch(AuthApiActions.loginSuccess({ user }));
    // The codes differ in case, and the name comes in capitals with its code behind it. The page
    // is still expected to match them and to say `Tallis Air`.
    const airlines = [{ code: 'tl', display_name: 'TALLIS AIR (TL)' }] as Airline[];
    store.dispatch(AirlinesActions.loadAirlinesSuccess({ airlines }));
    store.dispatch(GamificationActions.loadActiveCampaignsSuccess({ campaigns: [campaign] }));
    const statistics = { value, metadata: { target: 9 } };
    store.dispatch(GamificationActions.getStatisticsSuccess({ statistics }));
    fixture = TestBed.createComponent(GamificationSectionComponent);
    await settled();
    // Ionic's outlet sends this event to a page that comes into view; here the test has to do it.
    element().dispatchEvent(new CustomEvent('ionViewWillEnter'));
    await settled();
  }

  it.each<[string, GamificationCampaign, number, string[]]>([
    ['was declined', { ...joined, user_participating: false }, 4, ['gamification.participate']],
    ['was joined', joined, 4, [terms, 'gamification.daily_free_entry']],
    [
      'was entered today',
      used,
      4,
      [terms, 'gamification.check_back_tomorrow', 'gamification.daily_free_entry'],
    ],
    ['has reached its goal', joined, 9, []],
    ['is over, short of its goal', { ...joined, finished: true }, 4, []],
    ['is only shown', { ...joined, require_participation: false }, 4, []],
  ])('offers what can be done where it %s', async (_case, campaign, nights, expected) => {
    await show(campaign, nights);
    expect(footer()).toEqual(expected);
    // An empty footer alone does not mean that it is over: a campaign that is only shown has none
    // of the buttons either, yet keeps its text. With 9 nights of 9 the text has to be gone.
    const isOver = !expected.length && campaign.require_participation;
    expect(element().textContent.includes('Tallis Air together')).toBe(!isOver);
  });

  it('keeps what it shows while nothing new comes, and leaves the store its list', async () => {
    await show(used);
    expect(enter()?.disabled).toBe(true);
    sent('campaigns')[0].flush(null, refusal);
    // Another place has asked, too.
    TestBed.inject(Store).dispatch(GamificationActions.loadActiveCampaigns());
    await settled();
    // The second request is still open, so the store has its list. The failure below empties that
    // list, and the page must not take over the empty one.
    expect(TestBed.inject(Store).selectSignal(selectActiveCampaigns)()).toEqual([used]);
    sent('campaigns')[0].flush(null, refusal);
    await settled();
    expect(enter()?.disabled).toBe(true);
  });

  it.each<[string, object | null, GamificationCampaign | undefined, boolean, unknown[]]>([
    ['has come', {}, undefined, true, []],
    ['was refused', null, joined, false, [undefined]],
    ['was lost, but counts', null, used, true, []],
    ['was lost, and nobody knows more', null, undefined, false, [undefined]],
  ])('tells the member about an entry that %s', async (_case, answer, afterwards, counts, failures) => {
    await show(joined);
    sent('campaigns')[0].flush([joined]);
    await settled();
    enter()?.click();
    // The second tap comes while the first entry is under way and must not send another.
    enter()?.click();
    const [request, ...more] = sent('transaction');
    expect(more).toEqual([]);
    expect(request.request.body).toMatchObject({ type: 'free_entry', section: 'hotels', campaign_id: 7 });
    request.flush(answer, answer ? undefined : refusal);
    await settled();
    // After a failed transaction the page waits for fresh campaigns before it tells the member
    // anything; after a success it does not.
    if (!answer)
      sent('campaigns')[0].flush(afterwards ? [afterwards] : null, afterwards ? undefined : refusal);
    await settled();
    // Each call is a list of arguments: `[undefined]` becomes `[[undefined]]`, one alert without a
    // reason, and `[]` stands for no alert.
    expect([tellEntry.mock.calls.length, tellFailure.mock.calls]).toEqual([
      counts ? 1 : 0,
      failures.map((one) => [one]),
    ]);
    // The next try asks first: nobody enters twice.
    enter()?.click();
    await settled();
    // Where fresh campaigns still offer the entry, the new tap sends one transaction. Where they
    // failed as well, the page asks for them again first, and as that stays unanswered, nothing is
    // sent.
    expect(sent('transaction')).toHaveLength(afterwards === joined ? 1 : 0);
  });
});
