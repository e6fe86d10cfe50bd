/*
 * Runs the real route table with the providers of the app and checks where an address ends: after
 * redirects, guards and the translation of web addresses. Without an outlet nothing is rendered,
 * but the router still asks the guards, loads the lazy modules and keeps its url. The session of a
 * test comes from the initial state of the store. Two tests go further: one logs in after a visit
 * without a session, the other compares a link opened in the app with the same address opened in a
 * browser.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { INITIAL_STATE, USER_PROVIDED_META_REDUCERS } from '@ngrx/store';
import { URLS_MATCHER } from '@app/core/deep-links/deep-link.strategy';
import { DeeplinkHelper } from '@app/core/deep-links/deeplink.helper';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { environment } from '@app/core/settings/environment';
import { User } from '@app/core/store/auth/session.model';
import { appConfig } from './app.config';

/** The whole app without an outlet: no page is created. Nor is every action logged. */
async function open(path: string, loggedIn: boolean, fields: Partial<User> = {}): Promise<Router> {
  // This member passes the guards of the home tab. `fields` replaces whole top-level parts, so {
  // account: {} } takes the personal address away.
  const user = { member: { member_id: 7 }, account: { personalEmail: 'ines@post.example' }, ...fields };
  // The outer key is a reducer inside the slice; the slice, also named auth, is added below. The
  // flag thus lies at auth.auth.loggedIn.
  const auth = { auth: { loggedIn, user } };
  // The two entries after appConfig.providers replace its own for the same tokens, so they must
  // stay behind it.
  TestBed.configureTestingModule({
    providers: [
      appConfig.providers,
      { provide: USER_PROVIDED_META_REDUCERS, useValue: [] },
      { provide: INITIAL_STATE, useValue: { auth } },
    ],
  });
  // Set before the navigation: a dialogue that opens on the way resolves at once, and no test
  // waits for an answer.
  vi.spyOn(TestBed.inject(DialogueService), 'open').mockResolvedValue(undefined);
  const router = TestBed.inject(Router);
  await router.navigateByUrl(path);
  return router;
}

// The first test loads the pages of all.
describe('routes', { timeout: 120_000 }, () => {
  // A row holds the address asked for, the url where the router ends and the title in the data of
  // the deepest route, undefined where that has none. In
  // '/hotels/details/Porto/Bed%2FBreakfast;checkin_date=2099-06-08' the path segments become
  // destination and hotelName, and checkin_date becomes checkin. The encoded slash stays part of
  // the name and does not split it.
  it.each([
    ['/', '/tabs/home', 'Landing'],
    ['/login', '/login', 'Airline Login'],
    ['/tabs', '/tabs/home', 'Landing'],
    ['/tabs/home', '/tabs/home', 'Landing'],
    ['/tabs/trips', '/tabs/trips', 'Trips'],
    ['/tabs/invite', '/tabs/invite', 'Invite a Friend'],
    ['/tabs/watchlist', '/tabs/watchlist', 'Watchlist'],
    ['/watchlist?tab=hotels', '/tabs/watchlist;tab=hotels', 'Watchlist'],
    ['/share-itinerary?share_code=a7', '/trips/hotels/share-itinerary;share_code=a7', 'Share Itinerary'],
    [
      '/hotels/reservations/confirmation/EAN%3APKG%3A7',
      '/trips/hotels/itinerary;itineraryId=EAN:PKG:7',
      'Hotel Reservation',
    ],
    ['/tabs/profile', '/tabs/profile', 'Profile'],
    ['/hotels', '/hotels', 'Search Hotels'],
    [
      '/hotels/details/Porto/Bed%2FBreakfast;checkin_date=2099-06-08',
      '/hotels/details;checkin=2099-06-08;destination=Porto;hotelName=Bed%2FBreakfast',
      'Hotel Details',
    ],
    [
      '/hotels/details/Porto?guests=2,5',
      '/hotels/details;guests%5B%5D=2,5;destination=Porto',
      'Hotel Details',
    ],
    ['/flights', '/flights', undefined],
    ['/flights/loads-marketplace-landing/answerRequests', '/flex', 'Flex'],
    ['/profile', '/profile', 'Profile'],
    ['/profile/settings', '/profile/settings', 'Profile'],
    ['/cars', '/cars/internal', 'Search Cars'],
    ['/cruises', '/cruises', 'Cruises'],
    ['/trips', '/trips', 'Trips'],
    ['/flex', '/flex', 'Flex'],
    ['/app-review', '/app-review', 'App Review'],
    ['/duplicate-email', '/duplicate-email', 'Duplicate Email'],
    ['/unlink-email', '/unlink-email', 'Unlink Email'],
    ['/notification', '/notification', undefined],
    ['/nowhere/at/all', '/tabs/home', 'Landing'],
    // They would set a new password or address, and ask for no old one.
    ['/first-time-login', '/tabs/home', 'Landing'],
    ['/register-email', '/tabs/home', 'Landing'],
  ])('%s ends on %s', async (path, url, title) => {
    const router = await open(path, true);
    let route = router.routerState.snapshot.root;
    // Lazy modules nest their routes, so the page with its title lies at the end of the chain.
    while (route.firstChild) route = route.firstChild;
    expect([router.url, route.data['title']]).toEqual([url, title]);
  });

  // The counterpart of the last two rows above: these addresses stay only if the state of the
  // member calls for them, here the flag for a first login or the lack of a personal address.
  it.each<[string, Partial<User>]>([
    ['/first-time-login', { first_time_login: true }],
    ['/register-email', { account: {} }],
  ])('%s is there for a member whom the app sends there', async (path, fields) => {
    expect((await open(path, true, fields)).url).toBe(path);
  });

  // An address that exists nowhere takes a longer way: the last route turns it into '/tabs/home',
  // which a visitor without a session does not get to see.
  it.each(['/tabs/home', '/tabs/watchlist', '/first-time-login', '/register-email', '/nowhere/at/all'])(
    'without a session %s ends on the intro',
    async (path) => {
      expect((await open(path, false)).url).toBe('/');
    },
  );

  it.each([
    '/cars/internal',
    '/cars/checkout',
    '/cruises',
    '/flex',
    '/trips/hotels',
    '/tabs/watchlist;tab=hotels',
    '/hotels/details;destination=Porto',
  ])('whoever has to log in for %s stands before it, once', async (path) => {
    expect((await open(path, false)).url).toBe('/');
    // Discards the store and all services, as a restart of the app would. The wanted address must
    // therefore be kept outside them to be found by the second open().
    TestBed.resetTestingModule();
    const router = await open('/tabs', true);
    expect(router.url).toBe(path);
    // By now the wanted address is used up, so the same request leads to the home tab.
    await router.navigateByUrl('/tabs');
    expect(router.url).toBe('/tabs/home');
  });

  it('show in a browser what a link into the app opens', async () => {
    const router = await open('/', true);
    // They are routes of the app as well, and keep their query.
    const own = ['/membership/new', '/profile', '/profile/chat', '/trips'];
    for (const pattern of URLS_MATCHER.keys()) {
      // Each placeholder becomes 'x%2F1'. Its encoded slash shows whether a value survives as one
      // piece on both ways.
      const address = `${pattern.replaceAll(/:\w+/g, 'x%2F1')}?utm_source=mail`;
      const target = TestBed.inject(DeeplinkHelper).getUrlAndParams(environment.basicUrl + address)!;
      await router.navigate([target.url, target.params]);
      const inApp = router.url;
      // The semicolon tells that the query has arrived as matrix parameters and that no guard has
      // led elsewhere.
      expect(inApp).toContain(`${target.url};`);

      await router.navigateByUrl(address);
      // A redirected pattern must end on the very url that the link gave in the app. Those in
      // `own` have a route themselves and stay on their address. The first '?' is turned into ';'
      // on both sides, so that the two spellings compare as equal.
      expect(router.url.replace('?', ';')).toBe(own.includes(pattern) ? address.replace('?', ';') : inApp);
    }
  });
});
