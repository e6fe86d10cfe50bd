/*
 * Fetches a pass for one stay on a click and gives it to the phone. `add` runs `hand` within
 * `submission`, and `hand` chooses by `takesFiles`: a file goes to the wallet itself, otherwise
 * the address in the answer is opened. A failed request ends in the same alert on both ways.
 */
import { Component, inject, input } from '@angular/core';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { walletOutline } from 'ionicons/icons';
import { firstValueFrom } from 'rxjs';
import { submission } from '@app/core/forms/submission';
import { WalletService } from '@app/core/phone/wallet.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { BrowserService } from '@app/core/services/browser.service';
import { StepComponent } from '@app/core/widgets/step.component';
import { ExternalWalletsService } from './external-wallets.service';

/** The row that puts a stay into the phone's wallet. */
@Component({
  selector: 'add-to-wallet',
  imports: [StepComponent, TranslatePipe],
  template: `
    <button orvoStep="wallet-outline" (click)="add()">{{ 'trips.add_to_wallet' | translate }}</button>
  `,
})
export class AddToWalletComponent {
  private readonly wallet = inject(WalletService);
  private readonly passes = inject(ExternalWalletsService);
  private readonly browser = inject(BrowserService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly submit = submission();

  /** In the short form. */
  readonly itineraryId = input.required<string>();

  constructor() {
    // The template asks for `wallet-outline`; ionicons registers the camel-case key under that
    // name too.
    addIcons({ walletOutline });
  }

  protected async add(): Promise<void> {
    try {
      // The id is read at the click, as a required input throws when read before it is set.
      await this.submit(() => this.hand(this.itineraryId()));
    } catch {
      await this.alertHelper.tellFailure(this.translate.instant(_('trips.wallet_unavailable')));
    }
  }

  private async hand(itineraryId: string): Promise<void> {
    if (this.wallet.takesFiles) {
      // Both promises are awaited, so a refused request, an answer that is no pass and a wallet
      // that rejects all reach the `catch` in `add`.
      await this.wallet.add(await firstValueFrom(this.passes.generateIosPass(itineraryId)));
    } else {
      const { url } = await firstValueFrom(this.passes.generateGooglePass(itineraryId));
      this.browser.openWindow(url, '_system');
    }
  }
}
