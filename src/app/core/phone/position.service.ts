import { Injectable } from '@angular/core';
import type { PositionOptions } from '@capacitor/geolocation';
import { Coordinates } from '@app/core/store/shared/airports/coordinates.model';

@Injectable({ providedIn: 'root' })
export class PositionService {
  /** Rejects when the member refuses, and when the phone cannot tell in time. */
  async current(options: Pick<PositionOptions, 'timeout' | 'maximumAge'>): Promise<Coordinates> {
    const { Geolocation } = await import('@capacitor/geolocation');
    const { coords } = await Geolocation.getCurrentPosition(options);
    return { latitude: coords.latitude, longitude: coords.longitude };
  }
}
