import { HttpClient, HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Action } from '@ngrx/store';
import {
  defer,
  finalize,
  fromEvent,
  map,
  merge,
  mergeMap,
  Observable,
  of,
  Subject,
  takeWhile,
  timeout,
} from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { HotelSearchResponse, HotelStreamEvent } from './hotel-results.model';

/** In milliseconds: a stream that sends no hotels for so long will not send any. */
const PATIENCE = 20_000;

const initialState: HotelStreamEvent = { closeStream: false, initialContentLoad: null, endContentLoad: null };

/** Asks the API for hotels: for a page of them, or for a stream on which they come as they are found. */
@Injectable({ providedIn: 'root' })
export class HotelSearchService {
  private readonly http = inject(HttpClient);
  private readonly stop$ = new Subject<void>();
  /** The action behind each search whose answer nobody waits for any more. */
  readonly dropped$ = new Subject<Action>();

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
    return defer(() => {
      this.stopStream();
      const source = new EventSource(`${apiUrl`/api/v3/stream/hotels.json`}?${params}`);
      const events$ = fromEvent<MessageEvent<string>>(source, 'hotel-list-event');
      const ends$ = merge(fromEvent(source, 'error'), this.stop$);
      return merge(
        ends$.pipe(
          map(() => {
            throw new Error('The stream ended early');
          }),
        ),
        events$.pipe(mergeMap(readEvent), needs({ hotels: [] })),
        of(initialState),
      ).pipe(
        timeout({ each: PATIENCE }),
        takeWhile(({ closeStream }) => !closeStream, true),
        finalize(() => source.close()),
      );
    });
  }

  stopStream(): void {
    this.stop$.next();
  }
}

/** The id says what it is: "S:" the first page, "P:" a following one, "E:" the complete answer. */
function readEvent({ lastEventId: id, data }: MessageEvent<string>): HotelStreamEvent[] {
  const isEnd = id.includes('E:');
  const isFirst = id.includes('S:');
  if (!isEnd && !isFirst && !id.includes('P:')) return [];
  const answer = JSON.parse(data);
  return [
    {
      ...(isEnd ? answer : { ...answer.body, cache_key: null }),
      closeStream: isEnd,
      initialContentLoad: !isEnd,
      endContentLoad: !isFirst,
    },
  ];
}
