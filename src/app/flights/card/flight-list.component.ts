import {
  afterRenderEffect,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  output,
  viewChildren,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { debounceTime, fromEvent, merge } from 'rxjs';
import { FlightCardComponent } from './flight-card.component';
import { Flight } from './flight.model';

/** In milliseconds, after the last movement. */
const REST = 300;
/** More than a screen holds. */
const AT_ONCE = 20;

/**
 * The flights of a search as cards, as many to a row as fit. What stands inside `<flight-list>` comes after the third
 * card, if there is one.
 */
@Component({
  selector: 'flight-list',
  imports: [FlightCardComponent],
  template: `
    @for (flight of shown(); track flight) {
      <flight-card
        role="listitem"
        [flight]="flight"
        [showPricing]="showPricing()"
        [isConfirmedDiscount]="isConfirmedDiscount()"
        (flightCardClicked)="flightCardClicked.emit($event)"
      />
      @if ($index === 2) {
        <ng-content />
      }
    }
  `,
  styleUrl: './flight-list.component.scss',
  host: { class: 'flights', role: 'list' },
})
export class FlightListComponent {
  readonly flights = input.required<Flight[]>();
  readonly showPricing = input(false);
  readonly isConfirmedDiscount = input(false);

  readonly flightCardClicked = output<Flight>();
  /** Those whose cards stand wholly on the screen, each time the list has come to rest. */
  readonly flightsSeen = output<Flight[]>();

  /** Hundreds of cards would keep the first ones waiting. */
  private readonly count = linkedSignal({ source: this.flights, computation: () => AT_ONCE });
  protected readonly shown = computed(() => this.flights().slice(0, this.count()));
  private readonly cards = viewChildren(FlightCardComponent);
  private observer?: IntersectionObserver;

  constructor() {
    afterRenderEffect(() => {
      if (this.count() < this.flights().length)
        setTimeout(() => this.count.update((count) => count + AT_ONCE));
    });
    const scrolls = fromEvent(document, 'scroll', { capture: true, passive: true });
    merge(scrolls, toObservable(this.flights))
      .pipe(debounceTime(REST), takeUntilDestroyed())
      .subscribe(() => this.look());
    inject(DestroyRef).onDestroy(() => this.observer?.disconnect());
  }

  /** Once: an observer that stays would be asked at each frame of a movement. */
  private look(): void {
    this.observer?.disconnect();
    this.observer = new IntersectionObserver((entries, observer) => {
      observer.disconnect();
      const seen = new Set(
        entries.flatMap(({ intersectionRatio, target }) => (intersectionRatio > 0.99 ? target : [])),
      );
      const flights = this.cards().flatMap(({ element, flight }) => (seen.has(element) ? flight() : []));
      if (flights.length) this.flightsSeen.emit(flights);
    });
    for (const { element } of this.cards()) this.observer.observe(element);
  }
}
