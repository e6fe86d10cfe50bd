import { inject } from '@angular/core';
import { AllotmentsSection } from '../allotments/allotments-section';
import { BookingPageService } from '../booking-page.service';
import { ConfirmationSection } from '../confirmation/confirmation-section';
import { ListingConfirmationSection } from '../confirmation/listing-confirmation-section';
import { InsuranceSection } from '../insurance/insurance-section';
import { ListingPassengersSection } from '../passengers/listing-passengers-section';
import { TicketPassengersSection } from '../passengers/ticket-passengers-section';
import { PaymentSection } from '../payment/payment-section';
import { WatchlistSection } from '../watching/watchlist-section';

/** Of which sections the checkout of a tool consists. They belong to its page, and all that was entered goes with it. */
export abstract class BookingStrategy {
  abstract readonly passengers: TicketPassengersSection | ListingPassengersSection;
  abstract readonly confirmation: ConfirmationSection;
  readonly watchlist = new WatchlistSection();
  readonly insurance?: InsuranceSection;
  readonly payment?: PaymentSection;
  readonly allotments?: AllotmentsSection;

  /** The body of the request that books. */
  export(): object {
    const { passengers, insurance, payment, confirmation, watchlist, allotments } = this;
    const sections = [passengers, insurance, payment, confirmation, watchlist, allotments];
    return Object.assign({}, ...sections.map((section) => section?.export()));
  }
}

/** Tickets, also those for which a company pays. */
class TicketingBookingStrategy extends BookingStrategy {
  override readonly passengers = new TicketPassengersSection(() => this.insurance.insured());
  override readonly confirmation = new ConfirmationSection();
  override readonly payment = new PaymentSection(() => this.insurance.amount());
  override readonly insurance: InsuranceSection = new InsuranceSection(this.passengers, this.payment);
  override readonly allotments = new AllotmentsSection();
}

/** Stand-by, paid when one gets on. */
class ListingBookingStrategy extends BookingStrategy {
  override readonly passengers = new ListingPassengersSection();
  override readonly confirmation = new ListingConfirmationSection();
}

/** For the tool that the address names. */
export const bookingStrategy = (): BookingStrategy =>
  inject(BookingPageService).toolKey === 'listing'
    ? new ListingBookingStrategy()
    : new TicketingBookingStrategy();
