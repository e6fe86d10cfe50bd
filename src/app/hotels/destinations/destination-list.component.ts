/*
 * Passes destinations from a page to their cards and hands the user's choice back. It neither
 * loads nor navigates: the page that holds it does both, in answer to the two outputs.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { HotelDestinationCardComponent } from '@app/hotels/card/hotel-destination-card.component';
import { DestinationSearch, HotelDestination } from './hotel-destination.model';

/** Fills a page with destinations to choose from. Where there are none it offers another try. */
@Component({
  selector: 'orvo-destination-list',
  imports: [HotelDestinationCardComponent, NoContentComponent, PAGE_PARTS, TranslatePipe],
  templateUrl: './destination-list.component.html',
  styles: `
    :host {
      display: contents;
    }

    .destinations {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(min(100%, 280px), 1fr));
      gap: 16px;
    }
  `,
})
export class DestinationListComponent {
  /** A translation key. */
  readonly heading = input.required<string>();
  readonly isPending = input.required<boolean>();
  /**
   * Both pages pass an empty array before the first answer, so only `isPending` tells a list still
   * on its way from one that has nothing.
   */
  readonly destinations = input.required<readonly HotelDestination[]>();
  readonly destinationSelected = output<DestinationSearch>();
  /**
   * Carries no value; the page dispatches its load again.
   */
  readonly retry = output();
}
