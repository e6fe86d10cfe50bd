/*
 * Checks the order and the timing of what comes up after a booking. Each stub notes its name in
 * `opened`, and the stubbed offer loads and opens at once, so the list shows the order in which
 * the service got there.
 */
import { TestBed } from '@angular/core/testing';
import { GuardDialogues } from '@app/account/guards/guard-dialogues.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { ReviewPromptService } from '@app/home/app-review/review-prompt.service';
import { CampaignDialogues } from '@app/rewards/campaigns/campaign-dialogues.service';
import { provideTestPage } from '@app/testing/provide-test-page';
import { AfterBookingService } from './after-booking.service';
import { StayFollowUpService } from './stay-follow-up.service';

// With the page left, nights and co-travelers drop out, but the rating belongs to no page and
// still comes.
it.each([
  ['one after the other', true, ['nights', 'co-travelers', 'rating']],
  ['but for what belongs to a page that was left', false, ['rating']],
])('lets the member read that the room is booked; then all comes up, %s', async (_, isShown, all) => {
  const opened: string[] = [];
  const offer = async (load: () => Promise<unknown>, open: (code: unknown) => unknown) => open(await load());
  // This answer is a yes, so the co-travelers callback runs.
  const dialogues = { isOpen: () => false, open: async () => ({ openCoTravelerModal: true }) };
  TestBed.configureTestingModule({
    providers: [
      provideTestPage(),
      { provide: StayFollowUpService, useValue: { take: async () => ({ nights: 1 }) } },
      { provide: CampaignDialogues, useValue: { tellNights: async () => opened.push('nights') } },
      { provide: DialogueService, useValue: dialogues },
      { provide: GuardDialogues, useValue: { offer } },
      { provide: ReviewPromptService, useValue: { openAfterBooking: async () => opened.push('rating') } },
    ],
  });
  // Promises and dynamic imports run as usual; just the reading time is under the test's control.
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const end = TestBed.inject(AfterBookingService).begin(
    { itineraryId: 'EAN:PKG:1', showCoTravelerModal: 'true', bestPriceCar: '0' },
    () => isShown,
    () => opened.push('co-travelers'),
  );
  // Nothing may open before five seconds: 4900 ms are too few, 100 more are enough.
  await vi.advanceTimersByTimeAsync(4900);
  expect(opened).toEqual([]);
  await vi.advanceTimersByTimeAsync(100);
  await end;
  expect(opened).toEqual(all);
});
