/*
 * Drives `ReviewPromptService` through the real store and router: actions count starts, set a
 * waiting date or bring the API's answer, and the tests look at `isDue` or at the address reached.
 * On the home tab both the starts and the date matter, while after a booking the date is enough.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { environment } from '@app/core/settings/environment';
import { AppReviewActions } from '@app/core/store/shared/shared.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { ReviewPromptService } from './review-prompt.service';

describe('the question for a rating on the home tab', () => {
  let prompt: ReviewPromptService;
  let store: Store;
  // One dispatch stands for one start of the app.
  const start = () => store.dispatch(AppReviewActions.appSession());

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideTestPage()] });
    prompt = TestBed.inject(ReviewPromptService);
    store = TestBed.inject(Store);
  });

  it.each([
    ['2027-05-01', true],
    ['2027-05-02', false],
  ])('comes with the tenth start, for who wants to wait until %s: %s', (waitToShowUntil, isDue) => {
    // Still the day before in New York.
    vi.useFakeTimers({ now: new Date('2027-05-01T02:00Z') });
    // Must come before the starts, as it sets their count to zero.
    store.dispatch(AppReviewActions.resetAppSessions({ waitToShowUntil }));
    // Begins at one, so it stops one start short of the threshold.
    for (let starts = 1; starts < environment.appSessionsForReview; starts++) start();
    expect(prompt.isDue()).toBe(false);
    start();
    // The waiting date itself is already due; the day after it is not.
    expect(prompt.isDue()).toBe(isDue);
  });

  it.each([
    ['2027-05-01', '/app-review;fromConfirmation=true'],
    ['2027-05-02', '/'],
  ])('comes after a booking for who wants to wait until %s: %s', async (waitToShowUntil, url) => {
    vi.useFakeTimers({ now: new Date('2027-05-01T02:00Z'), toFake: ['Date'] });
    const router = TestBed.inject(Router);
    // Lets the router reach any address without loading a page.
    router.resetConfig([{ path: '**', children: [] }]);
    store.dispatch(AppReviewActions.resetAppSessions({ waitToShowUntil }));
    // No start was counted here, so the date alone decides.
    await prompt.openAfterBooking();
    expect(router.url).toBe(url);
  });

  it('opens if the API agrees, and counts as open until the member has left its page', async () => {
    const router = TestBed.inject(Router);
    router.resetConfig([{ path: '**', children: [] }]);
    for (let starts = 0; starts < environment.appSessionsForReview; starts++) start();
    // The API is asked once more.
    store.dispatch(AppReviewActions.resetShowModal());
    // Enough starts are counted, but the flag was taken back and no answer has come, so the
    // address stays.
    await prompt.open();
    expect(router.url).toBe('/');

    const reviewData = { review_sent: false, review_denied: false };
    // The count outlived `resetShowModal`, so this answer makes the question due again.
    store.dispatch(AppReviewActions.getAppReviewSuccess({ reviewData }));
    const left = vi.fn();
    // Not awaited here, since it ends only when the page is left, and that happens further down.
    const closed = prompt.open().then(left);
    await vi.waitFor(() => expect(router.url).toBe('/app-review'));
    // Gives a promise that ended too early the chance to call `left` before the check.
    await Promise.resolve();
    expect(left).not.toHaveBeenCalled();
    await router.navigateByUrl('/tabs/home');
    await closed;
  });
});
