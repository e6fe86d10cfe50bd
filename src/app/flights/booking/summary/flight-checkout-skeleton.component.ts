/*
 * Draws grey animated bars in the layout of the checkout while its content is still to come: one
 * block for each leg, a sum if wanted, and four steps. It loads the style sheets of the checkout
 * page and the flight summary besides its own, so changes to those classes also move the bars
 * here.
 */
import { Component, computed, input } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

/** Stands where the checkout will be: each bar is as high as what takes its place. */
@Component({
  selector: 'flight-checkout-skeleton',
  imports: [IonSkeletonText],
  template: `
    <div class="split">
      <aside>
        @for (leg of sections(); track leg) {
          <section>
            <header><ion-skeleton-text animated /><ion-skeleton-text animated /></header>
            <div class="flight-name"><ion-skeleton-text animated /></div>
            <div class="route">
              <ion-skeleton-text animated />
              <span></span>
              <ion-skeleton-text animated />
            </div>
          </section>
        }
        @if (hasSum()) {
          <div class="sum"><ion-skeleton-text animated /><ion-skeleton-text animated /></div>
        }
      </aside>
      <div class="steps">
        @for (step of [1, 2, 3, 4]; track step) {
          <div class="step"><ion-skeleton-text animated /></div>
        }
      </div>
    </div>
  `,
  styleUrls: [
    '../flight-checkout.page.scss',
    './flight-summary.component.scss',
    './flight-checkout-skeleton.component.scss',
  ],
})
export class FlightCheckoutSkeletonComponent {
  /** How many ways there are, where that is known. */
  readonly legs = input(1);
  /**
   * Set to false for a checkout without a sum, so that no bars announce one.
   */
  readonly hasSum = input(true);

  /**
   * The loop in the template needs a list, not a count: 2 becomes [0, 1], and 0 gives no block.
   */
  protected readonly sections = computed(() => Array.from({ length: this.legs() }, (_, index) => index));
}
