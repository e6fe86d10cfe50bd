/*
 * Shows one flight in a dialogue, lets the member pick a seat, and passes the choice on to be
 * selected. confirm() meets three outcomes: a selection closes the dialogue with a result, while a
 * failure or a refusal is told in an alert. Drawing goes in two steps that isDrawn separates, so a
 * long flight appears quickly. The facts of a segment and its stand-by list open as further
 * dialogues from here.
 */
import { Component, computed, inject, input, linkedSignal, OnInit, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { alertCircle } from 'ionicons/icons';
import { BackgroundService } from '@app/core/background/background.service';
import { nextTurn } from '@app/core/background/next-turn';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { submission } from '@app/core/forms/submission';
import { FailedResponse } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { MessageErrorHandler } from '@app/core/services/message-error.handler';
import { reports } from '@app/core/services/reports';
import { RootPageService } from '@app/core/services/root-page.service';
import { selectFeatureFlags } from '@app/core/store/shared/shared.selectors';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { tappedItem } from '@app/flights/card/flight-item';
import { Flight, FlightSegment, SegmentDisplay } from '@app/flights/card/flight.model';
import { isBeyondPredictions } from '@app/flights/loads/predictions/load-prediction.model';
import { SelectFlightResponse } from '@app/flights/results/search-flight.service';
import { ToolKey } from '@app/flights/search/flight-search.model';
import { FlightResultsService } from '@app/flights/tools/flight-results.service';
import { FlightsHelper } from '@app/flights/tools/flights.helper';
import { FlightPricingComponent } from './fares/flight-pricing.component';
import { defaultSeat } from './fares/seat-options';
import { SegmentDetailsComponent } from './segment/segment-details.component';
import { FlightSelectionService } from './selection/flight-selection.service';

/**
 * Imported on demand, which keeps the code of these two dialogues out of this one. Each loader
 * serves twice: for fetching ahead and for opening.
 */
const loadInfo = () =>
  import('./info/flight-details-info.component').then((m) => m.FlightDetailsInfoComponent);
const loadStandByList = () =>
  import('@app/flights/loads/stand-by/stand-by-list.component').then((m) => m.StandByListComponent);

/** What the choice of a seat has led to. */
export interface FlightDetailsResult extends SelectFlightResponse {
  /** The API no longer holds the search: nothing was chosen, and only a new search leads on. */
  clearForm?: true;
}

/** The dialogue in which the member looks at a flight and picks a seat on it. Its heading names the way it flies. */
@Component({
  selector: 'orvo-flight-details',
  imports: [
    DialogueHeaderComponent,
    FlightPricingComponent,
    PAGE_PARTS,
    SegmentDetailsComponent,
    TranslatePipe,
  ],
  providers: [FlightSelectionService],
  templateUrl: './flight-details.component.html',
})
export class FlightDetailsComponent implements OnInit {
  readonly flight = input.required<Flight>();
  readonly display = input<SegmentDisplay>();
  readonly toolKey = input<ToolKey>('ticketing');
  readonly searchId = input.required<string>();
  /** "1" is the first. */
  readonly segmentId = input.required<string>();
  readonly isCobusAdmin = input(false);

  private readonly alertHelper = inject(AlertHelper);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly dialogues = inject(DialogueService);
  private readonly flightResultsService = inject(FlightResultsService);
  private readonly flightsHelper = inject(FlightsHelper);
  private readonly messageErrorHandler = inject(MessageErrorHandler);
  private readonly rootPage = inject(RootPageService);
  /**
   * Comes from this component's own providers, so each dialogue has its own instance and shares no
   * state with another.
   */
  private readonly selection = inject(FlightSelectionService);
  private readonly submit = submission();
  readonly dismiss = dismissal<FlightDetailsResult>();

  /**
   * Goes from false to true once and never back, so a flight that changes later is drawn in one
   * go.
   */
  private readonly isDrawn = signal(false);
  /** First comes what fills a screen. The rest follows once that has been drawn. */
  protected readonly segments = computed(() => {
    // Of five segments the first two are drawn at once and all five in the second step. With one
    // or two the slice already holds everything.
    const { segments } = this.flight();
    return this.isDrawn() ? segments : segments.slice(0, 2);
  });
  /**
   * A flight of a single segment shows its seats straight away. A longer one brings them together
   * with the rest of its segments.
   */
  protected readonly hasSeats = computed(() => this.isDrawn() || this.flight().segments.length === 1);

  /** "Y-PS"; empty where there is none to have. */
  protected readonly selectedOption = linkedSignal(() => defaultSeat(this.flight()) ?? '');
  protected readonly travelTime = computed(() =>
    this.flightsHelper.travelTime(this.flight().flightDetailsParams.totTravelTime),
  );
  protected readonly numberOfStopsLabel = computed(() =>
    this.flightResultsService.getNumberOfStopsLabel(this.flight().segments),
  );

  /** Read once: a note that comes later would move what the member reads. */
  private readonly features = inject(Store).selectSignal(selectFeatureFlags)() ?? [];
  /**
   * The features are a plain array and not a signal, so only another flight can change this
   * answer.
   */
  protected readonly showPredictionsAlert = computed(() =>
    isBeyondPredictions(this.features, this.flight().flightDetailsParams.flightDate),
  );

  constructor() {
    addIcons({ alertCircle });
    inject(BackgroundService).fetchAhead(loadStandByList, loadInfo);
    // Not awaited, as a constructor cannot wait. Setting the signal is what brings in the second
    // step.
    void nextTurn().then(() => this.isDrawn.set(true));
  }

  /**
   * By now the inputs are set. In the constructor, logView() would read the required flight before
   * it has a value.
   */
  ngOnInit(): void {
    this.logView();
  }

  protected openInfo(segment: FlightSegment): void {
    // Joins the code and the number with a hyphen, "NV-1284". The facts dialogue relies on that
    // hyphen to split them again for cargo airlines.
    const params = {
      arrival: segment.arrivalAirportCode,
      departure: segment.departureAirportCode,
      flightDate: segment.departureDate,
      flightNumber: `${segment.airlineCode}-${segment.flightNumber}`,
    };
    const inputs = { params, toolKey: this.toolKey() };
    void this.dialogues.open(loadInfo(), { heading: _('flights.flight'), inputs });
  }

  protected openStandByList(segment: FlightSegment): void {
    const inputs = { segment, toolKey: this.toolKey() };
    void this.dialogues.open(loadStandByList(), { heading: _('flights.stand_by_list'), inputs });
  }

  protected async confirm(): Promise<void> {
    // Gathered before anything is sent, so the request carries the seat chosen at the tap even if
    // a signal changes meanwhile. The seat is an empty string where the flight has none to offer.
    const choice = {
      toolKey: this.toolKey(),
      searchId: this.searchId(),
      segmentId: this.segmentId(),
      flight: this.flight(),
      seat: this.selectedOption(),
    };
    const end = await this.submit(() => this.selection.select(choice));
    // No outcome means there is nothing to tell, and the dialogue stays as it is.
    if (!end) return;
    // The outcomes are told apart by the key they carry. What has neither 'selected' nor 'failure'
    // brings a refusal, whose text is shown as it comes.
    if ('selected' in end) await this.dismiss(this.resultOf(end.selected));
    else if ('failure' in end) await this.tellFailure(end.failure);
    else await this.alertHelper.tellFailure(end.refusal, { header: 'Notice', buttons: ['OK'] });
  }

  private resultOf(selected: SelectFlightResponse): FlightDetailsResult {
    // An expired search is known only by where the answer leads. For 'ticketing' that is
    // "/flights/ticketing/searches/new"; it becomes "/flights" with clearForm set. Any other
    // redirect is passed on untouched, and the answer itself is copied, not changed.
    const hasExpired = selected.redirect === `/flights/${this.toolKey()}/searches/new`;
    return hasExpired ? { ...selected, redirect: '/flights', clearForm: true } : { ...selected };
  }

  private async tellFailure(failure: FailedResponse): Promise<void> {
    const alert = await this.alertHelper.tellFailure(this.messageErrorHandler.reasonOf(failure));
    // Without 'back' the dialogue stays open, and the member can choose again.
    if (failure.error?.redirect !== 'back') return;
    // The order matters: the page is switched while the alert and this dialogue are still open,
    // and the dialogue leaves only after the alert has been closed. It ends without a result, so
    // the opener gets no redirect to follow.
    this.rootPage.open('/flights');
    await alert.onDidDismiss();
    await this.dismiss();
  }

  /**
   * Fields are set before ngOnInit runs, so it can be called there although it stands last. The
   * flight is read inside the function, at the time of the call.
   */
  private readonly logView = reports(() =>
    this.analyticsService.logViewItem({
      line_of_business: 'Flights',
      currency: 'USD',
      value: '',
      items: [tappedItem(this.flight(), this.toolKey())],
    }),
  );
}
