/*
 * Tests the two campaign dialogues as rendered components, the question whether to join and the
 * game with its draw. The show function sets up the store with a logged-in member and an airline,
 * creates the component and fills in the variables element and settled, so it has to run before
 * button or settled is used. Taps go to the real buttons, and the requests they cause are answered
 * by hand, which makes it possible to test double taps, refusals and lost answers. Closing,
 * failures and analytics are observed through spies.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { Airline } from '@app/core/store/shared/airlines/airline.model';
import { GamificationCampaign } from '@app/core/store/shared/gamification/gamification.model';
import { AirlinesActions } from '@app/core/store/shared/shared.actions';
import { selectShowParticipationModal } from '@app/core/store/shared/shared.selectors';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { GamificationEffects } from './gamification.effects';
import { GamificationGameComponent } from './gamification-game.component';
import { ParticipationModalComponent } from './participation-modal.component';

describe('the dialogues of a campaign', () => {
  const campaign = { id: 7, require_participation: true } as GamificationCampaign;
  const dismiss = vi.fn();
  const tellFailure = vi.fn();
  const logSelectContent = vi.fn();
  let element: HTMLElement;
  let settled: () => Promise<unknown>;

  async function show(component: Type<unknown>, inputs: object) {
    // The spies outlive a single test, so calls from an earlier one would otherwise be counted
    // here.
    [dismiss, tellFailure, logSelectContent].forEach((spy) => spy.mockReset());
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(GamificationEffects),
        provideTestDialogue(dismiss),
        { provide: AlertHelper, useValue: { tellFailure } },
        { provide: AnalyticsService, useValue: { logSelectContent, introduce: () => undefined } },
      ],
    });
    const store = TestBed.inject(Store);
    store.dispatch(
      AuthApiActions.loginSuccess({ user: { member: { id: 1, airline_code: 'TL' }, account: {} } }),
    );
    // The airline's code is in lower case and the member's in upper case, so a lookup has to
    // ignore case to find it.
    const airlines = [{ code: 'tl', display_name: 'Tallis Air (TL)' }] as Airline[];
    store.dispatch(AirlinesActions.loadAirlinesSuccess({ airlines }));
    const fixture = TestBed.createComponent(component);
    setInputs(fixture, inputs);
    element = fixture.nativeElement;
    // The timer lets pending promises run first; only then does waiting for the fixture cover the
    // rendering they have caused.
    settled = async () => {
      await new Promise((resolve) => setTimeout(resolve));
      await fixture.whenStable();
    };
    await settled();
  }

  // Finds a button by its exact text, which is the translation key in these tests, and gives
  // undefined if there is none. The optional calls below therefore do nothing on a missing button,
  // and the request expected next would fail the test.
  const button = (name: string) =>
    [...element.querySelectorAll('ion-button')].find(({ textContent }) => textContent?.trim() === name);
  /** The one request to this path that has not been answered. */
  const request = (path: string) =>
    TestBed.inject(HttpTestingController).expectOne((r) => r.url.endsWith(path));
  const refusal = { status: 500, statusText: 'out of order' };

  describe('the question', () => {
    beforeEach(() =>
      show(ParticipationModalComponent, { campaign, statistics: { value: 4, metadata: { target: 9 } } }),
    );
    // Reads the same flag in the store that decides elsewhere whether the question may be shown.
    const isAskedAgain = () => TestBed.inject(Store).selectSignal(selectShowParticipationModal)();

    it('is answered once, however often the member taps, and welcomes who joins', async () => {
      button('gamification.participate')?.click();
      // The second tap comes before any answer. As request accepts exactly one match, a second
      // request would fail the test.
      button('gamification.participate')?.click();
      const sent = request('participation');
      expect(sent.request.body).toEqual({ campaign_id: 7, participating: true });
      sent.flush({});
      await settled();
      expect(element.querySelector('h1')?.textContent).toBe('gamification.confirmation.title');
      // Joining leaves the dialogue open to show the confirmation; it is closed by the member's
      // own tap.
      expect(dismiss).not.toHaveBeenCalled();

      button('close')?.click();
      expect(dismiss).toHaveBeenCalledOnce();
      expect(isAskedAgain()).toBe(false);
      expect(logSelectContent.mock.calls.map(([{ content_type }]) => content_type)).toEqual([
        'Accept Participation',
        'Close Modal - Section Participation Modal',
      ]);
    });

    // A refusal by the server does not keep the dialogue open, and the question is not repeated
    // either way. The failure is told only to those who wanted to join, since a lost "no" changes
    // nothing they asked for.
    it.each([
      ['No Thanks!', 'gamification.abstain', false, 0],
      ['a refused "No Thanks!"', 'gamification.abstain', true, 0],
      ['a refused "Start Contributing!"', 'gamification.participate', true, 1],
    ])('closes after %s', async (_case, name, isRefused, errors) => {
      button(name)?.click();
      request('participation').flush(null, isRefused ? refusal : undefined);
      await settled();
      expect(dismiss).toHaveBeenCalledOnce();
      expect(isAskedAgain()).toBe(false);
      expect(tellFailure).toHaveBeenCalledTimes(errors);
    });
  });

  describe('the game', () => {
    const text = () => element.querySelector('[role=status]')?.textContent?.trim();
    // Gives undefined once the button is gone, which the tests use to show that no further entry
    // is possible.
    const enter = () => button('gamification.enter_draw');

    it('enters the member once, and lets them try again after a failure', async () => {
      await show(GamificationGameComponent, { campaign });
      enter()?.click();
      enter()?.click();
      request('transaction').flush(null, refusal);
      await settled();
      // After a failed entry the game asks whether it was recorded all the same. Here it was not,
      // so the failure is told and the button works again.
      request('hasDoneGoalMetTx/7').flush(false);
      await settled();
      expect(tellFailure).toHaveBeenCalledOnce();

      enter()?.click();
      const entry = request('transaction');
      // The entry into the draw has no nights of its own, hence the 0.
      expect(entry.request.body).toMatchObject({
        type: 'goal_met',
        section: 'hotels',
        campaign_id: 7,
        values: { nights: 0, refundable: false },
      });
      entry.flush({});
      await settled();
      expect([text(), enter()]).toEqual(['gamification.draw_entered', undefined]);
    });

    it('knows an entry whose answer got lost', async () => {
      await show(GamificationGameComponent, { campaign });
      enter()?.click();
      // A network error without any status: the server may have stored the entry although its
      // answer never arrived. The check that follows says so, and the member sees the success and
      // no failure.
      request('transaction').error(new ProgressEvent('error'));
      await settled();
      request('hasDoneGoalMetTx/7').flush(true);
      await settled();
      expect(text()).toBe('gamification.draw_entered');
      expect(tellFailure).not.toHaveBeenCalled();
    });

    // Both cases follow from the inputs alone: hasEntered gives the text for an entry already
    // made, and a missing campaign means that there is no draw to enter.
    it.each([
      ['who has entered before', { campaign, hasEntered: true }, 'gamification.draw_entered'],
      ['who can win nothing', {}, 'gamification.no_draw'],
    ])('has no button for %s', async (_case, inputs, expected) => {
      await show(GamificationGameComponent, inputs);
      expect([text(), enter()]).toEqual([expected, undefined]);
    });
  });
});
