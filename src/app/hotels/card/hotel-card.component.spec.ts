/*
 * Renders the card of a list and checks what it shows and when a tap opens its hotel. Each test
 * gets a fresh component, while `show` changes its hotel and inputs step by step, as a list would.
 * Several tests depend on what an earlier step left behind, such as the end of a stream or a list
 * that has rested.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { provideWatchlist } from '@app/watchlist/store/provide-watchlist';
import { HotelCardComponent } from './hotel-card.component';
import { Hotel } from './hotel.model';
import { PricePopover } from './price-popover';

const hotel: Hotel = {
  id: '011H42',
  name: 'Hotel Ribeira Nova',
  display_rate: 100,
  total: 400,
  total_cost: 430,
  nights: 4,
  number_of_rooms: 1,
};

let fixture: ComponentFixture<HotelCardComponent>;
/**
 * Shared by all tests, so it is emptied before each.
 */
const opened: Hotel[] = [];

async function show(changes: Partial<Hotel>, inputs: Record<string, unknown> = {}): Promise<string> {
  // The changes go over the base hotel, not over the last one shown, so a change to the hotel
  // lasts for one call. Other inputs keep their values until a later call sets them.
  const all = { hotel: { ...hotel, ...changes }, ...inputs };
  setInputs(fixture, all);
  await fixture.whenStable();
  return fixture.nativeElement.textContent.replace(/\s+/g, ' ');
}
const find = <Part extends HTMLElement>(selector: string): Part =>
  fixture.nativeElement.querySelector(selector);

beforeEach(() => {
  // Opening does nothing here, so a tap on a price can be tested without a real popover.
  const pricePopover = { provide: PricePopover, useValue: { open: () => undefined } };
  TestBed.configureTestingModule({ providers: [provideTestPage(), provideWatchlist(), pricePopover] });
  fixture = TestBed.createComponent(HotelCardComponent);
  opened.length = 0;
  fixture.componentInstance.hotelSelected.subscribe((one) => opened.push(one));
});

// Views count from 101 and are divided by 4: 25.25 is shown as 25. Bookings count from 2 and are
// multiplied by 4, which makes 8. With 100 views the bookings are hidden too, though 2 would be
// enough.
it.each<[number, number, string | undefined]>([
  [100, 2, undefined],
  [101, 1, '25 recent_views'],
  [101, 2, '25 recent_views 8 recent_bookings'],
])('makes of %i views and %i bookings "%s"', async (viewing_count, booking_count, text = '') => {
  await show({ feature: { viewing_count, booking_count } });
  expect(find('.counts').textContent?.replace(/\s+/g, ' ').trim()).toBe(text);
});

it('has no badge without its words', async () => {
  const year = { newly_built: true, hotelAttributes: { builtYear: 2026 } };
  expect(await show({ promotions: [{ key: 'deal', name: 'Deal' }], feature: year })).toMatch(
    /Deal.*new_hotel/,
  );
  // A promotion without a name and a new building without its year give no badge. The price shows
  // that the card was drawn at all.
  const wordless = await show({ promotions: [{ key: 'deal' }], feature: { newly_built: true } });
  expect(wordless).toContain('$100');
  expect(find('.badge')).toBeNull();
});

it('follows the prices of its hotel: a stream completes them, and credits may come late', async () => {
  const streamed = { isFromStreaming: true, isRateComparison: false };
  expect(await show({}, streamed)).not.toContain('$');
  // `isFromStreaming` is still true from the step before, so the end of the stream alone brings
  // the price.
  expect(await show({}, { streamingEnd: true })).toContain('$100');
  const withCredits = await show(
    { display_rate_with_credits: 70, total_cost_with_credits: 310 },
    { applyCredits: true },
  );
  expect(withCredits).not.toContain('$100');
  expect(withCredits).toContain('$70');
  expect(withCredits).toContain('$310');
});

it('keeps the pictures that it shows when others join them', async () => {
  const pictures = () => [...fixture.nativeElement.querySelectorAll('img')] as HTMLImageElement[];
  await show({ images: ['//pictures/b', '//pictures/c'] });
  // Kept to compare the element itself: a picture that moves from first to second place must not
  // be drawn anew.
  const [before] = pictures();
  await show({ images: ['//pictures/a', '//pictures/b', '//pictures/c', '//pictures/d'] });
  // The fourth picture is beyond the limit of three.
  expect(pictures().map(({ src }) => src.at(-1))).toEqual(['a', 'b', 'c']);
  expect(pictures()[1]).toBe(before);
  await show({ images: [], image: 'pictures/e' });
  expect(pictures().map(({ src }) => src.at(-1))).toEqual(['e']);
});

it('draws one picture while its list moves, and all once it has rested', async () => {
  const count = () => fixture.nativeElement.querySelectorAll('img').length;
  await show({ images: ['//pictures/a', '//pictures/b'] }, { isMoving: true });
  expect(count()).toBe(1);
  await show({ images: ['//pictures/a', '//pictures/b'] }, { isMoving: false });
  expect(count()).toBe(2);
  // Once rested, the card keeps all its pictures, though the list moves again.
  await show({ images: ['//pictures/a', '//pictures/b'] }, { isMoving: true });
  expect(count()).toBe(2);
});

it('opens the hotel by a tap anywhere, but not by one on the explanation of a price', async () => {
  await show({});
  // A click bubbles up to the card, whose own handler opens the hotel, so this one must be held
  // back there.
  find('hotel-pricing button').click();
  expect(opened).toEqual([]);
  find('h2 button').click();
  fixture.nativeElement.click();
  // Two taps, two events: the button in the heading opens the hotel once, not once for itself and
  // again for the card. The tap on the price has not blocked those after it.
  expect(opened.map(({ id }) => id)).toEqual(['011H42', '011H42']);
});
