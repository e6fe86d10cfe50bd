import { Component, effect, ElementRef, inject, input, untracked, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { GrowingList } from '@app/core/pages/growing-list';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { TripCardComponent } from './trip-card.component';
import { Trip } from './trip.model';

/** Of whatever trips. */
export type ListToGrow = Pick<GrowingList<unknown>, 'state' | 'isOld' | 'arrivals' | 'grow' | 'renew'>;

/** Where a member without trips finds some. */
export interface TripSearch {
  text: string;
  link: string;
}

/** The trips of one segment. The list grows whenever one sees its end. */
@Component({
  selector: 'orvo-trip-list',
  imports: [IonSkeletonText, IonSpinner, NoContentComponent, PAGE_PARTS, TranslatePipe, TripCardComponent],
  templateUrl: './trip-list.component.html',
  styleUrl: './trip-list.component.scss',
})
export class TripListComponent {
  readonly list = input.required<ListToGrow>();
  /** Its entries as they show. */
  readonly trips = input.required<readonly Trip[]>();
  readonly search = input<TripSearch>();
  /** The page says that these may be out of date. */
  readonly isOutOfDate = input(false);

  protected readonly router = inject(Router);
  private readonly end = viewChild.required<ElementRef<HTMLElement>>('end');

  constructor() {
    // What is hidden has no end to see, so the first page is asked for here.
    effect(() => {
      const list = this.list();
      untracked(() => list.grow());
    });
    effect((onCleanup) => {
      const list = this.list();
      if (list.state() !== 'open') return;
      const sight = new IntersectionObserver(
        (entries) => entries.some(({ isIntersecting }) => isIntersecting) && list.grow(),
      );
      sight.observe(this.end().nativeElement);
      onCleanup(() => sight.disconnect());
    });
  }
}
