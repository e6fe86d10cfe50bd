import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** When a booked trip begins, and when it ends. */
export interface TripTime {
  /** "checkin" */
  label: string;
  /** "3:00 PM" */
  time?: string;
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
      padding-block: 12px;
      border-top: 1px solid var(--ion-border-color);
    }

    .way {
      align-self: center;
    }

    /* "10:00 утра" */
    b small {
      text-transform: none;
    }
  `,
})
export class TripTimesComponent {
  readonly ends = input.required<readonly [TripTime, TripTime]>();
}
