import { HttpClient } from '@angular/common/http';
import { afterNextRender, Component, computed, ElementRef, inject, signal } from '@angular/core';
import { apiUrl } from '@app/core/http/api-url';
import { reasonOf } from '@app/core/http/failed-response';
import { PaymentTypeCardComponent } from '@app/payments/card/payment-type-card.component';
import { CheckoutActionComponent } from '@app/payments/checkout/checkout-action.component';
import { CheckoutCard } from '@app/payments/checkout/checkout-card';
import { CheckoutService } from '@app/payments/checkout/checkout.service';

/** The smallest checkout there can be: one price, one card, one button. */
@Component({
  selector: 'orvo-gallery-checkout',
  imports: [CheckoutActionComponent, PaymentTypeCardComponent],
  providers: [CheckoutService],
  template: `
    <payment-type-card
      [selectedCard]="card.selected()"
      [isValid]="card.isValid()"
      [isPending]="card.isPending()"
      (cardClicked)="card.choose()"
    />
    <orvo-checkout-action [isPending]="card.isPending()" [nextStep]="nextStep()" />
    <p role="status">{{ tokens() }} tokens</p>
  `,
})
export class CheckoutGalleryComponent {
  private readonly http = inject(HttpClient);
  private readonly checkout = inject(CheckoutService);
  protected readonly card = new CheckoutCard({
    // The gallery shows all its pages at once, and they share one list of cards.
    includeBusiness: true,
    start: () => ({ billingAddressRequired: false }),
  });
  protected readonly tokens = signal(0);
  protected readonly nextStep = computed(() =>
    this.card.isValid()
      ? { text: 'Pay $3.50', lead: () => this.buy() }
      : { text: 'add_payment_details', lead: () => this.card.choose() },
  );

  constructor() {
    this.card.load();
    // The gallery has no outlet that tells its pages when they show.
    const page: HTMLElement = inject(ElementRef).nativeElement;
    afterNextRender(() => page.dispatchEvent(new Event('ionViewWillEnter')));
  }

  private async buy(): Promise<void> {
    const payment = this.card.information();
    const end = await this.checkout.pay({
      order: () =>
        this.http.post(apiUrl`/api/v1/flm_tokens`, { number_of_tokens: 10, payment: payment.toJsonFlex() }),
      refusedBy: ['error_code'],
      name: '10 tokens',
      waiting: 'booking',
    });
    if (end?.how === 'made') this.tokens.update((tokens) => tokens + 10);
    if (end?.how !== 'refused') return;
    await this.card.replace(payment);
    await this.checkout.tellFailure(reasonOf(end.failure.error));
  }
}
