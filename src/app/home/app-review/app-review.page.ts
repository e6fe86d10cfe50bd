/*
 * Takes a number of stars and then one answer: a review in the store, a feedback, a later time or
 * never again. Each of these goes through `answer`, which drops a second tap, logs the event,
 * awaits the action and then leaves the page. Requests are not made here: the page dispatches
 * actions, and the effects and the reducer do the rest. Creating the page already marks the
 * question as asked in `ReviewPromptService`.
 */
import { Component, effect, inject, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { close, star, starOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { isPageShown } from '@app/core/pages/while-shown';
import { DeviceInfoService } from '@app/core/phone/device-info.service';
import { ReviewSheetService } from '@app/core/phone/review-sheet.service';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { RootPageService } from '@app/core/services/root-page.service';
import { selectMember } from '@app/core/store/auth/auth.selectors';
import { AppReviewActions } from '@app/core/store/shared/shared.actions';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { AppFeedbackComponent } from './app-feedback.component';
import { ReviewPromptService } from './review-prompt.service';
import { waitingDate } from './waiting-date';

/**
 * For closing the page as well as for "ask later". From 31 January 2024 it leads to 30 May.
 */
const DAYS_TO_WAIT = 120;

/** Asks for a rating of the app. */
@Component({
  selector: 'orvo-app-review',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './app-review.page.html',
  styleUrl: './app-review.page.scss',
  host: { class: 'form-page' },
})
export class AppReviewPageComponent {
  private readonly store = inject(Store);
  private readonly nav = inject(NavController);
  private readonly rootPage = inject(RootPageService);
  private readonly dialogues = inject(DialogueService);
  private readonly reviewSheet = inject(ReviewSheetService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly member = this.store.selectSignal(selectMember);
  private readonly isShown = isPageShown();
  /**
   * Has to be read while the page is created: the router knows a current navigation only as long
   * as it runs.
   */
  private readonly isOverAnotherPage = !!inject(Router).currentNavigation()?.previousNavigation;
  /** It was opened after a booking. */
  private readonly fromConfirmation = !!inject(ActivatedRoute).snapshot.params['fromConfirmation'];
  /**
   * Stays true once the page goes back, so taps while it is leaving have no effect.
   */
  private isAnswering = false;

  /**
   * Zero means that no star was chosen yet.
   */
  protected readonly stars = signal(0);
  /** From one star to five. */
  protected readonly faces = ['😭', '🙁', '😑', '😀', '🥰'];

  constructor() {
    addIcons({ close, star, starOutline });
    inject(ReviewPromptService).wasAsked.set(true);
    // The feedback tells it, and may be written without a network.
    const deviceInfo = inject(DeviceInfoService);
    inject(BackgroundService).fetchAhead(() => deviceInfo.read());
    // The member may be known only after the page is created, so the view is logged once there is
    // one. A later change of the member logs it again.
    effect(() => {
      if (this.member()) this.logReviewRatingEvent('view_modal');
    });
  }

  protected requestReview(): Promise<void> {
    return this.answer('submit_rating', async () => {
      // A review is recorded only if the sheet reports true. The callback gives undefined in both
      // cases, so the page leaves even when the phone has no sheet.
      if (await this.reviewSheet.requestReview()) this.store.dispatch(AppReviewActions.postAppReview());
    });
  }

  protected leaveFeedback(): Promise<void> {
    return this.answer('submit_rating', async () => {
      const wasSent = await this.dialogues.open(AppFeedbackComponent, {
        heading: _('app_review.feedback_title'),
        inputs: { stars: this.stars() },
      });
      // Closing the dialogue without sending gives undefined, which becomes the false that keeps
      // the question open.
      return !!wasSent;
    });
  }

  protected dismiss(event: 'dismiss_modal' | 'ask_me_later_modal'): Promise<void> {
    return this.answer(event, () => {
      // Sets the count of app starts back to zero too, so a new question needs both the date and
      // enough starts.
      this.store.dispatch(AppReviewActions.resetAppSessions({ waitToShowUntil: waitingDate(DAYS_TO_WAIT) }));
      if (this.fromConfirmation) this.store.dispatch(AppReviewActions.showInConfirmation());
    });
  }

  protected reviewDenied(): Promise<void> {
    // The page leaves without waiting for the API. The state changes when the request has
    // succeeded.
    return this.answer('dont_show_again_modal', () => this.store.dispatch(AppReviewActions.reviewDenied()));
  }

  /** Of two quick taps the first counts. The page goes, unless `act` gives false: then the question stays open. */
  private async answer(event: string, act: () => unknown): Promise<void> {
    if (this.isAnswering) return;
    this.isAnswering = true;
    // The rating is added for "submit_rating" alone; the other events carry no stars.
    this.logReviewRatingEvent(event, event === 'submit_rating' ? { rating: this.stars() } : {});
    // Compared with false itself, as most callbacks give undefined and still count as an answer.
    const isAnswered = (await act()) !== false;
    // A link may have led elsewhere meanwhile.
    if (isAnswered && this.isShown()) this.goBack();
    else this.isAnswering = false;
  }

  private goBack(): void {
    // When the app was opened at this address there is no page to go back to, so the home tab
    // takes its place.
    if (this.isOverAnotherPage) this.nav.back();
    else this.rootPage.open('/tabs/home');
  }

  private logReviewRatingEvent(event: string, params = {}): void {
    const label = this.member()?.airline_code;
    void this.analyticsService.logEvent(event, { modal_name: 'app_rating_modal', label, ...params });
  }
}
