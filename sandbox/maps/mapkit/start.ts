import type { MapKitInitializationOptions } from 'apple-mapkit';

const libraries = new URL('mapkit/library.ts', (document.currentScript as HTMLScriptElement).src).href;

/** Plays MapKit JS 6 as far as the app calls it. Like there, maps and annotations come with `load`. */
class MapKit {
  token?: string;

  init({ authorizationCallback }: MapKitInitializationOptions): void {
    if (this.token !== undefined) console.error('MapKit was initialized before.');
    authorizationCallback?.call(null, (token) => (this.token = token));
  }

  async load(): Promise<this> {
    return Object.assign(this, await import(libraries));
  }
}

Object.assign(window, { mapkit: new MapKit() });

export type { MapKit };
