/*
 * Shows a toggle for applying credits to the prices, provided the helper finds that the given
 * credits qualify. The credits come in as an input, while the on or off state is read from the
 * store and changed only by an action, so the component keeps no state of its own.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { selectStealthCredits } from '@app/hotels/store/hotel.selectors';
import { Credits } from '@app/rewards/credits/credits.service';
import { ToggleCredits } from './stealth-credits.actions';
import { StealthCreditsHelper } from './stealth-credits.helper';

/** The row in which a member with credits says whether prices are shown with them taken off. */
@Component({
  selector: 'orvo-credits-switch',
  imports: [IonToggle, TranslatePipe],
  template: `
    @if (isOffered()) {
      <div class="row">
        <ion-toggle [checked]="isOn()" (ionChange)="toggle($event.detail.checked)">
          {{ 'profile.hotel_credits.apply_credits' | translate: { amount: amount() } }}
        </ion-toggle>
      </div>
    }
  `,
  styles: `
    .row {
      padding-inline: var(--orvo-margin);
      border-bottom: 1px solid var(--ion-border-color);
    }

    ion-toggle {
      font-size: min(1rem, 7vw);
      line-height: 1.5;
    }

    @media (min-width: 768px) {
      ion-toggle {
        width: auto;
      }
    }
  `,
})
export class CreditsSwitchComponent {
  private readonly store = inject(Store);
  private readonly stealthCreditsHelper = inject(StealthCreditsHelper);
  private readonly stealthCredits = this.store.selectSignal(selectStealthCredits);

  /** In the currency of the prices. */
  readonly credits = input<Credits | null>();

  protected readonly isOffered = computed(() =>
    this.stealthCreditsHelper.stealthCreditsToggleEnabled(this.credits()),
  );
  /**
   * Off as long as the store has no credits state.
   */
  protected readonly isOn = computed(() => !!this.stealthCredits()?.applyCredits);
  /**
   * Whole amounts go without decimals, others get two: with "€", 90 reads "€90" and 12.5 reads
   * "€12.50". Without credits the text is "0".
   */
  protected readonly amount = computed(() => {
    const { display_unit = '', display_amount = 0 } = this.credits() ?? {};
    const hasCents = !Number.isInteger(Number(display_amount));
    return display_unit + Number(display_amount).toFixed(hasCents ? 2 : 0);
  });

  protected toggle(checked: boolean): void {
    // The action carries no value and merely asks for a switch, so it must not go out when the
    // toggle reports what the store already holds. With credits on, an event with true sends
    // nothing and one with false sends the action.
    if (checked !== this.isOn()) this.store.dispatch(ToggleCredits());
  }
}
