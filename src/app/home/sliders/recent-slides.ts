/*
 * Turns recent hotel searches and views into slides, and into the parameters of the pages they
 * open. A slide carries its original item, from which searchOf or viewOf can then build the
 * parameters. Slides and parameters read their days with the same readDay, so they can't name
 * different ones.
 */
import { Params } from '@angular/router';
import { readDay } from '@app/core/dates/day';
import { pictureUrl } from '@app/core/http/picture-url';
import {
  RecentHotelSearch,
  RecentHotelView,
} from '@app/core/store/shared/recent-searches/recent-search.model';
import { DestinationSlide } from './destination-slide.model';

const defaultBackground = 'assets/images/pictures/room-day.webp';

/**
 * The default picture steps in wherever pictureUrl gives nothing.
 */
const sliderFormat = <Item extends RecentHotelSearch | RecentHotelView>(
  item: Item,
  title: string,
): DestinationSlide<Item> => ({
  item,
  background: pictureUrl(item.image) || defaultBackground,
  title,
  checkin: readDay(item.checkin),
  checkout: readDay(item.checkout),
});

/**
 * The title is what stands before the first comma: "Lisbon, Portugal" becomes "Lisbon". A
 * destination without a comma stays whole.
 */
export const searchSlides = (searches: readonly RecentHotelSearch[]) =>
  searches.map((search) => sliderFormat(search, search.destination.split(',')[0]));

export const viewSlides = (views: readonly RecentHotelView[]) =>
  views.map((view) => sliderFormat(view, view.name));

/** The API parts rooms by "-", the app by "|". */
const guestsOf = (travelers?: string) => travelers?.replaceAll('-', '|') || '2';

/** The parameters of the results page. */
export function searchOf(search: RecentHotelSearch): Params {
  const { destination, latitude, longitude, travelers, rooms, countryCode, locationType } = search;
  // Spreading a falsy value adds no key, so an unknown country or type is left out altogether.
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
  // The page gets this one id under two names, id and hotel_service_id.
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
