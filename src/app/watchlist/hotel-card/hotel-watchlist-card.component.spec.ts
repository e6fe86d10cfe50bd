/*
 * Renders the card of a watched stay, reads its text, picture and buttons, and follows the clicks
 * to the router or to `deleteClick`. Each test makes its own card through `show`, naming just the
 * fields that differ from `watcher`. Labels show up as their keys, such as `per_night`, so the
 * expectations don't hang on a wording.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { HotelWatcher } from '@app/watchlist/store/hotel-watchlist.model';
import { HotelWatchlistCardComponent } from './hotel-watchlist-card.component';

/**
 * The amounts differ so that a mix-up shows: 117.6 is the price on the card, 99 the one in the
 * event. Two rooms for four nights at 117.6 make the total of 940.8.
 */
const watcher: HotelWatcher = {
  id: 7,
  orvo: 70_001,
  hotel_id: 'EAN:PKG:H42',
  hotel_name: 'Hotel Ribeira Nova',
  hotel_city: 'Lisbon',
  hotel_star_rating: 4,
  hotel_thumbnail: '//pictures.example/front.webp',
  room_id: '011H42~1',
  room_type: 'Deluxe Double Room',
  room_latest_rate: 99,
  room_latest_display_rate: 117.6,
  room_total_cost: 940.8,
  room_display_currency: 'USD',
  checkin: '07-06-2027',
  checkout: '2027-06-11',
  guests: ['2', '1'],
  rooms: 2,
  prices: [{ price: 117.6, created_at: '2027-05-24T08:00:00Z' }],
};

describe('the card of a watched stay', () => {
  const logEvent = vi.fn();

  async function show(changes: Partial<HotelWatcher> = {}) {
    TestBed.configureTestingModule({
      providers: [provideTestPage(), { provide: AnalyticsService, useValue: { logEvent } }],
    });
    const fixture = TestBed.createComponent(HotelWatchlistCardComponent);
    setInputs(fixture, { watcher: { ...watcher, ...changes } });
    await fixture.whenStable();
    const card: HTMLElement = fixture.nativeElement;
    // Runs of white space are folded into one, so line breaks in the template don't matter.
    const text = card.textContent.replace(/\s+/g, ' ');
    const buttons = [...card.querySelectorAll<HTMLElement>('button, ion-button')];
    return { fixture, card, text, buttons };
  }

  it('says what is watched, and what it costs in whole units', async () => {
    const { card, text } = await show();
    // 117.6 is shown as $118 and 940.8 as $941, and the day-first check-in reads like the other
    // date.
    expect(text).toMatch(
      /Nova Lisbon · star_hotel ?Deluxe Double Room ?Mon, Jun 07 - Fri, Jun 11 ?\$118 per_night ?\$941 taxes_and_fees_included/,
    );
    // Just the end is compared, since the thumbnail comes without a scheme and `src` gives a full
    // address.
    expect(card.querySelector('img')?.src).toMatch(/\/\/pictures.example\/front.webp$/);
    expect(card.querySelector('canvas')?.getAttribute('aria-label')).toBe('watchlist.price_summary');
  });

  // The dollar sign alone stands for CAD here, while the Mexican peso gets a prefix of its own.
  it.each([
    ['MXN', 'MX$118'],
    ['CAD', '$118'],
  ])('has amounts in %s', async (room_display_currency, amount) => {
    expect((await show({ room_display_currency })).text).toContain(`Jun 11${amount} per_night`);
  });

  it('says nothing of what is not known', async () => {
    const { card, text } = await show({
      room_type: null,
      room_latest_display_rate: undefined,
      room_total_cost: undefined,
    });
    expect(text).not.toMatch(/per_night|included/);
    // Without a room type its heading goes as well, and one is left.
    expect(card.querySelectorAll('h3')).toHaveLength(1);
  });

  // Label and page are chosen apart: a room that is gone still says `book_now`, yet leads to the
  // hotel's page, because the checkout needs a room to be had.
  it.each<[string, Partial<HotelWatcher>, string, string]>([
    ['a room', {}, 'book_now', '/hotels/checkout'],
    ['a room that is gone', { state: 'unavailable' }, 'book_now', '/hotels/details'],
    ['any room', { watch_all_rooms: true }, 'view_rooms', '/hotels/details'],
  ])(
    'leads to %s from its picture and its button, and tells of it once',
    async (_case, changes, label, to) => {
      const { buttons } = await show(changes);
      // Stands in for the real navigation, so no routes are needed.
      const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
      // The gap skips the second button, the one that removes the stay.
      const [picture, , open] = buttons;
      expect(open.textContent.trim()).toBe(label);
      for (const button of [picture, open]) {
        // Cleared before each click, so that one event per click is proved and not two in sum.
        logEvent.mockClear();
        button.click();
        expect(navigate).toHaveBeenLastCalledWith([to, expect.objectContaining({ id: '011H42' })]);
        expect(logEvent).toHaveBeenCalledOnce();
      }
      // The event left from the last click. `price` is the latest rate of 99, and
      // `item_category_3` is empty as the watcher has no `accommodation_type`.
      expect(logEvent).toHaveBeenCalledWith(
        'view_rooms_watchlist',
        expect.objectContaining({
          item_list_id: 7,
          items: [
            {
              item_id: 70_001,
              item_name: 'Hotel Ribeira Nova',
              item_category: 'Hotel',
              item_category_2: 4,
              item_category_3: '',
              item_variant: 'EAN',
              item_list_id: 7,
              quantity: 8,
              price: 99,
            },
          ],
        }),
      );
    },
  );

  it('only asks to be taken off', async () => {
    const { fixture, buttons } = await show();
    const deleted = vi.fn();
    fixture.componentInstance.deleteClick.subscribe(deleted);
    buttons[1].click();
    // The emitted ids are all the card does about it; the hotel's id goes out in its full form,
    // not the short one of the links.
    expect(deleted).toHaveBeenCalledExactlyOnceWith({ id: 7, hotelId: 'EAN:PKG:H42' });
  });
});
