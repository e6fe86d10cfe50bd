/*
 * Shows a popover of driver.js at an element, with the rest of the page dimmed. `startWalkthrough`
 * loads the library, decides whether the tour may appear, takes the keys from the dialogue below
 * and starts it. However the tour ends, `onDestroyed` forgets it and gives the keys back. The
 * store remembers whether the member has yet to see it.
 */
import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { Store } from '@ngrx/store';
import { _, TranslateService } from '@ngx-translate/core';
import { Driver, PopoverDOM } from 'driver.js';
import { addIcons } from 'ionicons';
import { sparklesOutline } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { overlayKinds } from '@app/core/services/uncover-page';
import { selectWalkthroughs } from '@app/core/store/shared/shared.selectors';
import { updateWalkthrough } from '@app/core/store/shared/walkthroughs/walkthroughs.actions';
import { close } from '@app/core/widgets/first-icons';

/**
 * The import at the top brings just types, so the library is loaded here, apart from the code that
 * needs it.
 */
const loadDriver = () => import('driver.js');

/** Explains the foreseen seats, in a tour of one step: once by itself, and whenever the member asks. */
@Injectable({ providedIn: 'root' })
export class PredictionsWalkthroughService {
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  private readonly platform = inject(Platform);
  private readonly walkthroughs = this.store.selectSignal(selectWalkthroughs);
  private tour?: Driver;

  constructor() {
    addIcons({ close, sparklesOutline });
    inject(BackgroundService).fetchAhead(loadDriver);
  }

  /** Comes by itself only to whoever has not seen it, and only while nothing lies over the target. */
  async startWalkthrough(target: HTMLElement, isAsked = false): Promise<void> {
    const { driver } = await loadDriver();
    // True as long as the tour is still to be seen; it is set to false below once it has come by
    // itself.
    const isNew = this.walkthroughs()?.predictionWalkthrough;
    // Matches a modal with another overlay after it among its siblings. A target outside of a
    // modal gives undefined, which counts as not covered.
    const isCovered = target.closest('ion-modal')?.matches(':has(~ ion-alert, ~ ion-loading, ~ ion-modal)');
    // Checked after the wait, since the target may have left the page meanwhile. Nothing is
    // awaited from here until `tour` is set, so of two calls that wait together the second finds
    // the tour of the first.
    if (this.tour || !target.isConnected || isCovered || !(isNew || isAsked)) return;

    const release = this.takeKeys(target);
    this.tour = driver({
      animate: false,
      allowKeyboardControl: false,
      overlayOpacity: 0.5,
      stagePadding: 2,
      stageRadius: 14,
      popoverOffset: 12,
      popoverClass: 'tour-step',
      showButtons: ['next', 'close'],
      doneBtnText: this.translate.instant(_('flights.tutorials.predictions.button')),
      closeBtnLabel: this.translate.instant('close'),
      steps: [
        {
          element: target,
          popover: {
            title: this.translate.instant(_('flights.tutorials.predictions.title')),
            description: this.translate.instant(_('flights.tutorials.predictions.text')),
            side: 'top',
            align: 'end',
          },
        },
      ],
      onPopoverRender: addIconsTo,
      // Without this, `tour` would stay set and block each later start, and the dialogue would
      // remain without its keys.
      onDestroyed: () => {
        this.tour = undefined;
        release();
      },
    });
    this.tour.drive();
    if (!isAsked) this.store.dispatch(updateWalkthrough({ name: 'predictionWalkthrough', value: false }));
  }

  end(): void {
    this.tour?.destroy();
  }

  /** The dialogue under the tour would close by them, and take the focus back. Gives what returns them. */
  private takeKeys(target: HTMLElement): () => void {
    const dialogue = target.closest('ion-modal');
    dialogue?.classList.add('ion-disable-focus-trap');
    // Ionic's overlays listen with priority 100. With 200 this handler comes first, and as it
    // doesn't call the next one, the dialogue stays open.
    const back = this.platform.backButton.subscribeWithPriority(200, () => this.end());
    const listening = new AbortController();
    const { signal } = listening;
    const onKey = (event: KeyboardEvent) => {
      if (event.key !== 'Escape') return;
      // Caught on the way down from the document, so Escape doesn't reach the listeners of the
      // elements below it.
      event.stopPropagation();
      this.end();
    };
    document.addEventListener('keydown', onKey, { capture: true, signal });
    // Another overlay that is about to open ends the tour rather than appear together with it.
    for (const kind of overlayKinds) {
      document.addEventListener(`ion${kind}WillPresent`, () => this.end(), { signal });
    }
    return () => {
      dialogue?.classList.remove('ion-disable-focus-trap');
      back.unsubscribe();
      // Removes the listeners for the keys and for the overlays at once, as they share the signal.
      listening.abort();
    };
  }
}

/**
 * driver.js has filled the popover by now: the title keeps its text behind the icon, while the
 * close button's own content is replaced.
 */
function addIconsTo({ title, closeButton }: PopoverDOM): void {
  const icon = (name: string) =>
    Object.assign(document.createElement('ion-icon'), { name, ariaHidden: 'true' });
  title.prepend(icon('sparkles-outline'));
  closeButton.replaceChildren(icon('close'));
}
