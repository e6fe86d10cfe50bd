/*
 * Checks how `resultsAfter` folds each event of a stream, or a plain answer, into the results
 * before it.
 */
import { Hotel } from '@app/hotels/card/hotel.model';
import { HotelStreamEvent } from './hotel-results.model';
import { nothingYet, resultsAfter } from './results-so-far';

it('fills in what a stream brings, and knows when no more will come', () => {
  const hotels = [{ id: '011a', images: ['small', 'large'] }, { id: '011b' }] as Hotel[];
  const [page, end] = [true, false].map((isPage): HotelStreamEvent => ({
    hotels,
    closeStream: !isPage,
    initialContentLoad: isPage,
    endContentLoad: true,
  }));
  const meta = { request_info: { keyword: 'Azul' } };

  const first = resultsAfter(nothingYet, { ...page, meta });
  // Until the end, a hotel keeps just its last image, and one without images stays without.
  expect(first.hotels.map(({ images }) => images)).toEqual([['large'], undefined]);
  expect(first).toMatchObject({ meta, isFromStreaming: true, isComplete: false });
  // The end brings the full images but no `meta`, so the earlier one has to survive.
  expect(resultsAfter(first, end)).toEqual({ hotels, meta, isFromStreaming: true, isComplete: true });
  expect(resultsAfter(first, { hotels: [] })).toMatchObject({
    hotels: [],
    isFromStreaming: false,
    isComplete: true,
  });
});
