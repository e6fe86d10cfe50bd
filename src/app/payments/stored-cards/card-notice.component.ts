/*
 * Takes the outcome of the last card storage when it is created, and shows a section with the
 * projected heading if that was a refusal. The `role="status"` element is there from the start,
 * since screen readers announce changes within a live region that already exists.
 */
import { Component, inject, output, signal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { NewCardService } from './new-card.service';

/**
 * Tells on the page of what was bought, whenever it is known, that the card could not be stored. The good news go first:
 * `<card-notice>Your hotel is booked!</card-notice>`
 */
@Component({
  selector: 'card-notice',
  imports: [PAGE_PARTS, RouterLink, TranslatePipe],
  template: `
    <div role="status">
      @if (isShown()) {
        <section>
          <h2 class="type-time"><ng-content /></h2>
          <p>{{ 'booking_confirmed_token_error' | translate }}</p>
          <div class="buttons">
            <ion-button fill="outline" (click)="isShown.set(false)">{{ 'close' | translate }}</ion-button>
            <ion-button routerLink="/profile/settings">{{ 'settings' | translate }}</ion-button>
          </div>
        </section>
      }
    </div>
  `,
  styles: `
    section {
      margin-bottom: 14px;
      padding: 14px 16px 16px;
      border-radius: var(--orvo-radius-control);
      background: var(--orvo-tray);
    }

    p {
      margin-block: 4px 12px;
    }

    .buttons {
      display: flex;
      flex-wrap: wrap;
      gap: 10px;
    }

    ion-button {
      flex: 1;
      margin: 0;
    }
  `,
})
export class CardNoticeComponent {
  /**
   * Fires at most once, after the notice has been set to show, and not at all without a refusal.
   */
  readonly told = output();

  protected readonly isShown = signal(false);

  constructor() {
    // `inject` works only in the synchronous part of construction, so it is called here and not in
    // `wait`. Taking the refusal uses it up for later notices.
    void this.wait(inject(NewCardService).takeRefusal());
  }

  private async wait(refusal: Promise<boolean>): Promise<void> {
    if (!(await refusal)) return;
    this.isShown.set(true);
    this.told.emit();
  }
}
