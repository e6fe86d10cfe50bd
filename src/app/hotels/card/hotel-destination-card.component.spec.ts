/*
 * Checks the lines of text on a destination card and the search that a tap on it emits. `show`
 * builds the card anew for each row and collects its searches in a shared list, which it empties
 * first.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { DestinationSearch, HotelDestination } from '@app/hotels/destinations/hotel-destination.model';
import { HotelDestinationCardComponent } from './hotel-destination-card.component';

describe('HotelDestinationCardComponent', () => {
  const searches: DestinationSearch[] = [];

  async function show(hotelDestination: HotelDestination): Promise<HTMLElement> {
    searches.length = 0;
    TestBed.configureTestingModule({ providers: [provideTranslateService({ lang: 'en' })] });
    // Only this key has words. Others are shown as they are, which is why `rate_from` is in the
    // expected texts.
    TestBed.inject(TranslateService).setTranslation('en', { hotel_count: '{{count}} Hotels' });
    const fixture = TestBed.createComponent(HotelDestinationCardComponent);
    fixture.componentRef.setInput('hotelDestination', hotelDestination);
    fixture.componentInstance.destinationSelected.subscribe((search) => searches.push(search));
    await fixture.whenStable();
    return fixture.nativeElement;
  }

  const lisbon = { name: 'lisbon', count: 60, lowest_price: 61.6 };
  // Without `center`, the count and the price appear together or not at all, and a price of 0
  // counts as none. With it, each stands for itself, and 0 is shown as $0.
  it.each([
    [lisbon, 'lisbon 60 Hotels rate_from $62'],
    [{ ...lisbon, count: undefined }, 'lisbon'],
    [{ ...lisbon, lowest_price: 0 }, 'lisbon'],
    [{ ...lisbon, center: true }, 'lisbon 60 Hotels, rate_from $62'],
    [{ ...lisbon, center: true, count: undefined, lowest_price: 0 }, 'lisbon rate_from $0'],
    [{ ...lisbon, center: true, lowest_price: undefined }, 'lisbon 60 Hotels'],
    [{ name: 'lisbon', center: true }, 'lisbon'],
  ])('shows %o as "%s"', async (destination, text) => {
    const card = await show(destination);
    const lines = [...card.querySelectorAll('.over > *')].map(({ textContent }) => textContent!.trim());
    expect(lines.join(' ').replace(/\s+/g, ' ')).toBe(text);
  });

  // The stay begins on the Thursday of the next week, with weeks that start on Sunday. Monday the
  // 4th leads to the 14th, not to the 7th, and Sunday the 10th already leads to the 21st.
  it.each([
    ['a Monday', 4, 14],
    ['a Tuesday', 5, 14],
    ['a Thursday', 7, 14],
    ['a Sunday', 10, 21],
  ])('searches from a Thursday to a Sunday when tapped on %s', async (_, today, thursday) => {
    // Only `Date` is faked: real timers keep running, so waiting for the fixture still ends.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 0, today, 23) });
    const card = await show({ name: 'Lisbon', latitude: 38.7, longitude: 0 });
    card.querySelector('button')!.click();
    expect(searches).toEqual([
      {
        businessTrip: false,
        destination: 'Lisbon',
        checkinIso: `2027-01-${thursday}`,
        checkoutIso: `2027-01-${thursday + 3}`,
        rooms: '1',
        'guests[]': '2',
        latitude: 38.7,
      },
    ]);
  });
});
