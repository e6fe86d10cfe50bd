import { inject, Injectable, linkedSignal } from '@angular/core';
import { isOpen, ItineraryPassenger, ItinerarySegment } from '@app/trips/flight/flight-itinerary.model';
import { ShownFlightsService } from '@app/trips/flight/shown-flights.service';
import { RefundedFlight } from './ticket-change.model';

/** Such a flight can only be given back for all its passengers at once. */
const isIndivisible = ({ iet, noSplit }: ItinerarySegment) => !!(iet || noSplit);

/** Whose flights are ticked to be given back. It goes with the record. The page provides it. */
@Injectable()
export class RefundSelection {
  private readonly shown = inject(ShownFlightsService);
  /** Each belongs to one flight of the record. */
  private readonly ticked = linkedSignal<unknown, readonly ItineraryPassenger[]>({
    source: this.shown.itinerary,
    computation: () => [],
  });

  /** Whether there is a box. While the reservation is locked, it is disabled. */
  canTick(segment: ItinerarySegment, passenger: ItineraryPassenger): boolean {
    return !!this.shown.ticketConfig()?.showCancel && isOpen(passenger) && !isIndivisible(segment);
  }

  isTicked(passenger: ItineraryPassenger): boolean {
    return this.ticked().includes(passenger);
  }

  /** Takes what is still open of the journey to which the flight belongs. A traveler is taken out everywhere. */
  tick(
    group: readonly ItinerarySegment[],
    segment: ItinerarySegment,
    { passengerId }: ItineraryPassenger,
    isTicked: boolean,
  ): void {
    const isOwn = (passenger: ItineraryPassenger) => passenger.passengerId === passengerId;
    const journey = group.filter(
      (other) =>
        other === segment ||
        ((segment.groupAmount ?? 1) > 1 &&
          other.groupAmount === segment.groupAmount &&
          other.segmentGroup === segment.segmentGroup),
    );
    const open = journey.flatMap(({ passengers }) => passengers.filter(isOwn).filter(isOpen));
    this.ticked.update((ticked) =>
      isTicked ? [...new Set([...ticked, ...open])] : ticked.filter((passenger) => !isOwn(passenger)),
    );
  }

  /**
   * What is given back by the button of a group: all that is ticked, and its own flights that can't be divided. Such a
   * flight can also lie on a ticked journey: then it is given back for everybody, whichever button it is.
   */
  flightsWith(group: readonly ItinerarySegment[]): RefundedFlight[] {
    const ticked = this.ticked();
    return this.shown
      .groups()
      .flat()
      .map((segment) => {
        const isTicked = (passenger: ItineraryPassenger) => ticked.includes(passenger);
        const isWhole =
          isIndivisible(segment) && (group.includes(segment) || segment.passengers.some(isTicked));
        const passengers = segment.passengers.filter(isWhole ? isOpen : isTicked);
        return { segment, passengers };
      })
      .filter(({ passengers }) => passengers.length);
  }
}
