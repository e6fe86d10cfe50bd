/*
 * Leads a link from outside to its page in the app, or shows it in the browser if the app has no
 * such page. A link without a target changes nothing. Only links that open a page in the app close
 * overlays and store marketing parameters, whose term checkUTMExpiration reads later.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import dayjs from 'dayjs';
import { LinkParams } from '@app/core/deep-links/deep-link.strategy';
import { DeeplinkHelper } from '@app/core/deep-links/deeplink.helper';
import { BrowserService } from '@app/core/services/browser.service';
import { closeOverlays } from '@app/core/services/close-overlays';
import { RemoteConfigService } from '@app/core/services/remote-config.service';
import { UTMParamsActions } from '@app/core/store/shared/shared.actions';
import { selectIsMfaModalActive } from '@app/core/store/shared/shared.selectors';

const EXPIRATEUTM = 'expirate_time';
const DEFAULTEXP = '15';

@Injectable({ providedIn: 'root' })
export class LinkOpener {
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly deeplinkHelper = inject(DeeplinkHelper);
  private readonly browserService = inject(BrowserService);
  private readonly remoteConfigService = inject(RemoteConfigService);
  private readonly isEnrolling = this.store.selectSignal(selectIsMfaModalActive);

  async open(link: string): Promise<void> {
    const target = this.deeplinkHelper.getUrlAndParams(link);
    if (!target) return;
    if (this.deeplinkHelper.shouldOpenInBrowser(target.url)) {
      return this.browserService.openUrl(this.deeplinkHelper.webAddress(link));
    }
    // Not awaited: the term needs a fetch of the remote configuration, which would hold up the
    // page.
    void this.setUtmParams(target.params);
    // What lies open would hide the page. But no link leads past the enrolment that a login demands.
    closeOverlays({ modals: !this.isEnrolling() });
    await this.router.navigate([target.url, target.params]);
  }

  /** Each link gives the marketing parameters a new term, also those that it does not bring itself. */
  private async setUtmParams(link: LinkParams): Promise<void> {
    const given = {
      utmCampaign: link['utm_campaign'],
      utmMedium: link['utm_medium'],
      utmSource: link['utm_source'],
      utmAffiliate: link['utm_affiliate'],
    };
    // Empty values are left out, so they do not overwrite what an earlier link brought.
    const UTMParams = {
      ...Object.fromEntries(Object.entries(given).filter(([, value]) => value)),
      expirationTime: await this.getExpirationUTM(),
    };
    this.store.dispatch(UTMParamsActions.loadUTMParams({ UTMParams }));
  }

  private async getExpirationUTM(): Promise<string> {
    await this.remoteConfigService.fetchAndActivate();
    // An absent or empty setting gives 15 days.
    const days = Number(this.remoteConfigService.value(EXPIRATEUTM) || DEFAULTEXP);
    // Written in English whatever the language of the app, in a form that Date can read back: 'Wed
    // Feb 03 2027 12:00:00 GMT+0000'.
    return dayjs().add(days, 'days').locale('en').format('ddd MMM DD YYYY HH:mm:ss [GMT]ZZ');
  }
}
