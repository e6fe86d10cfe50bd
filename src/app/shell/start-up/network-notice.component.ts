import { afterNextRender, Component, DOCUMENT, inject, Injector, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { distinctUntilChanged, skip, startWith } from 'rxjs';
import { NetworkStatusService } from '@app/core/phone/network-status.service';

/**
 * Says so while there is no network. It stands above the whole app, so that it covers nothing. With the kit's icons the
 * first page would load what shows them.
 */
@Component({
  selector: 'orvo-network-notice',
  imports: [TranslatePipe],
  template: `
    @if (isShown()) {
      <svg viewBox="0 0 512 512" aria-hidden="true">
        <path
          d="M94 183c-44 15-78 50-78 105 0 66 54 112 120 112h184M468 378c17-15 28-36 28-66 0-60-53-86-96-88-9-90-71-144-144-144-26 0-49 7-68 18M448 448 64 64"
        />
      </svg>
      <p>{{ 'network_disconnected' | translate }}</p>
      <button type="button" [attr.aria-label]="'close' | translate" (click)="show(false)">
        <svg viewBox="0 0 512 512" aria-hidden="true"><path d="m144 144 224 224M368 144 144 368" /></svg>
      </button>
    }
  `,
  styleUrl: './network-notice.component.scss',
  // Screen readers tell what comes into it.
  host: { 'aria-live': 'polite' },
})
export class NetworkNoticeComponent {
  private readonly document = inject(DOCUMENT);
  private readonly injector = inject(Injector);
  private readonly network = inject(NetworkStatusService);

  protected readonly isShown = signal(!this.network.online);

  constructor() {
    this.network.changes$
      .pipe(startWith(this.network.online), distinctUntilChanged(), skip(1), takeUntilDestroyed())
      .subscribe((online) => this.show(!online));
  }

  /** Only a page that stands at its beginning moves: what somebody reads further down, or is about to tap, stays. */
  protected show(isShown: boolean): void {
    const held = this.document.elementFromPoint(innerWidth / 2, innerHeight / 2);
    const top = held?.getBoundingClientRect().top ?? 0;
    this.isShown.set(isShown);
    const hold = async () => {
      const scroller = await held?.closest('ion-content')?.getScrollElement();
      if (held && scroller?.scrollTop) scroller.scrollTop += held.getBoundingClientRect().top - top;
    };
    afterNextRender(() => void hold(), { injector: this.injector });
  }
}
