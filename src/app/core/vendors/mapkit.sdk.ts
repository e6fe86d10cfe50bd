import { Injectable } from '@angular/core';
import type { MapKit } from '@apple/mapkit-loader';
import { environment } from '@app/core/settings/environment';
import { addScript } from './add-script';
import { loadOnce } from './load-once';

const libraries = ['map', 'annotations'];

const page = globalThis as { mapkit?: MapKit };

type Renew = () => Promise<string | undefined>;

/** Apple's maps. Without a token the sandbox plays them. */
@Injectable({ providedIn: 'root' })
export class MapkitSdk {
  /** There once it has loaded. */
  mapkit!: MapKit;

  /** A token runs out while the app is open; `renew` gives the next. */
  async load(token?: string, renew: Renew = async () => token): Promise<void> {
    await this.start(token, renew);
    // The member may have chosen another since the last map.
    this.mapkit.language = document.documentElement.lang;
  }

  private readonly start = loadOnce(async (token: string | undefined, renew: Renew): Promise<void> => {
    this.mapkit = await (token ? loadFromApple() : loadFromSandbox());
    let next: Renew = async () => token;
    this.mapkit.init({
      authorizationCallback: (done) => {
        void next().then((given = '') => done(given));
        next = () => renew().catch(() => token);
      },
    });
  });
}

async function loadFromApple(): Promise<MapKit> {
  const loader = await import('@apple/mapkit-loader');
  try {
    return await loader.load({ libraries });
  } catch (error) {
    // The loader would wait for the failed script again.
    if (!page.mapkit) document.querySelector('script[src*="mapkit.core.js"]')?.remove();
    throw error;
  }
}

async function loadFromSandbox(): Promise<MapKit> {
  if (!page.mapkit) await addScript(`${environment.apiUrl}/outside/mapkit.js`);
  return page.mapkit!.load!(libraries);
}
