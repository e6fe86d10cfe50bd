/*
 * Drives the whole sign-on, from `SsoHelper` through the provider to the hidden browser, against a
 * fake Cordova window. `signOn` starts a login, sends the window's events one after another, and
 * returns what was seen in order, how the window was opened, and whether its listeners are gone.
 * The tests compare that trace for endings, for pages that keep the sign-on going, and for a
 * member who leaves.
 */
import { TestBed } from '@angular/core/testing';
import { PageEvent } from '@app/core/phone/hidden-browser.service';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { environment } from '@app/core/settings/environment';
import { SsoHelper } from './sso.helper';

/**
 * `HA` has only SAML, `DL` only OAuth 2, and `NV` both, so `NV` shows which one wins.
 */
const config = { saml_available_airlines: 'HA NV', oauth2_available_airlines: 'DL NV' };
const { apiUrl } = environment;
const samlStart = `${apiUrl}/sso/new?mobile_request=true&airline=HA`;

/** Starts a single sign-on in a window that sends the given events; tells what the member and the app saw. */
function signOn(airline: string, events: PageEvent[] = [], isPhone = true) {
  const seen: string[] = [];
  const note = (name: string) => (value?: unknown) => void seen.push(value ? `${name} ${value}` : name);
  // Listeners are kept by event type and taken out on removal, so an empty map means that nothing
  // listens to the window any more.
  const listeners = new Map<string, (event: PageEvent) => void>();
  const open = vi.fn().mockReturnValue({
    addEventListener: (type: string, listener: () => void) => listeners.set(type, listener),
    removeEventListener: (type: string) => listeners.delete(type),
    show: note('show'),
    hide: note('hide'),
    close: note('close'),
  });
  vi.stubGlobal('cordova', isPhone ? { InAppBrowser: { open } } : undefined);
  TestBed.configureTestingModule({
    providers: [
      { provide: LoadingHelper, useValue: { present: note('overlay'), dismiss: note('no overlay') } },
    ],
  });
  TestBed.inject(SsoHelper).login(airline, config, note('token'), note('error'));
  // A listener removed by an earlier event is no longer found, so later events reach nobody; the
  // row with two token pages therefore sees one token.
  for (const event of events) listeners.get(event.type)?.(event);
  return { seen, opened: open.mock.calls[0], isOver: !listeners.size };
}

const start = (url: string): PageEvent => ({ type: 'loadstart', url });
const stop = (url: string): PageEvent => ({ type: 'loadstop', url });
/**
 * The overlay goes and the window closes before the callback runs, so an ending adds its own entry
 * after these.
 */
const finished = ['overlay', 'no overlay', 'hide', 'close'];

describe('single sign-on', () => {
  it.each([
    ['ha', '/sso/new?mobile_request=true&airline=HA'],
    ['DL', '/oauth2/login?mobile_request=true&airline_code=DL'],
    ['nv', '/oauth2/login?mobile_request=true&airline_code=NV'],
  ])('of %s starts at %s', (airline, address) => {
    expect(signOn(airline).opened).toEqual([
      apiUrl + address,
      '_blank',
      expect.stringMatching(/hidden=yes.*clearcache=yes/),
    ]);
  });

  it.each<[string, PageEvent[], string[]]>([
    [
      'a token when its page begins to load',
      [start(`${apiUrl}/end?sso_token=t1&x=1`)],
      [...finished, 'token t1&x=1'],
    ],
    ['a token when its page has loaded', [stop(`${apiUrl}/end?sso_token=t1`)], [...finished, 'token t1']],
    [
      'only the first token',
      [start(`${apiUrl}/?sso_token=t1`), stop(`${apiUrl}/?sso_token=t1`)],
      [...finished, 'token t1'],
    ],
    ['a page that cannot be loaded', [{ type: 'loaderror', url: samlStart }], [...finished, 'error']],
  ])('ends with %s', (_case, events, seen) => {
    expect(signOn('HA', [start(samlStart), ...events])).toMatchObject({ seen, isOver: true });
  });

  // Each row sends a single event, after which the window is still listened to. Here only a
  // `loadstop` removes the overlay, and it shows the window just for pages outside the API and for
  // the start page. The SAML provider has no refusal pattern, so the error mark is passed over.
  it.each<[string, PageEvent, string[]]>([
    ['the airline asks for a password', stop('https://id.hartlow.example/login'), ['no overlay', 'show']],
    ['the start page itself asks', stop(samlStart), ['no overlay', 'show']],
    ['another host sends a token', start('https://evil.example/?sso_token=t1'), []],
    ['a host only begins like the API', stop(`${apiUrl}.evil.example/?sso_token=t1`), ['no overlay', 'show']],
    ['the token is empty', stop(`${apiUrl}/end?sso_token=`), ['no overlay']],
    ['SAML leads to an error mark', start(`${apiUrl}/end?sso_error=denied`), []],
  ])('goes on when %s', (_case, event, seen) => {
    expect(signOn('HA', [event])).toMatchObject({ seen: ['overlay', ...seen], isOver: false });
  });

  it('ends with an error when OAuth 2 refuses', () => {
    expect(signOn('DL', [start(`${apiUrl}/end?sso_error=denied`)]).seen).toEqual([...finished, 'error']);
  });

  it('ends silently when the member closes the window', () => {
    const exit = { type: 'exit', url: '' } as unknown as PageEvent;
    // The last `no overlay` comes from the end of the page stream, not from a page. `hide` and
    // `close` do not appear, since the provider calls them only for a token or an error.
    expect(signOn('HA', [stop(samlStart), exit])).toMatchObject({
      seen: ['overlay', 'no overlay', 'show', 'no overlay'],
      isOver: true,
    });
  });

  // Without Cordova no window opens, and the error comes before the overlay is ever presented.
  it('fails at once on the web', () => {
    expect(signOn('HA', [], false)).toMatchObject({ seen: ['error'], opened: undefined });
  });
});
