import type { MapKitInitializationOptions } from 'apple-mapkit';

const folder = new URL('mapkit/', (document.currentScript as HTMLScriptElement).src).href;

/** Plays MapKit JS 6 as far as the app calls it. Like there, maps and annotations come with `load`. */
class MapKit extends EventTarget {
  #isInitialized = false;

  init({ authorizationCallback }: MapKitInitializationOptions): void {
    if (this.#isInitialized) return console.warn('MapKit is initialized already.');
    this.#isInitialized = true;
    authorizationCallback?.call(null, async () => {
      (await import(`${folder}authorization.ts`)).authorize();
      this.dispatchEvent(Object.assign(new Event('configuration-change'), { status: 'Initialized' }));
    });
  }

  async load(): Promise<this> {
    return Object.assign(this, await import(`${folder}library.ts`));
  }
}

Object.assign(window, { mapkit: new MapKit() });
