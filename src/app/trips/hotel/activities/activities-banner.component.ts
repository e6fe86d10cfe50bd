/*
 * Shows a picture button for a city and, on a tap, opens the partner's address with the member's
 * ids at its end. The account comes from the store as a signal and is read at the tap, so a login
 * after the rendering counts.
 */
import { Component, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { BrowserService } from '@app/core/services/browser.service';
import { environment } from '@app/core/settings/environment';
import { selectAccount } from '@app/core/store/auth/auth.selectors';
import { PictureDirective } from '@app/core/widgets/picture.directive';

/** Leads to the partner that sells tours and tickets at the destination. */
@Component({
  selector: 'activities-banner',
  imports: [PictureDirective, TranslatePipe],
  template: `
    <button type="button" class="text-on-picture" (click)="open()">
      <img orvoPicture src="assets/images/pictures/coast-dusk.webp" alt="" />
      <span>
        <b>{{ 'trips.activities' | translate: { city: city() } }}</b>
        <span lang="en">ORVO Travel and Solara Tours</span>
      </span>
    </button>
  `,
  styles: `
    .text-on-picture {
      width: 100%;
      min-height: 150px;
      margin-top: 16px;
      text-align: start;
    }

    b {
      display: block;
      font: var(--orvo-type-head);
    }
  `,
})
export class ActivitiesBannerComponent {
  private readonly analyticsService = inject(AnalyticsService);
  private readonly browser = inject(BrowserService);
  private readonly account = inject(Store).selectSignal(selectAccount);

  readonly city = input.required<string>();

  protected open(): void {
    const account = this.account();
    // The ids are part of the address, so without an account the tap does nothing.
    if (!account) return;
    // By this the partner knows the member.
    const customer = [account.organizationId, account.idMembers, account.id].join('-');
    // Organization, membership and account keep this order: 4, 77 and 1001 give '4-77-1001'. They
    // are appended as they are, so the configured address has to end where they belong.
    const destination_url = environment.activitiesProvider.viator.url + customer;
    // Neither call is awaited, so the page opens without waiting for the report. Both get the same
    // address.
    void this.analyticsService.logEvent('viator_banner_click', { destination_url });
    void this.browser.openUrl(destination_url);
  }
}
