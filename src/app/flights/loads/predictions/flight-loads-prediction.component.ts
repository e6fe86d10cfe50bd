/*
 * Takes the newest load of a cabin from the store, has PredictionService foresee the free seats
 * from it and the segment, and shows the result. It does not ask for loads itself, so something
 * else has to dispatch `getLoad` for the same key. A newer load drops the prediction still under
 * way for the one before.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, filter, map, Observable, of, startWith, switchMap } from 'rxjs';
import { selectFeatureFlags } from '@app/core/store/shared/shared.selectors';
import { FlightLoad, FlightSegment } from '@app/flights/card/flight.model';
import { selectFlightLoadsPending } from '@app/flights/store/flight.selectors';
import { newestLoad } from '../newest-load';
import { SeatLoadComponent } from '../seat-load.component';
import { predictionRequest } from './load-prediction.model';
import { PredictionService } from './prediction.service';

/** How many seats of a cabin will be free when the flight leaves, foreseen anew from each load that comes for it. */
@Component({
  selector: 'flight-loads-prediction',
  imports: [SeatLoadComponent, TranslatePipe],
  template: `
    <seat-load
      class="large"
      [text]="figure() ?? ('not_available' | translate)"
      [isPending]="isLoadPending() || figure() === undefined"
    />
  `,
})
export class FlightLoadsPredictionComponent {
  private readonly store = inject(Store);
  private readonly predictionService = inject(PredictionService);
  private readonly features = this.store.selectSignal(selectFeatureFlags);
  private readonly pendingLoads = this.store.selectSignal(selectFlightLoadsPending);

  readonly segment = input.required<FlightSegment>();
  readonly flightLoadKey = input.required<string>();

  /**
   * While a new load is on its way `figure` still belongs to the old one, so this marks it as
   * pending.
   */
  protected readonly isLoadPending = computed(() => !!this.pendingLoads()?.[this.flightLoadKey()]);
  /** Undefined while it is on its way, null when there is none. */
  protected readonly figure = toSignal(
    toObservable(newestLoad(this.flightLoadKey)).pipe(
      filter((load) => !!load),
      switchMap((load) => this.predict(load).pipe(startWith(undefined))),
    ),
  );

  private predict(load: FlightLoad): Observable<string | null> {
    // Read when a load comes, so a flag that changes later counts from the next load on. Without
    // flags it is v1. The same version shapes the request and goes with the call.
    const version = this.features()?.includes('flight_load_predictions_v2') ? 'v2' : 'v1';
    const request = predictionRequest(this.segment(), load, version);
    // Null, not undefined: the template then says that nothing is available instead of waiting on.
    if (!request) return of(null);
    // One request goes in, so the first prediction is the one: 9 seats of 150 give "9 of 150". An
    // empty answer throws in `map` and ends as null, like a failed call. Uncaught, the error would
    // end `figure` for later loads too.
    return this.predictionService.getFlightLoadPredictions([request], version).pipe(
      map(([prediction]) => `${prediction.available_seats} of ${prediction.total_seats_requested}`),
      catchError(() => of(null)),
    );
  }
}
