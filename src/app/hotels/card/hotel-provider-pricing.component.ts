import { PercentPipe } from '@angular/common';
import { Component, inject, input, output } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TranslatePipe } from '@ngx-translate/core';
import { LogoComponent } from '@app/core/widgets/logo.component';
import { PriceComparisonEntry } from './price-comparison-entry.model';
import { PricePopover } from './price-popover';

/** One column of a price comparison. */
@Component({
  selector: 'hotel-provider-pricing',
  imports: [IonSkeletonText, LogoComponent, PercentPipe, TranslatePipe],
  templateUrl: './hotel-provider-pricing.component.html',
  styleUrl: './hotel-provider-pricing.component.scss',
})
export class HotelProviderPricingComponent {
  private readonly pricePopover = inject(PricePopover);

  readonly rate = input.required<PriceComparisonEntry>();
  /** 0.23 is 23 percent. Where nothing is saved (`null`) its line stays free. */
  readonly percentOff = input<number | null>();
  readonly displayTotal = input(false);
  /** The price may still change: only its place is shown, so that nothing moves when it stands. */
  readonly loading = input(false);

  /** Comes before the tap reaches what lies beneath. */
  readonly pricePopoverPressed = output();

  protected readonly explanation = 'Including Taxes and Fees';

  protected pricePressed(event: Event): void {
    this.pricePopoverPressed.emit();
    void this.pricePopover.open(event, this.explanation);
  }
}
