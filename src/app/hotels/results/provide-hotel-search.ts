import { provideEffects } from '@ngrx/effects';
import { HotelSearchEffects } from './hotel-search.effects';

/** For each module whose pages search for hotels: that of the hotels may not have loaded by then. */
export const provideHotelSearch = () => provideEffects(HotelSearchEffects);
