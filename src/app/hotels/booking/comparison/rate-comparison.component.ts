import { Component, computed, input } from '@angular/core';
import { _, TranslatePipe } from '@ngx-translate/core';
import { money } from '@app/core/i18n/money';
import { isPaidAtHotel } from '@app/hotels/details/rooms/room.model';
import { PricedRoom, toTheCent } from '../booking-sums';
import { dueTotal } from '../due-total';

/** What a booking costs at one rate and at another. Each column adds up to its total. */
@Component({
  selector: 'rate-comparison',
  imports: [TranslatePipe],
  templateUrl: './rate-comparison.component.html',
  styleUrl: './rate-comparison.component.scss',
})
export class RateComparisonComponent {
  /** Nothing where the room was gone before the member has seen its price. */
  readonly oldRate = input<PricedRoom>();
  readonly newRate = input.required<PricedRoom>();
  readonly roomLabel = input.required<string>();

  protected readonly rates = computed(() => [this.oldRate(), this.newRate()].filter((rate) => !!rate));
  protected readonly roomNumbers = computed(() =>
    Array.from({ length: this.newRate().room.number_of_rooms }, (_room, index) => index + 1),
  );

  protected readonly rows = computed(() => {
    const rates = this.rates();
    const showsDiscount = rates[0].sums.discount > 0;
    const row = (label: string, amount: (rate: PricedRoom) => number | undefined) => ({
      label,
      amounts: rates.map(amount),
    });
    const extras = [
      row(_('promo_discount'), ({ sums }) => (showsDiscount ? toTheCent(-sums.discount) : 0)),
      // It is paid today, whatever the room is.
      row(_('trip_insurance'), ({ room, sums }) => (isPaidAtHotel(room) ? undefined : sums.insurance)),
      row(_('credits_applied'), ({ sums }) => toTheCent(-sums.credit)),
    ];
    return [
      row(_('room_subtotal'), ({ sums }) =>
        showsDiscount ? sums.rooms : toTheCent(sums.rooms - sums.discount),
      ),
      row(_('taxes_and_fees'), ({ sums }) => sums.taxes),
      ...extras.filter(({ amounts }) => amounts.some(Boolean)),
    ];
  });

  protected readonly totals = computed(() => this.rates().map(dueTotal));
  protected readonly areDueTogether = computed(
    () => new Set(this.totals().map(({ time }) => time)).size === 1,
  );

  /** The member may have chosen another currency between the two. */
  protected amount(value: number | undefined, rate: number): string {
    return money(value, this.rates()[rate].sums.currency, 2);
  }
}
