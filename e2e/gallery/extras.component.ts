import { DecimalPipe } from '@angular/common';
import { afterNextRender, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { environment } from '@app/core/settings/environment';
import { TripInsuranceActions } from '@app/core/store/shared/shared.actions';
import { selectTripInsuranceDetails } from '@app/core/store/shared/shared.selectors';
import { TripInsuranceTableComponent } from '@app/payments/insurance/trip-insurance-table.component';
import { AffirmService } from '@app/payments/pay-over-time/affirm.service';
import { OpenersComponent } from './openers.component';

const TOTAL = 472.5;

@Component({
  selector: 'orvo-gallery-extras',
  imports: [DecimalPipe, OpenersComponent, TripInsuranceTableComponent],
  template: `
    <p class="affirm-as-low-as" data-page-type="product" [attr.data-amount]="cents"></p>
    <orvo-openers [openers]="openers" />
    <orvo-trip-insurance-table [insuranceFare]="(plan()?.display_price | number: '1.2-2') ?? ''" />
  `,
})
export class ExtrasGalleryComponent {
  private readonly affirmService = inject(AffirmService);
  private readonly store = inject(Store);

  protected readonly plan = this.store.selectSignal(selectTripInsuranceDetails);
  protected readonly cents = this.affirmService.formatTotalForAffirm(TOTAL);
  protected readonly openers: Record<string, () => unknown> = {
    'Pay over time': () => {
      const checkout = { total: Number(this.cents), currency: 'USD', metadata: { mode: 'modal' } };
      return new Promise((done) => void this.affirmService.createModal(checkout, done, done));
    },
  };

  constructor() {
    this.store.dispatch(TripInsuranceActions.loadTripInsuranceDetails());
    this.affirmService.initializeAffirm(environment.affirmKey);
    afterNextRender(() => void this.affirmService.affirmUiRefresh());
  }
}
