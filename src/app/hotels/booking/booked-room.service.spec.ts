import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { provideState } from '@ngrx/store';
import { HotelRoomsEffects } from '@app/hotels/details/rooms/hotel-rooms.effects';
import { Room } from '@app/hotels/details/rooms/room.model';
import { hotelFeatureKey, hotelReducers } from '@app/hotels/store/hotel.reducer';
import { provideTestPage } from '@app/testing/provide-test-page';
import { BookedRoomService } from './booked-room.service';

it('who has accepted that a room is non-refundable has done so at its new rate too, not for another room', async () => {
  const params = { id: '011H3', roomId: 'King', checkin: '2099-06-08', checkout: '2099-06-12' };
  TestBed.configureTestingModule({
    providers: [
      provideTestPage(HotelRoomsEffects),
      provideState(hotelFeatureKey, hotelReducers),
      { provide: ActivatedRoute, useValue: { snapshot: { params } } },
      BookedRoomService,
    ],
  });
  const booked = TestBed.inject(BookedRoomService);
  const load = async (room_id: string) => {
    booked.loadRoom(room_id);
    const room = { room_id, hotel_id: '021H3', total: 400 } as Room;
    TestBed.inject(HttpTestingController)
      .expectOne(({ url }) => url.endsWith('/rooms/011H3.json'))
      .flush({ room });
    await vi.waitFor(() => expect(booked.room()?.room_id).toBe(room_id));
  };

  await load('King');
  booked.acceptPolicy.set(true);
  booked.accept(booked.offerAt({ total: 420 }, 'token'));
  expect([booked.room()?.total, booked.acceptPolicy()]).toEqual([420, true]);
  await load('Queen');
  expect(booked.acceptPolicy()).toBe(false);
});
