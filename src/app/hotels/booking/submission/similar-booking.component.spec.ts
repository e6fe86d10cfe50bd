/*
 * Renders the dialogue with three bookings, checks how their numbers are shown, then clicks one
 * element and checks the answer and the navigation. Every case runs through the same list first.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { SimilarBookingComponent } from './similar-booking.component';

describe('the question whether to book again', () => {
  const days = { hotel_name: 'Hotel Ribeira Nova', start_date: '2027-06-07', end_date: '2027-06-11' };
  // One id with three parts, one without colons and none at all: only the first has a number to
  // show.
  const similarBookings = ['EAN:PKG:77', 'old-form', undefined].map((itinerary_id) => ({
    ...days,
    itinerary_id,
  }));

  it.each<[string, string, unknown, unknown[]]>([
    ['"Cancel"', 'ion-footer ion-button', false, []],
    ['"Book Anyway"', 'ion-footer ion-button:last-child', true, []],
    [
      'a booking, which it opens',
      'ion-item',
      'Redirect',
      [['/trips/hotels/itinerary', { itineraryId: 'EAN:PKG:77' }]],
    ],
  ])('ends with %s', async (_case, selector, result, opened) => {
    // Stands in for closing the dialogue, so the answer can be read from its call.
    const dismiss = vi.fn();
    TestBed.configureTestingModule({ providers: [provideTestPage(), provideTestDialogue(dismiss)] });
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
    const fixture = TestBed.createComponent(SimilarBookingComponent);
    setInputs(fixture, { similarBookings });
    await fixture.whenStable();
    const items = [...fixture.nativeElement.querySelectorAll('ion-item')].map(
      ({ textContent }) => textContent,
    );
    // The anchored ends prove that nothing follows the label when an id yields no number.
    expect(items).toEqual([
      expect.stringMatching(/Hotel Ribeira Nova.*trips\.hotel_itinerary 77\s*$/s),
      expect.stringMatching(/trips\.hotel_itinerary\s*$/),
      expect.stringMatching(/trips\.hotel_itinerary\s*$/),
    ]);

    // Takes the first match: "Cancel" among the footer buttons, and the booking with the number 77
    // among the items.
    fixture.nativeElement.querySelector(selector).click();
    await fixture.whenStable();
    expect(dismiss).toHaveBeenCalledExactlyOnceWith(result);
    // `flat` turns the list of calls into a list of their arguments, so no navigation at all
    // equals the empty array.
    expect(navigate.mock.calls.flat()).toEqual(opened);
  });
});
