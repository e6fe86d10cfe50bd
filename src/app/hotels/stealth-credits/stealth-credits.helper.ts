import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectAppConfig } from '@app/core/store/shared/shared.selectors';
import { HotelHelper } from '@app/hotels/card/hotel.helper';
import { StayPrices } from '@app/hotels/card/hotel.model';
import { Credits } from '@app/rewards/credits/credits.service';
import { StealthCreditsState } from './stealth-credits.reducer';

/** A hotel of a search, or a room. */
export interface PricedRecord extends StayPrices {
  id?: string | null;
  room_id?: string;
}

const notBelowZero = (amount: number) => Math.max(amount, 0);

/** Takes the member's hotel credits off prices. Nothing does so unless the app configuration allows it. */
@Injectable({ providedIn: 'root' })
export class StealthCreditsHelper {
  private readonly hotelHelper = inject(HotelHelper);
  private readonly appConfig = inject(Store).selectSignal(selectAppConfig);

  isFlagOn(): boolean {
    return Number(this.appConfig()?.['stealth_credits_enabled']) === 1;
  }

  /** The same credits in the currency of some prices; null where nobody knows them in it. */
  creditsIn(currency: string, credits?: Credits | null): Credits | null {
    if (!credits) return null;
    if (currency === 'USD')
      return { ...credits, currency, display_amount: credits.credit, display_unit: '$' };
    return currency === credits.currency ? credits : null;
  }

  /** Whether prices are shown without them. */
  canCreditsBeApplied(credits?: Credits | null, stealthCredits?: StealthCreditsState | null): boolean {
    return this.stealthCreditsToggleEnabled(credits) && !!stealthCredits?.applyCredits;
  }

  /** Whether the member has a choice. */
  stealthCreditsToggleEnabled(credits?: Credits | null): boolean {
    return this.isFlagOn() && !!credits && credits.display_amount > 0;
  }

  /** By the kind of rate in the short form of an id. */
  canCreditsBeAppliedToRate(id?: string | null): boolean {
    return ['1', '2', '5'].includes(id?.[2] ?? '');
  }

  /** Copies that also have their amounts with credits. What is due at the hotel is not paid with them. */
  setupCredits<Priced extends PricedRecord>(records: Priced[], credits?: Credits | null): Priced[] {
    if (!credits || !this.stealthCreditsToggleEnabled(credits)) return records;
    return records.map((record) => ({ ...record, ...this.pricesWithCredits(record, credits) }));
  }

  private pricesWithCredits(record: PricedRecord, { display_amount }: Credits): Partial<StayPrices> {
    const { display_rate, retail_rate, total, total_cost = total, nights, number_of_rooms } = record;
    if (!this.canCreditsBeAppliedToRate(record.room_id ?? record.id)) {
      return {
        display_rate_with_credits: display_rate,
        savings_percent_with_credits: this.hotelHelper.percentOff(
          display_rate,
          this.hotelHelper.retailRate(record),
        ),
        total_with_credits: total,
        total_cost_with_credits: total_cost,
      };
    }
    // Without the nights there is no share of one.
    const share = display_amount / nights / number_of_rooms || 0;
    const rate = notBelowZero(display_rate - share);
    const rest = notBelowZero(total - display_amount);
    return {
      display_rate_with_credits: rate,
      savings_percent_with_credits: this.hotelHelper.percentOff(rate, retail_rate),
      total_with_credits: rest,
      total_cost_with_credits: rest + total_cost - total,
    };
  }
}
