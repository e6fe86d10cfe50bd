import { Injectable } from '@angular/core';
import { nightsBetween } from '@app/core/dates/day';
import { isPaidAtHotel, Room } from '@app/hotels/details/rooms/room.model';
import { Hotel, HotelPromotion } from './hotel.model';
import * as propertyId from './property-id';
import { sortRoomsByGroupIndex } from './room-order';
import { shownAmount } from './shown-amount';

/** A chip that narrows a list of rooms. */
export interface RoomFilter {
  name: string;
  icon: string;
  order: number;
  /** The icon is one of the app's own. */
  isOwnIcon?: boolean;
}

/** By the name of what comes with a room. */
const filterMap: Record<string, RoomFilter> = {
  'Pay Later': { name: 'Pay Later', icon: 'time', order: 1 },
  'Free Cancellation': { name: 'Free Cancellation', icon: 'calendar', order: 2 },
  'all-inclusive': { name: 'All Inclusive', icon: 'icon-sandals', order: 3, isOwnIcon: true },
  'Free Wireless Internet': { name: 'Free Wifi', icon: 'wifi', order: 4 },
  'Breakfast Buffet': { name: 'Breakfast Included', icon: 'cafe', order: 5 },
};

/** What screens need to know about ids, rates and rooms of hotels. */
@Injectable({ providedIn: 'root' })
export class HotelHelper {
  readonly blurPropertyId = propertyId.blurPropertyId;
  readonly clearPropertyId = propertyId.clearPropertyId;
  readonly encodeVendorPropertyID = propertyId.encodeVendorPropertyID;
  readonly stripPropertyId = propertyId.stripPropertyId;
  readonly orvoPropertyId = propertyId.orvoPropertyId;
  readonly getSupplierName = propertyId.supplierName;
  readonly sortRoomsByGroupIndex = sortRoomsByGroupIndex;
  readonly isPayLaterRoom = isPaidAtHotel;

  displayRate({ display_rate }: Pick<Hotel, 'display_rate'>): number {
    return display_rate;
  }

  /** The public price a night in whole units, where it is higher. */
  retailRate({ display_rate, retail_rate }: Pick<Hotel, 'display_rate' | 'retail_rate'>): number | null {
    return retail_rate && retail_rate > display_rate ? Math.ceil(retail_rate) : null;
  }

  /** 0.23 is 23 percent. Less than 5 percent is nothing to speak of. */
  percentOff(rate: number, retail?: number | null): number | null {
    if (!retail || retail < 0.01) return null;
    const percent = Math.ceil(100 * (1 - rate / retail)) / 100;
    return percent < 0.05 ? null : percent;
  }

  /** What a card says is saved. */
  savings(hotel: Hotel, applyCredits: boolean): number | null {
    const { display_rate, savings_percent_with_credits } = hotel;
    return shownAmount(
      applyCredits,
      this.percentOff(display_rate, this.retailRate(hotel)),
      savings_percent_with_credits,
    );
  }

  getHotelPromo({ promotions }: Pick<Hotel, 'promotions'>): HotelPromotion | null {
    return promotions?.find(({ key }) => key === 'hbd_exclusive_deal') ?? promotions?.[0] ?? null;
  }

  isPayLater({ payment_option }: Pick<Hotel, 'payment_option'>): boolean {
    return payment_option === 'HotelCollect';
  }

  isBKG({ room_id }: Pick<Room, 'room_id'>): boolean {
    return this.isBKGItinerary(room_id);
  }

  isBKGItinerary(id = ''): boolean {
    return id.startsWith('027');
  }

  /** Neither the hotel nor another site charges the card itself. Only such a room takes stored cards and credits. */
  isPaidHere(room: Room): boolean {
    return !isPaidAtHotel(room) && !this.isBKG(room);
  }

  /** The chips that a list of rooms offers. */
  getRoomFilters(rooms: Room[], hideAllInclusive = false): RoomFilter[] {
    const offered = {
      'Pay Later': rooms.some((room) => this.isPayLaterRoom(room)),
      'Free Cancellation': rooms.some(({ refundable }) => refundable === true),
      'all-inclusive': !hideAllInclusive && rooms.some((room) => this.addsTo(room, 'All Inclusive')),
    };
    return Object.entries(offered)
      .filter(([, isOffered]) => isOffered)
      .map(([key]) => filterMap[key]);
  }

  /** The rooms that match every active chip, by its name. */
  filterRoomsByFilters(rooms: Room[], active: string[], sortWithoutFilters = false): Room[] {
    if (!active.length) return sortWithoutFilters ? sortRoomsByGroupIndex(rooms) : rooms;
    return sortRoomsByGroupIndex(rooms.filter((room) => active.every((name) => this.matches(room, name))));
  }

  /** A guests text as rooms with their people. */
  getRoomsGuests(guests: string): { adults: string; children: string[] }[] {
    if (!guests) return [];
    return guests.split('|').map((room) => {
      const [adults, ...children] = room.split(',');
      return { adults, children };
    });
  }

  typeOfCancellationPolicy(
    room: Pick<Room, 'refundable' | 'free_cancellation_datetime' | 'refundable_verbose'>,
  ): 'Refundable' | 'Partially-Refundable' | 'Non-Refundable' {
    if (room.refundable === true && room.free_cancellation_datetime) return 'Refundable';
    return room.refundable_verbose === 'PARTIALLY REFUNDABLE' ? 'Partially-Refundable' : 'Non-Refundable';
  }

  getNumberOfNights(checkin: string, checkout: string): number {
    return nightsBetween(checkin, checkout);
  }

  private matches(room: Room, name: string): boolean {
    if (name === 'Free Cancellation') return room.refundable === true;
    if (name === 'Pay Later') return this.isPayLaterRoom(room);
    return this.addsTo(room, name);
  }

  private addsTo({ value_add_items }: Room, chip: string): boolean {
    return !!value_add_items?.some(
      ({ name }) => Object.hasOwn(filterMap, name) && filterMap[name].name === chip,
    );
  }
}
