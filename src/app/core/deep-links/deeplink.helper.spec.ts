import { TestBed } from '@angular/core/testing';
import { environment } from '@app/core/settings/environment';
import { DeeplinkHelper } from './deeplink.helper';

const site = environment.basicUrl;
const { hostname: host } = new URL(site);

describe('DeeplinkHelper', () => {
  const helper = () => TestBed.inject(DeeplinkHelper);

  // The path may be shorter than its pattern where placeholders are missing:
  // "/hotels/details/paris" still fits, and the empty hotel name is dropped. Path values beat the
  // query, so "rome" loses to "paris", and matrix values beat it too: checkin becomes "2,3", not
  // "1". Values are decoded once, so "%253D" ends as "%3D".
  it.each<[string, string, Record<string, string>]>([
    [
      '/hotels/details/paris/grand-hotel?checkin_date=2027-05-01&checkout_date=2027-05-03&utm_source=mail',
      '/hotels/details',
      {
        destination: 'paris',
        hotelName: 'grand-hotel',
        checkin: '2027-05-01',
        checkout: '2027-05-03',
        utm_source: 'mail',
      },
    ],
    ['/hotels/details/paris?destination=rome', '/hotels/details', { destination: 'paris' }],
    ['/hotels/reservations/confirmation/12', '/trips/hotels/itinerary', { itineraryId: '12' }],
    ['/hotels/reservations/profile/12', '/trips/hotels/itinerary', { itineraryId: '12' }],
    ['/hotels/checkout/miami/12/reservations', '/hotels/checkout', { destination: 'miami' }],
    ['/join/x1/', 'membership/new/invite', { employee_name: 'x1' }],
    ['/join/In%C3%AAs_Moreau?c=3', 'membership/new/invite', { employee_name: 'Inês_Moreau', c: '3' }],
    ['/join?employee_name=x2', 'membership/new/invite', { employee_name: 'x2' }],
    ['/members/7/confirm_email?token=t', 'login', { confirmMemberId: '7', token: 't' }],
    ['/login/invite?invited=true', 'login', { invited: 'true' }],
    ['/password/edit?h=a%2Bb%253D', '/password/edit', { h: 'a+b%3D' }],
    ['/flights/loads-marketplace/request/5', 'flex', { request: '5' }],
    ['/flights/loads-marketplace-landing/myRequests', 'flex', {}],
    ['/watchlist/', '/tabs/watchlist', {}],
    ['/hotels/search/paris?guests=2&room_id=7', '/hotels/search/paris', { 'guests[]': '2', roomId: '7' }],
    ['/hotels;checkin=2;checkin=3?checkin=1&a=1&a=2&b=&c', '/hotels', { checkin: '2,3', a: '1,2' }],
    ['/hotels%3Bcheckin=2024-05-01?checkin=1', '/hotels', { checkin: '2024-05-01' }],
    ['/hotels%3Bcheckin%3D2024-05-01%3Brooms%3D2', '/hotels', { checkin: '2024-05-01', rooms: '2' }],
    ['/trips?utm_campaign=50%off&constructor=1', '/tabs/trips', { utm_campaign: '50%off', constructor: '1' }],
  ])('%s leads to %s', (path, url, params) => {
    expect(helper().getUrlAndParams(site + path)).toEqual({ url, params });
  });

  it('knows the site by its host alone, and the app by its scheme', () => {
    const trips = { url: '/tabs/trips', params: {} };
    const target = (link: string) => helper().getUrlAndParams(link);
    for (const link of [`https://www.${host}/trips`, 'orvotravelapp:///trips', '/trips', `m.${host}/trips`]) {
      expect(target(link), link).toEqual(trips);
    }
    // Without a leading slash no pattern fits, so this stays "profile" and does not become
    // "/tabs/profile".
    expect(target('orvotravelapp://profile')).toEqual({ url: 'profile', params: {} });

    // The site's name counts only as the end of the parsed host, after a dot: not in a query, as a
    // user name, or as the tail of a longer word. The last two links name no page.
    for (const link of [
      `https://elsewhere.test/trips?x=.${host}/trips`,
      `https://${host}.elsewhere.test/trips`,
      `https://${host}:x@elsewhere.test/trips`,
      `https://not${host}/trips`,
      'orvotravelapp://https://elsewhere.test/trips',
      'javascript:alert(1)',
      'orvotravelapp://',
      `${site}?utm_source=mail`,
    ]) {
      expect(target(link), link).toBeUndefined();
    }
  });

  it('lets no link do what only the app itself may', () => {
    const link = `${site}/login?email=a%40b.test&fromIntro=1&platformToken=t`;
    expect(helper().getUrlAndParams(link)?.params).toEqual({ email: 'a@b.test' });
  });

  // Only the first segment that is not empty decides, and it must be the whole word: "/helpful"
  // and "/hotels/help" stay in the app.
  it('leaves some pages to the browser', () => {
    expect(
      ['/help/contact', 'blog', '/helpful', '/hotels/help'].map((url) => helper().shouldOpenInBrowser(url)),
    ).toEqual([true, true, false, false]);
    // All leading slashes go, so that a foreign host in the link becomes a mere path of the site.
    expect(helper().webAddress('orvotravelapp:////elsewhere.test/help?a=1')).toBe(
      `${site}/elsewhere.test/help?a=1`,
    );
    expect(helper().webAddress(`https://www.${host}/help`)).toBe(`https://www.${host}/help`);
  });
});
