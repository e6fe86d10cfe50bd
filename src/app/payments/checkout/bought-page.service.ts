import { inject, Injectable } from '@angular/core';
import { Params, Router } from '@angular/router';
import { _, TranslateService } from '@ngx-translate/core';
import { escapeHtml } from '@app/core/i18n/escape-html';
import { AlertHelper } from '@app/core/services/alert.helper';
import { closeOverlays } from '@app/core/services/close-overlays';

/** Where the member sees what they have bought. */
export interface BoughtPage {
  /** "/trips/hotels/itinerary" */
  page: string;
  params?: Params;
  queryParams?: Params;
  /** The same in a line, for whoever doesn't get to see the page. */
  news: string;
}

/** A page that takes longer may never come. */
const PATIENCE = 10_000;
/** Whoever leaves a page sooner has not read it. */
const GLANCE = 1500;

const pause = (time: number) => new Promise<void>((end) => setTimeout(end, time));

/** Leads to what has been bought. Whatever becomes of its page, the member reads that it is theirs. */
@Injectable({ providedIn: 'root' })
export class BoughtPageService {
  private readonly router = inject(Router);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);

  /** Resolves once there is nothing more to wait for. From the page no way leads back into the checkout. */
  async open(bought: BoughtPage, checkout: string, name?: string): Promise<void> {
    const { page, params = {}, queryParams } = bought;
    const replaceUrl = this.router.url === checkout;
    // A quick tap may have opened a dialogue of the checkout before the loading overlay came.
    closeOverlays();
    const arrival = this.router.navigate([page, params], { queryParams, replaceUrl });
    const isThere = await Promise.race([arrival, pause(PATIENCE)]);
    void this.makeSure(!!isThere, bought, checkout, name);
  }

  /** The page may not have come, or "back" may take it away at once. */
  private async makeSure(
    isThere: boolean,
    bought: BoughtPage,
    checkout: string,
    name?: string,
  ): Promise<void> {
    if (isThere) await pause(GLANCE);
    if (this.router.url.startsWith(bought.page)) return;
    const alert = await this.alertHelper.present({
      header: name,
      message: escapeHtml(bought.news),
      buttons: [
        { text: this.translate.instant('okay'), role: 'cancel' },
        { text: this.translate.instant(_('payment.see_details')), role: 'open' },
      ],
    });
    if ((await alert.onWillDismiss()).role === 'open') await this.open(bought, checkout, name);
  }
}
