/*
 * Shows the begin and the end of a trip side by side, with the projected content between them.
 * Each time is split at its space, so "3:00 PM" becomes a large "3:00" and a small "PM". A time
 * without a space leaves the small part empty, and a missing one leaves both empty.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** When a booked trip begins, and when it ends. */
export interface TripTime {
  /** "checkin" */
  label: string;
  /** "3:00 PM" */
  time?: string;
  /**
   * Printed as it is, unlike `label`, which goes through the translation.
   */
  day: string;
}

/** What stands in it goes under the way: `<trip-times [ends]="[checkin, checkout]">4 nights</trip-times>` */
@Component({
  selector: 'trip-times',
  imports: [TranslatePipe],
  host: { class: 'route dated' },
  template: `
    @for (end of ends(); track end.label) {
      @let time = end.time?.split(' ');
      <p>
        {{ end.label | translate }}
        <b class="type-time">
          {{ time?.[0] }}<small> {{ time?.[1] }}</small>
        </b>
        {{ end.day }}
      </p>
      @if ($first) {
        <p class="way"><span class="line"></span><ng-content /></p>
      }
    }
  `,
  styles: `
    :host {
      grid-template-rows: repeat(3, auto);
      row-gap: 0;
      padding-block: 12px;
      border-top: 1px solid var(--ion-border-color);
    }

    /* Both times stand on one level, however many lines the words above them take. */
    p {
      display: grid;
      grid-row: span 3;
      grid-template-rows: subgrid;
    }

    .way {
      display: block;
      align-self: center;
    }

    @container (max-width: 18rem) {
      :host {
        grid-template-columns: auto minmax(0, 1fr) auto;
      }

      .way {
        display: flex;
        grid-area: 4 / 1 / auto / -1;
        margin-top: 12px;
      }
    }

    /* "10:00 утра" */
    b small {
      text-transform: none;
    }
  `,
})
export class TripTimesComponent {
  /**
   * Begin first, then end: the way between them is drawn after the first entry. The two labels
   * must differ, as the loop tracks its entries by them.
   */
  readonly ends = input.required<readonly [TripTime, TripTime]>();
}
