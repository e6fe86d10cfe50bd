import { Injectable } from '@angular/core';
import { decode } from '@app/core/http/decode';

export type LinkParams = Record<string, string>;

export interface LinkTarget {
  /** A route of the app. */
  url: string;
  params: LinkParams;
}

/** Paths of the web site and the routes that show the same. The first that fits counts; ":" stands for any segment. */
export const URLS_MATCHER = new Map([
  ['/hotels/reservations/confirmation/:itineraryId', '/trips/hotels/itinerary'],
  ['/hotels/checkout/:city/:room/reservations', '/hotels/checkout'],
  ['/hotels/reservations/profile/:itinerary', '/trips/hotels/itinerary'],
  ['/join/:employee_name', 'membership/new/invite'],
  ['/join/:employee_name/', 'membership/new/invite'],
  ['/membership/new', 'membership/new/invite'],
  ['/members/:confirmMemberId/confirm_email', 'login'],
  ['/profile', '/tabs/profile'],
  ['/profile/chat', '/tabs/profile/chat'],
  ['/trips', '/tabs/trips'],
  ['/invite', '/tabs/invite'],
  ['/invite/past_invites', '/tabs/invite/past_invites'],
  ['/watchlist', '/tabs/watchlist'],
  ['/watchlist/', '/tabs/watchlist'],
  ['/profile/hotel_credits', '/profile/credits'],
  ['/flights/loads-marketplace/request/:request', 'flex'],
  ['/flights/loads-marketplace-landing/answerRequests', 'flex'],
  ['/flights/loads-marketplace-landing/myRequests', 'flex'],
  ['/login/invite', 'login'],
  ['/password/new/friend', '/forgot-password'],
  ['/hotels/details/:city/:hotel', '/hotels/details'],
  ['/unlink_email', '/unlink-email'],
  ['/hotel-review', '/hotels/hotel-review'],
  ['/share-itinerary', '/trips/hotels/share-itinerary'],
]);

/** What a route calls the values of the placeholders, in their order. Values without a name are dropped. */
const URL_PARAMS_NAME_INDEX = new Map([
  ['/trips/hotels/itinerary', ['itineraryId']],
  ['login', ['confirmMemberId']],
  ['/hotels/checkout', ['destination']],
  ['flex', ['request']],
  ['/hotels/details', ['destination', 'hotelName']],
  ['membership/new/invite', ['employee_name']],
]);

/** Parameters that the web site calls otherwise than the app. */
const PARAMATERS_MATCHER = new Map([
  ['guests', 'guests[]'],
  ['checkout_date', 'checkout'],
  ['checkin_date', 'checkin'],
  ['room_id', 'roomId'],
]);

/** Only the app itself may give these: they hand over a social account. */
const inAppOnly = new Set(['displayLoginWithConnection', 'platformChosen', 'platformToken', 'fromIntro']);

/** Knows which route of the app shows what a page of the web site shows. */
@Injectable({ providedIn: 'root' })
export class DeepLinkStrategy {
  /** `path` is percent-encoded. Where nothing fits it is the route itself. */
  getMatchedUrl(path: string): LinkTarget {
    const segments = path.split('/');
    for (const [pattern, url] of URLS_MATCHER) {
      const expected = pattern.split('/');
      const isPlaceholder = (index: number) => expected[index].startsWith(':');
      if (segments.length > expected.length) continue;
      if (!expected.every((segment, index) => isPlaceholder(index) || segment === segments[index])) continue;

      const values = segments.filter((_, index) => isPlaceholder(index));
      const names = URL_PARAMS_NAME_INDEX.get(url) ?? [];
      const params = names.map((name, index) => [name, decode(values[index] ?? '')]);
      return { url, params: Object.fromEntries(params) };
    }
    return { url: decode(path), params: {} };
  }

  /** Those of the path win over those of the same name behind it. */
  getMatchedParameters(params: LinkParams, ofPath: LinkParams = {}): LinkParams {
    const renamed = Object.entries(params).map(([name, value]) => [
      PARAMATERS_MATCHER.get(name) ?? name,
      value,
    ]);
    const given = [...renamed, ...Object.entries(ofPath)].filter(
      ([name, value]) => value && !inAppOnly.has(name),
    );
    return Object.fromEntries(given);
  }
}
