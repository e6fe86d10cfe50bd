import { Hotel } from '@app/hotels/card/hotel.model';
import { HotelSearchResponse, HotelsMeta, HotelStreamEvent } from './hotel-results.model';

/** What a search has found so far. */
export interface ResultsSoFar {
  hotels: Hotel[];
  meta: HotelsMeta | null;
  isFromStreaming: boolean;
  /** No more will come. */
  isComplete: boolean;
}

export const nothingYet: ResultsSoFar = { hotels: [], meta: null, isFromStreaming: false, isComplete: false };

/** An answer's hotels take the place of those before. */
export function resultsAfter(
  before: ResultsSoFar,
  answer: HotelSearchResponse | HotelStreamEvent,
): ResultsSoFar {
  const { hotels = [], meta } = answer;
  const event = 'closeStream' in answer ? answer : undefined;
  return {
    // Before the end of a stream the first picture is not the hotel's.
    hotels: event?.initialContentLoad ? hotels.map(withoutFirstPicture) : hotels,
    meta: meta ?? before.meta,
    isFromStreaming: !!event,
    isComplete: event?.closeStream ?? true,
  };
}

const withoutFirstPicture = (hotel: Hotel): Hotel => ({ ...hotel, images: hotel.images?.slice(1) });
