/*
 * Calls the API to invite, list and remove co-travelers and to join an itinerary. The class holds
 * no state, and the observables of `HttpClient` are cold: nothing is sent until somebody
 * subscribes. The answer to an invitation is the one that does not go through `needs`; its only
 * field is optional.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import {
  CoTravelerAdded,
  CoTravelerInvitations,
  CoTravelerRemoved,
  CoTravelers,
  ItineraryJoined,
} from './co-traveler.model';

@Injectable({ providedIn: 'root' })
export class ShareItineraryService {
  private readonly http = inject(HttpClient);

  addSharedItinerary(params: CoTravelerInvitations): Observable<CoTravelerAdded> {
    return this.http.post<CoTravelerAdded>(apiUrl`/api/v1/rms_itineraries`, params);
  }

  getCoTravelers(itineraryId: string | number): Observable<CoTravelers> {
    return this.http
      .get<CoTravelers>(apiUrl`/api/v1/rms_itineraries/get_members/${itineraryId}`)
      .pipe(needs({ confirmedMembers: [], pendingMembers: [] }));
  }

  removeCoTravelerFromItinerary(shareItineraryCode: string | number): Observable<CoTravelerRemoved> {
    // The body is empty because the code in the path already says who is to be removed.
    return this.http
      .patch<CoTravelerRemoved>(
        apiUrl`/api/v1/rms_itineraries/remove_from_itinerary/${shareItineraryCode}`,
        {},
      )
      .pipe(needs({ sharedItinerary: {} }));
  }

  /** The member joins the itinerary of a share link. */
  addMemberToItinerary(shareCode: string): Observable<ItineraryJoined> {
    // The share code in the path is all that is sent; callers learn the itinerary's id from the
    // answer.
    return this.http
      .patch<ItineraryJoined>(apiUrl`/api/v1/rms_itineraries/add_member/${shareCode}`, {})
      .pipe(needs({ data: { itineraryId: true } }));
  }
}
