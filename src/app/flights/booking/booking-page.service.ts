import { computed, inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { of, skip } from 'rxjs';
import { whileShown } from '@app/core/pages/while-shown';
import { answerOf } from '@app/core/store/outcome.service';
import { OwnRequest } from '@app/core/store/own-request';
import { FlightSearchResult } from '@app/flights/card/flight.model';
import { selectSearch } from '@app/flights/store/flight.selectors';
import { BookingTool } from './booking-page.model';
import * as FlightCheckoutActions from './flight-checkout.actions';

/** The flights that the address names: what the API offers for them, and asks of whoever books them. */
@Injectable()
export class BookingPageService {
  private readonly address = inject(ActivatedRoute).snapshot.params;
  readonly searchId: string = this.address['searchId'];
  readonly isCobusAdmin =
    this.address['toolKey'] === 'cobus_admin' || this.address['isCobusAdmin'] === 'true';
  /** Whoever grants company business books as those who travel on it. */
  readonly toolKey: BookingTool = this.isCobusAdmin ? 'cobus' : this.address['toolKey'];

  /** How these flights were found. After a reload nobody knows. */
  readonly search = this.heldSearch();
  /** Under which they are booked. */
  readonly bookingId = this.search?.ifc_id || this.searchId;

  readonly request = new OwnRequest(
    answerOf(FlightCheckoutActions.getBookingSuccess, FlightCheckoutActions.getBookingFailure),
  );
  readonly locals = computed(() => this.request.answer()?.data.locals);
  readonly info = computed(() => this.locals()?.page_info);
  readonly config = computed(() => this.info()?.config ?? {});
  readonly legs = computed(() => this.info()?.flightInfo?.legs ?? this.info()?.legs ?? []);
  /** Unless the API has nothing to book, and the member is led away. */
  readonly canTryAgain = computed(() => {
    const failed = this.request.failure();
    return !!failed && !failed.error?.isTimeoutSession && failed.error?.redirect !== 'back';
  });

  /** With which the API was asked last. */
  private params = {};

  constructor() {
    this.ask();
    // On the pages above this one the search may have got other flights, or may have been booked.
    whileShown(of(null))
      .pipe(skip(1))
      .subscribe(() => this.ask());
  }

  /** With another allotment the fares are others. */
  load(allotment?: string): void {
    this.params = allotment === undefined ? {} : { allotment_selected: allotment };
    this.ask();
  }

  private ask(): void {
    const { toolKey: toolkey, searchId, params } = this;
    this.request.send(FlightCheckoutActions.getBooking({ toolkey, searchId, params }));
  }

  /** Another search may have taken its place in the store. */
  private heldSearch(): FlightSearchResult | undefined {
    const search = inject(Store).selectSignal(selectSearch)();
    return [search?.id, search?.ifc_id].includes(this.searchId) ? search : undefined;
  }
}
