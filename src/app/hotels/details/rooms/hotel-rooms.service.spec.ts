/*
 * Checks that `getRoom` encodes the id in its path and turns a room without a total into an error.
 * Each round subscribes first, which sends the request, and then answers it.
 */
import { HttpParams, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { HotelRoomsService } from './hotel-rooms.service';

it('asks for one room under the id of its hotel, whatever that is, and wants to know its price', () => {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  const ends: unknown[] = [];
  // `../9` has to arrive as `..%2F9`, a single segment of the path.
  const params = new HttpParams({ fromObject: { id: '../9', rid: '0212' } });
  for (const room of [{ total: 472 }, {}]) {
    TestBed.inject(HotelRoomsService)
      .getRoom(params)
      .subscribe({ next: (answer) => ends.push(answer.room), error: () => ends.push('failed') });
    TestBed.inject(HttpTestingController)
      .expectOne(({ url }) => url.endsWith('/api/v1/rooms/..%2F9.json'))
      .flush({ room, meta: {} });
  }
  expect(ends).toEqual([{ total: 472 }, 'failed']);
});
