/*
 * Answers what a member did lately. Hotel searches and views are read from the lists of the
 * session's member, while car searches and flight destinations are built from fixed samples on
 * each request. Deleting a hotel search is the one route here that changes anything.
 */
import { day, moment } from '../core/days.ts';
import { nearest } from '../core/nearest.ts';
import { picture } from '../core/pictures.routes.ts';
import { cityOf, places } from '../core/places.ts';
import type { Routes } from '../feature.ts';
import { idsOf } from '../hotels/ids.ts';
import { firstPicture } from '../hotels/pictures.ts';
import { fields, filled, oneOf } from '../server/fields.ts';

const miami = { id: 'MIA', name: 'Miami International Airport (MIA)' };
const lisbon = { id: 'LIS', name: 'Lisbon Airport (LIS)' };
const barcelona = { id: 'BCN', name: 'Barcelona International Airport (BCN)' };
const denver = { id: 'DEN', name: 'Denver International Airport (DEN)' };
/** Where cars were picked up and dropped off. */
const carSearches = [
  [miami, miami],
  [lisbon, barcelona],
  [denver, denver],
];

export const recentSearches: Routes = (api) => {
  // Guests hold one string per room, so ['2', '1'] becomes 2 rooms and the travelers '2-1'. The
  // picture is that of the place nearest to the coordinates, without its first two characters.
  api.get('/api/v1/recent_hotel_searches.json', (request) => ({
    data: request.world.home.recentHotels.searches
      .of(request.session.member)
      .map(({ guests, ...search }) => ({
        ...search,
        rooms: guests.length,
        travelers: guests.join('-'),
        image: picture(request, nearest(places, search.latitude, search.longitude)[0].picture).slice(2),
      })),
  }));

  // The destination is reduced to its city because the list compares searches by that key. A city
  // that is not in the list changes nothing and gets the same empty answer.
  api.delete('/api/v1/recent_hotel_searches.json', ({ query, session: { member }, world: { home } }) => {
    home.recentHotels.searches.forget(member, cityOf(fields(query, { destination: filled }).destination));
    return {};
  });

  api.get('/api/v1/recent_car_searches.json', () => ({
    data: carSearches.map(([pickUp, dropOff], index) => {
      // The searches lie a week apart and last four days each: 20 to 24, 27 to 31, 34 to 38.
      const [from, to] = [day(20 + 7 * index), day(24 + 7 * index)];
      return {
        id: index + 1,
        age: 30,
        country: 'US',
        pick_up_location: pickUp.name,
        pick_up_location_id: pickUp.id,
        drop_off_location: dropOff.name,
        drop_off_location_id: dropOff.id,
        pick_up_IsoDate: from,
        drop_off_IsoDate: to,
        pick_up_datetime: `${from}T10:00:00`,
        drop_off_datetime: `${to}T10:00:00`,
      };
    }),
  }));

  // A hotel without a first picture gets an undefined image, which JSON leaves out.
  api.get('/api/v1/recent_hotel_views.json', (request) => ({
    data: request.world.home.recentHotels.views
      .of(request.session.member)
      .map(({ id, hotel, checkin, checkout, guests }) => ({
        id,
        hotel_id: idsOf(hotel).id,
        displayable_id: idsOf(hotel).displayable_id,
        name: hotel.name,
        ratings: hotel.stars,
        destination: hotel.place.name,
        checkin,
        checkout,
        rooms: guests.length,
        travelers: guests.join('-'),
        currency: request.session.member.record.member.currency,
        image: firstPicture(hotel, request)?.slice(2),
      })),
  }));

  api.get('/api/v1/recent_flight_search_destinations.json', (request) => {
    const { type } = fields(request.query, { type: oneOf('departure', 'arrival') });
    // The type picks the codes and is repeated in each entry.
    const codes = type === 'departure' ? ['BOS', 'JFK'] : ['LIS', 'CDG', 'MIA'];
    return {
      data: codes.map((airport_code, index) => ({
        id: index + 1,
        airport_code,
        type,
        member_id: request.session.member.record.member.member_id,
        created_at: moment(-index - 1),
        updated_at: moment(-index - 1),
      })),
    };
  });
};
