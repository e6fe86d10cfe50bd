/*
 * Renders the rate detail for a room and compares its texts card by card. The sums come from the
 * real bookingSums, so the expected amounts cover the calculation as well as the template. shown()
 * sets up the test bed, renders once and returns one list of texts for each section; a test
 * changes the room, the currency or the extras that go in.
 */
import { TestBed } from '@angular/core/testing';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { Penalty, Room } from '@app/hotels/details/rooms/room.model';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { BookingExtras, bookingSums } from '../booking-sums';
import { HotelPriceDetailsComponent } from './hotel-price-details.component';

/**
 * The first has just an end, so it reads 'Until' and is free. The others have a start and read
 * 'After', the last one as non-refundable instead of with its 472.
 */
const penalties: Penalty[] = [
  { toLocalTime: '2027-06-04T18:00:00', amount: 0 },
  { fromLocalTime: '2027-06-04T18:00:00', amount: 118, currency: 'USD' },
  { fromLocalTime: '2027-06-06T18:00:00', amount: 472, currency: 'USD', fullPenalty: true },
];
const ribeira = {
  nights: 2,
  number_of_rooms: 1,
  total: 236,
  taxes_and_fees: 37,
  total_discount_amount: 10,
  surcharges: [{ description: 'City tax', amount: 37, currency: 'USD' }],
  penalties,
};
/**
 * source_prices holds the dollar side: 256.52 for the total and 10 for the fees at the hotel.
 */
const inEuros = { ...ribeira, source_prices: { total: 256.52, total_fee_due_at_property: 10 } };
const days = { checkin: '2027-06-07', checkout: '2027-06-09' };
const inFrancs = { currency: 'CHF', total: 225.4, total_fee_due_at_property: 8.8 };

const open = vi.fn();

/** Every text of the rate detail, card by card. Texts read as their keys. */
async function shown(room: Partial<Room>, currency = 'USD', extras?: BookingExtras) {
  TestBed.configureTestingModule({
    providers: [provideTestPage(), provideTestDialogue(), { provide: DialogueService, useValue: { open } }],
  });
  const fixture = TestBed.createComponent(HotelPriceDetailsComponent);
  // The component gets the room together with its sums, so both have to come from the same room.
  setInputs(fixture, { stay: days, priced: { room, sums: bookingSums(room as Room, currency, extras) } });
  await fixture.whenStable();
  // A run of tags, spaces and line breaks becomes one space. Texts of neighbouring elements thus
  // stay apart, and the layout of the template doesn't matter.
  const textOf = ({ innerHTML }: Element) => innerHTML.replace(/(<[^>]*>|&nbsp;|\s)+/g, ' ').trim();
  return [...(fixture.nativeElement as HTMLElement).querySelectorAll('section')].map((card) =>
    [...card.querySelectorAll('p, h2, h3, .facts > div')].map(textOf),
  );
}

describe('the rate detail', () => {
  it('adds up to what is due today, and tells what a cancellation costs', async () => {
    // The credit is taken off the nights: 236 - 37 + 10 - 50 leaves 159, or 79.50 for each of the
    // two. With 24.50 for the insurance, 37 for taxes and 10 off, 210.50 is due.
    const extras = {
      insurance: { amount: 24.5, inDollars: 24.5 },
      credits: { display_amount: 50, display_unit: '$', credit: 50 },
    };
    expect(await shown({ ...ribeira, free_cancellation_datetime: '2027-06-04' }, 'USD', extras)).toEqual([
      [
        '2 nights',
        'Mon, Jun 07 - Wed, Jun 09',
        'room 1 rate_include_credits',
        'Mon, Jun 07 $79.50',
        'Tue, Jun 08 $79.50',
        'room_subtotal $159.00',
        'trip_insurance $24.50',
        'taxes_and_fees $37.00',
        'promo_discount -$10.00',
        'total_due_today $210.50',
      ],
      [
        'cancel_cost_title',
        'Until Jun 4th 27, 6:00 pm free',
        'After Jun 4th 27, 6:00 pm $118.00',
        'After Jun 6th 27, 6:00 pm non_refundable',
      ],
    ]);
  });

  it('tells what the hotel takes beside the price, also in dollars and in its own money', async () => {
    // The fee comes in three forms: 9.20 in the euros of the page, 8.80 in the hotel's francs and
    // 10 in dollars. The trip is 236 + 9.20 = 245.20, and in dollars 256.52 + 10 = 266.52.
    const room = { ...inEuros, total_fee_due_at_property: 9.2, pay_at_hotel_rate_details: inFrancs };
    const [stay, dueAtHotel, ...others] = await shown({ ...room, nights: 1 }, 'EUR');
    expect(stay[0]).toBe('1 night');
    expect(stay.slice(-2)).toEqual(['total_due_today €236.00', 'in_usd $256.52']);
    expect(dueAtHotel).toEqual([
      'due_at_hotel',
      'additional_fees €9.20 CHF 8.80',
      'in_usd $10.00',
      'trip_total €245.20',
      'in_usd $266.52',
    ]);
    // The room still has its penalties, but no card about cancelling is expected here.
    expect(others).toEqual([]);
  });

  it('tells an amount once when the hotel takes the same money', async () => {
    // Page and hotel both use USD here, so 236.00 must not be followed by a second amount, nor by
    // the note on the hotel's currency.
    const later = {
      ...ribeira,
      payment_date: 'later',
      pay_at_hotel_rate_details: { currency: 'USD', total: 236 },
    };
    const [stay] = await shown(later);
    expect(stay.slice(-2)).toEqual(['total_due_checkin $236.00', '* trips.pre_paid_information']);
  });

  it('tells what is paid at the hotel, and that it may want a deposit', async () => {
    const later = { ...inEuros, payment_date: 'later', pay_at_hotel_rate_details: inFrancs };
    const [stay, deposit] = await shown({ ...later, deposit_policy: 'One night.' }, 'EUR');
    // Nothing is due today, and the whole 236 moves to check-in. The francs beside it are the
    // hotel's total of 225.40, without the fee of 8.80.
    expect(stay.slice(-5)).toEqual([
      'total_due_today €0.00',
      'total_due_checkin €236.00 CHF 225.40',
      'in_usd $256.52',
      '* paid_at_property_currency_info',
      '* trips.pre_paid_information',
    ]);
    expect(deposit).toEqual(['deposit_policy', 'pay_later_agreement', 'One night.']);
    // The button sits in the rendered page, which the test bed has attached to the document. It
    // opens the details of the fees.
    document.querySelector<HTMLElement>('dd button')!.click();
    const fees = { description: '$10.00 USD additional_fees', amount: 8.8, currency: 'CHF' };
    // The second argument of open carries the inputs. The fees are added after the room's
    // surcharges, with the dollars in the text and the francs as the amount.
    expect(open.mock.lastCall?.[1].inputs).toEqual({ details: [...ribeira.surcharges, fees] });
  });
});
