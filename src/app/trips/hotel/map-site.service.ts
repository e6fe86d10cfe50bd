import { inject, Injectable } from '@angular/core';
import { PlatformService } from '@app/core/phone/platform.service';
import { BrowserService } from '@app/core/services/browser.service';
import { environment } from '@app/core/settings/environment';
import { addressOf, HotelItinerary } from './hotel-itinerary.model';

/** Shows the way to a hotel on the map site that the phone knows best. */
@Injectable({ providedIn: 'root' })
export class MapSiteService {
  private readonly browser = inject(BrowserService);
  private readonly isApple = inject(PlatformService).name === 'ios';

  open(stay: HotelItinerary): Promise<void> {
    const { lat, lng } = stay.hotel_content ?? {};
    const isKnown = typeof lat === 'number' && typeof lng === 'number';
    // Without coordinates the site looks for the address.
    const place = isKnown ? `${lat},${lng}` : `${stay.hotel_name}, ${addressOf(stay)}`;
    const { google, apple } = environment.mapSites;
    const query = this.isApple
      ? new URLSearchParams(isKnown ? { ll: place, t: 'm', q: place } : { t: 'm', q: place })
      : new URLSearchParams({ api: '1', query: place });
    return this.browser.openUrl(`${this.isApple ? `${apple}/` : `${google}/maps/search/`}?${query}`);
  }
}
