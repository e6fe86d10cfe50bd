/*
 * Follows up a cancellation and collects what was reported as refunded and which nights were taken
 * back from a campaign. The stay has two rooms, and a case says which of them are cancelled by now
 * and whether the page has already loaded that state.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { GamificationEffects } from '@app/rewards/campaigns/gamification.effects';
import { provideTestPage } from '@app/testing/provide-test-page';
import { HotelItinerary, HotelRoomConfirmation } from '../hotel-itinerary.model';
import { CancelledRoomsService } from './cancelled-rooms.service';

const id = 'EAN:PKG:7';
/**
 * The stay and its rooms use the same two states. The stay counts as cancelled once both rooms
 * are.
 */
const stateOf = (isOver: boolean) => (isOver ? 'CANCELLED' : 'BOOKED');
const roomOf = (confirmation_number: string): HotelRoomConfirmation => ({
  confirmation_number,
  adults: 1,
  children: 0,
});

/** `cancelled` are the rooms that are so by now. */
const stayWithout = (cancelled: readonly string[]): HotelItinerary => ({
  itinerary_id: id,
  total: 240,
  local_status: stateOf(cancelled.length === 2),
  room_confirmations: ['71', '72'].map((number) => ({
    ...roomOf(number),
    local_status: stateOf(cancelled.includes(number)),
  })),
});

describe('what follows a cancellation', () => {
  const logRefund = vi.fn();
  const settle = () => new Promise((later) => setTimeout(later));

  /** Gives back what was reported, and whose nights were taken back. */
  async function followUp(room: string, now: HotelItinerary, isShown: boolean) {
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(GamificationEffects),
        { provide: AnalyticsService, useValue: { logRefund } },
      ],
    });
    const api = TestBed.inject(HttpTestingController);
    // Undefined stands for a page that has not got the new state, and the service then has to load
    // the reservation itself.
    const shown = Promise.resolve(isShown ? now : undefined);
    // No room means that the whole stay was cancelled.
    TestBed.inject(CancelledRoomsService).followUp('0117', shown, room ? roomOf(room) : undefined);
    await settle();
    // With the state at hand this request must not be made, and verify at the end would find it.
    if (!isShown) api.expectOne(({ url }) => url.endsWith('/itineraries/0117.json')).flush(now);
    await settle();
    // match accepts that there is no such request, because campaigns matter only when the nights
    // are to be taken back.
    api
      .match(({ url }) => url.endsWith('/campaigns'))
      .forEach((request) =>
        request.flush([{ id: 3, require_participation: true, user_participating: true }]),
      );
    await settle();
    // Nights are taken back with a PUT, and its body says whose they are.
    const withdrawn = api.match(({ method }) => method === 'PUT').map(({ request }) => request.body);
    api.verify();
    return { refunds: logRefund.mock.calls.map(([{ value }]) => value), withdrawn };
  }

  const nights = { itinerary_id: id, section: 'hotels', campaign_id: 3 };

  // Nights go back only when no room is left, whether the rooms went one by one or together. The
  // total of 240 is reported as '240.00' when all are cancelled at once. In the last case room 72
  // was to be cancelled but only 71 is, so nothing may be told.
  it.each([
    ['one room', '71', ['71'], true, [''], []],
    ['the last room', '72', ['71', '72'], true, [''], [nights]],
    ['all rooms', '', ['71', '72'], true, ['240.00'], [nights]],
    ['all rooms, which the page has not heard', '', ['71', '72'], false, ['240.00'], [nights]],
    ['nothing', '72', ['71'], true, [], []],
  ] as const)(
    'is told once the reservation has lost %s',
    async (_, room, cancelled, isShown, refunds, withdrawn) => {
      // The mock outlives a case, and its earlier calls would be counted among the refunds.
      logRefund.mockClear();
      expect(await followUp(room, stayWithout(cancelled), isShown)).toEqual({ refunds, withdrawn });
    },
  );
});
