/*
 * Checks the service from two sides: what it sends, and what it concludes from campaigns and
 * statistics. The requests are caught by the HTTP testing controller and compared by method,
 * address and body; one test goes through the store, to see what is left of an odd answer. The
 * rules are tables in which a row changes a few fields of a campaign and names the expected
 * answers, mostly just below the goal and at it.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { environment } from '@app/core/settings/environment';
import {
  GamificationCampaign,
  GamificationSection,
  GamificationTransactionType,
} from '@app/core/store/shared/gamification/gamification.model';
import { GamificationActions } from '@app/core/store/shared/shared.actions';
import { selectActiveCampaigns } from '@app/core/store/shared/shared.selectors';
import { provideTestPage } from '@app/testing/provide-test-page';
import { GamificationEffects } from './gamification.effects';
import { GamificationService } from './gamification.service';

describe('GamificationService', () => {
  let service: GamificationService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideTestPage(GamificationEffects)] });
    service = TestBed.inject(GamificationService);
  });

  const values = { nights: 4, start_date: '2027-06-07', end_date: '2027-06-11', refundable: true };
  const booking = {
    values,
    section: GamificationSection.Hotels,
    transactionType: GamificationTransactionType.Booking,
    campaignId: 7,
  };
  // The body uses other names than the service's argument: `transactionType` becomes `type` and
  // `campaignId` becomes `campaign_id`. An `itineraryNumber` is sent as `itinerary_id`.
  const sent = { values, section: 'hotels', type: 'booking', campaign_id: 7 };
  const cancellation = { itinerary_id: 'EAN:PKG:1', section: GamificationSection.Hotels, campaign_id: 7 };

  // The calls are wrapped in functions because the table is built before `beforeEach` has set
  // `service`.
  it.each<[string, () => Observable<unknown>, unknown]>([
    [
      'POST participation',
      () => service.participateCampaign(7, false),
      { campaign_id: 7, participating: false },
    ],
    ['POST transaction', () => service.sendTransaction(booking), sent],
    [
      'POST transaction',
      () => service.sendTransaction({ ...booking, itineraryNumber: 'EAN:PKG:1' }),
      { ...sent, itinerary_id: 'EAN:PKG:1' },
    ],
    ['PUT transaction', () => service.cancelTransaction(cancellation), cancellation],
    ['GET campaigns/getUserStats', () => service.getStatistics(), null],
    ['GET transaction/hasTransactions/7', () => service.hasTransactions(7), null],
    ['GET transaction/hasDoneGoalMetTx/7', () => service.checkGoalMetTransactionDone(7), null],
  ])('sends %s', (request, send, body) => {
    const [method, path] = request.split(' ');
    // Angular's client sends nothing until someone subscribes.
    send().subscribe();
    const url = `${environment.apiUrl}/api/v1/gamification/${path}`;
    expect(TestBed.inject(HttpTestingController).expectOne({ method, url }).request.body).toEqual(body);
  });

  // An answer that is not a list, such as a single object, has to end as an empty list.
  it.each([
    [[{ id: 7 }], [{ id: 7 }]],
    [{ id: 7 }, []],
  ])('keeps the campaigns of the answer %j', (answer, campaigns) => {
    const store = TestBed.inject(Store);
    // The store starts with another campaign, so that an empty list at the end shows that the old
    // one was replaced.
    store.dispatch(GamificationActions.loadActiveCampaignsSuccess({ campaigns: [{ id: 1 } as never] }));
    store.dispatch(GamificationActions.loadActiveCampaigns());
    const url = `${environment.apiUrl}/api/v1/gamification/campaigns`;
    TestBed.inject(HttpTestingController).expectOne(url).flush(answer);
    expect(store.selectSignal(selectActiveCampaigns)()).toEqual(campaigns);
  });

  it('names the pictures of campaigns', () => {
    // The space in `a b.png` has to be encoded as `%20`; a format is added as a query and leaves
    // the path alone.
    const address = `${environment.apiUrl}/api/v1/gamification/files/campaign/a%20b.png`;
    expect(service.getCampaignImage('a b.png')).toBe(address);
    expect(service.getCampaignImage('a b.png', 'webp')).toBe(`${address}?outputFormat=webp`);
  });

  // The two booleans stand for 8 nights and for 9 nights of 9. Below the goal a campaign counts
  // unless it is finished, even if the member has declined; at the goal it counts only for those
  // who have joined, even if it is finished.
  it.each<[string, Partial<GamificationCampaign>, boolean, boolean]>([
    ['is open', {}, true, false],
    ['was joined', { user_participating: true }, true, true],
    ['is over', { user_participating: true, finished: true }, false, true],
    ['was declined', { user_participating: false }, true, false],
    ['has no prizes', { user_participating: true, redeemable: false }, false, false],
    ['is only shown', { user_participating: true, require_participation: false }, false, false],
  ])('has sweepstakes where a campaign %s', (_case, campaign, beforeGoal, afterGoal) => {
    // The row is spread last, so it can override the defaults, as `redeemable: false` does.
    const campaigns = [{ id: 7, require_participation: true, redeemable: true, ...campaign }];
    const statistics = { metadata: { target: 9 } };
    expect(service.hasSweepstakes(campaigns, { ...statistics, value: 8 })).toBe(beforeGoal);
    expect(service.hasSweepstakes(campaigns, { ...statistics, value: 9 })).toBe(afterGoal);
  });

  // The booleans tell whether the member is still to be asked, has a free entry, and can send a
  // transaction. Null and a missing field differ: `user_participating: null` asks the member,
  // while a campaign without the field does not.
  it.each<[string, Partial<GamificationCampaign>, boolean, boolean, boolean]>([
    ['is only shown', { user_participating: null, free_entry: true }, false, false, false],
    ['waits for an answer', { require_participation: true, user_participating: null }, true, false, false],
    ['says nothing of an answer', { require_participation: true, free_entry: true }, false, false, false],
    [
      'was joined',
      { require_participation: true, user_participating: true, free_entry: true },
      false,
      true,
      true,
    ],
    [
      'has ended',
      { require_participation: true, user_participating: true, finished: true },
      false,
      false,
      false,
    ],
  ])('knows what a campaign that %s offers', (_case, campaign, asks, hasFreeEntry, counts) => {
    const campaigns = [{ id: 7, ...campaign } as GamificationCampaign];
    // `toBe` expects the very object from the list. Despite the method's name,
    // `require_participation` alone decides in these rows: a campaign still waiting for an answer
    // is returned, and so is a finished one.
    expect(service.getParticipatingCampaign(campaigns)).toBe(
      campaign.require_participation ? campaigns[0] : undefined,
    );
    expect(service.isUserNotParticipating(campaigns)).toBe(asks);
    expect(service.hasFreeEntry(campaigns)).toBe(hasFreeEntry);
    // Without a target the 9 nights do not count as a met goal, so a member who has joined can
    // still send.
    expect(service.canSendTransaction(campaigns, { value: 9 })).toBe(counts);
    // With 9 nights of 9 the goal is met, and no row allows a transaction any more.
    expect(service.canSendTransaction(campaigns, { value: 9, metadata: { target: 9 } })).toBe(false);
  });
});
