import { Injectable } from '@angular/core';
import type { PositionOptions } from '@capacitor/geolocation';
import { firstValueFrom, from, timeout } from 'rxjs';
import { Coordinates } from '@app/core/store/shared/airports/coordinates.model';

/** The time limit of the phone doesn't run while the member is asked for the permission. */
const PATIENCE = 30_000;

@Injectable({ providedIn: 'root' })
export class PositionService {
  /** Rejects when the member refuses, and when the phone cannot tell in time. */
  async current(options: Pick<PositionOptions, 'timeout' | 'maximumAge'>): Promise<Coordinates> {
    const { Geolocation } = await import('@capacitor/geolocation');
    const position$ = from(Geolocation.getCurrentPosition(options)).pipe(timeout(PATIENCE));
    const { coords } = await firstValueFrom(position$);
    return { latitude: coords.latitude, longitude: coords.longitude };
  }
}
