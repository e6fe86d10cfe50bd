/*
 * Moves through slides by moving the focus: nextSlide focuses the heading after the one shown, and
 * closes the dialogue where there is none. The constructor ties this to the store. When a pending
 * action of a slide ends, the loading overlay is closed and the next slide comes; when an error
 * arrives, a toast tells of it. The two subscriptions work apart, and both end with the component.
 */
import { Component, ElementRef, inject, input, signal, viewChildren } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { Store } from '@ngrx/store';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { filter, skip, switchMap } from 'rxjs';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { loadingWhile } from '@app/core/pages/loading-while';
import { AlertHelper } from '@app/core/services/alert.helper';
import { LoadingHelper } from '@app/core/services/loading.helper';
import {
  selectTutorialActionError,
  selectTutorialActionPending,
} from '@app/core/store/shared/shared.selectors';
import { SlideDirective } from '@app/core/widgets/slide.directive';
import { BubblesButtonComponent } from './bubbles-button.component';
import { TutorialSlide } from './tutorial-slide.model';

/** Slides to swipe through, each on the whole screen. */
@Component({
  selector: 'orvo-tutorial-modal',
  imports: [BubblesButtonComponent, DialogueHeaderComponent, IonButton, SlideDirective, TranslatePipe],
  templateUrl: './tutorial-modal.component.html',
  styleUrl: './tutorial-modal.component.scss',
})
export class TutorialModalComponent {
  readonly slides = input<readonly TutorialSlide[]>([]);
  readonly hasHeader = input(false);

  /**
   * Counts from zero; nextSlide starts from it.
   */
  protected readonly shown = signal(0);
  private readonly headings = viewChildren<ElementRef<HTMLElement>>('heading');

  readonly dismiss = dismissal();

  /**
   * The store gives a new subscriber its current value at once, so both streams skip the first.
   * Otherwise a pending of false would leave the first slide as soon as the tour opens, and an old
   * error would bring a toast.
   */
  constructor() {
    const store = inject(Store);
    const alertHelper = inject(AlertHelper);
    const loadingHelper = inject(LoadingHelper);
    const translate = inject(TranslateService);

    // An action takes pending from false to true and back. The filter drops the true, so one
    // action moves the tour by one slide.
    loadingWhile(store.selectSignal(selectTutorialActionPending));
    // Refused or not, the tutorial goes on. Who wants to try again swipes back.
    store
      .select(selectTutorialActionPending)
      .pipe(
        skip(1),
        filter((isPending) => !isPending),
        // The overlay gives the focus back to the slide that had it.
        switchMap(() => loadingHelper.dismiss()),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.nextSlide());
    // The filter passes over an error that is being cleared. The toast doesn't move the slides, as
    // the stream above does that after a failure too.
    store
      .select(selectTutorialActionError)
      .pipe(skip(1), filter(Boolean), takeUntilDestroyed())
      .subscribe(() => {
        void alertHelper.presentToast(translate.instant(_('tutorials.tutorial_generic_error')));
      });
  }

  /** After the last one it closes. */
  protected nextSlide(): void {
    // With six slides, 4 finds the last heading at 5, while 5 looks for one at 6, gets undefined
    // and closes. An empty list closes at the first call.
    const heading = this.headings().at(this.shown() + 1)?.nativeElement;
    // The row follows the focus, and screen readers read on.
    if (heading) heading.focus({ preventScroll: true });
    else void this.dismiss();
  }
}
