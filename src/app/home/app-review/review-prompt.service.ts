import { computed, inject, Injectable, signal } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { filter, firstValueFrom } from 'rxjs';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import {
  selectReviewWaitToShowUntil,
  selectShowReviewModal,
  selectShowReviewModalInConfirmation,
} from '@app/core/store/shared/shared.selectors';
import { todayInUtc } from './waiting-date';

/** Long enough to read what has been booked. */
export const timeToRead = () => new Promise((end) => setTimeout(end, 5000));

/** Knows when the home tab is to ask for a rating: once a run at most, however the question was left. */
@Injectable({ providedIn: 'root' })
export class ReviewPromptService {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly dialogues = inject(DialogueService);
  private readonly showReviewModal = this.store.selectSignal(selectShowReviewModal);
  private readonly showInConfirmation = this.store.selectSignal(selectShowReviewModalInConfirmation);
  private readonly waitToShowUntil = this.store.selectSignal(selectReviewWaitToShowUntil);

  /** The rating page has opened in this run, wherever from. */
  readonly wasAsked = signal(false);

  readonly isDue = computed(
    () => !this.wasAsked() && this.showReviewModal() && (this.waitToShowUntil() ?? '') <= todayInUtc(),
  );

  /**
   * After a booking it counts neither how often the app was started, nor whether it has asked in this run. It also comes
   * where the member has gone meanwhile, but not over what they have opened.
   */
  async openAfterBooking(): Promise<void> {
    const isDue = this.showInConfirmation() && (this.waitToShowUntil() ?? '') <= todayInUtc();
    if (isDue && !this.dialogues.isOpen())
      await this.router.navigate(['/app-review', { fromConfirmation: true }]);
  }

  /** Resolves once the member has left the rating page. */
  async open(): Promise<void> {
    // The home tab asks the API at each showing, and may have heard that the member never wants to be asked.
    if (!this.isDue() || !(await this.router.navigateByUrl('/app-review'))) return;
    await firstValueFrom(this.router.events.pipe(filter((event) => event instanceof NavigationStart)));
  }
}
