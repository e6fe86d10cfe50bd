import { Injectable } from '@angular/core';
import { environment } from '@app/core/settings/environment';
import { loadOnce } from './load-once';

type Libraries = google.maps.ImportLibraryMap;

/** Google's maps and places. Without a key there are none. */
@Injectable({ providedIn: 'root' })
export class GoogleMapsSdk {
  readonly hasKey = !!environment.googlePlacesApiKey;

  private readonly loader = loadOnce(async () => {
    const loader = await import('@googlemaps/js-api-loader');
    loader.setOptions({ key: environment.googlePlacesApiKey, language: document.documentElement.lang });
    return loader;
  });

  async load<Name extends keyof Libraries>(library: Name): Promise<Libraries[Name]> {
    return (await this.loader()).importLibrary(library);
  }
}
