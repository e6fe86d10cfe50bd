import { computed, inject, Injectable, Injector, signal, untracked } from '@angular/core';
import { Store } from '@ngrx/store';
import { GuardDialogues } from '@app/account/guards/guard-dialogues.service';
import { awakeEffect } from '@app/core/pages/awake-effect';
import { readLocal } from '@app/core/phone/local-storage';
import { PlatformService } from '@app/core/phone/platform.service';
import { selectIsMfaModalActive } from '@app/core/store/shared/shared.selectors';
import { ReviewPromptService } from '@app/home/app-review/review-prompt.service';
import { HomeMenuService } from '@app/home/menu/home-menu.service';

/** What the home tab brings up by itself, one thing at a time: see `GuardDialogues.offer`. */
@Injectable()
export class HomeQuestionsService {
  private readonly injector = inject(Injector);
  private readonly guardDialogues = inject(GuardDialogues);
  private readonly reviewPrompt = inject(ReviewPromptService);
  private readonly menu = inject(HomeMenuService);
  private readonly isMfaModalActive = inject(Store).selectSignal(selectIsMfaModalActive);
  private readonly isPhone = inject(PlatformService).isNative;

  /** The tour has closed, or there is none. Until then nothing else comes up, and notifications aren't turned on. */
  private readonly isTourOver = signal(readLocal('first_time_tutorial') === 'true');

  /** Call it where the page injects. */
  askWhile(isShown: () => boolean): void {
    /** Once a showing. */
    const when = (isDue: () => boolean, act: () => Promise<void>) => {
      const isTime = computed(isDue);
      awakeEffect(() => {
        // Without a network the next showing tries again.
        if (isShown() && isTime()) untracked(act).catch((error) => console.warn(error));
      });
    };
    when(
      () => !this.isMfaModalActive() && !this.isTourOver(),
      () => this.showTour(),
    );
    when(
      () => !this.isMfaModalActive() && this.isTourOver(),
      () => this.turnNotifications(),
    );
    // What finds the tour still to come waits for the next showing.
    when(this.reviewPrompt.isDue, () => this.askForRating());
    when(
      () => this.menu.isOn('web_gamification_section_enabled'),
      () => this.playGame(),
    );
  }

  private showTour(): Promise<void> {
    return this.guardDialogues.offer(
      () => import('@app/home/tutorials/first-login-tutorial.service'),
      async ({ FirstLoginTutorial }) => {
        await this.injector.get(FirstLoginTutorial).open();
        this.isTourOver.set(true);
      },
    );
  }

  private async turnNotifications(): Promise<void> {
    if (!this.isPhone) return;
    const { PushRegistrationService } = await import('@app/home/notifications/push-registration.service');
    await this.injector.get(PushRegistrationService).turnNotifications();
  }

  private async askForRating(): Promise<void> {
    if (!this.isTourOver()) return;
    await this.guardDialogues.offer(
      () => import('@app/home/app-review/app-review.page'),
      () => this.reviewPrompt.open(),
    );
  }

  private async playGame(): Promise<void> {
    if (!this.isTourOver()) return;
    const { CampaignDialogues } = await import('@app/rewards/campaigns/campaign-dialogues.service');
    await this.injector.get(CampaignDialogues).playGame();
  }
}
