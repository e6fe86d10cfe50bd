import { Component, inject, input, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronForwardOutline, walletOutline } from 'ionicons/icons';
import { firstValueFrom } from 'rxjs';
import { WalletService } from '@app/core/phone/wallet.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { BrowserService } from '@app/core/services/browser.service';
import { ExternalWalletsService } from './external-wallets.service';

/** The row that puts a stay into the phone's wallet. */
@Component({
  selector: 'add-to-wallet',
  imports: [IonIcon, IonSpinner, TranslatePipe],
  template: `
    <button type="button" class="step" (click)="add()">
      <ion-icon name="wallet-outline" aria-hidden="true" />
      <span>{{ 'trips.add_to_wallet' | translate }}</span>
      @if (isAdding()) {
        <ion-spinner class="end" name="crescent" [attr.aria-label]="'loading' | translate" />
      } @else {
        <ion-icon class="end" name="chevron-forward-outline" aria-hidden="true" />
      }
    </button>
  `,
})
export class AddToWalletComponent {
  private readonly wallet = inject(WalletService);
  private readonly passes = inject(ExternalWalletsService);
  private readonly browser = inject(BrowserService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);

  /** In the short form. */
  readonly itineraryId = input.required<string>();

  protected readonly isAdding = signal(false);

  constructor() {
    addIcons({ chevronForwardOutline, walletOutline });
  }

  protected async add(): Promise<void> {
    if (this.isAdding()) return;
    this.isAdding.set(true);
    try {
      if (this.wallet.takesFiles) {
        await this.wallet.add(await firstValueFrom(this.passes.generateIosPass(this.itineraryId())));
      } else {
        const { url } = await firstValueFrom(this.passes.generateGooglePass(this.itineraryId()));
        this.browser.openWindow(url, '_system');
      }
    } catch {
      await this.alertHelper.tellFailure(this.translate.instant(_('trips.wallet_unavailable')));
    } finally {
      this.isAdding.set(false);
    }
  }
}
