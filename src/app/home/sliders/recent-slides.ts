import { Params } from '@angular/router';
import { dayAndMonth, readDay } from '@app/core/dates/day';
import { pictureUrl } from '@app/core/http/picture-url';
import {
  RecentHotelSearch,
  RecentHotelView,
} from '@app/core/store/shared/recent-searches/recent-search.model';
import { DestinationSlide } from './destination-slide.model';

const defaultBackground = 'assets/images/pictures/room-day.webp';

const sliderFormat =
  <Item extends RecentHotelSearch | RecentHotelView>(titleOf: (item: Item) => string) =>
  (items: readonly Item[]): DestinationSlide<Item>[] =>
    items.map((item) => ({
      item,
      background: pictureUrl(item.image) || defaultBackground,
      title: titleOf(item),
      subtitle: [item.checkin, item.checkout].map(formatDate).join(' - '),
    }));

export const searchSlides = sliderFormat<RecentHotelSearch>(({ destination }) => destination.split(',')[0]);
export const viewSlides = sliderFormat<RecentHotelView>(({ name }) => name);

function formatDate(text: string): string {
  const day = readDay(text);
  return day ? dayAndMonth(day) : '';
}

/** The API parts rooms by "-", the app by "|". */
const guestsOf = (travelers?: string) => travelers?.replaceAll('-', '|') || '2';

/** The parameters of the results page. */
export function searchOf(search: RecentHotelSearch): Params {
  const { destination, latitude, longitude, travelers, rooms, countryCode, locationType } = search;
  return {
    destination,
    checkinIso: readDay(search.checkin),
    checkoutIso: readDay(search.checkout),
    latitude,
    longitude,
    'guests[]': guestsOf(travelers),
    rooms,
    ...(countryCode && { locationCountryCode: countryCode }),
    ...(locationType && { locationType }),
  };
}

/** The parameters of a hotel's page. */
export function viewOf(view: RecentHotelView, currency?: string): Params {
  const id = view.displayable_id || view.hotel_id;
  return {
    'guests[]': guestsOf(view.travelers),
    hotel_service_id: id,
    id,
    hotelName: view.name,
    star_rating: view.ratings,
    checkin: readDay(view.checkin),
    checkout: readDay(view.checkout),
    rooms: view.rooms,
    destination: view.destination,
    currency: currency ?? view.currency ?? 'USD',
  };
}
