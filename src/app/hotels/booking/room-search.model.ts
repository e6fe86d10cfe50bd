import { HttpParams } from '@angular/common/http';
import { plainGuestsParam } from '@app/hotels/search/guests-param.model';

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
  /** See `plainGuestsParam`. */
  'guests[]'?: string;
  features?: string;
  accommodationTypes?: string;

  /** Takes the fields of a search. What is missing stays as it was; whatever else an address has passes by. */
  update(fields: Record<string, string | null | undefined>): void {
    for (const name of searchFields) {
      const value = fields[name];
      // Older links have the text "null" for what is missing.
      if (value !== undefined && value !== null && value !== 'null') this[name] = value;
    }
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
      'guests[]': (plainGuestsParam(this['guests[]']) || '1').split('|'),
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
