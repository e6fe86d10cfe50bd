import { TestBed } from '@angular/core/testing';
import type { MapKitInitializationOptions } from '@apple/mapkit-loader';
import { MapkitSdk } from './mapkit.sdk';

const page = globalThis as { mapkit?: object };
const scripts = () => document.querySelectorAll('script[src*="mapkit"]');

/** Ends the loading of the one script that the page waits for. */
async function answer(event: 'load' | 'error'): Promise<string> {
  await vi.waitFor(() => expect(scripts()).toHaveLength(1));
  const [script] = scripts();
  script.dispatchEvent(new Event(event));
  return script.getAttribute('src') ?? '';
}

describe('MapkitSdk', () => {
  const clear = () => {
    delete page.mapkit;
    scripts().forEach((script) => script.remove());
  };
  // A page of another test may have begun to load it.
  beforeEach(clear);
  afterEach(clear);

  it.each([
    ['Apple, with its token', 'token', 'https://cdn.apple-mapkit.com'],
    ['the sandbox, without one', undefined, 'http://localhost'],
  ])('comes from %s, at the second try when the first fails', async (_case, token, origin) => {
    const sdk = TestBed.inject(MapkitSdk);
    const failed = expect(sdk.load(token)).rejects.toThrow();
    expect(await answer('error')).toContain(origin);
    await failed;

    const tokens: string[] = [];
    let authorize!: () => void;
    const mapkit = {
      init({ authorizationCallback }: MapKitInitializationOptions) {
        authorize = () => authorizationCallback?.call(null, (given) => tokens.push(given));
        authorize();
      },
      load: async () => mapkit,
    };
    const renew = vi.fn().mockResolvedValueOnce('next').mockRejectedValue(new Error('offline'));
    const loads = [sdk.load(token, renew), sdk.load(token, renew)];
    await vi.waitFor(() => expect(scripts()).toHaveLength(1));
    page.mapkit = mapkit;
    await answer('load');
    await Promise.all(loads);
    expect(sdk.mapkit).toBe(mapkit);

    authorize();
    await vi.waitFor(() => expect(tokens).toEqual([token ?? '', 'next']));
    authorize();
    await vi.waitFor(() => expect(tokens).toEqual([token ?? '', 'next', token ?? '']));
  });
});
