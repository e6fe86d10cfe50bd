import { Injectable } from '@angular/core';
import { Amenity } from '@app/hotels/details/hotel-details.model';
import { AmenityMapping, amenityMappings } from './amenity-mapping';

/** A line of the information sheet. */
export interface ListedAmenity {
  icon: string;
  /** A translation key, or a supplier's words. */
  name: string;
  /** Of the icon: a colour, or "default". */
  color: string;
}

const rowOfText = new Map(
  amenityMappings.flatMap((row) => row.names.map((text) => [text.toLowerCase(), row] as const)),
);

/** Finds the app's own names and icons for what suppliers say that a hotel or a room has. */
@Injectable({ providedIn: 'root' })
export class AmenityService {
  /** None or one. Two amenities are the same if they have the same row. */
  getMappedAmenity({ name, description }: Amenity): AmenityMapping[] {
    const row = rowOfText.get((name || description || '').toLowerCase());
    return row ? [row] : [];
  }

  /** All that a hotel has, those that the app knows first: they are its `keyAmenities`. */
  listAmenities(amenities?: Amenity[] | null): {
    mappedAmenities: ListedAmenity[];
    keyAmenities: ListedAmenity[];
  } {
    const known = new Set<AmenityMapping>();
    const others = new Set<string>();
    for (const amenity of amenities ?? []) {
      const [row] = this.getMappedAmenity(amenity);
      const name = amenity.description || amenity.name;
      if (row) known.add(row);
      else if (name && ![...known].some((listed) => listed.name === name)) others.add(name);
    }

    const keyAmenities = [...known].map(({ icon, name }) => ({ icon, name, color: 'default' }));
    const dots = [...others].map((name) => ({
      icon: 'icon-fiber_manual_record',
      name,
      color: 'var(--orvo-text-2)',
    }));
    return { keyAmenities, mappedAmenities: [...keyAmenities, ...dots] };
  }
}
