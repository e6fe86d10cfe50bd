/*
 * Shows one pending trip as a single button, with its airline, route, booking period and reason
 * for travel. A tap emits the very object that came in, and the parent decides what follows.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DateFormatPipe } from '@app/core/dates/date-format.pipe';
import { AirlineMarkComponent } from '@app/core/widgets/airline-mark.component';
import { UcwordsPipe } from '@app/core/widgets/ucwords.pipe';
import { reasonName } from '@app/flights/search/reason/reason-name';
import { PendingCobusAuthorization } from './pending-authorization.model';

/** A company trip to book. */
@Component({
  selector: 'flight-cobus-pending-authorization-card',
  imports: [AirlineMarkComponent, DateFormatPipe, TranslatePipe, UcwordsPipe],
  template: `
    <button type="button" (click)="select.emit(authorization())">
      <orvo-airline-mark [code]="authorization().tansportingAirlineDesignator" />
      <span>
        <!-- Without its code in brackets. -->
        <small>{{ (authorization().transportingAirline | ucwords).slice(0, -4) }}</small>
        <b>{{ authorization().route }}</b>
        <span>
          {{ 'flights.book_between' | translate }}
          <time>{{ authorization().bookFrom | dateFormat: format }}</time> -
          <time>{{ authorization().bookUntil | dateFormat: format }}</time>
        </span>
        <small>{{ reason() }}</small>
      </span>
    </button>
  `,
  styleUrl: './cobus-pending-authorization-card.component.scss',
})
export class CobusPendingAuthorizationCardComponent {
  /**
   * The template cuts four characters off `transportingAirline`, whatever they are: "(NV)" goes,
   * and a name of four characters or fewer shows nothing.
   */
  readonly authorization = input.required<PendingCobusAuthorization>();
  // eslint-disable-next-line @angular-eslint/no-output-native -- no event of that name lies within
  readonly select = output<PendingCobusAuthorization>();

  /**
   * Without a year: "2027-06-07" is shown as "Mon, Jun 07".
   */
  protected readonly format = 'ddd, MMM DD';
  /**
   * Handed over as a function, since a required input has no value yet while the fields are set
   * up, and reading it then would throw.
   */
  protected readonly reason = reasonName(() => this.authorization().reasonForTravelCode);
}
