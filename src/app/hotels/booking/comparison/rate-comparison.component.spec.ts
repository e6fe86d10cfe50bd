/*
 * Renders the comparison of two rates and reads its table back as text. Each case gives an old
 * rate, a new one and the rows expected below the header. The test then turns the amounts back
 * into numbers and checks that each column adds up to its total, so a case whose rows are expected
 * wrongly fails there as well.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Room } from '@app/hotels/details/rooms/room.model';
import { setInputs } from '@app/testing/set-inputs';
import { BookingExtras, bookingSums } from '../booking-sums';
import { RateComparisonComponent } from './rate-comparison.component';

describe('the comparison of two rates', () => {
  const stay = { display_rate: 118, nights: 4, number_of_rooms: 1 };
  // The total includes taxes and has the discount taken off already. The subtotal before the
  // discount is therefore 472 - 74 + 20 = 418.
  const old = { ...stay, total: 472, taxes_and_fees: 74, total_discount_amount: 20 };
  const dearer = { ...old, display_rate: 123.75, total: 495, taxes_and_fees: 77 };
  const atHotel = { ...dearer, payment_date: 'checkIn' };
  // With the credits below, the old total becomes 472 + 24.50 - 125 = 371.50.
  const insurance = { amount: 24.5, inDollars: 24.5 };
  const credits = { display_amount: 125, display_unit: '', credit: 125 };

  const priced = (room: Partial<Room>, extras?: BookingExtras) => ({
    room,
    sums: bookingSums(room as Room, 'USD', extras),
  });

  type Priced = ReturnType<typeof priced>;

  // Whether the discount has a row depends on the first rate shown. Where the old rate has none,
  // the new subtotal is 495 - 77 - 20 + 20 - 20 = 398 + 20, that is 418 in place of 438, and the
  // column still reaches 495.
  it.each<[string, Priced | undefined, Priced, string[][]]>([
    [
      'a dearer room with all that a price can have',
      priced(old, { insurance, credits }),
      priced(dearer, { insurance, credits }),
      [
        ['rooms 1', '$118.00 x 4 nights', '$123.75 x 4 nights'],
        ['room_subtotal', '$418.00', '$438.00'],
        ['taxes_and_fees', '$74.00', '$77.00'],
        ['promo_discount', '-$20.00', '-$20.00'],
        ['trip_insurance', '$24.50', '$24.50'],
        ['credits_applied', '-$125.00', '-$125.00'],
        ['total_due_today (USD)', '$371.50', '$394.50'],
      ],
    ],
    [
      'a discount that only the new rate has: it is taken off before',
      priced({ ...old, total_discount_amount: undefined }),
      priced(dearer),
      [
        ['rooms 1', '$118.00 x 4 nights', '$123.75 x 4 nights'],
        ['room_subtotal', '$398.00', '$418.00'],
        ['taxes_and_fees', '$74.00', '$77.00'],
        ['total_due_today (USD)', '$472.00', '$495.00'],
      ],
    ],
    [
      'a room that is paid at the hotel, where neither insurance nor credits count, in place of one paid today',
      priced(old, { insurance, credits }),
      priced({ ...atHotel, total_discount_amount: 0 }, { insurance }),
      [
        ['rooms 1', '$118.00 x 4 nights', '$123.75 x 4 nights'],
        ['room_subtotal', '$418.00', '$418.00'],
        ['taxes_and_fees', '$74.00', '$77.00'],
        ['promo_discount', '-$20.00', '$0.00'],
        ['trip_insurance', '$24.50', ''],
        ['credits_applied', '-$125.00', '$0.00'],
        ['total_due (USD)', '$371.50 (pay_now)', '$495.00 (pay_later)'],
      ],
    ],
    [
      'two rooms that are paid at the hotel, and no old rate',
      undefined,
      priced({ ...atHotel, number_of_rooms: 2, total: 990 }, { insurance }),
      [
        ['rooms 1', '$123.75 x 4 nights'],
        ['rooms 2', '$123.75 x 4 nights'],
        ['room_subtotal', '$933.00'],
        ['taxes_and_fees', '$77.00'],
        ['promo_discount', '-$20.00'],
        ['total_due_checkin (USD)', '$990.00'],
      ],
    ],
  ])('shows %s', async (_case, oldRate, newRate, expected) => {
    // No translations are provided, so the expected labels are the keys themselves.
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(RateComparisonComponent);
    setInputs(fixture, { oldRate, newRate, roomLabel: 'rooms' });
    await fixture.whenStable();

    const table: HTMLTableElement = fixture.nativeElement.querySelector('table');
    // Line breaks and indentation of the template must not count, so each run of white space
    // becomes one space.
    const rows = [...table.rows].map(({ cells }) =>
      [...cells].map(({ textContent }) => textContent.replace(/\s+/g, ' ').trim()),
    );
    expect(rows.slice(1)).toEqual(expected);

    // The header and the lines of the rooms are left out: the price of the rooms is in the
    // subtotal already.
    const amounts = rows.filter(([label]) => !/^$|^rooms/.test(label)).map((row) => row.slice(1).map(read));
    // The total has to leave the list before the sum, or it would be counted as well.
    const total = amounts.pop();
    // The comparison is exact. It holds because these amounts are whole or end in .50, which
    // binary fractions represent without rounding.
    expect(total?.map((_total, column) => amounts.reduce((sum, row) => sum + row[column], 0))).toEqual(total);
  });

  // '$371.50 (pay_now)' gives 371.5, '-$125.00' gives -125, and an empty cell gives 0. The tests
  // run after the describe block has finished, so they may use this constant although it stands
  // below them.
  const read = (amount: string) => Number(amount.replace(/[$ ]|\(.*/g, ''));
});
