import { Component, computed, inject, input } from '@angular/core';
import { AffirmService } from '@app/payments/pay-over-time/affirm.service';

/** Where the provider's script says what paying over time would cost. Who shows it calls `affirmUiRefresh()`. */
@Component({
  selector: 'affirm-payment-options',
  template: `
    @if (enabledAffirm()) {
      <p
        class="affirm-as-low-as"
        data-page-type="product"
        data-learnmore-show="false"
        [attr.data-amount]="formattedAmount()"
      ></p>
    }
  `,
  styles: `
    p {
      min-height: 24px;
    }
  `,
})
export class AffirmPaymentOptionsComponent {
  private readonly affirmService = inject(AffirmService);

  /** `null`: it is in a currency that the provider doesn't know. */
  readonly amount = input<number | null>();
  readonly enabledAffirm = input(false);

  protected readonly formattedAmount = computed(() => {
    const amount = this.amount();
    return amount === null ? null : this.affirmService.formatTotalForAffirm(amount ?? 0);
  });
}
