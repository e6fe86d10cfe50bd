/*
 * Puts together the page of one reservation from what `ShownFlightsService` holds: the record, its
 * booking and their requests. Computed signals derive from these the currency, the link to the
 * gateway and the reason of a failure, so they follow whatever arrives later. Once a current
 * record is there, the constructor has two things done: the search form for changing the flights
 * is loaded, and the question for a rating is prepared. The form is first kept in a request of the
 * page's own and goes to the store only while the page is shown.
 */
import { Component, computed, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { _, TranslatePipe } from '@ngx-translate/core';
import { distinctUntilChanged, filter } from 'rxjs';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { OutOfDateComponent } from '@app/core/pages/out-of-date.component';
import { whileShown } from '@app/core/pages/while-shown';
import { BrowserService } from '@app/core/services/browser.service';
import { MessageErrorHandler } from '@app/core/services/message-error.handler';
import { RootPageService } from '@app/core/services/root-page.service';
import { selectInvitedTravelerInfo, selectMember } from '@app/core/store/auth/auth.selectors';
import { findAirline } from '@app/core/store/shared/airlines/airline.model';
import { selectAirlines } from '@app/core/store/shared/shared.selectors';
import { answerOf } from '@app/core/store/outcome.service';
import { OwnRequest } from '@app/core/store/own-request';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import * as FlightSearchFormActions from '@app/flights/search/flight-search-form.actions';
import { FlightResultsService } from '@app/flights/tools/flight-results.service';
import { FlightTrip } from '@app/trips/list/trip.model';
import { ExtendYourBenefitsComponent } from './benefits/extend-your-benefits.component';
import { FlightChangeEndService } from './changes/flight-change-end.service';
import { ListingModifyCancelComponent } from './changes/listing-modify-cancel.component';
import { RefundSelection } from './changes/refund-selection.service';
import { TicketChangesComponent } from './changes/ticket-changes.component';
import { endsOf, FlightItinerary, isListing, isOpen, ItinerarySegment } from './flight-itinerary.model';
import { FlightFollowUpService } from './follow-up/flight-follow-up.service';
import { NeedARoomSlidesComponent } from './hotels/need-a-room-slides.component';
import { FlightNotesComponent } from './notes/flight-notes.component';
import { FlightItinerarySegmentComponent } from './segment/flight-itinerary-segment.component';
import { FlightItinerarySkeletonComponent } from './segment/flight-itinerary-skeleton.component';
import { ShownFlightsService } from './shown-flights.service';

/**
 * Called twice, ahead of time by the constructor and again when the list is opened. The browser
 * loads a module once, so the second call gets the same one.
 */
const loadStandByList = () =>
  import('@app/flights/loads/stand-by/stand-by-list.component').then((m) => m.StandByListComponent);

/** Booked flights, and all that can be done with them. What their card has shown is there before anything has loaded. */
@Component({
  selector: 'orvo-flight-itinerary',
  imports: [
    ExtendYourBenefitsComponent,
    FlightItinerarySegmentComponent,
    FlightItinerarySkeletonComponent,
    FlightNotesComponent,
    ListingModifyCancelComponent,
    NeedARoomSlidesComponent,
    OutOfDateComponent,
    PAGE_PARTS,
    TicketChangesComponent,
    TranslatePipe,
  ],
  providers: [FlightChangeEndService, RefundSelection, ShownFlightsService],
  templateUrl: './flight-itinerary.page.html',
  styleUrl: './flight-itinerary.page.scss',
})
export class FlightItineraryPageComponent {
  private readonly store = inject(Store);
  private readonly dialogues = inject(DialogueService);
  private readonly flightResultsService = inject(FlightResultsService);
  private readonly messageErrorHandler = inject(MessageErrorHandler);
  protected readonly browser = inject(BrowserService);
  protected readonly rootPage = inject(RootPageService);
  protected readonly shown = inject(ShownFlightsService);
  /**
   * Read once, when the page is created; parameters that change later do not reach it.
   */
  private readonly params = inject(ActivatedRoute).snapshot.params;

  /**
   * Parameters of a route are strings, and "false" would be truthy, hence the comparison.
   */
  protected readonly isHistory = this.params['history'] === 'true';
  /** The member has just booked it. */
  protected readonly fromCheckout = !!this.params['fromCheckoutPage'];
  /** What the list has shown of it. */
  protected readonly known = inject(Router).currentNavigation()?.extras.info as FlightTrip | undefined;
  /**
   * `_` returns the key as it is and only marks it for the extraction of texts.
   */
  protected readonly failure = computed(() =>
    this.messageErrorHandler.shownReasonOf(this.shown.request.failure(), _('trips.itinerary_not_loaded')),
  );

  private readonly airlines = this.store.selectSignal(selectAirlines);
  private readonly member = this.store.selectSignal(selectMember);
  private readonly invitedTravelerInfo = this.store.selectSignal(selectInvitedTravelerInfo);
  /** That of the airline by whose benefits they fly. */
  protected readonly currency = computed(() => {
    // With `||` an empty code also passes on to the next one. If the record names MR, the inviting
    // traveler Y4 and the member NV, MR is taken; without a record yet, it is Y4.
    const code =
      this.shown.itinerary()?.authorizationInformation?.transportingAirlineCode ||
      this.invitedTravelerInfo()?.invitedTravelerSelected.airlineCode ||
      this.member()?.airline_code;
    // Until the airlines have loaded the search is in an empty list and gives USD; the signal is
    // computed again when they come.
    return findAirline(this.airlines() ?? [], code)?.currency || 'USD';
  });
  /** Tickets always name the airline. */
  protected readonly cargoLabels = computed(() => {
    // Without a record, or with a ticket, `listed` stays undefined and the answer is false. For a
    // listing the airline of its first flight decides.
    const { pnrDetails } = this.shown.itinerary() ?? {};
    const listed = pnrDetails && isListing(pnrDetails) ? pnrDetails.segments[0] : undefined;
    return !!listed && this.flightResultsService.validateUseCargoText(listed.airlineCode);
  });

  /**
   * Undefined until the booking has been answered, so what reads it must cope with a payment that
   * is not known yet.
   */
  private readonly payment = computed(() => this.shown.booking.answer()?.bookingInfo);
  protected readonly payInAirport = computed(() => {
    // Needs payments that came without methods. Where there are no payments at all it is false, so
    // a booking still loading is not taken for one to be paid at the airport.
    const payments = this.payment()?.payments;
    return !!payments && !payments.methods;
  });
  /** Without open flights there is nothing to issue. */
  protected readonly gatewayUrl = computed(() => {
    // One passenger with an open ticket on one flight is enough, under whichever confirmation
    // code. The link itself is that of the first leg.
    const flights = this.shown.groups().flat();
    const isAnyOpen = flights.some(({ passengers }) => passengers.some(isOpen));
    return isAnyOpen ? this.payment()?.legs?.[0]?.fullGatewayUrl : undefined;
  });
  /** What stands below the link to the gateway waits for it, and is not moved. */
  protected readonly isPaymentKnown = computed(() => {
    // A failure counts as known too, otherwise what waits below the link would never appear after
    // one.
    const { answer, failure } = this.shown.booking;
    return this.shown.request.isOld() || !!(answer() ?? failure());
  });

  /** Who changes a ticket sees other flights without a search page. The API may send the member elsewhere: not from here. */
  private readonly searchForm = new OwnRequest(
    answerOf(
      FlightSearchFormActions.loadFlightSearchFormSuccess,
      FlightSearchFormActions.loadFlightSearchFormFailure,
      FlightSearchFormActions.LoadFlightsSearchFormRedirect,
    ),
  );

  /**
   * `inject` and `toObservable` work only in an injection context, so these subscriptions have to
   * be set up here and not in a later callback.
   */
  constructor() {
    inject(BackgroundService).fetchAhead(loadStandByList);
    const followUps = inject(FlightFollowUpService);
    // One from before changes nothing, and another follows.
    const current = computed(() => (this.shown.request.isCurrent() ? this.shown.itinerary() : undefined));
    // Drops the undefined that `current` gives while there is no current record. Both the form and
    // the rating hang on this stream.
    const itinerary$ = toObservable(current).pipe(filter(Boolean));
    // Not under a search page, which may need the form that is there.
    whileShown(itinerary$)
      .pipe(distinctUntilChanged())
      .subscribe((itinerary) => this.loadSearchForm(itinerary));
    // Not bound to the page being shown: a record that arrives while another page lies above still
    // counts.
    itinerary$.subscribe(() => void followUps.askForRating(this.params));
    // Those flights read it in the store, where the page that lay above may have left another one.
    whileShown(toObservable(this.searchForm.answer).pipe(filter(Boolean))).subscribe((form) =>
      this.store.dispatch(form),
    );
  }

  /**
   * Asks for the search form that fits the record: by the authorization of company business if it
   * has one, otherwise by the tool of a listing or a ticket.
   */
  private loadSearchForm({ authorizationInformation, pnrDetails }: FlightItinerary): void {
    // Without an authorization all three are undefined, and the missing `hash` then selects the
    // plain request below.
    const { hash, employeeNumber, employeeAirlineCode } = authorizationInformation ?? {};
    const own = isListing(pnrDetails) ? 'listing' : 'ticketing';
    const params = {
      toolKey: 'cobus',
      employeeNumber,
      employeeAirline: employeeAirlineCode,
      authorization: hash,
    };
    // Cleared before the request goes out, so that in the meantime the form of another search is
    // not taken for that of this record.
    this.store.dispatch(FlightSearchFormActions.clearFlightSearchForm());
    // A ticket with a hash asks with "cobus" and the parameters of the employee; a listing without
    // one asks with "listing" alone. The key is `toolkey` out here but `toolKey` within the
    // parameters.
    this.searchForm.send(
      FlightSearchFormActions.loadFlightSearchForm(hash ? { toolkey: 'cobus', params } : { toolkey: own }),
    );
  }

  protected openStandByList(segment: ItinerarySegment): void {
    // A copy, so the segment on the page keeps its own date. The list gets the day alone: "Mon 07
    // Jun 27 10:45 AM" becomes "2027-06-07". A missing aircraft type becomes an empty string.
    const inputs = {
      segment: {
        ...segment,
        aircraftType: segment.aircraftType ?? '',
        departureDate: endsOf(segment)[0].day,
      },
      toolKey: this.shown.toolKey(),
    };
    void this.dialogues.open(loadStandByList(), { heading: _('flights.stand_by_list'), inputs });
  }
}
