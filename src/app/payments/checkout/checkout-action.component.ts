import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, input, TemplateRef, ViewEncapsulation } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** What a checkout lacks, and what leads the member to it. */
export interface MissingStep {
  /** A translation key. */
  text: string;
  lead: () => unknown;
}

/**
 * The last button of a checkout. It leads to what is missing first; once nothing is, what stands in it pays:
 *
 *     <orvo-checkout-action [isPending]="…" [missingStep]="missingStep()">
 *       <ng-template><ion-button expand="block" (click)="buy()">…</ion-button></ng-template>
 *     </orvo-checkout-action>
 */
@Component({
  selector: 'orvo-checkout-action',
  imports: [IonSpinner, NgTemplateOutlet, PAGE_PARTS, TranslatePipe],
  template: `
    @if (isPending()) {
      <ion-button expand="block" disabled>
        <ion-spinner [attr.aria-label]="'loading' | translate" />
      </ion-button>
    } @else if (missingStep(); as step) {
      <ion-button expand="block" (click)="step.lead()">{{ step.text | translate }}</ion-button>
    } @else {
      <ng-container [ngTemplateOutlet]="payment()" />
    }
  `,
  // Also for the button that comes from outside: each is as high as a slide, which may take its place.
  styles: `
    orvo-checkout-action ion-button {
      min-height: 3.5rem;
    }
  `,
  encapsulation: ViewEncapsulation.None,
})
export class CheckoutActionComponent {
  /** Nobody should pay before the sum and the card are there. */
  readonly isPending = input(false);
  readonly missingStep = input<MissingStep>();

  protected readonly payment = contentChild.required(TemplateRef);
}
