import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { catchError, map, Observable, throwError } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { FailedResponse } from '@app/core/http/failed-response';
import { needs } from '@app/core/http/needs';
import { selectTravelerParams } from '@app/core/store/auth/auth.selectors';
import { BookedFlights, BookingPage } from './booking-page.model';
import { hasFares } from './fares';

/** How all these requests fail once the API has given the search up. */
const lostSearch: FailedResponse = { error: { isTimeoutSession: true } };

/** Whatever else stands in an address has never been the id of a search. */
const isSearchId = (id: string) => /[a-z\d]{32}/i.test(id);

const isNewSearch = (redirect = '') => redirect.split('/')[4] === 'new';

/** The API has broken down, or waited in vain itself: what it was to do may be done. Its words refuse nothing then. */
const withoutOpenEnds = <Answer>() =>
  catchError<Answer, Observable<never>>((failed) => {
    const code = failed.error?.error;
    const isOpen = code && (failed.status >= 500 || /PurchaseEdgeTimeOut|504 Gateway Time/.test(code));
    throw isOpen ? { error: null } : failed;
  });

/** Books the flights that were chosen in a search. */
@Injectable({ providedIn: 'root' })
export class FlightBookingService {
  private readonly http = inject(HttpClient);
  private readonly travelerParams = inject(Store).selectSignal(selectTravelerParams);

  /** Fails with a `redirect` when there is nothing to book. */
  get(toolKey: string, searchId: string, params: { allotment_selected?: string }): Observable<BookingPage> {
    if (!isSearchId(searchId)) return throwError(() => lostSearch);
    return this.http
      .get<BookingPage & { redirect?: string }>(apiUrl`/flights/${toolKey}/searches/${searchId}/book.json`, {
        params: { ...params, ...this.travelerParams() },
      })
      .pipe(
        map((answer) => {
          if (isNewSearch(answer?.redirect)) throw lostSearch;
          if (answer?.redirect) throw { error: answer };
          return answer;
        }),
        needs({ locals: { page_info: { passengers: [], config: true } } }),
        map((page) => {
          const { page_info } = page.locals;
          if (!page_info.passengers.length) throw new Error('The booking page has no passengers');
          if (!hasFares(page_info)) throw new Error('The booking page has no fares');
          return page;
        }),
      );
  }

  /** Any answer that doesn't say how it ended counts as none: the flights may be booked. */
  post(toolKey: string, searchId: string, params: object): Observable<BookedFlights> {
    if (!isSearchId(searchId)) return throwError(() => lostSearch);
    return this.http
      .post<Partial<BookedFlights> & { error?: string }>(
        apiUrl`/flights/${toolKey}/searches/${searchId}/book.json`,
        { ...params, ...this.travelerParams() },
      )
      .pipe(
        map((answer) => {
          if (answer?.error) throw { error: answer };
          if (isNewSearch(answer?.redirect)) throw lostSearch;
          if (!answer?.redirect?.split('/')[4]) throw { error: null };
          return { redirect: answer.redirect };
        }),
        withoutOpenEnds(),
      );
  }

  /** Without an allotment the one that was applied is given up. */
  applyAllotment(toolKey: string, searchId: string, allotment?: string): Observable<{ redirect: string }> {
    if (!isSearchId(searchId)) return throwError(() => lostSearch);
    return this.http
      .post<{
        redirect: string;
      }>(apiUrl`/flights/${toolKey}/searches/${searchId}/segments/apply_allotment.json`, { allotment })
      .pipe(needs({ redirect: true }), withoutOpenEnds());
  }
}
