/*
 * Shows the progress of a campaign and sends the member's free entry. The campaigns come by the
 * page's own request, which also writes them to the store, and changes made elsewhere come back
 * through the store's list. The statistics are asked for by an action and read with a selector.
 * `enter` hands over to `sendFreeEntry` and then judges by `hasFreeEntry`, not by the answer to
 * the transaction alone. `load` renews both whenever the page comes into view, the app resumes or
 * a dialogue has ended.
 */
import {
  Component,
  computed,
  effect,
  inject,
  linkedSignal,
  untracked,
  ViewEncapsulation,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { filter, tap } from 'rxjs';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { submission } from '@app/core/forms/submission';
import { FailedResponse, mayBeDone, reasonOf } from '@app/core/http/failed-response';
import { TranslateHtmlPipe } from '@app/core/i18n/translate-html.pipe';
import { isPageShown } from '@app/core/pages/while-shown';
import { AppLifecycleService } from '@app/core/phone/app-lifecycle.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { LastingRequest } from '@app/core/store/lasting-request';
import { answerOf, OutcomeService } from '@app/core/store/outcome.service';
import {
  GamificationCampaign,
  GamificationTransactionType,
} from '@app/core/store/shared/gamification/gamification.model';
import { GamificationActions } from '@app/core/store/shared/shared.actions';
import { selectActiveCampaigns, selectGamificationStatistics } from '@app/core/store/shared/shared.selectors';
import { AirlineMarkComponent } from '@app/core/widgets/airline-mark.component';
import { CapitalLetterPipe } from '@app/core/widgets/capital-letter.pipe';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { CampaignDialogues } from './campaign-dialogues.service';
import { ChallengeFactsService } from './challenge-facts.service';
import { GamificationService } from './gamification.service';

const {
  createTransaction,
  createTransactionSuccess,
  createTransactionFailure,
  getStatistics,
  getStatisticsSuccess,
  getStatisticsFailure,
  loadActiveCampaignsSuccess,
} = GamificationActions;

/**
 * Shared by `fetchAhead` and `join`, so that both ask for the same module, which is loaded once.
 */
const loadQuestion = () =>
  import('./participation-modal.component').then((m) => m.ParticipationModalComponent);

/** How far the members of an airline are towards their goal, and what the member can add to that today. */
@Component({
  selector: 'gamification-section',
  imports: [AirlineMarkComponent, CapitalLetterPipe, PAGE_PARTS, TranslateHtmlPipe, TranslatePipe],
  templateUrl: './gamification-section.page.html',
  styleUrl: './gamification-section.page.scss',
  // The outcome is a text with markup.
  encapsulation: ViewEncapsulation.None,
  host: { class: 'reading-page' },
})
export class GamificationSectionComponent {
  private readonly store = inject(Store);
  private readonly gamificationService = inject(GamificationService);
  private readonly campaignDialogues = inject(CampaignDialogues);
  private readonly dialogues = inject(DialogueService);
  private readonly outcomes = inject(OutcomeService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly submit = submission();
  protected readonly facts = inject(ChallengeFactsService);

  /** Not by the store's own request: where that fails, the profile no longer leads here. */
  protected readonly campaigns = new LastingRequest(() =>
    this.gamificationService
      .getActiveCampaigns()
      .pipe(tap((campaigns) => this.store.dispatch(loadActiveCampaignsSuccess({ campaigns })))),
  );
  /**
   * The numbers themselves are read from the store through `statistics`; these two actions mark
   * the end of a request.
   */
  private readonly statisticsRequest = new LastingRequest(
    answerOf(getStatisticsSuccess, getStatisticsFailure),
  );

  protected readonly statistics = this.store.selectSignal(selectGamificationStatistics);
  protected readonly nights = computed(() => this.statistics()?.value ?? 0);
  protected readonly goal = computed(() => this.statistics()?.metadata?.target ?? 0);
  protected readonly challenge = computed(() =>
    this.gamificationService.getParticipatingCampaign(this.campaigns.answer() ?? []),
  );
  /**
   * The statistics go in as they are. `nights` and `goal` are both 0 until something has loaded,
   * and compared with each other they would look like a goal that is met.
   */
  protected readonly isOver = computed(
    () => !!this.challenge()?.finished || this.gamificationService.goalIsMet(this.statistics()),
  );
  /** Once it is used, until the campaigns come anew. */
  protected readonly hasFreeEntry = linkedSignal(() =>
    this.gamificationService.hasFreeEntry(this.campaigns.answer() ?? []),
  );

  constructor() {
    inject(BackgroundService).fetchAhead(loadQuestion, () => import('./gamification-game.component'));

    // What the member answers to the question comes this way, too. A list that has failed elsewhere is empty.
    this.store
      .select(selectActiveCampaigns)
      .pipe(
        filter(({ length }) => length > 0),
        takeUntilDestroyed(),
      )
      .subscribe((campaigns) => this.campaigns.answer.set(campaigns));

    const isShown = isPageShown();
    // Only `isShown` is tracked, so each return to the page loads anew. Without `untracked`,
    // signals read during `load` could start it again.
    effect(() => isShown() && untracked(() => this.load()));
    // The app may have slept on this page until the next day.
    inject(AppLifecycleService)
      .resumes$.pipe(takeUntilDestroyed())
      .subscribe(() => isShown() && this.load());
  }

  /**
   * The campaigns' answer reaches the store and comes back through the subscription above, which
   * only sets the signal and sends nothing, so this does not go round in circles.
   */
  protected load(): void {
    this.campaigns.send();
    this.statisticsRequest.send(getStatistics());
  }

  protected async join(campaign: GamificationCampaign): Promise<void> {
    await this.dialogues.open(loadQuestion(), {
      heading: _('gamification.hotel_booking_challenge.title'),
      inputs: { campaign, statistics: this.statistics() ?? undefined },
    });
    // Runs whatever the member has answered, as the result of the dialogue is not looked at.
    this.load();
  }

  protected async enter(campaign: GamificationCampaign): Promise<void> {
    const end = await this.submit(() => this.sendFreeEntry(campaign.id));
    // Undefined means that there is no result to tell. An object means that there is one, good or
    // bad, and the next line decides which.
    if (!end) return;
    // An entry that is still free was not counted. If a failed transaction is followed by
    // campaigns with `free_entry: false`, it did count, and the member is told of the entry
    // instead.
    if (this.hasFreeEntry()) return this.tellFailure(end.failure);
    // `finally` loads the new state even if the dialogue fails.
    await this.campaignDialogues.tellEntry(campaign, this.statistics() ?? {}).finally(() => this.load());
  }

  /** Afterwards `hasFreeEntry` tells whether it counts: an answer may get lost. */
  private async sendFreeEntry(campaignId: number): Promise<{ failure?: FailedResponse } | undefined> {
    // That may have been the last one, and nobody enters twice.
    if (!this.campaigns.isCurrent()) await this.askForCampaigns();
    // Without a current list nothing is sent, and the failure of that list is passed on. With a
    // current list that shows the entry as used, nothing is sent either, and `enter` goes on to
    // tell the entry.
    if (!this.campaigns.isCurrent() || !this.hasFreeEntry()) return { failure: this.campaigns.failure() };
    const { FreeEntry } = GamificationTransactionType;
    const request = createTransaction(this.gamificationService.entryWithoutNights(campaignId, FreeEntry));
    const end = await this.outcomes.of(request, createTransactionSuccess, createTransactionFailure);
    if (end?.type === createTransactionSuccess.type) this.hasFreeEntry.set(false);
    // A success gives an empty object, no end at all gives undefined, and only a failure goes on
    // to the question below.
    if (end?.type !== createTransactionFailure.type) return end && {};
    // This has to end before the method returns, because `enter` reads `hasFreeEntry` right after
    // it.
    await this.askForCampaigns();
    return { failure: end.error };
  }

  private askForCampaigns(): Promise<void> {
    this.campaigns.send();
    // Read after `send`, as the wait is for the request just sent. It ends after a failed request
    // too, so callers check `isCurrent` afterwards.
    return this.campaigns.ended;
  }

  /**
   * The default serves an end without a failure of its own; `reasonOf` then gets null.
   */
  private async tellFailure(failure: FailedResponse = { error: null }): Promise<void> {
    // Its words say that nobody can tell whether the entry counts. By now the campaigns may.
    const isSettled = this.campaigns.isCurrent() && mayBeDone(failure);
    await this.alertHelper.tellFailure(isSettled ? undefined : reasonOf(failure.error));
  }
}
