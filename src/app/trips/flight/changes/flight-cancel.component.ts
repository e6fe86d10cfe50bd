/*
 * Shows the flights about to be given back and returns the member's answer through `dismiss`. It
 * cancels nothing itself: whoever opens it passes the flights in and acts on the boolean that
 * comes out.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { personOutline } from 'ionicons/icons';
import { DateFormatPipe } from '@app/core/dates/date-format.pipe';
import { dismissal, DialogueHeading } from '@app/core/dialogues/dialogue';
import { AirlineMarkComponent } from '@app/core/widgets/airline-mark.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { endsOf } from '@app/trips/flight/flight-itinerary.model';
import { RefundedFlight } from './ticket-change.model';

/** Asks before flights are given back. It names each of them, and who would have flown. */
@Component({
  selector: 'flight-cancel',
  imports: [AirlineMarkComponent, DateFormatPipe, PAGE_PARTS, TranslatePipe],
  templateUrl: './flight-cancel.component.html',
  styleUrl: './flight-cancel.component.scss',
})
export class FlightCancelComponent {
  readonly flights = input.required<readonly RefundedFlight[]>();
  /** True for a yes. */
  readonly dismiss = dismissal<boolean>();

  protected readonly heading = inject(DialogueHeading);
  /**
   * Templates reach only members of their class, so the imported function is held here.
   */
  protected readonly endsOf = endsOf;

  constructor() {
    // Registers the icon under its name, so that the template can use it without loading it from a
    // path.
    addIcons({ personOutline });
  }
}
