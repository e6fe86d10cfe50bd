import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { addDays, dayFromToday } from '@app/core/dates/day';
import { PlatformService } from '@app/core/phone/platform.service';
import { BrowserService } from '@app/core/services/browser.service';
import { provideTestPage } from '@app/testing/provide-test-page';
import { BookAgainService } from './book-again.service';
import { HotelItinerary } from './hotel-itinerary.model';
import { MapSiteService } from './map-site.service';

const stay: HotelItinerary = {
  itinerary_id: 'EAN:PKG:1',
  hotel_name: 'Casa Azul',
  hotel_address: 'Calle 7',
  hotel_city: 'Mérida',
  orvo: 42,
};

// A stay that has begun starts today, and its end is kept if it lies ahead: -1 to 3 becomes 0 to
// 3. If the end is today or past, as in -9 to -5, one night from today is left.
it.each([
  [-9, -5, 0, 1],
  [-2, 0, 0, 1],
  [-1, 3, 0, 3],
  [5, 8, 5, 8],
])('a stay from %i to %i days from now is booked again from %i to %i', (from, to, checkin, checkout) => {
  TestBed.configureTestingModule({ providers: provideTestPage() });
  const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
  TestBed.inject(BookAgainService).open({
    ...stay,
    start_date: dayFromToday(from),
    end_date: addDays(dayFromToday(from), to - from),
    room_confirmations: [
      { confirmation_number: '1', adults: 2, children: 2, child_ages: [5, 7] },
      { confirmation_number: '2', adults: 1, children: 0 },
    ],
  });
  // Rooms are parted by a bar, each with its adults first and then the ages of its children:
  // "2,5,7|1". The number 42 is filled up to five digits.
  expect(navigate.mock.calls[0][0][1]).toMatchObject({
    checkin: dayFromToday(checkin),
    checkout: dayFromToday(checkout),
    rooms: 2,
    'guests[]': '2,5,7|1',
    hotel_service_id: '00042',
  });
});

it.each([
  ['android', { lat: 21.2, lng: -89.6 }, 'google-maps/maps/search/?api=1&query=21.2%2C-89.6'],
  ['ios', { lat: 21.2, lng: -89.6 }, 'apple-maps/?ll=21.2%2C-89.6&t=m&q=21.2%2C-89.6'],
  ['web', {}, 'google-maps/maps/search/?api=1&query=Casa+Azul%2C+Calle+7%2C+M%C3%A9rida'],
])('on %s the way to %o is shown', (name, hotel_content, address) => {
  const openUrl = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideTestPage(),
      { provide: PlatformService, useValue: { name } },
      { provide: BrowserService, useValue: { openUrl } },
    ],
  });
  void TestBed.inject(MapSiteService).open({ ...stay, hotel_content });
  // The characters ?, + and . are escaped, since they mean something else in a pattern. The
  // address must match up to its end, while the start of the site may differ.
  expect(openUrl.mock.calls[0][0]).toMatch(new RegExp(`/${address.replace(/[?+.]/g, '\\$&')}$`));
});
