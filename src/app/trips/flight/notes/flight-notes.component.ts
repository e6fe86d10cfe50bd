import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { FlightItinerary, groupsOf, isListing } from '@app/trips/flight/flight-itinerary.model';
import { ListingInstructionsComponent } from './listing-instructions.component';

/** What else there is to know of booked flights: passes that they have used, what is not given back, how to stand by. */
@Component({
  selector: 'flight-notes',
  imports: [ListingInstructionsComponent, TranslatePipe],
  templateUrl: './flight-notes.component.html',
  styleUrl: './flight-notes.component.scss',
})
export class FlightNotesComponent {
  private readonly translate = inject(TranslateService);

  readonly itinerary = input.required<FlightItinerary>();

  /** "2 (Annual Pass) / 1 (Bump Up)" */
  protected readonly passes = computed(() =>
    Object.entries(this.itinerary().ftpUsed ?? {})
      .sort()
      .map(([name, used]) => `${used} (${name})`)
      .join(' / '),
  );
  /** Only a ticket has some, at its first flight. */
  protected readonly instructed = computed(() => {
    const [first] = groupsOf(this.itinerary()).flat();
    return !isListing(this.itinerary().pnrDetails) && first.listingInstructions ? first : undefined;
  });

  /** Only the texts of some airlines have it. */
  protected discountNote(): string {
    const key = 'profile.reservations.flights.no_refund.confirmed_discount';
    const text: string = this.translate.instant(key);
    return text === key ? '' : text;
  }
}
