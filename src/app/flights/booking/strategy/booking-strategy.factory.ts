import { inject } from '@angular/core';
import { BookingPageService } from '../booking-page.service';
import { BookingStrategy, ListingBookingStrategy, TicketingBookingStrategy } from './booking-strategy';

/** For the tool that the address names. */
export const bookingStrategy = (): BookingStrategy =>
  inject(BookingPageService).toolKey === 'listing'
    ? new ListingBookingStrategy()
    : new TicketingBookingStrategy();
