import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as TrendingDestinationsActions from './trending-destinations.actions';
import { TrendingDestinationsService } from './trending-destinations.service';

@Injectable()
export class TrendingDestinationsEffects {
  private readonly trendingDestinationsService = inject(TrendingDestinationsService);

  readonly load$ = requestEffect({
    on: TrendingDestinationsActions.loadTrendingDestinations,
    call: ({ lat, lng }) => this.trendingDestinationsService.getTrendingDestinations('hotels', lat, lng),
    success: (destinations) => TrendingDestinationsActions.loadTrendingDestinationsSuccess({ destinations }),
    failure: TrendingDestinationsActions.loadTrendingDestinationsFailure,
  });
}
