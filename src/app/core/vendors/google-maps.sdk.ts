import { Injectable } from '@angular/core';
import { environment } from '@app/core/settings/environment';

type Libraries = google.maps.ImportLibraryMap;

/** Google's maps and places. Without a key there are none. */
@Injectable({ providedIn: 'root' })
export class GoogleMapsSdk {
  readonly hasKey = !!environment.googlePlacesApiKey;

  private loader?: Promise<typeof import('@googlemaps/js-api-loader')>;

  async load<Name extends keyof Libraries>(library: Name): Promise<Libraries[Name]> {
    this.loader ??= import('@googlemaps/js-api-loader').then((loader) => {
      loader.setOptions({ key: environment.googlePlacesApiKey });
      return loader;
    });
    return (await this.loader).importLibrary(library);
  }
}
