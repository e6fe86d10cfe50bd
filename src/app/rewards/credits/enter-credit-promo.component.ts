/*
 * Takes a code that is typed or handed in by an input, and passes it to the redemption service
 * with a way to close this dialogue. The service lives longer than the form, so `loading` is also
 * true in a form opened while an earlier code is still under way.
 */
import { Component, effect, inject, input, ViewEncapsulation } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { TextFieldComponent } from '@app/core/forms/text-field.component';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { SvgIconComponent } from '@app/core/widgets/svg-icon.component';
import { CodeRedemptionService } from './code-redemption.service';

/** Takes the code of a promotion or a gift card, as it came in a mail or by word of mouth. */
@Component({
  selector: 'enter-credit-promo-page',
  imports: [
    DialogueHeaderComponent,
    PAGE_PARTS,
    ReactiveFormsModule,
    SvgIconComponent,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './enter-credit-promo.component.html',
  styleUrl: './enter-credit-promo.component.scss',
  encapsulation: ViewEncapsulation.None,
})
export class EnterCreditPromoPageComponent {
  private readonly redemption = inject(CodeRedemptionService);

  readonly giftCardNumber = input<string>();
  readonly dismiss = dismissal();

  protected readonly creditPromoCode = new FormControl('', { nonNullable: true });
  /**
   * `valueChanges` does not emit the value a control starts with, so the signal needs its own.
   */
  protected readonly code = toSignal(this.creditPromoCode.valueChanges, { initialValue: '' });
  protected readonly loading = this.redemption.loading;

  constructor() {
    void inject(FacebookAnalyticsService).logScreenViewedEvent('Redeem Promo Code');
    // Inputs are not set yet while the constructor runs, hence the effect. `setValue` also emits,
    // so `code` follows, and without a number the field is left alone.
    effect(() => {
      const code = this.giftCardNumber();
      if (code) this.creditPromoCode.setValue(code);
    });
  }

  protected redeemCode(): void {
    // No check is needed here: the service turns away an empty code, and a second tap while one is
    // under way.
    void this.redemption.redeem(this.creditPromoCode.value, () => this.dismiss());
  }
}
