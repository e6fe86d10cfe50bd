import { Hotel } from './hotel.model';
import { supplierName } from './property-id';

interface SeenHotel extends Pick<Partial<Hotel>, 'id' | 'name' | 'star_rating'> {
  orvo?: Hotel['orvo'] | string;
}

/** A hotel that a member has seen, as usage events know it. `list` is where. */
export const seenItem = ({ id, orvo, name, star_rating }: SeenHotel, list: string) => ({
  item_id: orvo ?? undefined,
  item_name: name,
  item_brand: '',
  item_category: 'Hotel',
  item_category_2: star_rating,
  item_category_3: '',
  item_variant: id && supplierName(id),
  item_list_id: id,
  item_list_name: list,
});

/** The same with all that a list knows of it. */
export const listedItem = (hotel: Hotel, list: string) => ({
  ...seenItem(hotel, list),
  item_brand: hotel.chain,
  item_category_3: hotel.accommodation_type?.type ?? '',
  index: hotel.position,
  price: hotel.display_rate?.toFixed(2),
  quantity: hotel.nights * hotel.number_of_rooms,
});
