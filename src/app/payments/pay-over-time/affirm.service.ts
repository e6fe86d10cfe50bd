import { inject, Injectable } from '@angular/core';
import { User } from '@app/core/store/auth/session.model';
import { AppConfig } from '@app/core/store/shared/app-config/app-config.model';
import { Affirm, AffirmHandlers, AffirmSdk } from '@app/core/vendors/affirm.sdk';

/** Lets members pay over time, through an outside provider. Where its script is missing nothing happens. */
@Injectable({ providedIn: 'root' })
export class AffirmService {
  private readonly sdk = inject(AffirmSdk);
  private key = '';

  /** The script comes with the first call that needs it. */
  initializeAffirm(key: string): void {
    this.key = key;
  }

  /** Whether it can be offered at all. */
  async isThere(): Promise<boolean> {
    return !!(await this.provider());
  }

  async checkPublicApiKey(): Promise<unknown> {
    return (await this.provider())?.apiKey.checkPublicApiKey();
  }

  /** Fills the provider's messages on the page anew. */
  async affirmUiRefresh(): Promise<unknown> {
    return (await this.provider())?.ui.refresh();
  }

  /** `checkout` is a record in the provider's own format. */
  async createModal(
    checkout: object,
    onSuccess: AffirmHandlers['onSuccess'],
    onFail?: AffirmHandlers['onFail'],
    onOpen?: AffirmHandlers['onOpen'],
  ): Promise<void> {
    const provider = await this.provider();
    if (!provider) return void (await onFail?.({ reason: 'unavailable' }));
    provider.checkout(checkout);
    provider.checkout.open({ onSuccess, onFail: (error) => onFail?.(error), onOpen: () => onOpen?.() });
  }

  /** An amount decides only where the switch is on and the member sees US dollars, else the country does. */
  canAffirmBeEnabled(
    appConfig: AppConfig | null,
    { member, account }: User,
    total?: number | string,
  ): boolean {
    const byAmount = appConfig?.['affirm_mobile'] === '1' && member.currency === 'USD' && !!total;
    return byAmount ? Number(total) > 0 : ['US', 'CA'].includes(account.country ?? '');
  }

  /** In cents, as the provider's messages want it. */
  formatTotalForAffirm(amount: number | string): string {
    return Number(amount).toFixed(2).replace('.', '');
  }

  private async provider(): Promise<Affirm | undefined> {
    const provider = await this.sdk.load(this.key).catch(() => undefined);
    provider?.apiKey.setPublicApiKey(this.key);
    return provider;
  }
}
