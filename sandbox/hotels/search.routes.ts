import type { Routes } from '../feature.ts';
import { searchAnswer } from './answers.ts';

export const hotelSearch: Routes = (api) => {
  api.get('/api/v3/hotels.json', (request) => searchAnswer(request));

  api.get('/api/v1/profile/show_business_toggle.json', ({ session: { member } }) => ({
    show_business_toggle: member.travelsOnBusiness,
  }));
};
