/*
 * Renders the summary of a checkout and compares the text on the page. `show` lays the changes of
 * a case over one base room, works out the sums with the real `bookingSums`, and returns functions
 * that read the page. The expected labels are translation keys, while names, dates and amounts are
 * formatted values.
 */
import { TestBed } from '@angular/core/testing';
import { HotelDetails } from '@app/hotels/details/hotel-details.model';
import { Room } from '@app/hotels/details/rooms/room.model';
import { Credits } from '@app/rewards/credits/credits.service';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { bookingSums } from '../booking-sums';
import { HotelCheckoutSummaryComponent } from './hotel-checkout-summary.component';

/**
 * Address and city are in capitals on purpose: the page has to show them as 'Rua Do Arsenal 12,
 * Lisbon'.
 */
const hotel: HotelDetails = {
  name: 'Hotel Ribeira Nova',
  address: 'RUA DO ARSENAL 12',
  city: 'LISBON',
  star_rating: 4,
};
/**
 * '2,5' has to count as 3 guests: the 2, and one more for the entry after the comma.
 */
const stay = { checkin: '2027-06-07', checkout: '2027-06-11', rooms: '1', 'guests[]': '2,5' };
/**
 * The numbers belong together: 4 nights at 118 make 472. The cast allows a room with only the
 * fields needed here.
 */
const room = {
  type: 'DELUXE DOUBLE ROOM',
  nights: 4,
  number_of_rooms: 1,
  display_rate: 118,
  total: 472,
  total_cost: 472,
} as Room;

/**
 * `amount` is the member's credits, 0 by default. `inputs` is spread last, so a test can even take
 * the hotel away.
 */
async function show(changes: Partial<Room> = {}, amount = 0, inputs = {}) {
  TestBed.configureTestingModule({ providers: provideTestPage() });
  const fixture = TestBed.createComponent(HotelCheckoutSummaryComponent);
  const credits = { display_amount: amount, credit: amount } as Credits;
  // The sums are worked out from the changed room, so that rates and totals on the page agree.
  const changed = { ...room, ...changes };
  const priced = { room: changed, sums: bookingSums(changed, 'USD', { credits }) };
  setInputs(fixture, { hotel, stay, priced, ...inputs });
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  // Makes the texts independent of the template's line breaks; `\s` matches no-break spaces too.
  const text = (part: Element) => part.textContent.trim().replaceAll(/\s+/g, ' ');
  // Queries the page at each call, so it can be used again after the inputs have changed.
  const texts = (selector: string) => [...page.querySelectorAll(selector)].map(text);
  const rows = () =>
    [...page.querySelectorAll('.facts > div')].map((row) => [...row.children].map(text).join(' '));
  return { fixture, page, rows, texts };
}

describe('the summary of a checkout', () => {
  it('shows the hotel, the room, the stay and the sum, which opens the rate detail', async () => {
    const { fixture, page, rows, texts } = await show();
    expect(texts('h2, h2 + p, h3, h3 + p')).toEqual([
      'Hotel Ribeira Nova',
      'Rua Do Arsenal 12, Lisbon',
      'Deluxe Double Room',
      'Jun 07 - Jun 11 · 4 nights',
    ]);
    expect(rows()).toEqual(['total_rooms 1', 'total_guests 3', 'total_cost (USD) $472.00']);
    const opened = vi.fn();
    fixture.componentInstance.showPriceDetails.subscribe(opened);
    const sum = page.querySelector<HTMLElement>('button')!;
    // This text is not normalised, so the `s` flag lets the pattern cross line breaks between
    // label and amount.
    expect(sum.textContent).toMatch(/total_due_today \(USD\).*\$472\.00/s);
    sum.click();
    expect(opened).toHaveBeenCalledOnce();
  });

  // The percentages compare the nightly rate with `retail_rate`. 118 against 153 saves 35, or
  // 22.9%, shown as 23. Credits of 125 over 4 nights take off 31.25 more, which saves 43.3%; the
  // expected 44 shows that rounding the exact share to the nearest number would not do. For one
  // night, 80 less 30 is half of 100. 118 against 122 saves about 3%, and no badge appears.
  it.each<[string, Partial<Room>, number, string[]]>([
    ['a rate that cannot be refunded', { refundable_verbose: 'NO REFUNDABLE' }, 0, ['non_refundable']],
    [
      'one that can partly',
      { refundable: true, refundable_verbose: 'PARTIALLY REFUNDABLE' },
      0,
      ['partially_refundable'],
    ],
    [
      'all-inclusive',
      { free_cancellation_datetime: '2027-06-01', value_add_items: [{ name: 'all-inclusive' }] },
      0,
      ['free_cancellation', 'all_inclusive'],
    ],
    ['a better price than the public one', { retail_rate: 153 }, 0, ['non_refundable', '23% off']],
    ["a night's share of the credits", { retail_rate: 153 }, 125, ['non_refundable', '44% off']],
    ['next to nothing saved', { retail_rate: 122 }, 0, ['non_refundable']],
    [
      'credits for one night',
      { nights: 1, display_rate: 80, total: 80, retail_rate: 100 },
      30,
      ['non_refundable', '50% off'],
    ],
  ])('says on the picture: %s', async (_case, changes, credits, badges) => {
    const { texts } = await show(changes, credits);
    expect(texts('.on-picture')).toEqual(['star_hotel', ...badges]);
  });

  // The hotel's own currency: its fee of 18 stands beside the 20 in dollars, and its total
  // replaces the $472.00 only when `is_billable_currency` is set.
  const own = { currency: 'EUR', total: 424.8, total_fee_due_at_property: 18 };
  // Fees at the hotel raise the total cost, 472 + 20 = 492, but not the sum on the button. A room
  // that is paid there keeps its sum and adds a row with nothing due today.
  it.each<[string, Partial<Room>, string, string[]]>([
    [
      'fees at the hotel',
      { total_fee_due_at_property: 20, pay_at_hotel_rate_details: own },
      '$472.00',
      ['resort_fees (due_at_hotel) $20.00 / €18.00', 'total_cost (USD) $492.00'],
    ],
    ['a room that is paid there', { payment_date: 'later' }, '$472.00', ['total_due_today $0.00']],
    [
      'one that is paid there in its money',
      { payment_date: 'checkIn', pay_at_hotel_rate_details: { ...own, is_billable_currency: true } },
      '€424.80',
      ['total_due_today $0.00'],
    ],
  ])('tells what is due when: %s', async (_case, changes, sum, others) => {
    const { rows, texts } = await show(changes);
    // `slice(2)` skips the rows for rooms and guests, which are the same in every case.
    expect([...texts('.sum b'), ...rows().slice(2)]).toEqual([sum, ...others]);
  });

  // Both promotions are given, and just the name of the first disappears. Its instruction still
  // binds the guest, so it has to stay on the page.
  it('hides a promotion that a better one replaces, but not what it asks for', async () => {
    const { texts } = await show({
      promotions: [
        { key: 'super-saver', name: 'Super Saver', instruction: 'Show your badge.' },
        { key: 'hbd_exclusive_deal', name: 'Exclusive Deal' },
      ],
    });
    expect(texts('.badge.secondary')).toEqual(['Exclusive Deal']);
    expect(texts('.stay > p:last-child')).toEqual(['* Show your badge.']);
  });

  it('stands as a skeleton while the room loads, and keeps the place of a hotel that is late', async () => {
    const { fixture, page, texts } = await show({}, 0, { hotel: undefined });
    // Without the hotel the picture's place is kept and the price already stands.
    expect([!!page.querySelector('.picture'), texts('.sum b')]).toEqual([true, ['$472.00']]);
    setInputs(fixture, { hotel, priced: undefined });
    await fixture.whenStable();
    // The other way round: the hotel is there, yet without a priced room neither its heading nor a
    // sum appears.
    expect([!!page.querySelector('.picture'), texts('.sum, h2')]).toEqual([true, []]);
  });
});
