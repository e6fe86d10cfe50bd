/*
 * Sends a confirmation code off to have its flights changed, or gives back the tickets that are
 * ticked. A refund gathers its flights from the shared selection, asks for consent, sends them,
 * and then tells the answer or lets the reservation show what became of them. A gateway time-out
 * is handled the same way for both and comes before any other report of failure. A refund is
 * logged on success, also when only the reloaded reservation reveals it.
 */
import { Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { FailedResponse } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { reports } from '@app/core/services/reports';
import { RootPageService } from '@app/core/services/root-page.service';
import { SmartlookHelper } from '@app/core/services/smartlook.helper';
import { selectUser } from '@app/core/store/auth/auth.selectors';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { FlightsHelper } from '@app/flights/tools/flights.helper';
import { isOpen, ItinerarySegment } from '@app/trips/flight/flight-itinerary.model';
import { ShownFlightsService } from '@app/trips/flight/shown-flights.service';
import { ReservationsService } from '@app/trips/reservations.service';
import { FlightChangeEndService } from './flight-change-end.service';
import { RefundSelection } from './refund-selection.service';
import { areGivenBack, cancellationsOf } from './ticket-change.model';

/**
 * The dynamic import keeps the question out of this component's own bundle. The constructor and
 * `refund` share this function, and a module that has loaded once is not fetched again.
 */
const loadQuestion = () => import('./flight-cancel.component').then((m) => m.FlightCancelComponent);

/** The API's gateway has waited in vain: nobody knows what became of the request. */
const isGatewayTimeOut = ({ status, error }: FailedResponse) =>
  status === 504 || !!JSON.stringify(error)?.includes('504 Gateway Time');

/** Changes the tickets of a confirmation code, or gives them back. */
@Component({
  selector: 'ticket-changes',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './ticket-changes.component.html',
})
export class TicketChangesComponent {
  private readonly dialogues = inject(DialogueService);
  private readonly translate = inject(TranslateService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly smartlookHelper = inject(SmartlookHelper);
  private readonly rootPage = inject(RootPageService);
  private readonly selection = inject(RefundSelection);
  private readonly user = inject(Store).selectSignal(selectUser);
  private readonly changeEnd = inject(FlightChangeEndService);
  private readonly reservationsService = inject(ReservationsService);
  protected readonly shown = inject(ShownFlightsService);

  /** The flights of the code. */
  readonly group = input.required<readonly ItinerarySegment[]>();

  /**
   * One open ticket among all the flights is enough: a flown flight beside one that reads 'Open
   * Flown' still gives true.
   */
  private readonly isOpen = computed(() => this.group().some(({ passengers }) => passengers.some(isOpen)));
  /**
   * Unlike with a listing, a missing `showModify` means no here, and the user must also be allowed
   * to view flights.
   */
  protected readonly mayModify = computed(
    () => this.isOpen() && this.shown.ticketConfig()?.showModify && FlightsHelper.canViewFlights(this.user()),
  );
  protected readonly mayCancel = computed(() => this.isOpen() && this.shown.ticketConfig()?.showCancel);

  constructor() {
    // The function is handed over uncalled, so building the component does not itself start the
    // import.
    inject(BackgroundService).fetchAhead(loadQuestion);
  }

  protected async modify(): Promise<void> {
    const group = this.group();
    // A single such flight stops the change for the whole code, since the request names the code
    // and not its flights.
    if (group.some(({ iet, carriersPreventModification }) => iet || carriersPreventModification)) {
      void this.alertHelper.showAlertOk(this.translate.instant(_('flights.unmodifiable')), null);
      return;
    }
    // `toolKey` and `itinerary` are signals and are taken out uncalled; they can be called later
    // without `this`.
    const { id: reservationId, toolKey, itinerary } = this.shown;
    const info = itinerary()?.authorizationInformation;
    // Stays undefined where the reservation has no authorization, and is then passed on as such.
    const authorization = info && {
      employee_airline: info.employeeAirlineCode,
      employee_number: info.employeeNumber,
      hash: info.hash,
      transportingAirlineCode: info.transportingAirlineCode,
    };
    const end = await this.shown.request.change(() =>
      this.reservationsService.modifyReservation(toolKey(), reservationId, group[0].pnr, authorization),
    );
    if (!end) return;
    const { answer, failure } = end;
    // `hasTimedOut` also tells the member, so it is asked only after a failure, and true means
    // that nothing more is to be said.
    if (!failure) this.changeEnd.chooseFlights(answer.redirect, { isModifyProcess: true });
    else if (!this.hasTimedOut(failure)) this.changeEnd.tellNotBegun(failure);
  }

  protected async refund(): Promise<void> {
    // Taken once, before the question. The same list is shown, sent and later compared with the
    // reservation, even if the ticks change while the dialogue is open.
    const flights = this.selection.flightsWith(this.group());
    if (!flights.length) {
      void this.alertHelper.presentToast(this.translate.instant(_('error_no_reservation_selected')));
      return;
    }
    const isSure = await this.dialogues.open(loadQuestion(), {
      heading: _('confirmation_modal.refund.title'),
      cssClass: 'sheet',
      breakpoints: [0, 1],
      initialBreakpoint: 1,
      inputs: { flights },
    });
    if (!isSure) return;
    // Marks a confirmed attempt, before it is known whether the refund succeeds.
    void this.smartlookHelper.customEvent('Flights - Cancel Start');
    // The list is flattened to one entry per flight and passenger: two travelers on one flight and
    // one on another make three.
    const end = await this.shown.request.change(() =>
      this.reservationsService.cancelSegments(this.shown.toolKey(), cancellationsOf(flights)),
    );
    if (!end) return;
    const { answer, failure } = end;
    if (!failure) {
      this.logRefund();
      return this.changeEnd.tell(answer.message);
    }
    // Must come before `tellFailure`, or the member would get a second message about the same
    // failure.
    if (this.hasTimedOut(failure)) return;
    // The answer may be true, false or undefined where only some tickets are gone. Only true is
    // logged, so a refund given back in part is not reported as one.
    await this.shown.request.tellFailure(failure, (itinerary) => {
      const isDone = areGivenBack(flights, itinerary);
      if (isDone) this.logRefund();
      return isDone;
    });
  }

  /** If so, the member is told to look at the trips. */
  private hasTimedOut(failure: FailedResponse): boolean {
    if (!isGatewayTimeOut(failure)) return false;
    const reason = this.translate.instant(_('flights.booking.errors.CancelRefundEdgeTimeOut'));
    void this.alertHelper.tellFailure(reason, { backdropDismiss: false });
    // Somebody who has already gone to another page gets the message but is not moved.
    if (this.shown.isShown()) this.rootPage.open('/tabs/trips');
    return true;
  }

  private readonly logRefund = reports(() => {
    const groups = this.shown.groups();
    // The first flight of the first code describes the item. The quantity counts codes, so two
    // codes give 2 however many flights they hold.
    const [[first]] = groups;
    return this.analyticsService.logRefund({
      line_of_business: 'Flights',
      transaction_id: first.pnr,
      items: [
        {
          item_id: `${first.departureAirportCode} - ${first.arrivalAirportCode}`,
          item_name: `${first.departureLocation} - ${first.arrivalLocation}`,
          item_brand: first.airlineCode,
          item_category: `Flight ${this.shown.toolKey()}`,
          item_list_id: first.reservationId,
          item_list_name: 'Flight Search Results',
          quantity: groups.length,
        },
      ],
    });
  });
}
