/*
 * Renders one review with a real store and compares the text and the logo that come out. The
 * features and the dark mode are dispatched before the component is made, so its first rendering
 * already knows them. Each case names just the fields it is about.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { DeviceActions } from '@app/core/store/shared/shared.actions';
import { loadFeatureFlagsSuccess } from '@app/core/store/shared/feature-flags/feature-flags.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { HotelReviewComponent } from './hotel-review.component';
import { GuestReview } from './hotel-review.model';

describe('a review', () => {
  async function show(review: Partial<GuestReview>, featureFlags: string[] = [], dark_mode = false) {
    TestBed.configureTestingModule({ providers: provideTestPage() });
    const store = TestBed.inject(Store);
    store.dispatch(loadFeatureFlagsSuccess({ featureFlags }));
    store.dispatch(DeviceActions.updateDarkMode({ dark_mode }));
    const fixture = TestBed.createComponent(HotelReviewComponent);
    // A rating of 8 is the default. A case that gives undefined overwrites it, and so shows a
    // review without a rating.
    setInputs(fixture, { review: { rating: 8, ...review } });
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    // Line breaks of the template are folded into single spaces and empty elements dropped. The
    // paragraph of dates is left out because its spans are listed themselves.
    const lines = () =>
      [...element.querySelectorAll('h2, span, p:not(.dates), li')]
        .map(({ textContent }) => textContent.replace(/\s+/g, ' ').trim())
        .filter(Boolean);
    return { element, lines, fixture };
  }

  // The second case drops the name "Anonymous" and the empty stay date and remark. A full 10 has
  // no decimal, while 8 is shown as 8.0.
  it.each<[Partial<GuestReview>, string[]]>([
    [
      {
        rating_description: 'Excellent',
        guest_name: 'Priya',
        review_date: '2027-05-02',
        stay_date: '2027-04-10',
        pros: 'Beds',
        cons: 'Lift',
        review_text: 'Fine',
      },
      [
        '8.0 - Excellent',
        'Priya',
        'review_date: May 02, 2027',
        'stay_date: Apr, 2027',
        'Beds',
        'Lift',
        'Fine',
      ],
    ],
    [
      { rating: 10, guest_name: 'Anonymous', review_date: '2027-05-12', stay_date: '', pros: '' },
      ['10', 'review_date: May 12, 2027'],
    ],
    [{ rating: undefined, review_text: 'Fine' }, ['Fine']],
  ])('shows what there is of %o', async (review, shown) => {
    expect((await show(review)).lines()).toEqual(shown);
  });

  it.each([
    [['hotel_reviews_v3'], false, '/images/orvo-supplier-logos/EPS.png'],
    [['hotel_reviews_v3'], true, '/images/orvo-supplier-logos/EPS_light.png'],
    [['other'], false, undefined],
  ])('with the features %o, dark: %s, has the logo %s', async (features, dark, address) => {
    const { element, lines, fixture } = await show({ source: 'EPS' }, features, dark);
    const logo = element.querySelector('img');
    // Cuts off all before /images, so the case does not depend on where the environment keeps its
    // pictures.
    expect(logo?.src.replace(/^.*?(?=\/images)/, '')).toBe(address);
    // The code stands for one that is missing.
    logo?.dispatchEvent(new Event('error'));
    await fixture.whenStable();
    // Without the feature there was no logo to fail, and the code is shown from the start. Both
    // ways end with the same lines.
    expect(lines()).toEqual(['8.0', 'EPS']);
  });
});
