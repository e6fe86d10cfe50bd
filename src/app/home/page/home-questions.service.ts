import { effect, inject, Injectable, Injector, signal, untracked } from '@angular/core';
import { Store } from '@ngrx/store';
import { GuardDialogues } from '@app/account/guards/guard-dialogues.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { PlatformService } from '@app/core/phone/platform.service';
import { selectIsMfaModalActive } from '@app/core/store/shared/shared.selectors';
import { ReviewPromptService } from '@app/home/app-review/review-prompt.service';
import { HomeMenuService } from '@app/home/menu/home-menu.service';
import { TutorialHelper } from '@app/home/tutorials/tutorial.helper';

/** What the home tab brings up by itself, one thing at a time: see `GuardDialogues`. */
@Injectable()
export class HomeQuestionsService {
  private readonly injector = inject(Injector);
  private readonly guardDialogues = inject(GuardDialogues);
  private readonly dialogues = inject(DialogueService);
  private readonly tutorialHelper = inject(TutorialHelper);
  private readonly reviewPrompt = inject(ReviewPromptService);
  private readonly menu = inject(HomeMenuService);
  private readonly isMfaModalActive = inject(Store).selectSignal(selectIsMfaModalActive);
  private readonly isPhone = inject(PlatformService).isNative;

  /** The tour has closed, or there is none. Until then notifications aren't turned on. */
  private readonly isTutorialOver = signal(false);

  /** Call it where the page injects. */
  askWhile(isShown: () => boolean): void {
    const at = (isTime: () => boolean, act: () => Promise<void>) =>
      effect(() => isTime() && untracked(() => void act().catch((error) => console.warn(error))));

    at(
      () => isShown() && !this.isMfaModalActive() && !this.isTutorialOver(),
      () => this.decideTutorial(),
    );
    at(
      () => isShown() && this.isTutorialOver(),
      () => this.turnNotifications(),
    );
    at(
      () => isShown() && this.reviewPrompt.isDue(),
      () => this.askAlone(() => this.reviewPrompt.open()),
    );
    at(
      () => isShown() && this.menu.isOn('web_gamification_section_enabled'),
      () => this.askAlone(() => this.playGame()),
    );
  }

  private async decideTutorial(): Promise<void> {
    await this.askAlone(async () => {
      if (this.tutorialHelper.displayFirstLoginTutorial()) {
        const { FirstLoginTutorial } = await import('@app/home/tutorials/first-login-tutorial.service');
        await this.injector.get(FirstLoginTutorial).open();
      }
      this.isTutorialOver.set(true);
    });
  }

  private async turnNotifications(): Promise<void> {
    if (!this.isPhone) return;
    const { PushRegistrationService } = await import('@app/home/notifications/push-registration.service');
    await this.injector.get(PushRegistrationService).turnNotifications();
  }

  private async playGame(): Promise<void> {
    const { CampaignDialogues } = await import('@app/home/gamification/campaign-dialogues.service');
    await this.injector.get(CampaignDialogues).playGame();
  }

  /** What finds something else open waits for the next showing. */
  private askAlone(ask: () => Promise<unknown>): Promise<void> {
    return this.guardDialogues.ask(async () => {
      if (!this.dialogues.isOpen()) await ask();
      return false;
    });
  }
}
