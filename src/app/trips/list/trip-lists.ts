import { computed, Directive, inject, signal, Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { TranslatePipe } from '@ngx-translate/core';
import { GrowingList } from '@app/core/pages/growing-list';
import { GrowingListComponent, ListToGrow } from '@app/core/pages/growing-list.component';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { ReservationsService } from '@app/trips/reservations.service';
import { TripListComponent } from './trip-list.component';
import { Trip } from './trip.model';

/** Where a member without trips finds some. */
interface TripSearch {
  text: string;
  link: string;
}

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
  GrowingListComponent,
  IonLabel,
  IonSegment,
  IonSegmentButton,
  NoContentComponent,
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
  protected readonly router = inject(Router);

  /** The label of the segment that shows. */
  protected readonly shown = signal<string | undefined>(undefined);

  constructor() {
    this.reservations.changes$
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.segments.forEach(({ list }) => list.renew()));
  }
}
