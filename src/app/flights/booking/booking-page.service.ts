import { computed, inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { of, skip } from 'rxjs';
import { whileShown } from '@app/core/pages/while-shown';
import { OwnRequest } from '@app/core/store/own-request';
import { FlightSearchResult } from '@app/flights/card/flight.model';
import { selectSearch } from '@app/flights/store/flight.selectors';
import { BookingTool } from './booking-page.model';
import { FlightBookingService } from './flight-booking.service';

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

  private readonly flightBookingService = inject(FlightBookingService);
  /** With another allotment the fares are others. */
  private allotment?: string;
  readonly request = new OwnRequest(() =>
    this.flightBookingService.get(
      this.toolKey,
      this.searchId,
      this.allotment === undefined ? {} : { allotment_selected: this.allotment },
    ),
  );
  readonly locals = computed(() => this.request.answer()?.locals);
  readonly info = computed(() => this.locals()?.page_info);
  readonly config = computed(() => this.info()?.config ?? {});
  readonly legs = computed(() => this.info()?.flightInfo?.legs ?? this.info()?.legs ?? []);
  /** Unless the API has nothing to book, and the member is led away. */
  readonly canTryAgain = computed(() => {
    const failed = this.request.failure();
    return !!failed && !failed.error?.isTimeoutSession && failed.error?.redirect !== 'back';
  });

  constructor() {
    this.request.send();
    // On the pages above this one the search may have got other flights, or may have been booked.
    whileShown(of(null))
      .pipe(skip(1))
      .subscribe(() => this.request.send());
  }

  load(allotment?: string): void {
    this.allotment = allotment;
    this.request.send();
  }

  /** Another search may have taken its place in the store. */
  private heldSearch(): FlightSearchResult | undefined {
    const search = inject(Store).selectSignal(selectSearch)();
    return [search?.id, search?.ifc_id].includes(this.searchId) ? search : undefined;
  }
}
