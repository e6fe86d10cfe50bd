import { Injectable } from '@angular/core';
import type { MapKit } from '@apple/mapkit-loader';
import { environment } from '@app/core/settings/environment';
import { addScript } from './add-script';
import { loadOnce } from './load-once';

const libraries = ['map', 'annotations'];

const page = globalThis as { mapkit?: MapKit };

/** Apple's maps. Without a token the sandbox plays them. */
@Injectable({ providedIn: 'root' })
export class MapkitSdk {
  /** There once it has loaded. */
  mapkit!: MapKit;

  async load(token?: string): Promise<void> {
    await this.start(token);
    // The member may have chosen another since the last map.
    this.mapkit.language = document.documentElement.lang;
  }

  private readonly start = loadOnce(async (token?: string): Promise<void> => {
    this.mapkit = await (token ? loadFromApple() : loadFromSandbox());
    this.mapkit.init({ authorizationCallback: (done) => done(token ?? '') });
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
  await addScript(`${environment.apiUrl}/outside/mapkit.js`);
  return page.mapkit!.load!(libraries);
}
