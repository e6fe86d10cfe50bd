/*
 * Loads one insurance policy and shows its days and cost. The id comes from the route and goes to
 * a request that the page owns; the days and the currency are derived from its answer, so they
 * fill in when it arrives. When the network returns, the request is tried again.
 */
import { Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TranslatePipe } from '@ngx-translate/core';
import { shownDay, shownStay } from '@app/core/dates/day';
import { money } from '@app/core/i18n/money';
import { onNetworkReturn } from '@app/core/pages/on-network-return';
import { OutOfDateComponent } from '@app/core/pages/out-of-date.component';
import { BrowserService } from '@app/core/services/browser.service';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { environment } from '@app/core/settings/environment';
import { OwnRequest } from '@app/core/store/own-request';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { TripInsuranceService } from '@app/payments/insurance/trip-insurance.service';
import { INDEPENDENT_INSURANCE_PATH } from '@app/trips/list/trip.model';

/** A policy: who is insured on which days, and what it has cost. */
@Component({
  selector: 'insurance-reservation',
  imports: [IonSkeletonText, OutOfDateComponent, PAGE_PARTS, TranslatePipe],
  templateUrl: './insurance-reservation.page.html',
  styleUrl: './insurance-reservation.page.scss',
  host: { class: 'reading-page' },
})
export class InsuranceReservationPageComponent {
  private readonly browser = inject(BrowserService);
  private readonly fbAnalyticsService = inject(FacebookAnalyticsService);
  private readonly insuranceService = inject(TripInsuranceService);

  protected readonly request = new OwnRequest((id: string) => this.insuranceService.getReservation(id));
  protected readonly policy = this.request.answer;
  /**
   * Undefined until the policy has come. The dates of departure and return take the places of
   * check-in and check-out, so that the formatting of hotel stays serves here too.
   */
  protected readonly days = computed(() => {
    const policy = this.policy();
    return policy && shownStay({ checkinIso: policy.departureDate, checkoutIso: policy.returnDate });
  });
  /**
   * Kept as a field because both the link and the logged event need the same address.
   */
  protected readonly planUrl = environment.travelex_plan_url;
  protected readonly alone = INDEPENDENT_INSURANCE_PATH;
  protected readonly shownDay = shownDay;

  constructor() {
    // Read once, when the page is created; inject would not work in a later callback.
    const { reservationId: id = '' } = inject(ActivatedRoute).snapshot.params;
    // Comes before sending. The key contains the id, so that two policies do not share one.
    this.request.beginWith(`policy ${id}`);
    this.request.send(id);
    onNetworkReturn(() => this.request.retry());
  }

  /** Without a currency they are dollars. */
  protected amount(value: number): string {
    // An empty code counts as a missing one, which ?? would let through.
    return money(value, this.policy()?.currencyCode || undefined, 2);
  }

  protected openPlan(): void {
    // Not awaited, so the plan opens whether or not the event gets logged.
    void this.fbAnalyticsService.logTappedLinkEvent({
      link_location: 'insurance-reservation-details',
      link_destination: this.planUrl,
    });
    void this.browser.openUrl(this.planUrl);
  }
}
