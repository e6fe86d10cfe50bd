/*
 * Draws a checkbox with the amount of credits left beside it. The component keeps no state of its
 * own: the flag and the amounts come in as inputs, and a change of the box only emits an event,
 * after which the parent has to hand back the new flag.
 */
import { Component, computed, input, output } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { walletOutline } from 'ionicons/icons';
import { plainMoney } from '@app/core/i18n/money';
import { toTheCent } from '../booking-sums';

/** The step of a checkout in which the member says whether credits pay a part. */
@Component({
  selector: 'credits',
  imports: [IonCheckbox, IonIcon, TranslatePipe],
  template: `
    <div class="step">
      <ion-icon name="wallet-outline" aria-hidden="true" />
      <ion-checkbox justify="space-between" [checked]="applyCredits()" (ionChange)="creditsUsed.emit()">
        <b>{{ (applyCredits() ? 'credits_applied' : 'use_credits') | translate }}</b>
        <small>
          @if (rest(); as rest) {
            {{ rest }} {{ (applyCredits() ? 'remaining' : 'available') | translate }}
          } @else {
            &nbsp;
          }
        </small>
      </ion-checkbox>
    </div>
  `,
})
export class CreditsComponent {
  readonly transactionCurrency = input('USD');
  readonly creditsAvailable = input(0);
  /** What this booking takes of them. Nothing until it is known. */
  readonly creditsApplied = input<number>();
  /**
   * Sets the box and also picks the words, such as 'remaining' instead of 'available'.
   */
  readonly applyCredits = input(false);

  /**
   * Carries no value and fires for ticking and unticking alike.
   */
  readonly creditsUsed = output();

  /**
   * False while the applied amount is unknown, and the template then holds the line with a blank.
   * The test is against undefined, so 0 counts as known: 125 available and 0 applied show 125,
   * with 40 applied 85.
   */
  protected readonly rest = computed(() => {
    const used = this.creditsApplied();
    return (
      used !== undefined && plainMoney(toTheCent(this.creditsAvailable() - used), this.transactionCurrency())
    );
  });

  constructor() {
    // Registers the icon that the template names 'wallet-outline'.
    addIcons({ walletOutline });
  }
}
