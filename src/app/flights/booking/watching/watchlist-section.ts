/*
 * Decides whether the checkout offers to watch the booked flights, and turns the member's choice
 * into the part of the booking request that asks for it. The flights of the booking page determine
 * whether the section is shown; once it is, an effect requests the stored preferences. The export
 * combines these with the flights and an address, and gives an empty object when the section is
 * hidden or not wanted.
 */
import { computed, effect, inject, linkedSignal, untracked } from '@angular/core';
import { LastingRequest } from '@app/core/store/lasting-request';
import { FlightResultsService } from '@app/flights/tools/flight-results.service';
import { WatchlistService } from '@app/watchlist/store/watchlist.service';
import { employeeAmong } from '../booking-page.model';
import { BookingPageService } from '../booking-page.service';
import { CheckoutSection } from '../strategy/checkout-section';

/** Whether the member hears of the free seats of the booked flights. */
export class WatchlistSection implements CheckoutSection {
  private readonly bookingPage = inject(BookingPageService);
  private readonly flightResultsService = inject(FlightResultsService);
  private readonly watchlistService = inject(WatchlistService);
  /** Where the member wants to hear of them. */
  private readonly preferences = new LastingRequest(() =>
    this.watchlistService.getUserWatchlistPreferences(),
  );

  private readonly flights = computed(() => this.bookingPage.legs().flatMap(({ flights }) => flights));
  /** Such airlines tell no free seats. */
  readonly isOfCargoAirline = computed(() => {
    // The first flight speaks for the whole booking; with no flights at all the answer is false.
    const [first] = this.flights();
    return !!first && this.flightResultsService.validateUseCargoText(first.transportingCarrier);
  });
  /**
   * One flight with a truthy showFlightLoad is enough here, whereas the export sends just those
   * where it is exactly true.
   */
  private readonly isAvailable = computed(() => this.flights().some(({ showFlightLoad }) => showFlightLoad));
  readonly isShown = computed(() => {
    const { config, toolKey, isCobusAdmin } = this.bookingPage;
    return (
      this.isAvailable() &&
      !!config().displayWatchList &&
      !this.isOfCargoAirline() &&
      (toolKey !== 'cobus' || isCobusAdmin)
    );
  });
  /**
   * Starts out as wanted when seats can be told. The member's own choice lasts until isAvailable
   * changes its value, which resets it.
   */
  readonly isWanted = linkedSignal(() => this.isAvailable());

  constructor() {
    effect(() => {
      // Untracked, so that signals read while sending don't become dependencies: the effect runs
      // again when isShown changes, not when the answer arrives.
      if (this.isShown()) untracked(() => this.preferences.send());
    });
  }

  export(): object {
    if (!this.isShown() || !this.isWanted()) return {};
    // While there is no answer the booking still goes out, with an empty phone and no notification
    // types.
    const { notification_preference, flight_notification_types_ids = [] } = this.preferences.answer() ?? {};
    const { phone_country_code = '', phone = '' } = notification_preference ?? {};
    return {
      add_flight_to_watchlist_checkbox: 'on',
      watchlist: {
        email: this.email(),
        phone_country_code,
        phone,
        watchlist_notification_type_ids: flight_notification_types_ids,
        flights: this.flights()
          .filter(({ showFlightLoad }) => showFlightLoad === true)
          .map((flight) => JSON.stringify(flight)),
      },
    };
  }

  /** Whoever lists others hears of the flights, not they. */
  private email(): string | undefined {
    const { passengers = [], userEmail } = this.bookingPage.info() ?? {};
    if (this.bookingPage.toolKey !== 'listing') return userEmail;
    // With || an empty address falls back too: an employee without one gives userEmail, not the
    // address of the first passenger.
    return (employeeAmong(passengers) ?? passengers[0])?.email || userEmail;
  }
}
