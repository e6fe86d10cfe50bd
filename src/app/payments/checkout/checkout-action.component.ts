import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, input, TemplateRef, ViewEncapsulation } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** What a checkout's last button does next: it leads to what is missing, or pays. */
export interface CheckoutStep {
  /** A translation key. */
  text: string;
  lead: () => unknown;
}

/**
 * The last button of a checkout. It is the same one for all steps, so that the focus comes back to it after each dialogue:
 *
 *     <orvo-checkout-action [isPending]="…" [nextStep]="nextStep()" />
 *
 * What pays by other means than a tap stands in it, and shows once there is no next step:
 *
 *     <orvo-checkout-action [isPending]="…" [nextStep]="missingStep()">
 *       <ng-template><slide-button (submit)="buy()" /></ng-template>
 *     </orvo-checkout-action>
 */
@Component({
  selector: 'orvo-checkout-action',
  imports: [IonSpinner, NgTemplateOutlet, PAGE_PARTS, TranslatePipe],
  template: `
    @if (isPending() || nextStep()) {
      <ion-button expand="block" [disabled]="isPending()" (click)="nextStep()?.lead()">
        @if (isPending()) {
          <ion-spinner [attr.aria-label]="'loading' | translate" />
        } @else {
          {{ nextStep()!.text | translate }}
        }
      </ion-button>
    } @else {
      <ng-container [ngTemplateOutlet]="payment()" />
    }
  `,
  // Also for the button that comes from outside: each is as high as a slide, which may take its place.
  styles: `
    orvo-checkout-action.has-payment ion-button {
      min-height: 3.5rem;
    }
  `,
  encapsulation: ViewEncapsulation.None,
  host: { '[class.has-payment]': '!!payment()' },
})
export class CheckoutActionComponent {
  /** Nobody should pay before the sum and the card are there. */
  readonly isPending = input(false);
  readonly nextStep = input<CheckoutStep>();

  protected readonly payment = contentChild(TemplateRef);
}
