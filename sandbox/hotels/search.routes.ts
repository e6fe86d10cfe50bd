import type { Member } from '../account/member.ts';
import type { Routes } from '../feature.ts';
import type { World } from '../world.ts';
import { searchAnswer } from './search-answer.ts';
import { readQuery, type HotelQuery } from './search-query.ts';

/** Among the recent searches of who has asked. */
export function remember({ home }: World, member: Member, query: HotelQuery): void {
  const { destination, middle, countryCode, locationType, stay } = query;
  if (!destination || !middle) return;
  home.recentHotels.searches.remember(member, { destination, ...middle, countryCode, locationType, ...stay });
}

export const hotelSearch: Routes = (api) => {
  api.get('/api/v3/hotels.json', (request) => {
    const query = readQuery(request.query);
    remember(request.world, request.session.member, query);
    return searchAnswer(query, request);
  });

  api.get('/api/v1/profile/show_business_toggle.json', ({ session: { member } }) => ({
    show_business_toggle: member.travelsOnBusiness,
  }));
};
