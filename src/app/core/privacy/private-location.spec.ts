/*
 * Follows addresses with secrets from the browser through `PrivateLocation` to the router and
 * back. `start` sets an address, records each later history write in `written`, and then creates
 * the router, which brings the strategy to life. The tests compare `router.url`, which keeps the
 * whole address, with what the browser shows.
 */
import { LocationStrategy, PlatformLocation } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { PrivateLocation } from './private-location';

describe('PrivateLocation', () => {
  let browser: PlatformLocation;
  let written: string[];

  function start(address: string): Router {
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: '**', children: [] }]),
        { provide: LocationStrategy, useClass: PrivateLocation },
      ],
    });
    browser = TestBed.inject(PlatformLocation);
    // Must come before the router is injected: the constructor of `PrivateLocation` reads the
    // address once. It also precedes the spies, so the unstripped address of the start is not in
    // `written`.
    browser.replaceState(null, '', location.origin + address);
    written = [];
    for (const write of ['pushState', 'replaceState'] as const) {
      const original = browser[write].bind(browser);
      vi.spyOn(browser, write).mockImplementation((state, title, url) => {
        // The state is added to the text because a secret could be left in the history there, too.
        written.push(url + JSON.stringify(state));
        original(state, title, url);
      });
    }
    return TestBed.inject(Router);
  }

  // In the fifth row `token=s&`, `h=s&` and `code=s` go, which leaves `/hotels?hotel=1&#top`; then
  // the "&" before "#" goes. `hotel` stays, as a name must match whole.
  it.each([
    ['/password/edit;h=s%3Bt;a=1', '/password/edit;a=1'],
    ['/login;confirmMemberId=7;token=s', '/login;confirmMemberId=7'],
    ['/unlink-email;verification_code=s;redirect=%2F', '/unlink-email;redirect=%2F'],
    ['/profile/hotel_credits?cc=s', '/profile/hotel_credits'],
    ['/hotels?token=s&h=s&hotel=1&code=s#top', '/hotels?hotel=1#top'],
    ['/hotels?token=s', '/hotels'],
    ['/hotels;children=2?guests=1', '/hotels;children=2?guests=1'],
  ])('%s reaches the page whole, and the browser as %s', async (url, shown) => {
    const router = start(url);
    expect(browser.pathname + browser.search + browser.hash).toBe(shown);
    router.initialNavigation();
    await vi.waitFor(() => expect(router.url).toBe(url));

    await router.navigateByUrl('/trips');
    await router.navigateByUrl(url);
    expect(router.url).toBe(url);
    expect(browser.pathname + browser.search + browser.hash).toBe(shown);
    // Works because the secret values in the table begin with "s" and the harmless ones do not; a
    // new row must keep to that.
    expect(written.filter((entry) => /=s/.test(entry))).toEqual([]);
  });

  it('takes brackets for a part of the name in which they stand', async () => {
    const router = start('/hotels/Inn%20(Old%20Town)%20West?guests=1');
    router.initialNavigation();
    await vi.waitFor(() => expect(router.navigated).toBe(true));
    const { root, queryParams } = router.parseUrl(router.url);
    expect(root.children['primary'].segments.map(({ path }) => path)).toEqual([
      'hotels',
      'Inn (Old Town) West',
    ]);
    expect(queryParams).toEqual({ guests: '1' });
  });

  it.each(['//', '//trips', '//elsewhere.test/trips?a=1'])('%s leads home', async (address) => {
    const router = start(address);
    router.initialNavigation();
    await vi.waitFor(() => expect(router.navigated).toBe(true));
    expect([router.url, location.href]).toEqual(['/', `${location.origin}/`]);
  });
});
