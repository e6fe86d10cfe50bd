import { Component, computed, input, output } from '@angular/core';
import { money } from '@app/core/i18n/money';
import { currencyOf, HotelsMeta } from '@app/hotels/results/hotel-results.model';
import { HotelProviderPricingComponent } from './hotel-provider-pricing.component';
import { CompetitorPrice, HotelPromotion } from './hotel.model';
import { PriceComparisonEntry } from './price-comparison-entry.model';
import { shownAmount } from './shown-amount';

/** Prices a night by the code of the competitor, as rooms have them. */
type PricesBySite = Record<string, number>;

const MOST_COLUMNS = 3;
const knownSites = ['AGD', 'PCN', 'BKG', 'EPS'];

/** The member's own price beside those of competitors. */
@Component({
  selector: 'hotel-pricing',
  imports: [HotelProviderPricingComponent],
  templateUrl: './hotel-pricing.component.html',
  styleUrl: './hotel-pricing.component.scss',
})
export class HotelPricingComponent {
  readonly comparisonPrices = input<CompetitorPrice[] | PricesBySite | null>();
  /** A night. */
  readonly displayRate = input.required<number>();
  readonly displayRateWithCredits = input<number>();
  /** The stay. */
  readonly total = input.required<number>();
  readonly totalWithCredits = input<number>();
  readonly applyCredits = input(false);
  /** 0.23 is 23 percent. Where nothing is saved (`null`) its line stays free. */
  readonly percentOff = input<number | null>();
  readonly discountPromotion = input<HotelPromotion | null>();
  readonly hotelMeta = input<HotelsMeta | null>();
  readonly displayTotal = input(true);
  /** The prices are still on their way. */
  readonly loading = input(false);

  readonly pricePopoverPressed = output();

  /** In letters: it needs the place of its icon. */
  protected readonly longName = 15;

  /** Ours first, then the last competitors: they stand from right to left. */
  protected readonly entries = computed<PriceComparisonEntry[]>(() => {
    const own = {
      isOrvo: true,
      amount: this.price(shownAmount(this.applyCredits(), this.displayRate(), this.displayRateWithCredits())),
      totalAmount: this.price(shownAmount(this.applyCredits(), this.total(), this.totalWithCredits())),
    };
    if (this.loading()) return [own];
    return [own, ...this.competitors().reverse()].slice(0, MOST_COLUMNS);
  });

  private competitors(): PriceComparisonEntry[] {
    const prices = this.comparisonPrices() ?? {};
    if (!Array.isArray(prices)) {
      return Object.entries(prices)
        .filter(([key, rate]) => knownSites.includes(key) && rate > 0)
        .map(([key, rate]) => ({ key, amount: this.price(Math.ceil(rate)) }));
    }
    return prices
      .map(({ service, rate, total }) => ({ key: service, rate: Math.ceil(rate), total: Math.ceil(total) }))
      .filter(({ rate, total }) => rate > this.displayRate() && total > this.total())
      .map(({ key, rate, total }) => ({ key, amount: this.price(rate), totalAmount: this.price(total) }));
  }

  private price(amount: number): string {
    return money(amount, currencyOf(this.hotelMeta()));
  }
}
