import { Component, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { awakeEffect } from '@app/core/pages/awake-effect';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** Milliseconds. An answer may be slow without a word, but nobody should rely for long on what was. */
const PATIENCE = 5000;
/** By then a request without an answer has failed. */
const LONGEST_PAUSE = 80_000;

/** What came before shows until it has come anew. */
interface Renewable {
  isOld: () => boolean;
  renew: () => void;
  /** Of a list that comes in pages. */
  arrivals?: () => number;
}

/**
 * Says that what a page shows may be out of date, once nothing new has come for a while, and has it asked for again
 * until it comes: a network that takes everything and answers nothing doesn't tell when it works again. It stands under
 * the page's content, and so moves none of it.
 */
@Component({
  selector: 'out-of-date',
  imports: [PAGE_PARTS, TranslatePipe],
  host: { role: 'status' },
  template: `
    @if (isSaid()) {
      <p>{{ 'out_of_date' | translate }}</p>
      <ion-button fill="clear" (click)="of()!.renew()">{{ 'try_again' | translate }}</ion-button>
    }
  `,
  styles: `
    :host:not(:empty, [hidden]) {
      display: flex;
      flex-wrap: wrap;
      gap: 0 16px;
      align-items: center;
      justify-content: space-between;
      padding: 4px var(--orvo-margin) calc(4px + var(--ion-safe-area-bottom, 0px));
      border-top: 1px solid var(--ion-border-color);
      background: var(--orvo-tray);
      font: var(--orvo-type-small);
      /* Larger letters would leave a small phone hardly any page. */
      font-size: min(0.875rem, 5.5vw);
      line-height: 1.43;
    }

    p {
      flex: 1 1 8em;
    }

    ion-button {
      min-height: 44px;
      margin: 0 -8px;
      font-size: min(1rem, 6vw);
    }
  `,
})
export class OutOfDateComponent {
  readonly of = input<Renewable>();
  readonly isSaid = signal(false);

  constructor() {
    awakeEffect((onCleanup) => {
      const shown = this.of();
      if (!shown?.isOld()) return;
      // Each page has its time.
      shown.arrivals?.();
      let next: ReturnType<typeof setTimeout>;
      // Longer each time, so that a slow answer still comes before the next request makes it worthless.
      const wait = (pause: number) => {
        next = setTimeout(() => {
          if (this.isSaid()) shown.renew();
          this.isSaid.set(true);
          wait(Math.min(2 * pause, LONGEST_PAUSE));
        }, pause);
      };
      wait(PATIENCE);
      onCleanup(() => {
        clearTimeout(next);
        this.isSaid.set(false);
      });
    });
  }
}
