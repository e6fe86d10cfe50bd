/*
 * Dispatches a request for one load when its key or tool changes and when it is told to ask again,
 * and turns the newest load into a short text. The answer does not come back here directly: it
 * passes through the store, where `isPending` and `load` look it up by load key. Components with
 * the same key therefore share their answers.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, effect, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, filter, Observable, switchAll } from 'rxjs';
import { nextTurn } from '@app/core/background/next-turn';
import { selectTravelerParams } from '@app/core/store/auth/auth.selectors';
import { selectFlightLoadsPending } from '@app/flights/store/flight.selectors';
import * as FlightLoadsActions from './flight-loads.actions';
import { newestLoad } from './newest-load';
import { SeatLoadComponent } from './seat-load.component';

/**
 * Asks how many seats of a cabin are free, and shows it: `<flight-loads [loadKey]="…" toolKey="ticketing" />`. A tap
 * asks again, or whoever it stands with: `[updateOnClick]="false" [updateFlightLoads]="updates"`.
 */
@Component({
  selector: 'flight-loads',
  imports: [NgTemplateOutlet, SeatLoadComponent, TranslatePipe],
  templateUrl: './flight-loads.component.html',
  styleUrl: './flight-loads.component.scss',
  host: { 'aria-live': 'polite' },
})
export class FlightLoadsComponent {
  private readonly store = inject(Store);
  private readonly travelerParams = this.store.selectSignal(selectTravelerParams);
  private readonly allPending = this.store.selectSignal(selectFlightLoadsPending);

  readonly loadKey = input.required<string>();
  readonly toolKey = input.required<string>();
  readonly updateOnClick = input(true);
  /** Each `true` asks again. */
  readonly updateFlightLoads = input<Observable<boolean>>(EMPTY);

  private readonly isAsked = signal(false);
  /**
   * Counts as pending before the first request too, so the turn between a new key and its dispatch
   * does not look like an empty answer.
   */
  protected readonly isPending = computed(() => !this.isAsked() || !!this.allPending()?.[this.loadKey()]);
  protected readonly load = newestLoad(this.loadKey);
  /** "12 of 150". Some airlines tell the share instead: "75% seats available". Undefined where nobody can tell. */
  protected readonly text = computed(() => {
    // Before a load has come the text is empty, not undefined, which is kept for N/A.
    const { value, description } = this.load() ?? { value: '', description: '' };
    if (!value) return description?.replace('seats available', '').replace(' available', '').trim();
    // "12/150" becomes 12 and 150. "N/A" has a slash as well, and without the check below it would
    // read "N of A".
    const [available, capacity = ''] = value.split('/');
    return value === 'N/A' ? undefined : `${available} of ${capacity}`;
  });

  constructor() {
    effect((onCleanup) => {
      // Both are read just to be tracked, so that a change of either asks again. `ask` runs a turn
      // later, outside the effect, so new traveler params alone cause no request.
      this.loadKey();
      this.toolKey();
      // Each run has its own flag. If the key changes again or the component goes before the next
      // turn, the older run asks nothing.
      let isWanted = true;
      onCleanup(() => (isWanted = false));
      this.isAsked.set(false);
      void nextTurn().then(() => isWanted && this.ask());
    });
    // Follows the newest source that was given and leaves the one before. While `updateOnClick` is
    // on, what it emits is ignored.
    toObservable(this.updateFlightLoads)
      .pipe(
        switchAll(),
        filter((isWanted) => isWanted && !this.updateOnClick()),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.ask());
  }

  protected ask(): void {
    this.isAsked.set(true);
    const params = this.travelerParams();
    this.store.dispatch(
      FlightLoadsActions.getLoad({ toolKey: this.toolKey(), loadKey: this.loadKey(), params }),
    );
  }
}
