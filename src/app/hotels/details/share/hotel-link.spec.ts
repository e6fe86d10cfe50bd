/*
 * Checks the hotel link from both ends: the exact address that `hotelLink` writes, and the stay
 * that `DeeplinkHelper` and `mapParams` read back from it. The last case starts from a handwritten
 * link that has no room count.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { DeeplinkHelper } from '@app/core/deep-links/deeplink.helper';
import { environment } from '@app/core/settings/environment';
import { mapParams } from '@app/hotels/details/hotel-details-params';
import { hotelLink } from './hotel-link';

describe('the link of a hotel', () => {
  const stay = { checkin: '2099-06-08', checkout: '2099-06-12', rooms: '2', 'guests[]': '2,5|1' };

  it('names the hotel as the web site does, with what is known of the stay', () => {
    // The empty `sortOrder` has to vanish from the link. `currency` does too, as it is not among
    // the fields that `hotelLink` copies.
    const params = { ...stay, id: '011H42', currency: 'EUR', sortOrder: '' };
    expect(
      hotelLink(TestBed.inject(Router), { city: 'New York', name: 'Grand Hotel' }, params, 'INES7'),
    ).toBe(
      environment.basicUrl +
        '/hotels/details/New%20York/Grand%20Hotel' +
        ';checkin_date=2099-06-08;checkout_date=2099-06-12;guests=2,5%7C1;rooms=2;id=011H42;invite_code=INES7',
    );
  });

  // Names with the signs that divide such an address (slash, semicolon, equals), and a literal
  // "%2F" that must not be decoded once too often. Without a name the path ends at the city.
  it.each(['Bed/Breakfast; 50% #1?', 'A&B = "C" (D) %2F', "L'Étoile, 東京", undefined])(
    'opens %s with the same stay',
    (name) => {
      const params = { ...stay, id: 'a;b=c/d', hotel_service_id: 'hotel-42', sortCriteria: 'Price' };
      const link = hotelLink(TestBed.inject(Router), { city: 'St. John/s', name }, params);
      const { url, params: opened } = TestBed.inject(DeeplinkHelper).getUrlAndParams(link)!;
      expect(url).toBe('/hotels/details');
      expect(mapParams(opened)).toMatchObject({ ...params, destination: 'St. John/s' });
      expect(opened['hotelName']).toBe(name);
    },
  );

  it('of old has as many rooms as its guests need', () => {
    // "%7C" is the encoded "|". It divides the guests into two rooms, hence `rooms: '2'` though
    // the link names no number.
    const link = `${environment.basicUrl}/hotels/details/Porto/Inn;checkin_date=2099-06-08;guests=2,5%7C1`;
    const { params } = TestBed.inject(DeeplinkHelper).getUrlAndParams(link)!;
    expect(mapParams(params)).toMatchObject({ 'guests[]': '2,5|1', rooms: '2' });
  });
});
