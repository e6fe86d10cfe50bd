/*
 * Checks what a booking sends along for the watchlist, and when it sends nothing. A stub of the
 * booking page holds the tool, the flights and the passengers, so each case decides the outcome by
 * what it passes to bookingOf. That helper has to keep its order: providers, airline settings,
 * section, tick, answer, and only then the export, which reads whatever has arrived by that time.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { HttpTestingController } from '@angular/common/http/testing';
import { Store } from '@ngrx/store';
import { AppConfigActions } from '@app/core/store/shared/shared.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { BookedFlight, BookingTool } from '../booking-page.model';
import { BookingPageService } from '../booking-page.service';
import { WatchlistSection } from './watchlist-section';

const flight = (transportingCarrier: string, showFlightLoad: unknown) =>
  ({ transportingCarrier, showFlightLoad }) as BookedFlight;
const passengers = [
  { email: 'friend@post.example' },
  { email: 'ana@work.example', relationshipDescription: 'Employee' },
];

async function bookingOf(toolKey: BookingTool, flights: BookedFlight[], isCobusAdmin = false) {
  const bookingPage = {
    toolKey,
    isCobusAdmin,
    info: signal({ userEmail: 'ana@home.example', passengers }),
    config: signal({ displayWatchList: true }),
    legs: signal([{ flights }]),
  };
  TestBed.configureTestingModule({
    providers: [provideTestPage(), { provide: BookingPageService, useValue: bookingPage }],
  });
  // 5Y stands in this list and NV does not, which is what sets the cargo case apart from the
  // others.
  const config = { cargo_labels_airlines: '5Y|2|4' };
  TestBed.inject(Store).dispatch(AppConfigActions.getAppConfigSuccess({ config }));
  // The section calls inject and effect while it is constructed, so it needs an injection context.
  const section = TestBed.runInInjectionContext(() => new WatchlistSection());
  // Runs the effect that asks for the preferences; without it there would be no request to answer
  // below.
  TestBed.tick();
  // A hidden section asks for nothing, and match then gives an empty list where expectOne would
  // throw.
  const asked = TestBed.inject(HttpTestingController).match(({ url }) => url.includes('preferences'));
  for (const request of asked)
    request.flush({
      notification_preference: { email: 'old@post.example', phone_country_code: '1', phone: '6175550101' },
      flight_notification_types_ids: [9, 11],
    });
  // Lets pending promise callbacks run, so that the answer is in place before the export reads it.
  await new Promise((resolve) => setTimeout(resolve));
  return section.export();
}

describe('WatchlistSection', () => {
  // 1 is truthy but not true: a flight like odd can make the section available, yet it is left out
  // of the flights sent.
  const [watched, odd] = [flight('NV', true), flight('NV', 1)];

  // When listing, the employee's address is expected although the friend comes first among the
  // passengers; the other tools use the address of the user.
  it.each<[BookingTool, string, boolean?]>([
    ['ticketing', 'ana@home.example'],
    ['listing', 'ana@work.example'],
    ['cobus', 'ana@home.example', true],
  ])('lets whoever books hear of the free seats as they prefer it: %s', async (tool, email, isCobusAdmin) => {
    expect(await bookingOf(tool, [watched, odd], isCobusAdmin)).toEqual({
      add_flight_to_watchlist_checkbox: 'on',
      watchlist: {
        email,
        phone_country_code: '1',
        phone: '6175550101',
        watchlist_notification_type_ids: [9, 11],
        flights: [JSON.stringify(watched)],
      },
    });
  });

  // Each row fails a different condition of isShown: the tool, the airline, the free seats.
  it.each<[string, BookingTool, BookedFlight]>([
    ['on company business', 'cobus', watched],
    ['on a cargo airline', 'listing', flight('5Y', true)],
    ['where nobody can tell them', 'ticketing', flight('NV', false)],
  ])('watches nothing %s', async (_case, tool, of) => {
    expect(await bookingOf(tool, [of])).toEqual({});
  });
});
