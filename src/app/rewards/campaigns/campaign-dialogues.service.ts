/*
 * Decides which campaign dialogue a member sees, the question whether to join or the game, and
 * opens it. On the home tab, ask$ waits for the campaigns, makes sure that nothing more urgent is
 * due, fetches the statistics and then opens at most one dialogue. By contrast, playGame opens the
 * game even for those who cannot win, and tellEntry reports a booking or an entry. User, airlines
 * and campaigns are read from the store as signals at the moment they are needed. Both dialogues
 * go through GuardDialogues, which also receives the function that loads their code.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { _ } from '@ngx-translate/core';
import { EMPTY, filter, first, firstValueFrom, map, Observable, of, switchMap } from 'rxjs';
import { GuardDialogues } from '@app/account/guards/guard-dialogues.service';
import { MfaHelper } from '@app/account/mfa/mfa.helper';
import { DialogueService, InputsOf } from '@app/core/dialogues/dialogue.service';
import { selectUser } from '@app/core/store/auth/auth.selectors';
import { FeatureNames } from '@app/core/store/shared/feature-flags/feature-names';
import { loadActiveCampaigns } from '@app/core/store/shared/gamification/gamification.actions';
import {
  GamificationCampaign,
  GamificationStatistics,
} from '@app/core/store/shared/gamification/gamification.model';
import {
  selectActiveCampaigns,
  selectAirlines,
  selectCampaignsLoading,
  selectShowParticipationModal,
} from '@app/core/store/shared/shared.selectors';
import { MissingInfoHelper } from '@app/travelers/missing-info/missing-info.helper';
import type { GamificationGameComponent } from './gamification-game.component';
import { GamificationService } from './gamification.service';

/** Opens the dialogues of the campaign that the member's airline runs. */
@Injectable({ providedIn: 'root' })
export class CampaignDialogues {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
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

  /** Opens the one that is due on the home tab, unless something more urgent is. */
  ask$(): Observable<unknown> {
    // Each condition that fails ends the stream without a value, so a caller must not wait for
    // one. A finished campaign goes on only if it is redeemable. The check for more urgent matters
    // comes before the statistics to spare a request, and the tab is checked last, because the
    // member may have moved on while the answers were under way.
    return this.campaign$().pipe(
      filter((campaign) => !!campaign),
      filter(({ finished, redeemable }) => !finished || !!redeemable),
      switchMap((campaign) =>
        this.whenFree$().pipe(
          switchMap(() => this.gamificationService.getStatistics()),
          switchMap((statistics) => this.dialogueDue$(campaign, statistics)),
        ),
      ),
      filter(() => this.isOnHomeTab()),
      switchMap((open) => open()),
    );
  }

  /** Opens the game for everybody. Whoever can win nothing, or has played already, is told so. */
  async playGame(): Promise<void> {
    // With no campaign to join this yields undefined, not an empty stream, so firstValueFrom does
    // not reject. A failed request for the statistics does reject, and that reaches the caller.
    const campaign = await firstValueFrom(this.campaign$());
    const statistics = await firstValueFrom(this.gamificationService.getStatistics());
    // That question comes first.
    if (campaign && this.isToBeAsked(campaign, statistics)) return;
    // With a target of 9, a member who joined and has 9 is in the draw; one with 4, or one who has
    // not joined, gets the game without a campaign.
    const isInDraw = campaign?.user_participating && this.gamificationService.goalIsMet(statistics);
    const inputs = isInDraw ? { campaign, hasEntered: await this.hasEntered(campaign) } : {};
    if (this.isOnHomeTab()) await this.openGame(inputs);
  }

  /** Tells what a booking has brought to the campaign. */
  async tellNights(campaign: GamificationCampaign, nights: number): Promise<void> {
    // Only starts the reload and does not wait for it. The dialogue below works with the campaign
    // that was passed in and with newly fetched statistics.
    this.store.dispatch(loadActiveCampaigns());
    const statistics = await firstValueFrom(this.gamificationService.getStatistics());
    await this.tellEntry(campaign, statistics, nights);
  }

  /** Tells that an entry counts, a free one without nights. The night that reaches the goal opens the draw. */
  async tellEntry(
    campaign: GamificationCampaign,
    statistics: GamificationStatistics,
    nights = 0,
  ): Promise<void> {
    const { value = 0, metadata } = statistics;
    const isGoalMet = this.gamificationService.goalIsMet(statistics);
    // Carries either the campaign, which lets the member enter the draw, or what is missing, never
    // both. A value of 4 with a target of 9 gives 5 missing; without a value, all 9 are.
    await this.openGame({
      nights,
      ...(isGoalMet ? { campaign } : { missing: (metadata?.target ?? 0) - value }),
    });
  }

  /** Whoever has gone on meanwhile is not followed. */
  private isOnHomeTab(): boolean {
    return this.router.url.startsWith('/tabs/home');
  }

  /** The one to join, if there is any. After a login or a start it is still on its way. */
  private campaign$(): Observable<GamificationCampaign | undefined> {
    // The campaigns are read inside map, after loading has ended, so they are the new ones. Taking
    // only the first such moment also means that a later reload does not open a second dialogue.
    return this.store.select(selectCampaignsLoading).pipe(
      first((areLoading) => !areLoading),
      map(() => this.gamificationService.getParticipatingCampaign(this.campaigns())),
    );
  }

  /** Whether the member can still join, and has not said anything to that. */
  private isToBeAsked(
    { user_participating, finished }: GamificationCampaign,
    statistics: GamificationStatistics,
  ): boolean {
    const isOpen = !finished && !this.gamificationService.goalIsMet(statistics);
    // The comparison with null is strict on purpose of the rule: false is a refusal and undefined
    // says nothing, and neither leads to the question. Closing the question clears the flag in the
    // store, so it does not come back.
    return isOpen && this.showParticipationModal() && user_participating === null;
  }

  private hasEntered({ id }: GamificationCampaign): Promise<boolean> {
    return firstValueFrom(this.gamificationService.checkGoalMetTransactionDone(id));
  }

  private openGame(inputs: InputsOf<GamificationGameComponent>): Promise<void> {
    // The component is imported at the top as a type only, so its code is loaded here, when the
    // game is offered. A tap on the backdrop does not close it.
    return this.guardDialogues.offer(
      () => import('./gamification-game.component'),
      ({ GamificationGameComponent }) =>
        this.dialogues.open(GamificationGameComponent, {
          id: 'gamification_modal',
          heading: _('gamification.moonrest_sweepstakes'),
          inputs: { userId: String(this.user()?.account.idMembers), ...inputs },
          backdropDismiss: false,
        }),
    );
  }

  private askToParticipate(
    campaign: GamificationCampaign,
    statistics: GamificationStatistics,
  ): Promise<void> {
    return this.guardDialogues.offer(
      () => import('./participation-modal.component'),
      ({ ParticipationModalComponent }) =>
        this.dialogues.open(ParticipationModalComponent, {
          heading: _('gamification.hotel_booking_challenge.title'),
          inputs: { campaign, statistics },
        }),
    );
  }

  /** Answers if nothing more urgent is due. */
  private whenFree$(): Observable<unknown> {
    // If the feature names change during a check, switchMap drops that check and starts another. A
    // negative result is swallowed, so nothing follows unless the names are emitted again.
    return this.featureNames.known$().pipe(
      switchMap((features) => this.isFree(features)),
      filter((isFree) => isFree),
    );
  }

  private async isFree(features: string[]): Promise<boolean> {
    const user = this.user();
    const isExcluded =
      !user ||
      user.generic_user ||
      user.call_center_admin ||
      user.cobus_authorization ||
      user.account.restricted;
    // The order matters: the missing information is looked up only for members who pass the checks
    // before it, and isOpen is read after that wait, so a dialogue opened meanwhile is still seen.
    return (
      !isExcluded &&
      !this.mfaHelper.showMFAModal(user, features) &&
      !(await this.missingInfoHelper.showMissingInfoModal(this.airlines(), user)) &&
      !this.dialogues.isOpen()
    );
  }

  /** Answers with what opens the dialogue, if there is one to open. */
  private dialogueDue$(
    campaign: GamificationCampaign,
    statistics: GamificationStatistics,
  ): Observable<() => Promise<void>> {
    if (this.isToBeAsked(campaign, statistics)) {
      // Returns a function instead of opening at once, so ask$ can check the tab after the last
      // answer and before anything appears.
      return of(() => this.askToParticipate(campaign, statistics));
    }
    const { id, user_participating, redeemable } = campaign;
    // Cannot overlap with the question above, which requires that the goal is not yet met.
    const canWin = user_participating && redeemable && this.gamificationService.goalIsMet(statistics);
    if (!canWin) return EMPTY;
    // Two requests, one after the other: without a booking the second is never sent, and an
    // earlier entry ends the stream without a dialogue.
    return this.gamificationService.hasTransactions(id).pipe(
      filter((hasBooked) => hasBooked),
      switchMap(() => this.hasEntered(campaign)),
      filter((hasEntered) => !hasEntered),
      map(() => () => this.openGame({ campaign })),
    );
  }
}
