/*
 * Runs a cancellation from the dispatched action to the reported refund and the withdrawn nights,
 * with HTTP answered by hand and analytics stubbed. cancel dispatches, then answers the
 * cancellation, the reservation and the campaigns in the order in which they are expected to be
 * asked for; settle after each answer lets the next request come up. The table pairs each API
 * outcome with the rooms cancelled by then.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { GamificationEffects } from '@app/rewards/campaigns/gamification.effects';
import { provideTestPage } from '@app/testing/provide-test-page';
import { cancelItinerary, cancelRoom } from './hotel-cancel.actions';
import { HotelCancelEffects } from './hotel-cancel.effects';

const done = [{ message: 'Done' }, 200] as const;
/**
 * No body and a 504: whether the rooms were cancelled stays open.
 */
const unknown = [null, 504] as const;
const refused = [{ error: 'Too late' }, 422] as const;

describe('what follows a cancellation', () => {
  const logRefund = vi.fn();
  // A timer runs after the promise callbacks that are waiting, so the requests they cause are open
  // by the next step.
  const settle = () => new Promise((later) => setTimeout(later));

  /** `cancelled` are the rooms that are so by then. Gives back what was reported, and whose nights were taken back. */
  async function cancel(room: string, [body, status]: readonly [object | null, number], cancelled: string[]) {
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(GamificationEffects, HotelCancelEffects),
        { provide: AnalyticsService, useValue: { logRefund } },
      ],
    });
    const api = TestBed.inject(HttpTestingController);
    const answer = async (end: string, body: object | null, status = 200) => {
      // match returns an empty list where nothing was asked, so a refused cancellation passes
      // through the later answers without failing.
      for (const request of api.match(({ url }) => url.endsWith(end)))
        request.flush(body, { status, statusText: 'As asked' });
      await settle();
    };
    const id = 'EAN:PKG:7';
    const params = { id, cancel_full_itinerary: room ? '0' : '1', room_confirmation: room } as const;
    TestBed.inject(Store).dispatch(room ? cancelRoom({ params }) : cancelItinerary({ params }));
    await answer('/lodgings/EAN:PKG:7.json', body, status);

    const stateOf = (isOver: boolean) => (isOver ? 'CANCELLED' : 'BOOKED');
    const rooms = ['71', '72'].map((confirmation_number) => ({
      confirmation_number,
      local_status: stateOf(cancelled.includes(confirmation_number)),
    }));
    await answer('/itineraries/0117.json', {
      itinerary_id: id,
      total: 240,
      local_status: stateOf(cancelled.length === 2),
      room_confirmations: rooms,
    });
    await answer('/campaigns', [{ id: 3, require_participation: true, user_participating: true }]);
    // match also takes the PUTs off the open list, so verify fails only if some other request was
    // left over.
    const withdrawn = api.match(({ method }) => method === 'PUT').map(({ request }) => request.body);
    api.verify();
    return { refunds: logRefund.mock.calls.map(([{ value }]) => value), withdrawn };
  }

  const nights = { itinerary_id: 'EAN:PKG:7', section: 'hotels', campaign_id: 3 };

  // A single room gives '' as its value, all rooms the total of 240.00; nights go back only when
  // 71 and 72 are both gone. The refused case has both gone too, so a follow-up there would show
  // in the result.
  it.each([
    ['one room', '71', done, ['71'], [''], []],
    ['one room, and nobody has said so', '71', unknown, ['71'], [''], []],
    ['the last room', '72', done, ['71', '72'], [''], [nights]],
    ['all rooms, and nobody has said so', '', unknown, ['71', '72'], ['240.00'], [nights]],
    ['nothing, as nobody has heard of it', '72', unknown, ['71'], [], []],
    ['nothing, as it was refused', '', refused, ['71', '72'], [], []],
  ] as const)(
    'is told once the reservation has lost %s',
    async (_, room, end, cancelled, refunds, withdrawn) => {
      logRefund.mockClear();
      expect(await cancel(room, end, [...cancelled])).toEqual({ refunds, withdrawn });
    },
  );
});
