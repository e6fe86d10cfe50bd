import { HttpParams } from '@angular/common/http';

/** What the API is asked for: the rooms of a hotel, or one of them. */
export class RoomSearch {
  id = '';
  hotel_service_id?: string;
  checkin = '';
  checkout = '';
  rooms?: string;
  currency?: string;
  /** "true" or anything else. */
  businessTrip?: string;
  bt_token?: string;
  destination?: string;
  roomId?: string;
  /** See `parseGuestsParam`; it may stand in brackets, or percent-encoded. */
  'guests[]'?: string;
  features?: string;
  accommodationTypes?: string;

  /** Takes the fields of a search; whatever else an address has passes by. */
  update(fields: Record<string, unknown>): void {
    for (const name of searchFields) if (name in fields) Object.assign(this, { [name]: fields[name] });
  }

  toHttpParams(): HttpParams {
    const isBusiness = this.businessTrip === 'true';
    const query = {
      id: this.hotel_service_id || this.id,
      checkin: this.checkin,
      checkout: this.checkout,
      rooms: this.rooms || '1',
      currency: this.currency || 'USD',
      ...(isBusiness && { trip_reason: 'business', bt_token: this.bt_token ?? '' }),
      ...(this.destination && { destination: this.destination }),
      ...(this.roomId && { rid: this.roomId }),
      'guests[]': plainGuests(this['guests[]']).split('|'),
      ...(this.features && { features: this.features }),
      ...(this.accommodationTypes && { 'accommodation_types[]': this.accommodationTypes }),
    };
    return new HttpParams({ fromObject: query });
  }
}

const searchFields = [
  'id',
  'hotel_service_id',
  'checkin',
  'checkout',
  'rooms',
  'currency',
  'businessTrip',
  'bt_token',
  'destination',
  'roomId',
  'guests[]',
  'features',
  'accommodationTypes',
] as const satisfies (keyof RoomSearch)[];

const plainGuests = (text?: string) => (text ? decodeURIComponent(text).replace(/[[\]]/g, '') : '1');
