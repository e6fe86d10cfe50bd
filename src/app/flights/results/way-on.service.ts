import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { _, TranslateService } from '@ngx-translate/core';
import { FailedResponse } from '@app/core/http/failed-response';
import { AlertHelper } from '@app/core/services/alert.helper';
import { MessageErrorHandler } from '@app/core/services/message-error.handler';
import { RootPageService } from '@app/core/services/root-page.service';
import { Flight, FlightCartEntry } from '@app/flights/card/flight.model';
import { FlightDetailsResult } from '@app/flights/details/flight-details.component';
import { isRedirect } from '@app/flights/search/form-data/redirect';
import { clearFlights } from './flight-results.actions';
import { SentToResults } from './results-address';
import { SegmentFlightsService } from './segment-flights.service';

/** Where the flights of a segment lead: to the next page of the trip, or back when there are none to choose from. */
@Injectable()
export class WayOnService {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly nav = inject(NavController);
  private readonly rootPage = inject(RootPageService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly messageErrorHandler = inject(MessageErrorHandler);
  private readonly found = inject(SegmentFlightsService);

  /** Where the search was entered, with all that the address of that page says. */
  readonly searchPage = this.openSearchPage() ?? this.found.address.searchPage;

  toNextPage({ redirect, clearForm }: FlightDetailsResult, flight: Flight): void {
    if (clearForm) return this.leaveExpired();
    const { isCobusAdmin, segmentId } = this.found.address;
    const isModification = this.found.isModification();
    const showModifyResults = 'false';
    // Where the address begins with `showModifyResults`, the phone's own back button is dead.
    const params = isModification ? { showModifyResults, isCobusAdmin } : { isCobusAdmin, showModifyResults };
    const state: SentToResults = isModification
      ? { isModification }
      : {
          legs: this.found.legs(),
          searchPage: this.searchPage,
          firstFlight: segmentId === '1' ? inCart(flight) : this.found.firstFlight(),
        };
    void this.router.navigate([redirect, params], { state });
  }

  /** To the flights among which the last one was chosen. After a reload no page lies beneath this one. */
  async backToOthers(): Promise<void> {
    if (!(await this.nav.pop())) this.backToSearch();
  }

  backToSearch(): void {
    this.forgetFlights();
    void this.nav.navigateBack(this.found.isModification() ? '/tabs/trips' : this.searchPage);
  }

  /** For whoever reads them in the store. */
  forgetFlights(): void {
    if (this.found.address.segmentId === '1') this.store.dispatch(clearFlights());
  }

  /** A page that has begun the search is nothing without its flights. Any other one offers to ask again. */
  leaveAfter(failure: FailedResponse): void {
    if (isRedirect(failure)) this.leaveExpired();
    else if (this.found.address.flightSearch) {
      this.backToSearch();
      void this.alertHelper.tellFailure(this.messageErrorHandler.reasonOf(failure));
    }
  }

  /** The API no longer holds the search. */
  private leaveExpired(): void {
    if (this.found.address.flightSearch || this.found.isModification()) this.backToSearch();
    else this.rootPage.open('/flights');
    void this.alertHelper.tellFailure(this.translate.instant(_('session_timeout')));
  }

  /** It comes back as it was left. After a reload nothing of it is left. */
  private openSearchPage(): string | undefined {
    const opener = this.router.currentNavigation()?.previousNavigation?.finalUrl?.toString();
    if (!opener) return undefined;
    const isSearchPage = /^\/flights\/(search|cobus-admin\/search)\b/.test(opener);
    return isSearchPage ? opener : this.found.sent.searchPage;
  }
}

function inCart(flight: Flight): FlightCartEntry {
  const [first, last] = [flight.segments[0], flight.segments[flight.segments.length - 1]];
  return { departs: first.departureAirportCode, arrives: last.arrivalAirportCode, info: flight };
}
