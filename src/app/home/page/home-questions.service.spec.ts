/*
 * Checks what the home tab brings up by itself, in which order, and how often while it is shown.
 * Signals play the page and the conditions, and the fakes write their names into `asked` when they
 * come up. A fake dialogue stays open until `close` is called, which is how the tests see what has
 * to wait. `start` sets up the effects, and `show` then makes a new showing.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { GuardDialogues } from '@app/account/guards/guard-dialogues.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { PlatformService } from '@app/core/phone/platform.service';
import { MfaActions } from '@app/core/store/shared/shared.actions';
import { ReviewPromptService } from '@app/home/app-review/review-prompt.service';
import { HomeMenuService } from '@app/home/menu/home-menu.service';
import { PushRegistrationService } from '@app/home/notifications/push-registration.service';
import { FirstLoginTutorial } from '@app/home/tutorials/first-login-tutorial.service';
import { CampaignDialogues } from '@app/rewards/campaigns/campaign-dialogues.service';
import { provideTestPage } from '@app/testing/provide-test-page';
import { HomeQuestionsService } from './home-questions.service';

describe('HomeQuestionsService', () => {
  /** What has come up, in order. */
  let asked: string[];
  // A plain variable and no signal: closing the dialogue makes no effect run again, so the tour
  // has to wait for the next showing.
  let isDialogueOpen: boolean;
  /** Closes what is open. */
  let close: () => void;
  // The three signals are shared by all tests, so `beforeEach` sets them back.
  const isShown = signal(false);
  const isReviewDue = signal(false);
  const isGameOn = signal(false);

  const comeUp = (name: string) => () => {
    asked.push(name);
    // `close` belongs to whatever came up last, as each new dialogue overwrites it.
    return new Promise<void>((closed) => (close = closed));
  };
  const settled = async () => {
    // The service imports its dialogues when they are due. Once those imports are through, a short
    // real pause lets the remaining promises and effects run.
    await vi.dynamicImportSettled();
    await new Promise((resolve) => setTimeout(resolve, 20));
  };
  async function show() {
    // Hidden first, and long enough for the effects to notice, so that a page already shown gets a
    // new showing too.
    isShown.set(false);
    await settled();
    isShown.set(true);
    await settled();
  }

  beforeEach(async () => {
    asked = [];
    isDialogueOpen = false;
    [isShown, isReviewDue, isGameOn].forEach((state) => state.set(false));
    const playGame = () => TestBed.inject(GuardDialogues).offer(async () => undefined, comeUp('game'));
    // Ends at once and leaves nothing open, unlike the dialogues.
    const turnNotifications = async () => void asked.push('notifications');
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        HomeQuestionsService,
        {
          provide: DialogueService,
          useValue: { isOpen: () => isDialogueOpen, ready: async () => undefined },
        },
        { provide: PlatformService, useValue: { isNative: true } },
        { provide: HomeMenuService, useValue: { isOn: isGameOn } },
        { provide: ReviewPromptService, useValue: { isDue: isReviewDue, open: comeUp('rating') } },
        { provide: CampaignDialogues, useValue: { playGame } },
        { provide: FirstLoginTutorial, useValue: { open: comeUp('tour') } },
        { provide: PushRegistrationService, useValue: { turnNotifications } },
      ],
    });
    await TestBed.inject(Router).navigateByUrl('/');
  });
  afterEach(() => localStorage.clear());

  // The service is created here and reads 'first_time_tutorial' at that moment, so a test has to
  // store it before it calls `start`.
  const start = () =>
    TestBed.runInInjectionContext(() => TestBed.inject(HomeQuestionsService).askWhile(isShown));

  it('begins with the tour, after 2-Step Security and before anything else', async () => {
    const enrol = (isActive: boolean) =>
      TestBed.inject(Store).dispatch(MfaActions.isMfaModalActive({ isActive }));
    enrol(true);
    start();
    await show();
    expect(asked).toEqual([]);

    enrol(false);
    // Both become due while the tour is still to come. They give up for this showing, and the end
    // of the tour doesn't bring them back.
    isReviewDue.set(true);
    isGameOn.set(true);
    await settled();
    expect(asked).toEqual(['tour']);

    close();
    // Notifications do follow within the same showing, because the end of the tour is part of
    // their condition.
    await vi.waitFor(() => expect(asked).toEqual(['tour', 'notifications']));
    await settled();
    expect(asked).toHaveLength(2);

    await show();
    // Rating and game are both due now. Whichever comes first stays open and keeps the other away.
    expect(asked.filter((name) => /rating|game/.test(name))).toHaveLength(1);
  });

  it('keeps the tour for the next showing when the member has opened something', async () => {
    start();
    isDialogueOpen = true;
    await show();
    isDialogueOpen = false;
    await settled();
    expect(asked).toEqual([]);

    await show();
    expect(asked).toEqual(['tour']);
  });

  it('opens nothing twice while the member changes between two tabs', async () => {
    start();
    // Ten changes from hidden end at hidden again. The tick after each one makes the effects see
    // all five showings, the first of which has the tour on its way.
    for (let change = 0; change < 10; change++) {
      isShown.update((is) => !is);
      TestBed.tick();
    }
    isShown.set(true);
    await settled();
    expect(asked).toEqual(['tour']);
  });

  it('counts a page that is left and shown again at once as shown anew', async () => {
    localStorage.setItem('first_time_tutorial', 'true');
    start();
    await show();
    // No effect runs between these two lines. The signal was written all the same, and that is
    // enough for a second round.
    isShown.set(false);
    isShown.set(true);
    await vi.waitFor(() => expect(asked).toEqual(['notifications', 'notifications']));
  });

  it('opens the game once a showing, and no tour for who has seen it', async () => {
    localStorage.setItem('first_time_tutorial', 'true');
    start();
    isGameOn.set(true);
    await show();
    // Sorted because the two don't depend on each other and may come in either order.
    expect(asked.sort()).toEqual(['game', 'notifications']);
    close();
    // Closing the game must not bring it up again before the page is shown anew.
    await settled();
    expect(asked).toHaveLength(2);

    await show();
    expect(asked.filter((name) => name === 'game')).toHaveLength(2);
  });
});
