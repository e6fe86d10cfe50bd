import { inject, Injectable } from '@angular/core';
import { inBackground } from '@app/core/http/background.interceptor';
import { requestEffect } from '@app/core/store/request-effect';
import * as AirportsActions from '@app/core/store/shared/airports/airports.actions';
import { AirportsHelper } from './airports.helper';
import { AirportsService } from './airports.service';

@Injectable()
export class AirportsEffects {
  private readonly airportsService = inject(AirportsService);
  private readonly airportsHelper = inject(AirportsHelper);

  readonly loadAirports$ = requestEffect({
    on: AirportsActions.loadAirports,
    call: () => this.airportsService.getAirports(undefined, inBackground('airports')),
    success: (texts) =>
      AirportsActions.loadAirportsSuccess({ airports: this.airportsHelper.parseAirports(texts) }),
    failure: AirportsActions.loadAirportsFailure,
    forEveryone: true,
  });

  readonly getNearbyAirports$ = requestEffect({
    on: AirportsActions.getNearbyAirports,
    call: ({ coords }) => this.airportsService.getNearbyAirports(coords),
    success: (texts) =>
      AirportsActions.getNearbyAirportsSuccess({ nearbyAirports: this.airportsHelper.parseAirports(texts) }),
    failure: AirportsActions.getNearbyAirportsFailure,
    cutOff: () => AirportsActions.getNearbyAirportsFailure({ error: null }),
  });
}
