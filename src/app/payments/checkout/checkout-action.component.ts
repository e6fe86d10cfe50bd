import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, contentChild, input, TemplateRef, ViewEncapsulation } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { fromEvent, map, merge, startWith, switchMap, timer } from 'rxjs';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** What a checkout's last button does next: it leads to what is missing, or pays. */
export interface CheckoutStep {
  /** A translation key. */
  text: string;
  lead: () => unknown;
}

/** Whoever presses sooner means what stood there before: it is the second half of a double tap, or was on its way. */
const GLANCE = 500;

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

    orvo-checkout-action.is-new ion-button {
      pointer-events: none;
    }
  `,
  encapsulation: ViewEncapsulation.None,
  host: {
    '[class.has-payment]': '!!payment()',
    '[class.is-new]': 'isNew()',
    // `false` ignores a key that is still held down from the dialogue before.
    '(keydown.enter)': '!$any($event).repeat',
  },
})
export class CheckoutActionComponent {
  /** Nobody should pay before the sum and the card are there. */
  readonly isPending = input(false);
  readonly nextStep = input<CheckoutStep>();

  protected readonly payment = contentChild(TemplateRef);

  private readonly text = computed(() => this.nextStep()?.text);
  /** It has just changed, or come out from under a dialogue: no finger presses it yet. */
  protected readonly isNew = toSignal(
    merge(toObservable(this.text), fromEvent(document, 'ionModalDidDismiss')).pipe(
      switchMap(() =>
        timer(GLANCE).pipe(
          map(() => false),
          startWith(true),
        ),
      ),
    ),
    { initialValue: true },
  );
}
