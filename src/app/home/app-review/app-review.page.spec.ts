/*
 * Renders the rating page with the real store and review effects, and with fakes for navigation,
 * analytics, dialogues and the review sheet of the phone. `open` logs a member in, enters the page
 * and hands back helpers to rate and to tap. Most buttons are tapped twice in a row, so the tests
 * also show that one answer is logged and carried out once. What they look at is the events
 * logged, the requests sent, the waiting date in the store and the way the page is left.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { ReviewSheetService } from '@app/core/phone/review-sheet.service';
import { AnalyticsService } from '@app/core/services/analytics.service';
import { RootPageService } from '@app/core/services/root-page.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { selectReviewWaitToShowUntil } from '@app/core/store/shared/shared.selectors';
import { provideTestPage } from '@app/testing/provide-test-page';
import { AppReviewEffects } from './app-review.effects';
import { AppReviewPageComponent } from './app-review.page';
import { ReviewPromptService } from './review-prompt.service';

describe('the rating page', () => {
  const nav = { back: vi.fn() };
  const rootPage = { open: vi.fn() };
  const analytics = { logEvent: vi.fn() };
  const dialogues = { open: vi.fn() };
  const reviewSheet = { requestReview: vi.fn() };

  beforeEach(() => {
    vi.clearAllMocks();
    // The waiting dates expected below count from this day. Timers stay real.
    vi.useFakeTimers({ now: new Date('2024-01-31T12:00Z'), toFake: ['Date'] });
  });

  // An object stands for a page that was open before, null for a start at this very address.
  async function open({ previousNavigation = {} as object | null } = {}) {
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(AppReviewEffects),
        { provide: ActivatedRoute, useValue: { snapshot: { params: {} } } },
        { provide: AnalyticsService, useValue: analytics },
        { provide: DialogueService, useValue: dialogues },
        { provide: NavController, useValue: nav },
        { provide: ReviewSheetService, useValue: reviewSheet },
        { provide: RootPageService, useValue: rootPage },
        { provide: Router, useValue: { currentNavigation: () => ({ previousNavigation }) } },
      ],
    });
    const store = TestBed.inject(Store);
    const user = { member: { airline_code: 'NV' }, account: {} } as User;
    store.dispatch(AuthApiActions.loginSuccess({ user }));
    const fixture = TestBed.createComponent(AppReviewPageComponent);
    const page: HTMLElement = fixture.nativeElement;
    // Ionic sends this event when it enters a page. No outlet does so here, and the page leaves by
    // itself only while it counts as shown.
    page.dispatchEvent(new Event('ionViewWillEnter'));
    await fixture.whenStable();
    // A button goes by its aria label if it has one, else by its text.
    const button = (name: string) =>
      [...page.querySelectorAll('ion-button')].find(
        (one) => (one.ariaLabel ?? one.textContent.trim()) === name,
      );
    return {
      page,
      http: TestBed.inject(HttpTestingController),
      waitToShowUntil: store.selectSignal(selectReviewWaitToShowUntil),
      button,
      async rate(stars: number) {
        // Stars count from one and inputs from zero, so `rate(4)` clicks the input at index 3.
        page.querySelectorAll('input')[stars - 1].click();
        await fixture.whenStable();
      },
      async tapTwice(name: string) {
        // There is no wait between the taps, so the second meets an answer that is still under
        // way.
        button(name)?.click();
        button(name)?.click();
        await fixture.whenStable();
      },
    };
  }
  const logged = { modal_name: 'app_rating_modal', label: 'NV' };

  it('asks only those for a review in the store who like the app', async () => {
    const { page, button, rate } = await open();
    // `??` passes on the second button if the first is missing, so this holds only when neither is
    // there.
    expect(button('app_review.write_review') ?? button('app_review.leave_feedback')).toBeUndefined();
    await rate(4);
    expect(button('app_review.write_review')).toBeDefined();
    // The fourth text goes with the fourth face, at index 3 of `faces`.
    expect(page.querySelector('[role=status]')?.textContent).toMatch(/app_review\.4\s+😀/);
    // Three and four are the two sides of the limit: from four stars on the store is offered,
    // below it the feedback.
    await rate(3);
    expect(button('app_review.write_review')).toBeUndefined();
    expect(button('app_review.leave_feedback')).toBeDefined();
    const stars = [...page.querySelectorAll<HTMLIonIconElement>('label ion-icon')].map(({ name }) => name);
    expect(stars).toEqual(['star', 'star', 'star', 'star-outline', 'star-outline']);
  });

  it.each([
    ['close', 'dismiss_modal'],
    ['app_review.ask_later', 'ask_me_later_modal'],
  ])('leaves who taps on "%s" alone for 120 days', async (name, event) => {
    const { tapTwice, waitToShowUntil, http } = await open();
    await tapTwice(name);
    // 120 days from 31 January: 29 in February, as 2024 is a leap year, then 31, 30 and 30 more.
    expect(waitToShowUntil()).toBe('2024-05-30');
    expect(analytics.logEvent.mock.calls).toEqual([
      ['view_modal', logged],
      [event, logged],
    ]);
    expect(nav.back).toHaveBeenCalledOnce();
    // Putting the question off stays in the store of the app, and the API hears nothing of it.
    http.verify();
  });

  it('tells the API who never wants to be asked again', async () => {
    const { tapTwice, http } = await open();
    await tapTwice('app_review.dont_show_again');
    // `expectOne` throws at two requests, so the second tap has sent none. The request is left
    // unanswered, and the page goes back all the same.
    expect(http.expectOne({ method: 'PUT' }).request.body).toEqual({ review_denied: true });
    expect(nav.back).toHaveBeenCalledOnce();
  });

  it.each([
    ['a review is given', true, '2025-04-25'],
    ['the phone has no sheet for it', false, null],
  ])('waits for the sheet of the store: %s', async (_case, isGiven, wait) => {
    reviewSheet.requestReview.mockResolvedValue(isGiven);
    const { rate, tapTwice, waitToShowUntil, http } = await open();
    await rate(5);
    await tapTwice('app_review.write_review');
    // `match` also accepts that there is no request, as when the phone has no sheet. Answering the
    // post is what brings the success action, and with it the date.
    http.match({ method: 'POST' }).forEach((post) => post.flush({}));
    http.verify();
    // 450 days on after a review. Without one it keeps the null of the initial state, so the
    // member can be asked again.
    expect(waitToShowUntil()).toBe(wait);
    expect(reviewSheet.requestReview).toHaveBeenCalledOnce();
    expect(nav.back).toHaveBeenCalledOnce();
    expect(analytics.logEvent.mock.calls).toEqual([
      ['view_modal', logged],
      ['submit_rating', { ...logged, rating: 5 }],
    ]);
  });

  it('stays until a feedback is sent', async () => {
    // The first dialogue is closed without sending, the second after it.
    dialogues.open.mockResolvedValueOnce(undefined).mockResolvedValueOnce(true);
    const { rate, tapTwice } = await open();
    await rate(1);
    await tapTwice('app_review.leave_feedback');
    // A second tap that got through would have used up the `true` meant for the next dialogue, and
    // the page would have gone.
    expect(nav.back).not.toHaveBeenCalled();
    // Works only because an unsent feedback frees the page for another answer.
    await tapTwice('app_review.leave_feedback');
    expect(nav.back).toHaveBeenCalledOnce();
    expect(dialogues.open).toHaveBeenLastCalledWith(
      expect.anything(),
      expect.objectContaining({ inputs: { stars: 1 } }),
    );
  });

  it('leads to the home tab when it was opened by its address, and is not opened again there', async () => {
    const { tapTwice } = await open({ previousNavigation: null });
    await tapTwice('close');
    expect(rootPage.open).toHaveBeenCalledExactlyOnceWith('/tabs/home');
    expect(nav.back).not.toHaveBeenCalled();
    // The page sets this itself when it is created, even if the prompt did not open it.
    expect(TestBed.inject(ReviewPromptService).wasAsked()).toBe(true);
  });
});
