/*
 * Puts the question of joining one campaign to the member and sends the answer through the store.
 * The answer goes out as a request action, and its outcome decides what follows: a yes that
 * succeeds turns the same dialogue into a confirmation, while another end closes it. The signal
 * that shows the confirmation is also what the dialogue gives back when it is dismissed.
 */
import { Component, inject, input, signal, ViewEncapsulation } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { submission } from '@app/core/forms/submission';
import { reasonOf } from '@app/core/http/failed-response';
import { TranslateHtmlPipe } from '@app/core/i18n/translate-html.pipe';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { reports } from '@app/core/services/reports';
import { OutcomeService } from '@app/core/store/outcome.service';
import {
  GamificationCampaign,
  GamificationStatistics,
} from '@app/core/store/shared/gamification/gamification.model';
import { GamificationActions } from '@app/core/store/shared/shared.actions';
import { AirlineMarkComponent } from '@app/core/widgets/airline-mark.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { ChallengeFactsService } from './challenge-facts.service';

/**
 * The creators serve twice in `answer`: to make the request and its two possible ends, and to
 * compare the type of the end that came.
 */
const { participateCampaign, participateCampaignSuccess, participateCampaignFailure } = GamificationActions;

/** Asks the member to join a campaign, and welcomes who does. It gives whether they have joined. */
@Component({
  selector: 'app-participation-modal',
  imports: [
    AirlineMarkComponent,
    DialogueHeaderComponent,
    IonCheckbox,
    PAGE_PARTS,
    TranslateHtmlPipe,
    TranslatePipe,
  ],
  templateUrl: './participation-modal.component.html',
  styleUrl: './campaign.scss',
  // The goal stands out within its text.
  encapsulation: ViewEncapsulation.None,
})
export class ParticipationModalComponent {
  /**
   * Angular throws when a required input is read before it is set, so the methods read it only
   * when they run, not while the fields are set up.
   */
  readonly campaign = input.required<GamificationCampaign>();
  readonly statistics = input<GamificationStatistics>();

  private readonly dialogue = inject(IonModalToken);
  private readonly store = inject(Store);
  private readonly outcomes = inject(OutcomeService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly submit = submission();
  protected readonly facts = inject(ChallengeFactsService);

  protected readonly acceptsTerms = signal(false);
  protected readonly showConfirmation = signal(false);

  /**
   * The function is handed over instead of its value, so the result is that of the moment of
   * leaving: false until a yes has succeeded, true afterwards.
   */
  readonly dismiss = dismissal(() => this.showConfirmation());

  protected async answer(participate: boolean): Promise<void> {
    const request = participateCampaign({ idCampaign: this.campaign().id, participate });
    const end = await this.submit(() =>
      this.outcomes.of(request, participateCampaignSuccess, participateCampaignFailure),
    );
    // Without an end there is nothing to act on, and the dialogue stays as it is.
    if (!end) return;
    if (participate && end.type === participateCampaignSuccess.type) {
      this.showConfirmation.set(true);
      // The button that was tapped goes, and would take the focus with it.
      this.dialogue.focus();
    } else {
      // Reached by a no, whether it succeeded or failed, and by a yes that failed. Only the failed
      // yes is told, after the closing has begun.
      this.close();
      if (participate && end.type === participateCampaignFailure.type) {
        void this.alertHelper.tellFailure(reasonOf(end.error.error));
      }
    }
  }

  private readonly logClose = reports(() =>
    this.analyticsService.logSelectContent({
      content_type: 'Close Modal - Section Participation Modal',
      content_id: this.campaign().id,
    }),
  );

  /** Whoever leaves by a button is not asked again. */
  protected close(): void {
    // Code that calls `dismiss` directly skips both this log and the action below.
    this.logClose();
    this.store.dispatch(GamificationActions.closeParticipationModal());
    void this.dismiss();
  }
}
