/*
 * Checks how `ReviewPages` loads its pages, with a fake HTTP backend that the tests answer by
 * hand. A test has to call `loadNext` before `asked` can find the request, and has to flush that
 * request before it awaits the promise, which would not settle otherwise.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { loadFeatureFlagsSuccess } from '@app/core/store/shared/feature-flags/feature-flags.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { ReviewPages } from './review-pages';

describe('the reviews of a hotel', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: provideTestPage() }));

  // The class calls `inject` in its fields but is made with `new`, so it needs an injection
  // context around it.
  const pagesOf = (hotelId: string) => TestBed.runInInjectionContext(() => new ReviewPages(hotelId));
  const asked = (hotelId: string, page: number, version = 'v2') =>
    TestBed.inject(HttpTestingController).expectOne(({ urlWithParams }) =>
      urlWithParams.endsWith(`/api/${version}/hotel/reviews?id=${hotelId}&page=${page}`),
    );
  // Page 1 claims 6 reviews, page 2 claims 3 and page 3 claims 2, so the 6 expected at the end can
  // only come from the first.
  const page = (number: number) => ({
    page: number,
    pages: 3,
    // Only the first page counts for all.
    review_count: 6 / number,
    guest_reviews: [{ rating: number }, { rating: number + 0.5 }],
  });
  const ratings = (pages: ReviewPages) => pages.reviews().map(({ rating }) => rating);

  it('come page by page, and a page that failed is the next one again', async () => {
    const pages = pagesOf('000123');
    for (const number of [1, 2]) {
      const end = pages.loadNext();
      // A second wish while the page is under way.
      await pages.loadNext();
      // `expectOne` fails on two matching requests, so this also proves that the second wish sent
      // none.
      asked('000123', number).flush(page(number));
      await end;
    }
    expect(ratings(pages)).toEqual([1, 1.5, 2, 2.5]);

    const failed = pages.loadNext();
    asked('000123', 3).flush({}, { status: 500, statusText: 'Down' });
    await failed;
    expect([pages.hasFailed(), pages.pending(), pages.isComplete()]).toEqual([true, false, false]);
    expect(ratings(pages)).toHaveLength(4);

    const again = pages.loadNext();
    expect(pages.hasFailed()).toBe(false);
    asked('000123', 3).flush(page(3));
    await again;
    expect(ratings(pages)).toEqual([1, 1.5, 2, 2.5, 3, 3.5]);
    expect([pages.isComplete(), pages.first()?.review_count]).toEqual([true, 6]);

    // All 3 pages are held, so this asks for nothing; `verify` would fail on an open request.
    await pages.loadNext();
    TestBed.inject(HttpTestingController).verify();
  });

  it('are kept apart from those of another hotel, whichever answers first', async () => {
    const [one, other] = ['000123', '000456'].map(pagesOf);
    const ends = [one.loadNext(), other.loadNext()];
    // The later hotel is answered first and with other ratings, so a mix-up would show.
    asked('000456', 1).flush(page(2));
    asked('000123', 1).flush(page(1));
    await Promise.all(ends);
    expect([ratings(one), ratings(other)]).toEqual([
      [1, 1.5],
      [2, 2.5],
    ]);
  });

  it('are asked for as the features of the member say, also when those come late', () => {
    const pages = pagesOf('EAN:PKG:H42');
    // The flags come after the list was made but before its first request.
    TestBed.inject(Store).dispatch(loadFeatureFlagsSuccess({ featureFlags: ['hotel_reviews_v3'] }));
    void pages.loadNext();
    asked('EAN:PKG:H42', 1, 'v3');
  });
});
