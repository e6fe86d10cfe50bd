import { computed, inject, Injectable, signal } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { selectReviewWaitToShowUntil, selectShowReviewModal } from '@app/core/store/shared/shared.selectors';
import { todayInUtc } from './waiting-date';

/** Knows when the home tab is to ask for a rating: once a run at most. */
@Injectable({ providedIn: 'root' })
export class ReviewPromptService {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly showReviewModal = this.store.selectSignal(selectShowReviewModal);
  private readonly waitToShowUntil = this.store.selectSignal(selectReviewWaitToShowUntil);
  private readonly wasOpen = signal(false);

  readonly isDue = computed(
    () => !this.wasOpen() && this.showReviewModal() && (this.waitToShowUntil() ?? '') <= todayInUtc(),
  );

  async open(): Promise<void> {
    this.wasOpen.set(await this.router.navigateByUrl('/app-review'));
  }
}
