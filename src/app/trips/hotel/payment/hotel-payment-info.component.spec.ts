/*
 * Draws the payment summary for a booked stay and compares its visible lines, in order, with the
 * expected ones. The tests share one stay whose figures agree with each other, and each changes
 * only the fields that it is about. The helper sets up the test module, so it can run once in each
 * test.
 */
import { TestBed } from '@angular/core/testing';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { HotelItinerary } from '../hotel-itinerary.model';
import { HotelPaymentInfoComponent } from './hotel-payment-info.component';

const room = { confirmation_number: '7788991', adults: 2, children: 0 };
/**
 * The figures fit together: two rooms at 50 + 55.50 make 211, taxes of 39 make 250, and the fees
 * of 20 at the hotel make 270.
 */
const stay: HotelItinerary = {
  itinerary_id: 'EAN:PKG:778899',
  start_date: '2027-06-30',
  nights: 2,
  room_confirmations: [room, room],
  nightly_rates: [50, 55.5],
  subtotal: 211,
  taxes_and_fees: 39,
  total: 250,
  total_cost: 270,
  booking_currency: 'EUR',
  at_property_fees: 20,
  at_property_fees_usd: 22.22,
  cc_type: 'VISA',
  cc_last_four: '1881',
};

/** Every line of the summary. Texts read as their keys. */
async function shown(changes: Partial<HotelItinerary>) {
  TestBed.configureTestingModule({ providers: [provideTestPage(), provideTestDialogue()] });
  const fixture = TestBed.createComponent(HotelPaymentInfoComponent);
  setInputs(fixture, { itinerary: { ...stay, ...changes } });
  await fixture.whenStable();
  // One query for all the selectors gives the elements in the order of the page, not of the
  // selectors. So the tests also check the order of the lines.
  const lines = (fixture.nativeElement as HTMLElement).querySelectorAll('h2, .facts > div, p, ion-footer');
  // A run of tags and blanks becomes one space. Without it, a label and its price in neighbouring
  // elements could run together.
  return [...lines].map(({ innerHTML }) => innerHTML.replace(/(<[^>]*>|\s)+/g, ' ').trim());
}

describe('the payment summary', () => {
  it('names every night of every room, what was paid, and the fees of the hotel', async () => {
    const nights = ['Wed, Jun 30 €50.00', 'Thu, Jul 01 €55.50'];
    expect(await shown({ receipt: 'https://orvo.example/receipt' })).toEqual([
      'room 1',
      ...nights,
      'room 2',
      ...nights,
      'room_subtotal €211.00',
      'taxes_and_fees €39.00',
      'total_paid taxes_and_fees_included €250.00',
      'payment.payment_method VISA 1881',
      'additional_fees €20.00',
      'in_usd $22.22',
      'total_cost €270.00',
      'resort_fees',
      'trips.additional_fees_detail',
      'trips.download_receipt',
    ]);
  });

  it('tells what is due at a hotel that takes its own money', async () => {
    const insurance = { insured: true, insurance_cost: 20, insurance_cost_before_credit: 20 };
    const own = { pay_at_hotel_rate_details: { total: 277.78, currency: 'USD' } };
    // Without nightly rates the headings and nights of the rooms are left out. Only the insurance
    // of 20 is paid by now, and 250 is due at check-in, with the hotel's own total beside it.
    const later = { payment_date: 'later', nightly_rates: [], at_property_fees: 0, trip_reason: 'Business' };
    expect(await shown({ ...insurance, ...own, ...later, cc_type: 'Affirm' })).toEqual([
      'room_subtotal €211.00',
      'trip_insurance €20.00',
      'taxes_and_fees €39.00',
      'total_paid taxes_and_fees_included €20.00',
      'total_due_checkin €250.00 $277.78',
      'trips.trip_type business',
      'payment.payment_method Affirm™',
      '* paid_at_property_currency_info',
      '* trips.pre_paid_information',
    ]);
  });

  it('warns of an early charge only where nothing is given back', async () => {
    const lines = await shown({ payment_date: 'checkIn', refundable: 'REFUNDABLE' });
    expect(lines).not.toContain('* trips.pre_paid_information');
  });
});
