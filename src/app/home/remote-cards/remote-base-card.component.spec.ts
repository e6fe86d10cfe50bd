/*
 * Taps a card and checks the two places it can lead to: the address of the router and the tabs
 * opened through a stubbed window.open. The regular card is used to reach the tap handling of the
 * base class. The phone cases also stub the in-app browser and keep its listener, so that a test
 * can report pages as if the member had moved on inside it; that works only after a tap has opened
 * it.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { PlatformService } from '@app/core/phone/platform.service';
import { environment } from '@app/core/settings/environment';
import { RegularCardComponent } from './regular-card.component';
import { RemoteConfigCard } from './remote-config-card.model';

const site = environment.basicUrl;
/**
 * The router wants a component, a redirect or children in a route; an empty list will do where
 * nothing is drawn.
 */
const children: [] = [];
/**
 * What openPage adds to the last segment, in the order of its tracking object; fromCard comes
 * before it when the card has a name.
 */
const tracked = ';cardLocation=home;cardType=home';

describe('a tap on a card', () => {
  const openTab = vi.fn();
  const tabs = () => openTab.mock.calls.map(([address]) => address);

  /** Taps the button of the card, if it is one. */
  async function tap(card: RemoteConfigCard, platform = 'web'): Promise<Router> {
    // mockClear hands back the mock itself, so the calls of the case before are gone when it
    // becomes window.open.
    vi.stubGlobal('open', openTab.mockClear());
    TestBed.configureTestingModule({
      providers: [
        provideRouter(['', 'hotels', 'tabs/trips'].map((path) => ({ path, children }))),
        { provide: PlatformService, useValue: { name: platform, isNative: false } },
      ],
    });
    const fixture = TestBed.createComponent(RegularCardComponent);
    for (const [name, value] of Object.entries({ card, location: 'home', type: 'home' }))
      fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    // A card that opens nothing has no button: nothing happens, and the router stays at "/".
    fixture.nativeElement.querySelector('button')?.click();
    await fixture.whenStable();
    return TestBed.inject(Router);
  }

  // A page in linkUrl wins and inAppUrl is ignored, while a web address opens its tab and the page
  // of inAppUrl as well. Tracking goes before the query, so "?b=2" stays last. URL parsing trims a
  // leading space, so that link still counts as an address, and not being http it is dropped.
  it.each<[RemoteConfigCard, string, string?]>([
    [{ linkUrl: '/hotels', inAppUrl: '/tabs/trips' }, '/hotels'],
    [{ linkUrl: 'https://sea.test/', inAppUrl: '/hotels' }, `/hotels${tracked}`, 'https://sea.test/'],
    [{ linkUrl: 'https://sea.test/a b' }, '/', 'https://sea.test/a%20b'],
    [
      { inAppUrl: '/hotels;a=1?b=2', cardName: '(50%) off; now' },
      `/hotels;a=1;fromCard=%2850%25%29%20off%3B%20now${tracked}?b=2`,
    ],
    [{ linkUrl: 'javascript:alert(1)' }, '/'],
    [{ linkUrl: ' javascript:alert(1)', inAppUrl: '/hotels' }, `/hotels${tracked}`],
    [{ linkUrl: 'orvotravelapp://trips' }, '/'],
    [{}, '/'],
  ])('%j opens %s', async (card, page, tab) => {
    const { url } = await tap(card);
    expect(url).toBe(page);
    expect(tabs()).toEqual(tab ? [tab] : []);
  });

  describe('on a phone', () => {
    const open = vi.fn();
    let load: (page: { type: string; url: string }) => void;
    beforeEach(() => {
      open.mockReset().mockReturnValue({
        addEventListener: (type: string, listener: typeof load) => {
          if (type === 'loadstart') load = listener;
        },
      });
      vi.stubGlobal('cordova', { InAppBrowser: { open } });
    });

    it.each([
      ['ios', '_blank'],
      ['android', '_system'],
    ])('opens its browser: %s', async (platform, target) => {
      await tap({ linkUrl: 'https://sea.test/' }, platform);
      expect(open.mock.calls).toEqual([
        ['https://sea.test/', target, 'location=no,toolbar=yes,toolbarposition=top'],
      ]);
    });

    // The page the browser was opened with is passed over when it reports itself. The query "a=1"
    // comes back as a matrix parameter, since the parameters are handed to navigate as a command.
    it.each<[string, string, string?]>([
      [`${site}/trips?a=1`, '/tabs/trips;a=1'],
      [`${site}/promotion`, '/'],
      [`${site}/autumn`, '/'],
      ['https://elsewhere.test/orvo/trips', '/'],
      [`${site}/blog/autumn`, '/', `${site}/blog/autumn`],
    ])('%s within it leads to %s', async (url, page, tab) => {
      const router = await tap({ linkUrl: `${site}/promotion` }, 'ios');
      load({ type: 'loadstart', url });
      // The navigation is started without a promise to wait for, so the address is polled.
      await vi.waitFor(() => expect(router.url).toBe(page));
      expect(tabs()).toEqual(tab ? [tab] : []);
    });
  });
});
