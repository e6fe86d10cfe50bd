/*
 * Shows a message, and sends an event, once the refusal of a card saved during booking is known.
 * The constructor takes the refusal from NewCardService if the route asks for it, and waits
 * without holding up the page. The signal alone decides whether the section is rendered; the close
 * button sets it back.
 */
import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { NewCardService } from '@app/payments/stored-cards/new-card.service';

/** Tells on the page of a new booking, whenever it is known, that its card could not be stored. */
@Component({
  selector: 'card-notice',
  imports: [PAGE_PARTS, RouterLink, TranslatePipe],
  template: `
    <div role="status">
      @if (isShown()) {
        <section>
          <h2 class="type-time">{{ 'booking_confirmed_good_news' | translate }}</h2>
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
  private readonly smartlookHelper = inject(SmartlookHelper);
  /**
   * Starts as false, so the empty status region is in the page before its text. Screen readers
   * announce changes to a region that is already there.
   */
  protected readonly isShown = signal(false);

  constructor() {
    // Without savePayment the refusal is not taken at all, so a booking that stored no card leaves
    // it alone.
    if (inject(ActivatedRoute).snapshot.params['savePayment'] === 'true')
      void this.wait(inject(NewCardService).takeRefusal());
  }

  private async wait(refusal: Promise<boolean>): Promise<void> {
    if (!(await refusal)) return;
    this.isShown.set(true);
    void this.smartlookHelper.customEvent('Hotels - Purchase Error');
  }
}
