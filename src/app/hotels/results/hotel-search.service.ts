import { HttpClient, HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable, startWith } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { HotelSearchResponse, HotelStreamEvent } from './hotel-results.model';

/** In milliseconds: a stream that sends no hotels for so long will not send any. */
const PATIENCE = 20_000;

const initialState: HotelStreamEvent = { closeStream: false, initialContentLoad: null, endContentLoad: null };

/** Asks the API for hotels: for a page of them, or for a stream on which they come as they are found. */
@Injectable({ providedIn: 'root' })
export class HotelSearchService {
  private readonly http = inject(HttpClient);
  private closeOpenStream?: () => void;

  get(params: HttpParams): Observable<HotelSearchResponse> {
    return this.http
      .get<HotelSearchResponse | null>(apiUrl`/api/v3/hotels.json`, {
        params: params.append('user.vw', 'MOBILE_APP'),
      })
      .pipe(map((answer) => ({ ...answer, hotels: Array.isArray(answer?.hotels) ? answer.hotels : [] })));
  }

  /**
   * Ends with the complete answer. One that breaks, falls silent or is closed before fails. The app has one stream at a
   * time: a new one closes the last.
   */
  initStream(params: HttpParams): Observable<HotelStreamEvent> {
    return new Observable<HotelStreamEvent>((listener) => {
      this.stopStream();
      const source = new EventSource(`${apiUrl`/api/v3/stream/hotels.json`}?${params}`);
      const fail = (reason: string) => () => listener.error(new Error(reason));
      const close = fail('The stream was closed');
      let silence = setTimeout(fail('The stream is silent'), PATIENCE);
      this.closeOpenStream = close;
      source.addEventListener('error', fail('The stream broke'));
      source.addEventListener('hotel-list-event', ({ data, lastEventId }) => {
        const event = readEvent(lastEventId, data);
        if (!event) return;
        if (event.hotels) {
          clearTimeout(silence);
          silence = setTimeout(fail('The stream is silent'), PATIENCE);
        }
        listener.next(event);
        if (event.closeStream) listener.complete();
      });
      return () => {
        clearTimeout(silence);
        source.close();
        if (this.closeOpenStream === close) this.closeOpenStream = undefined;
      };
    }).pipe(startWith(initialState));
  }

  stopStream(): void {
    this.closeOpenStream?.();
  }
}

/** The id says what it is: "S:" the first page, "P:" a following one, "E:" the complete answer. */
function readEvent(id: string, data: string): HotelStreamEvent | undefined {
  const isEnd = id.includes('E:');
  const isFirst = id.includes('S:');
  if (!isEnd && !isFirst && !id.includes('P:')) return undefined;
  const answer = JSON.parse(data);
  return {
    ...(isEnd ? answer : { ...answer.body, cache_key: null }),
    closeStream: isEnd,
    initialContentLoad: !isEnd,
    endContentLoad: !isFirst,
  };
}
