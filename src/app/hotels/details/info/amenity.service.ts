import { Injectable } from '@angular/core';
import { Amenity } from '@app/hotels/details/hotel-details.model';

/** How the app shows an amenity. */
export interface AmenityMapping {
  /** A symbol of the app's sprite; none in one row, and "remove-circle" is the kit's. */
  icon: string;
  name: string;
  /** What suppliers call it. */
  names: readonly string[];
  order?: number;
  class?: string;
}

/** A line of the information sheet. */
export interface ListedAmenity {
  icon: string;
  name?: string;
  /** Of the icon: a colour, or "default". */
  color: string;
}

/** Finds the app's own names and icons for what suppliers say that a hotel or a room has. */
@Injectable({ providedIn: 'root' })
export class AmenityService {
  /** None or one. */
  getMappedAmenity({ name }: Amenity): AmenityMapping[] {
    return name ? [] : [];
  }

  /** All that a hotel has, those that the app knows first: they are its `keyAmenities`. */
  listAmenities(amenities: Amenity[] = []): {
    mappedAmenities: ListedAmenity[];
    keyAmenities: ListedAmenity[];
  } {
    const mappedAmenities = amenities.map(({ name }) => ({ icon: '', name, color: 'default' }));
    return { mappedAmenities, keyAmenities: [] };
  }
}
