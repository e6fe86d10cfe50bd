/*
 * Checks what a room is asked for with, and what stays of the member's choices when the room
 * changes. The link is put in place of the route before the service is created, since the service
 * reads it once, while being built. `load` then triggers a request, answers it from its own
 * parameters and waits until the service has settled.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Params } from '@angular/router';
import { Store } from '@ngrx/store';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { Room } from '@app/hotels/details/rooms/room.model';
import { provideTestPage } from '@app/testing/provide-test-page';
import { BookedRoomService } from './booked-room.service';

function open(params: Params = {}) {
  const link = { id: '011H3', roomId: 'R1', checkin: '2027-06-07', checkout: '2027-06-11', ...params };
  TestBed.configureTestingModule({
    providers: [
      provideTestPage(),
      BookedRoomService,
      { provide: ActivatedRoute, useValue: { snapshot: { params: link } } },
    ],
  });
  const user = { member: { currency: 'EUR' }, account: {} };
  TestBed.inject(Store).dispatch(AuthApiActions.loginSuccess({ user }));
  const bookedRoom = TestBed.inject(BookedRoomService);
  /** The API has the room that is asked for. */
  const load = async (ask = () => bookedRoom.loadRoom()) => {
    ask();
    const api = TestBed.inject(HttpTestingController);
    const answer = api.expectOne(({ url }) => url.includes('/rooms/'));
    const { params } = answer.request;
    // The offer takes its currency from the answer, so the one that was asked for is sent back.
    const meta = { summary: { applied_currency_exchange_rate: { to: params.get('currency') } } };
    answer.flush({ room: { room_id: params.get('rid'), total: 400 }, meta });
    await vi.waitFor(() => expect(bookedRoom.isPending()).toBe(false));
    return params;
  };
  return { bookedRoom, load };
}

it("asks in the member's currency, and for the guests that a link has in brackets", async () => {
  // Splitting at the brackets gives '2,5|1', which replaces the '4' of `guests[]`. The link's USD
  // gives way to the member's EUR when the room is loaded.
  const { load } = open({ currency: 'USD', guests: '[2,5|1]', 'guests[]': '4', rooms: '2' });
  const params = await load();
  expect([params.get('currency'), params.getAll('guests[]')]).toEqual(['EUR', ['2,5', '1']]);
});

it('keeps what the member knows of a room at a new rate and while it loads again, not for another one', async () => {
  const { bookedRoom, load } = open();
  await load();
  bookedRoom.acceptPolicy.set(true);
  // The room keeps its id, and `acceptPolicy` is reset by a change of the id, not of the offer.
  bookedRoom.offer.set({ room: { ...bookedRoom.room()!, total: 420 }, currency: 'EUR', resuming: true });
  expect([bookedRoom.acceptPolicy(), bookedRoom.room()?.total]).toEqual([true, 420]);
  await load();
  // The fresh answer makes a new offer, back at 400 and without `resuming`.
  expect([bookedRoom.acceptPolicy(), bookedRoom.offer()]).toEqual([
    true,
    { room: { room_id: 'R1', total: 400 }, currency: 'EUR' },
  ]);
  // The answer repeats the id that was asked for, so R2 at the end also shows that the query had
  // changed before the request.
  await load(() => bookedRoom.replace({ room: { room_id: 'R2' } as Room, currency: 'EUR' }));
  expect([bookedRoom.acceptPolicy(), bookedRoom.room()?.room_id]).toEqual([false, 'R2']);
});
