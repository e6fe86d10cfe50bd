/*
 * Fetches the rooms of a hotel as a list, or one of them by itself. The single room is checked for
 * its price before it is passed on.
 */
import { HttpClient, HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { HotelsMeta } from '@app/hotels/results/hotel-results.model';
import { Room, RoomsResponse } from './room.model';

/** Its queries are those of a `RoomSearch`. */
@Injectable({ providedIn: 'root' })
export class HotelRoomsService {
  private readonly http = inject(HttpClient);

  getRooms(params: HttpParams): Observable<RoomsResponse> {
    return this.http.get<RoomsResponse>(apiUrl`/api/v1/rooms.json`, { params }).pipe(needs({}));
  }

  /**
   * The id serves twice: in the path, and with the other params in the query. What `map` throws
   * reaches the subscriber as an error of the observable, in the same way as a failed request.
   */
  getRoom(params: HttpParams): Observable<{ room: Room; meta: HotelsMeta }> {
    return this.http
      .get<{ room: Room; meta: HotelsMeta }>(apiUrl`/api/v1/rooms/${params.get('id') ?? ''}.json`, { params })
      .pipe(
        map((answer) => {
          // 0 says no more than nothing, and nobody should book at an unknown sum.
          if (!answer?.room?.total) throw new Error('The room has no price');
          return answer;
        }),
      );
  }
}
