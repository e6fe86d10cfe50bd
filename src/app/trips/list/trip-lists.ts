import { computed, Directive, inject, signal, Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { TranslatePipe } from '@ngx-translate/core';
import { GrowingList } from '@app/core/pages/growing-list';
import { onNetworkReturn } from '@app/core/pages/on-network-return';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { OutOfDateComponent } from '@app/core/widgets/out-of-date.component';
import { ReservationsService } from '@app/trips/reservations.service';
import { ListToGrow, TripListComponent, TripSearch } from './trip-list.component';
import { Trip } from './trip.model';

/** One of a page's lists. */
export interface TripSegment {
  label: string;
  list: ListToGrow;
  trips: Signal<readonly Trip[]>;
}

/** Without an order the trips stand as the API sends them. */
export function tripSegment<Entry>(
  label: string,
  list: GrowingList<Entry>,
  tripOf: (entry: Entry) => Trip,
  order: (a: Entry, b: Entry) => number = () => 0,
): TripSegment {
  return { label, list, trips: computed(() => [...list.entries()].sort(order).map(tripOf)) };
}

/** What `trip-lists.page.html` is made of. */
export const TRIP_LIST_PARTS = [
  IonLabel,
  IonSegment,
  IonSegmentButton,
  OutOfDateComponent,
  PAGE_PARTS,
  TranslatePipe,
  TripListComponent,
] as const;

/** A page with two lists of trips. Both are there from the start, and keep their place. */
@Directive()
export abstract class TripLists {
  protected abstract readonly heading: string;
  protected abstract readonly segments: readonly TripSegment[];
  protected readonly search?: TripSearch;
  protected readonly reservations = inject(ReservationsService);

  /** The label of the segment that shows. */
  protected readonly shown = signal<string | undefined>(undefined);

  constructor() {
    onNetworkReturn(() =>
      this.segments.map(({ list }) => list).forEach((list) => list.state() === 'failed' && list.grow()),
    );
    this.reservations.changes$
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.segments.forEach(({ list }) => list.renew()));
  }
}
