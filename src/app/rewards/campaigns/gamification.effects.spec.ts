/*
 * Sends each changing action through the effects twice, first with a failing answer and then with
 * a good one. Two lists record what happens: `events` for the analytics and `actions` for
 * everything dispatched. A failure must leave `events` empty and bring the failure action; a
 * success must bring exactly one event and the expected followers in their order.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Actions } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { AnalyticsService } from '@app/core/services/analytics.service';
import {
  GamificationSection,
  GamificationTransactionType,
} from '@app/core/store/shared/gamification/gamification.model';
import { GamificationActions } from '@app/core/store/shared/shared.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { GamificationEffects } from './gamification.effects';

const booking = {
  campaignId: 7,
  section: GamificationSection.Hotels,
  transactionType: GamificationTransactionType.Booking,
  values: { nights: 4, start_date: '2027-06-07', end_date: '2027-06-11', refundable: true },
};
const cancellation = { itinerary_id: 'EAN:PKG:1', section: GamificationSection.Hotels, campaign_id: 7 };
const {
  participateCampaign,
  participateCampaignSuccess,
  participateCampaignFailure,
  createTransaction,
  createTransactionSuccess,
  createTransactionFailure,
  cancelTransaction,
  cancelTransactionSuccess,
  cancelTransactionFailure,
  getStatistics,
} = GamificationActions;

describe('GamificationEffects', () => {
  // Each row holds the request, the text reported for it, the actions that follow a success, and
  // the creator of the failure action.
  it.each<[Action, string, Action[], { type: string }]>([
    [
      participateCampaign({ idCampaign: 7, participate: true }),
      'Accept Participation',
      [participateCampaignSuccess({ campaignId: 7, participate: true })],
      participateCampaignFailure,
    ],
    [
      participateCampaign({ idCampaign: 7, participate: false }),
      'Decline Participation',
      [participateCampaignSuccess({ campaignId: 7, participate: false })],
      participateCampaignFailure,
    ],
    [
      createTransaction(booking),
      'Send Transaction - Type booking',
      [getStatistics(), createTransactionSuccess()],
      createTransactionFailure,
    ],
    [
      cancelTransaction(cancellation),
      'Cancel Transaction - Section hotels',
      [cancelTransactionSuccess()],
      cancelTransactionFailure,
    ],
  ])('reports only what has succeeded: $type', (request, content_type, followers, failure) => {
    // Filled by the replaced analytics service, so an empty list means that nothing was reported.
    const events: unknown[] = [];
    const actions: Action[] = [];
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(GamificationEffects),
        { provide: AnalyticsService, useValue: { logSelectContent: (event: unknown) => events.push(event) } },
      ],
    });
    TestBed.inject(Actions).subscribe((action: Action) => actions.push(action));
    const api = TestBed.inject(HttpTestingController);
    // The statistics fetched after a booking use GET. They are left unanswered here, which is why
    // no `getStatisticsSuccess` appears among the followers.
    const isChange = ({ method }: { method: string }) => method !== 'GET';

    TestBed.inject(Store).dispatch(request);
    api.expectOne(isChange).flush(null, { status: 500, statusText: 'out of order' });
    expect(events).toEqual([]);
    // `splice(0)` returns the actions so far and empties the same array, so the second round
    // starts from nothing.
    expect(actions.splice(0)).toMatchObject([request, { type: failure.type, error: { status: 500 } }]);

    // The same action once more: an effect has to go on listening after a failure.
    TestBed.inject(Store).dispatch(request);
    api.expectOne(isChange).flush({});
    // The id is 7 in every row, though the actions carry it as `idCampaign`, `campaignId` or
    // `campaign_id`.
    expect(events).toEqual([{ content_type, content_id: 7 }]);
    expect(actions).toEqual([request, ...followers]);
  });
});
