import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { shortDay } from '@app/core/dates/day';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { Flight } from '@app/flights/card/flight.model';
import { FlightSearchParams } from './flight-search-params';
import { readResultsAddress } from './results-address';
import { SegmentFlightsService } from './segment-flights.service';

/** The flights of one segment of a search, for every tool. */
@Component({
  selector: 'flight-results',
  imports: [PAGE_PARTS, TranslatePipe],
  templateUrl: './flight-results.page.html',
  providers: [SegmentFlightsService],
})
export class FlightResultsPageComponent {
  protected readonly found = inject(SegmentFlightsService);
  protected readonly address = readResultsAddress(inject(ActivatedRoute).snapshot.params);
  private readonly flightSearch = new FlightSearchParams();

  private readonly legs = signal(this.address.flightSearch?.legs ?? []);
  private readonly place = Number(this.address.segmentId) - 1;
  protected readonly answer = computed(() => this.found.answer()?.searches);
  protected readonly segment = computed(() => this.answer()?.search.segments[this.address.segmentId]);

  protected readonly city = computed(
    () => this.segment()?.arrivalCity ?? this.legs()[this.place]?.arrival_location,
  );
  protected readonly departureDate = computed(
    () => this.segment()?.flightDate ?? this.legs()[this.place]?.departure_date,
  );
  protected readonly typeOfTrip = computed(() => {
    const count = this.legs().length || Object.keys(this.answer()?.flight_cart ?? {}).length;
    return ['OW', 'RT'][count - 1] ?? 'MC';
  });
  protected readonly flights = computed<readonly Flight[]>(() => this.segment()?.flights ?? []);
  protected readonly shortDay = shortDay;

  constructor() {
    const { toolKey, searchId, segmentId, flightSearch } = this.address;
    if (searchId) void this.found.load(toolKey, searchId, segmentId);
    else if (flightSearch) {
      this.flightSearch.update(flightSearch);
      void this.found.begin(toolKey, this.flightSearch.toHttpParams());
    }
  }
}
