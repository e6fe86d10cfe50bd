/*
 * Decides whether the member is to be asked to join a campaign or to play its game, and opens that
 * dialogue. offer() goes from the cheap checks to the slower ones: the campaign at hand, then
 * whether the member is free for it, then the statistics. These decide between the two dialogues,
 * of which one call opens one at most. Both go through askAlone(), which looks once more whether
 * another dialogue is open. The components are imported only when their dialogue is wanted.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { _ } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { GuardDialogues } from '@app/account/guards/guard-dialogues.service';
import { MfaHelper } from '@app/account/mfa/mfa.helper';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { selectUser } from '@app/core/store/auth/auth.selectors';
import { FeatureNames } from '@app/core/store/shared/feature-flags/feature-names';
import {
  GamificationCampaign,
  GamificationStatistics,
} from '@app/core/store/shared/gamification/gamification.model';
import {
  selectActiveCampaigns,
  selectAirlines,
  selectShowParticipationModal,
} from '@app/core/store/shared/shared.selectors';
import { MissingInfoHelper } from '@app/travelers/missing-info/missing-info.helper';
import { GamificationService } from './gamification.service';

/** Opens the dialogues of the campaign that the member's airline runs. */
@Injectable({ providedIn: 'root' })
export class CampaignDialogues {
  private readonly store = inject(Store);
  private readonly featureNames = inject(FeatureNames);
  private readonly mfaHelper = inject(MfaHelper);
  private readonly missingInfoHelper = inject(MissingInfoHelper);
  private readonly guardDialogues = inject(GuardDialogues);
  private readonly dialogues = inject(DialogueService);
  private readonly gamificationService = inject(GamificationService);
  private readonly user = this.store.selectSignal(selectUser);
  private readonly airlines = this.store.selectSignal(selectAirlines);
  private readonly campaigns = this.store.selectSignal(selectActiveCampaigns);
  private readonly showParticipationModal = this.store.selectSignal(selectShowParticipationModal);

  /** Opens the one that is due, unless something more urgent is. */
  async offer(): Promise<void> {
    const campaign = this.gamificationService.getParticipatingCampaign(this.campaigns());
    // A finished campaign goes on only if it is redeemable, as its game may still be due. isFree()
    // comes last because it has to wait for answers, which are not needed without a campaign.
    if (!campaign || (campaign.finished && !campaign.redeemable) || !(await this.isFree())) return;

    const statistics = await firstValueFrom(this.gamificationService.getStatistics());
    // The two cases exclude each other: joining needs user_participating to be null and the goal
    // not yet met, the game needs it to be truthy and the goal met.
    if (this.isParticipationDue(campaign, statistics)) {
      await this.askAlone(() => this.askToParticipate(campaign, statistics));
    } else if (await this.isGameDue(campaign, statistics)) {
      await this.askAlone(() => this.playGame());
    }
  }

  async playGame(): Promise<void> {
    // The promise of the component is handed over without awaiting it here; the dialogue service
    // takes it from there.
    const game = import('./gamification-game.component').then((m) => m.GamificationGameComponent);
    await this.dialogues.open(game, {
      id: 'gamification_modal',
      heading: _('gamification.moonrest_sweepstakes'),
      inputs: { userId: String(this.user()?.account.idMembers) },
      backdropDismiss: false,
    });
  }

  private async askToParticipate(
    campaign: GamificationCampaign,
    statistics: GamificationStatistics,
  ): Promise<void> {
    const participation = import('./participation-modal.component').then(
      (m) => m.ParticipationModalComponent,
    );
    await this.dialogues.open(participation, {
      heading: _('gamification.hotel_booking_challenge.title'),
      inputs: { campaign, statistics },
    });
  }

  private async isFree(): Promise<boolean> {
    // The user is read once, before the first wait, so all the checks below speak of the same one.
    const user = this.user();
    const features = await firstValueFrom(this.featureNames.known$());
    const isExcluded =
      !user ||
      user.generic_user ||
      user.call_center_admin ||
      user.cobus_authorization ||
      user.account.restricted;
    // Missing details are looked up only for a member who is neither excluded nor due for the MFA
    // dialogue, since && stops at the first false.
    return (
      !isExcluded &&
      !this.mfaHelper.showMFAModal(user, features) &&
      !(await this.missingInfoHelper.showMissingInfoModal(this.airlines(), user))
    );
  }

  private isParticipationDue(campaign: GamificationCampaign, statistics: GamificationStatistics): boolean {
    return (
      this.showParticipationModal() &&
      campaign.user_participating === null &&
      !campaign.finished &&
      !this.gamificationService.goalIsMet(statistics)
    );
  }

  private async isGameDue(
    { id, user_participating, redeemable }: GamificationCampaign,
    statistics: GamificationStatistics,
  ): Promise<boolean> {
    // What is already at hand is checked first, so that nothing is asked of the service for a
    // member who hasn't joined or a goal that isn't met.
    if (!user_participating || !redeemable || !this.gamificationService.goalIsMet(statistics)) return false;
    // With transactions there and the one for the goal not yet done, the game is due. Without
    // transactions the second question isn't put.
    return (
      (await firstValueFrom(this.gamificationService.hasTransactions(id))) &&
      !(await firstValueFrom(this.gamificationService.checkGoalMetTransactionDone(id)))
    );
  }

  private askAlone(ask: () => Promise<void>): Promise<void> {
    return this.guardDialogues.ask(async () => {
      // Looked up inside the callback, at the moment of asking, because a dialogue may have opened
      // since offer() began. In that case this one is dropped, not queued.
      if (!this.dialogues.isOpen()) await ask();
      return false;
    });
  }
}
