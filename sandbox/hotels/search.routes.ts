import type { Routes } from '../feature.ts';
import { searchAnswer } from './answers.ts';
import { readQuery } from './search-query.ts';

export const hotelSearch: Routes = (api) => {
  api.get('/api/v3/hotels.json', (request) => {
    const { session, world } = request;
    const query = readQuery(request.query);
    const { destination, middle, countryCode, locationType, stay } = query;
    if (destination && middle) {
      world.home.hotelSearches.remember(session.member, {
        destination,
        ...middle,
        countryCode,
        locationType,
        checkin: stay.checkin,
        checkout: stay.checkout,
        guests: stay.guests,
      });
    }
    return searchAnswer(query, request);
  });

  api.get('/api/v1/profile/show_business_toggle.json', ({ session: { member } }) => ({
    show_business_toggle: member.travelsOnBusiness,
  }));
};
