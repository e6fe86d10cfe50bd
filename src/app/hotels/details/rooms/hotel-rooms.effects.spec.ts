/*
 * Dispatches requests for rooms, answers them through a fake HTTP backend and looks at the actions
 * that end them. `answer` does both steps, after which `ends` holds the outcome. The action
 * between, `setRoomsCredits`, is not recorded, so the tests see where the chain for a list ends
 * and not how it gets there.
 */
import { HttpParams } from '@angular/common/http';
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Actions, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import * as RoomDetailsActions from '@app/hotels/booking/room-details.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import * as HotelRoomsActions from './hotel-rooms.actions';
import { HotelRoomsEffects } from './hotel-rooms.effects';

describe('requests for rooms', () => {
  const ends: Action[] = [];
  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideTestPage(HotelRoomsEffects)] });
    // The tests share this array, and the subscription below pushes into it, so it is emptied in
    // place.
    ends.length = 0;
    const { getRoomsSuccess, getRoomsFailure } = HotelRoomsActions;
    const { getRoomSuccess, getRoomFailure } = RoomDetailsActions;
    TestBed.inject(Actions)
      .pipe(ofType(getRoomsSuccess, getRoomsFailure, getRoomSuccess, getRoomFailure))
      .subscribe((action) => ends.push(action));
  });

  /** Sends it, and answers what it asks for. */
  function answer(request: Action, path: string, body: object | null, status = 200): void {
    TestBed.inject(Store).dispatch(request);
    // The request must be out by the time `dispatch` returns, as `expectOne` doesn't wait.
    TestBed.inject(HttpTestingController)
      .expectOne(({ url }) => url.endsWith(path))
      .flush(body, { status, statusText: String(status) });
  }

  // The slash in the id would change the path if it were not encoded.
  const params = new HttpParams({ fromObject: { id: '../9', rid: '0212' } });
  // The first two count as paid at the hotel, "now" and a missing date don't, hence `index < 2`
  // below.
  const rooms = [{ payment_date: 'checkIn' }, { payment_date: 'later' }, { payment_date: 'now' }, {}];

  it.each<[string, object | null, number, object]>([
    [
      'tells which are paid at the hotel',
      { rooms, meta: {} },
      200,
      HotelRoomsActions.getRoomsSuccess({
        // eslint-disable-next-line @typescript-eslint/no-explicit-any
        rooms: rooms.map((room, index) => ({ ...room, isPayLater: index < 2 })) as any,
        meta: {},
      }),
    ],
    ['passes on that there is no list', { meta: {} }, 200, { type: HotelRoomsActions.getRoomsSuccess.type }],
    ['ends also without an answer', null, 200, { type: HotelRoomsActions.getRoomsFailure.type }],
    [
      'tells why the API has refused',
      { error_code: 'SoldOut' },
      422,
      {
        type: HotelRoomsActions.getRoomsFailure.type,
        error: { status: 422, error: { error_code: 'SoldOut' } },
      },
    ],
  ])('%s', (_case, body, status, end) => {
    answer(HotelRoomsActions.getRooms({ params }), '/api/v1/rooms.json', body, status);
    // Fields that the expected action leaves out are not compared, so the cases with a bare type
    // check how the request ended and nothing more. The array still has to match in length: one
    // request, one end.
    expect(ends).toMatchObject([end]);
  });

  it('ask for one room under the id of its hotel, whatever that is, and want to know its price', () => {
    const path = '/api/v1/rooms/..%2F9.json';
    answer(RoomDetailsActions.getRoom({ params }), path, { room: { total: 472 }, meta: {} });
    // The HTTP request succeeds, but a room without a total ends as a failure.
    answer(RoomDetailsActions.getRoom({ params }), path, { room: {}, meta: {} });
    expect(ends).toMatchObject([
      RoomDetailsActions.getRoomSuccess({ room: { total: 472 } as never, meta: {} }),
      { type: RoomDetailsActions.getRoomFailure.type },
    ]);
  });
});
