import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { map, merge, Observable, Subject, switchMap, tap } from 'rxjs';
import { InvitedTravelerService } from '@app/account/member/invited-traveler.service';
import { apiUrl } from '@app/core/http/api-url';
import { asFailedResponse, wasNotSent } from '@app/core/http/failed-response';
import { needs } from '@app/core/http/needs';
import { environment } from '@app/core/settings/environment';
import { selectTravelerParams } from '@app/core/store/auth/auth.selectors';
import { LastAnswers } from '@app/core/store/last-answers';
import { bookFlightFailure, bookFlightSuccess } from '@app/flights/booking/flight-checkout.actions';
import { bookHotelFailure, bookHotelSuccess } from '@app/hotels/booking/hotel-checkout.actions';
import { CarItinerary } from './car/car-itinerary.model';
import { ModifyAuthorization, SegmentCancellation } from './flight/changes/ticket-change.model';
import { FlightBooking } from './flight/flight-booking.model';
import { FlightItinerary, flightName, groupsOf } from './flight/flight-itinerary.model';
import { HotelItinerary, HotelRoomConfirmation } from './hotel/hotel-itinerary.model';
import { CarTrip, FlightTripGroup, HotelTrip, InsuranceTrip } from './list/trip.model';

type Kind = 'future' | 'past' | 'history';

/** The API calls a list by when its trips are. */
const listOf = (kind: Kind) => (kind === 'future' ? 'reservations' : 'history_reservations');

/** What the member has booked. */
@Injectable({ providedIn: 'root' })
export class ReservationsService {
  private readonly http = inject(HttpClient);
  private readonly invitedTravelerService = inject(InvitedTravelerService);
  private readonly travelerParams = inject(Store).selectSignal(selectTravelerParams);
  private readonly lastAnswers = inject(LastAnswers);
  private readonly news = new Subject<string>();

  /**
   * Names each reservation that was changed, cancelled or booked, or may have been: "car 60001". Of new stays and flights
   * only the kind is told. Whoever shows the reservation, or a list, asks for it anew.
   */
  readonly changes$ = merge(
    this.news,
    inject(Actions).pipe(
      ofType(bookHotelSuccess, bookHotelFailure),
      map(() => 'hotel'),
    ),
    inject(Actions).pipe(
      ofType(bookFlightSuccess, bookFlightFailure),
      map(() => 'flight'),
    ),
  );

  /** What was known of a reservation doesn't hold any more, whoever has changed it. */
  noteChange(reservation: string): void {
    this.lastAnswers.forget(reservation);
    this.news.next(reservation);
  }

  /** Perhaps nothing has changed: what was known of it can still be read. */
  noteAttempt(reservation: string): void {
    this.news.next(reservation);
  }

  /** A page of a list, from 1 on, as are the others. */
  getHotelReservations(kind: 'future' | 'past', page: number): Observable<HotelTrip[]> {
    return this.page(apiUrl`/api/v2/hotels/reservations.json`, listOf(kind), {
      ...this.listParams(kind, page),
      ...(kind === 'future' && { segment: kind }),
    });
  }

  getCarsReservations(kind: 'future' | 'history', page: number): Observable<CarTrip[]> {
    return this.page(apiUrl`/api/v2/cars_reservations.json`, listOf(kind), {
      [kind]: true,
      show_all: true,
      page_number: page,
      page_size: environment.tripsPageSize,
    });
  }

  /** Of all tools. The answer waits until it is known who has invited the member: it depends on that. */
  getFlightReservations(kind: 'future' | 'history', page: number): Observable<FlightTripGroup[]> {
    return this.invitedTravelerService.travelerId().pipe(
      switchMap((invited_traveler_id) =>
        this.http.get<Record<string, FlightTripGroup[]>>(apiUrl`/api/v2/flights/reservations_v2.json`, {
          params: {
            ...this.listParams(kind, page),
            ...(invited_traveler_id && {
              invited_traveler_id,
              show_all: false,
              ignore_shared_itineraries: 'null',
            }),
          },
        }),
      ),
      needs({ [listOf(kind)]: [] }),
      map((answer) => answer[listOf(kind)]),
    );
  }

  getInsuranceReservations(type: 'hotels' | 'flights', page: number): Observable<InsuranceTrip[]> {
    return this.page(apiUrl`/api/v1/insurance_reservations.json`, `${type}_reservations`, {
      type,
      page_number: page,
      page_size: environment.tripsPageSize,
    });
  }

  private listParams(kind: Kind, page: number) {
    return { page_size: environment.tripsPageSize, page_number: page, [kind]: true, pnr: '' };
  }

  private page<Trip>(url: string, list: string, params: Record<string, string | number | boolean>) {
    return this.http.get<Record<string, { data: Trip[] }>>(url, { params }).pipe(
      needs({ [list]: { data: [] } }),
      map((answer) => answer[list].data),
    );
  }

  getHotelReservation(itineraryId: string): Observable<HotelItinerary> {
    return this.http.get<HotelItinerary>(apiUrl`/api/v1/hotels/itineraries/${itineraryId}.json`).pipe(
      needs({}),
      map((stay) => {
        // It names a stay that can't be shown.
        if (stay.redirect) throw new HttpErrorResponse({ status: 404 });
        return stay;
      }),
    );
  }

  /** `id` is in the long form. Without a room all are cancelled. */
  cancelHotelReservation(id: string, room?: HotelRoomConfirmation): Observable<{ message: string }> {
    return this.http
      .delete<{ message: string }>(apiUrl`/profile/reservations/lodgings/${id}.json`, {
        params: {
          cancel_full_itinerary: room ? '0' : '1',
          room_confirmation: room?.confirmation_number ?? '',
          platform: environment.platform,
        },
      })
      .pipe(needs({ message: true }));
  }

  getCarReservation(reservationId: string): Observable<CarItinerary> {
    return this.http
      .get<CarItinerary>(apiUrl`/api/v1/car_reservations/${reservationId}.json`)
      .pipe(needs({ vehicle: { pick_up_location: {}, drop_off_location: {}, vendor: {} } }));
  }

  cancelCarReservation(reservationId: string): Observable<{ message: string }> {
    return this.http
      .delete<{ message: string }>(apiUrl`/cars/reservations/cancel/${reservationId}.json`)
      .pipe(needs({ message: true }));
  }

  getFlightReservation(toolKey: string, itineraryId: string): Observable<FlightItinerary> {
    return this.invitation().pipe(
      switchMap((params) =>
        this.http.get<FlightItinerary>(apiUrl`/profile/reservations/flights/${toolKey}/${itineraryId}.json`, {
          params,
        }),
      ),
      needs({ pnrDetails: true }),
      map((itinerary) => {
        if (!groupsOf(itinerary).flat().length) throw new Error('The reservation has no flights');
        return itinerary;
      }),
    );
  }

  getBooking(toolKey: string, reservationId: string): Observable<FlightBooking> {
    return this.http
      .get<FlightBooking>(apiUrl`/flights/${toolKey}/bookings/${reservationId}.json`)
      .pipe(needs({}));
  }

  cancelSegments(toolKey: string, cancelations: SegmentCancellation[]): Observable<{ message: string }> {
    return this.invitation().pipe(
      switchMap((invitation) =>
        this.http.delete<{ message: string }>(apiUrl`/profile/reservations/flights/${toolKey}.json`, {
          body: { cancelations, ...invitation },
        }),
      ),
      needs({ message: true }),
    );
  }

  /** Begins a change: the answer leads to the flights that can be chosen. */
  modifyReservation(
    toolKey: string,
    reservationId: string,
    pnr: string,
    authorization?: ModifyAuthorization,
  ): Observable<{ redirect: string }> {
    return this.invitation().pipe(
      switchMap((invitation) =>
        this.http.post<{ redirect: string }>(
          apiUrl`/profile/reservations/flights/${toolKey}/${reservationId}/pnr/${pnr}/start_edit.json`,
          { ...authorization, ...invitation },
        ),
      ),
      needs({ redirect: true }),
    );
  }

  private invitation(): Observable<{ invited_traveler_id?: number }> {
    return this.invitedTravelerService
      .travelerId()
      .pipe(map((id) => (id ? { invited_traveler_id: id } : {})));
  }

  /** Changes a ticket for good: from then on it has the flights that were chosen for it. */
  updateReservation(toolKey: string, itineraryId: string | number): Observable<{ message?: string } | null> {
    const changed = () => this.noteChange(flightName(toolKey, itineraryId));
    return this.http
      .patch<{ message?: string } | null>(
        apiUrl`/profile/reservations/flights/${toolKey}/${itineraryId}.json`,
        this.travelerParams(),
      )
      .pipe(
        tap({
          next: changed,
          // Also when the answer got lost.
          error: (failure) => wasNotSent(asFailedResponse(failure)) || changed(),
        }),
      );
  }

  /** Leaves a ticket as it was. */
  cancelEdit(toolKey: string, itineraryId: string | number): Observable<unknown> {
    return this.http.post(
      apiUrl`/profile/reservations/flights/${toolKey}/${itineraryId}/cancel_edit.json`,
      {},
    );
  }

  cancelListing(id: string): Observable<{ message: string }> {
    return this.http
      .delete<{ message: string }>(apiUrl`/flights/listing/bookings/${id}.json`)
      .pipe(needs({ message: true }));
  }

  /** Leads to the flights among which the listing gets others. */
  modifyListing(id: string): Observable<{ redirect: string }> {
    return this.http
      .get<{ redirect: string }>(apiUrl`/flights/listing/bookings/${id}/edit.json`, {
        params: { listing_id: id, listing_hash: false, commit: 'modify' },
      })
      .pipe(needs({ redirect: true }));
  }
}
