/*
 * Says in words where the member stands with a draw, and lets them enter it once. The button
 * exists while `campaign` is set and `hasEntered` is false; a tap leads through `enter` to
 * `sendEntry`, whose request and answer travel as store actions. A failure is not believed at
 * once: `hasArrived` first asks whether the entry has been recorded after all. Setting
 * `hasEntered` then changes the text and removes the button.
 */
import { Component, inject, input, model } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { submission } from '@app/core/forms/submission';
import { AlertHelper } from '@app/core/services/alert.helper';
import { OutcomeService } from '@app/core/store/outcome.service';
import {
  GamificationCampaign,
  GamificationTransactionType,
} from '@app/core/store/shared/gamification/gamification.model';
import { GamificationActions } from '@app/core/store/shared/shared.actions';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { GamificationService } from './gamification.service';

const { createTransaction, createTransactionSuccess, createTransactionFailure } = GamificationActions;

/** The draw for those who have reached a campaign's goal together. `CampaignDialogues` opens it. */
@Component({
  selector: 'gamification-game',
  imports: [DialogueHeaderComponent, PAGE_PARTS, TranslatePipe],
  template: `
    <orvo-dialogue-header />
    <ion-content>
      <div class="campaign">
        @if (nights(); as count) {
          <p>{{ 'gamification.nights_added' | translate: { count } }}</p>
        } @else if (nights() === 0) {
          <p>{{ 'gamification.free_entry_counts' | translate }}</p>
        }
        <p class="type-title" role="status">
          @if (hasEntered()) {
            {{ 'gamification.draw_entered' | translate }}
          } @else if (campaign()) {
            {{ 'gamification.goal_met' | translate }}
          } @else if (missing(); as count) {
            {{ 'gamification.nights_missing' | translate: { count } }}
          } @else if (nights() === undefined) {
            {{ 'gamification.no_draw' | translate }}
          }
        </p>
        <div class="window-row"><img src="assets/images/pictures/facade-night.webp" alt="" /></div>
      </div>
    </ion-content>
    @if (campaign() && !hasEntered()) {
      <ion-footer>
        <ion-button (click)="enter()">{{ 'gamification.enter_draw' | translate }}</ion-button>
      </ion-footer>
    }
  `,
  styleUrl: './campaign.scss',
})
export class GamificationGameComponent {
  /** The `idMembers` of the member's account. */
  readonly userId = input<string>();
  /** The one that the member has joined, once its goal is met. */
  readonly campaign = input<GamificationCampaign>();
  /**
   * A model, so that whoever opens the draw can pass in an earlier entry and also hears of one
   * made here.
   */
  readonly hasEntered = model(false);
  /** What a booking has just brought: none is a free entry. */
  readonly nights = input<number>();
  /** Nights up to the goal. */
  readonly missing = input<number>();

  private readonly dialogue = inject(IonModalToken);
  private readonly outcomes = inject(OutcomeService);
  private readonly gamificationService = inject(GamificationService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly submit = submission();

  protected async enter(): Promise<void> {
    // There is a campaign at this point, since the button that leads here is only rendered with
    // one.
    const hasEntered = await this.submit(() => this.sendEntry(this.campaign()!.id));
    if (hasEntered) {
      this.hasEntered.set(true);
      // The button that was tapped goes, and would take the focus with it.
      this.dialogue.focus();
    } else if (hasEntered === false) {
      // Only a plain `false` is told. An undefined result brings no verdict on the entry and
      // leaves the page as it was.
      void this.alertHelper.tellFailure();
    }
  }

  /**
   * Resolves to true for an entry that counts, to false for one that does not, and to undefined
   * where no end of the request has come. The second question goes out only after a failure, as
   * `||` stops at a success.
   */
  private async sendEntry(campaignId: number): Promise<boolean | undefined> {
    const { GoalMet } = GamificationTransactionType;
    const request = createTransaction(this.gamificationService.entryWithoutNights(campaignId, GoalMet));
    const end = await this.outcomes.of(request, createTransactionSuccess, createTransactionFailure);
    // Perhaps only the answer got lost: nobody enters twice.
    return end && (end.type === createTransactionSuccess.type || this.hasArrived(campaignId));
  }

  private hasArrived(campaignId: number): Promise<boolean> {
    const isDone$ = this.gamificationService.checkGoalMetTransactionDone(campaignId);
    // A check that fails, or completes without a value, counts as not arrived: the member then
    // hears of a failure, not of an entry that nobody has confirmed.
    return firstValueFrom(isDone$).catch(() => false);
  }
}
