/*
 * Loads the stand-by lists of one segment when the dialogue opens and prepares them for the
 * template. The request belongs to the component and calls the service directly, without the
 * actions of the store. What it answers flows through computed signals: `lists` for the
 * passengers, `failure` for the message.
 */
import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { _, TranslatePipe } from '@ngx-translate/core';
import dayjs from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import { inOwnOrder } from '@app/core/dates/date-format.pipe';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { MessageErrorHandler } from '@app/core/services/message-error.handler';
import { OwnRequest } from '@app/core/store/own-request';
import { NoContentComponent } from '@app/core/widgets/no-content.component';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { FlightSegment } from '@app/flights/card/flight.model';
import { FlightResultsService } from '@app/flights/tools/flight-results.service';
import { StandByListService } from './stand-by-list.service';

// Without the plugin dayjs would ignore the format given in `formatDate` and parse "03/05/2019" in
// its own way.
dayjs.extend(customParseFormat);

type StandBySegment = Pick<
  FlightSegment,
  | 'airlineCode'
  | 'flightNumber'
  | 'aircraftType'
  | 'departureAirportCode'
  | 'arrivalAirportCode'
  | 'departureDate'
>;

/** The dialogue with those who wait for a seat of one segment, in the order in which they get one. */
@Component({
  selector: 'stand-by-list',
  imports: [DialogueHeaderComponent, IonSpinner, NoContentComponent, PAGE_PARTS, TranslatePipe],
  templateUrl: './stand-by-list.component.html',
  styleUrl: './stand-by-list.component.scss',
})
export class StandByListComponent implements OnInit {
  private readonly flightResultsService = inject(FlightResultsService);
  private readonly messageErrorHandler = inject(MessageErrorHandler);
  private readonly standByListService = inject(StandByListService);

  readonly segment = input.required<StandBySegment>();
  readonly toolKey = input.required<string>();

  /**
   * The tool key is read when the request is sent, not when this field is set up, as a required
   * input has no value that early.
   */
  protected readonly request = new OwnRequest((params: Record<string, string>) =>
    this.standByListService.getStandbyList(this.toolKey(), params),
  );
  protected readonly failure = computed(() =>
    this.messageErrorHandler.shownReasonOf(this.request.failure(), _('flights.stand_by_list_not_loaded')),
  );
  /**
   * Entries without `passengers` are dropped, whereas an empty array stays as an empty list.
   * Passengers are copied, so the answer itself keeps its dates as they came.
   */
  protected readonly lists = computed(() =>
    (this.request.answer()?.flightLists ?? []).flatMap(({ passengers }) =>
      passengers ? [passengers.map((each) => ({ ...each, dateHire: formatDate(each.dateHire) }))] : [],
    ),
  );
  protected readonly flightNumber = computed(() => this.flightResultsService.getFlightName(this.segment()));

  /**
   * The earliest hook in which the required inputs can be read. It runs once: a segment that
   * changes later isn't asked for.
   */
  ngOnInit(): void {
    const segment = this.segment();
    // The API takes the flight as a query, with airline and number joined: "NV" and "1284" become
    // "NV-1284".
    this.request.send({
      aircraftTypes: segment.aircraftType,
      departures: segment.departureAirportCode,
      arrivals: segment.arrivalAirportCode,
      flightDates: dayjs(segment.departureDate).format('YYYY-MM-DD'),
      flightNumbers: `${segment.airlineCode}-${segment.flightNumber}`,
    });
  }
}

function formatDate(text: string): string {
  // Strict parsing wants the exact form: "03/05/2019" passes, "3/5/2019" doesn't and is shown as
  // it came, with a warning in the console.
  const day = dayjs(text, 'MM/DD/YYYY', true);
  if (day.isValid()) return day.format(inOwnOrder('MMM DD, YYYY'));
  console.warn(`Invalid date format: ${text}. Expected format: MM/DD/YYYY`);
  return text;
}
