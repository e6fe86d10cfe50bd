import { HttpParams } from '@angular/common/http';
import { computed, inject, Injectable, linkedSignal } from '@angular/core';
import { ActivatedRoute, Params } from '@angular/router';
import { Store } from '@ngrx/store';
import { selectMemberCurrency } from '@app/core/store/auth/auth.selectors';
import { LastingRequest } from '@app/core/store/lasting-request';
import { OwnRequest } from '@app/core/store/own-request';
import { HotelDetailsParams, mapParams } from '@app/hotels/details/hotel-details-params';
import { HotelDetails } from '@app/hotels/details/hotel-details.model';
import { HotelDetailsService } from '@app/hotels/details/hotel-details.service';
import { HotelRoomsService } from '@app/hotels/details/rooms/hotel-rooms.service';
import { Room } from '@app/hotels/details/rooms/room.model';
import { currencyOf } from '@app/hotels/results/hotel-results.model';
import { RoomSearch } from './room-search.model';

/** A room at the rate at which the API gives it. */
export interface RoomOffer {
  room: Room;
  /** Of all its amounts, and of a booking at them. */
  currency: string;
  /** The member has accepted this rate after another one. */
  resuming?: boolean;
  /** Holds such a rate. */
  preReservationId?: string;
}

/** The hotel and the room of a checkout. */
@Injectable()
export class BookedRoomService {
  private readonly store = inject(Store);
  private readonly detailsService = inject(HotelDetailsService);
  private readonly roomsService = inject(HotelRoomsService);
  private readonly memberCurrency = this.store.selectSignal(selectMemberCurrency);
  private readonly hotelRequest = new LastingRequest((id: string) => this.detailsService.get(id));
  private readonly roomRequest = new OwnRequest((query: HttpParams) => this.roomsService.getRoom(query));
  private readonly search = new RoomSearch();

  readonly params = readParams(inject(ActivatedRoute).snapshot.params);
  /** The member travels for their company. */
  readonly isBusiness = this.params['businessTrip'] === 'true';

  readonly hotel = this.hotelRequest.answer;
  readonly hotelFailure = this.hotelRequest.failure;

  /** The last one stays while another loads. */
  readonly offer = linkedSignal<RoomOffer | undefined>(() => {
    const { room, meta } = this.roomRequest.answer() ?? {};
    return room && { room, currency: currencyOf(meta) };
  });
  readonly room = computed(() => this.offer()?.room);
  readonly isNonRefundable = computed(() => this.room()?.refundable_verbose === 'NO REFUNDABLE');
  private readonly roomId = computed(() => this.room()?.room_id);
  /** The member knows that this room is. That stays while it loads again. */
  readonly acceptPolicy = linkedSignal({ source: this.roomId, computation: () => false });
  /** Until a room has come it is the one in which rooms are asked for. */
  readonly currency = computed(() => this.offer()?.currency ?? this.memberCurrency() ?? 'USD');
  readonly isPending = this.roomRequest.pending;
  readonly failure = this.roomRequest.failure;

  constructor() {
    this.search.update(this.params);
  }

  loadHotel(): void {
    const { hotelId, id = '' } = this.params;
    this.hotelRequest.send(hotelId || id);
  }

  /** Where it is still missing, it is asked for again. */
  async findHotel(): Promise<HotelDetails | undefined> {
    if (!this.hotel() && !this.hotelRequest.pending()) this.loadHotel();
    await this.hotelRequest.ended;
    return this.hotel();
  }

  /** The one of the address, or the one that took its place. */
  loadRoom(): void {
    this.search.update({ currency: this.memberCurrency() });
    this.roomRequest.send(this.query());
  }

  /** What is known of it holds no more. */
  loadAnew(): void {
    this.offer.set(undefined);
    this.loadRoom();
  }

  /** The member takes another room, as the list of rooms has it, until it has loaded. */
  replace(offer: RoomOffer): void {
    this.offer.set(offer);
    this.search.update({ roomId: offer.room.room_id });
    this.loadRoom();
  }

  /** What the rooms of the hotel are asked for with. */
  query() {
    return this.search.toHttpParams();
  }
}

/** As the address of the hotel's page, with the room. Some links have the guests in brackets. */
function readParams(link: Params): HotelDetailsParams {
  const inBrackets = String(link['guests'] ?? '').split(/[ [\]]/)[1];
  return mapParams(inBrackets ? { ...link, 'guests[]': inBrackets } : link);
}
