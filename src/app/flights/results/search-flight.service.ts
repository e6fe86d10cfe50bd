import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { Observable, of } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { lookUp } from '@app/core/http/look-up';
import { needs } from '@app/core/http/needs';
import { selectTravelerParams } from '@app/core/store/auth/auth.selectors';
import { AvailabilityCheckResult, FlightSelectionsPage } from '@app/flights/card/flight.model';
import { failRedirected } from '@app/flights/search/form-data/redirect';

interface ChangeFlightDateRequest {
  /** "YYYY-MM-DD" */
  flight_date: string;
  showModifyResults: 'true';
}

export interface SelectFlightRequest {
  /** "PS": positive space. "SA": space available. */
  entitlement: string;
  route_id: string;
  /** "Y": economy. "F": first or business. */
  service_class: string;
}

export interface SelectFlightResponse {
  /** The page that is next: the flights of the next segment, or the checkout. */
  redirect: string;
}

/**
 * From a search to a chosen flight. The API answers for a search that it no longer holds with the way to a new one: the
 * flights and the days of such a search fail, with that `redirect`.
 * Nothing is booked on the way: whoever gets no answer can do the same again.
 */
@Injectable({ providedIn: 'root' })
export class SearchFlightService {
  private readonly http = inject(HttpClient);
  private readonly travelerParams = inject(Store).selectSignal(selectTravelerParams);

  search(toolKey: string, params: object): Observable<{ search_id: string }> {
    return this.http
      .post<{ search_id: string }>(
        apiUrl`/flights/${toolKey}/searches.json`,
        { ...params, ...this.travelerParams() },
        lookUp(),
      )
      .pipe(needs({ search_id: true }));
  }

  /** The flights of one segment. */
  getFlights(toolKey: string, searchId: string, segmentId: string): Observable<FlightSelectionsPage> {
    return this.http
      .get<FlightSelectionsPage>(
        apiUrl`/flights/${toolKey}/searches/${searchId}/segments/${segmentId}/selections/new.json`,
        { params: this.travelerParams() },
      )
      .pipe(failRedirected(), needs({ search: { request: true, segments: true } }));
  }

  changeDate(
    toolKey: string,
    searchId: string,
    segmentId: string,
    params: ChangeFlightDateRequest,
  ): Observable<unknown> {
    return this.http
      .put(
        apiUrl`/flights/${toolKey}/searches/${searchId}/segments/${segmentId}.json`,
        { ...params, ...this.travelerParams() },
        lookUp(),
      )
      .pipe(failRedirected());
  }

  selectFlight(
    toolKey: string,
    searchId: string,
    segmentId: string,
    params: SelectFlightRequest,
  ): Observable<SelectFlightResponse> {
    return this.http
      .post<SelectFlightResponse>(
        apiUrl`/flights/${toolKey}/searches/${searchId}/segments/${segmentId}/selections.json`,
        { ...params, ...this.travelerParams() },
        lookUp(),
      )
      .pipe(needs({ redirect: true }));
  }

  /** Whether the seats behind these load keys can be chosen. */
  checkAvailability(toolKey: string, keys: string[]): Observable<AvailabilityCheckResult> {
    return this.check(apiUrl`/flights/${toolKey}/check_available.json`, keys);
  }

  /** Whether enough of them are free. */
  checkFlightLoadAvailability(toolKey: string, keys: string[]): Observable<AvailabilityCheckResult> {
    return this.check(apiUrl`/flights/${toolKey}/check_flight_load_availability.json`, keys);
  }

  private check(url: string, keys: string[]): Observable<AvailabilityCheckResult> {
    if (!keys.length) return of({ isAvailable: true });
    const params = { load_keys_base64: btoa(keys.join('|')) };
    return this.http.get<AvailabilityCheckResult>(url, { params }).pipe(needs({}));
  }
}
