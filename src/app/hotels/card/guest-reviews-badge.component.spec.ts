/*
 * Checks the whole text of the badge, in both designs. Each row holds the expected words and the
 * inputs that differ from common defaults, and each is rendered in a fresh component.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { setInputs } from '@app/testing/set-inputs';
import { GuestReviewsBadgeComponent } from './guest-reviews-badge.component';

const config = { showRating: true, showRatingDescription: true, showReviewCount: true };

// 8.64 is cut to one decimal. 6.9 is below the 7 that earns a description, an unknown category has
// none to give, and a count of 0 leaves out the brackets.
it.each<[string, Record<string, unknown>]>([
  ['8.6/10 Excellent (1,234 reviews)', { rating: 8.64 }],
  ['6.9/10 (1,234 reviews)', { rating: 6.9 }],
  ['7.0/10 Excellent (1,234 reviews)', { rating: 7 }],
  ['10/10 Excellent', { rating: 10, reviewsSummary: { count: 0, overallCategory: 'TOP' } }],
  ['9.0/10', { rating: 9, config: { ...config, showRatingDescription: false, showReviewCount: false } }],
  ['9.0/10 (5 reviews)', { rating: 9, reviewsSummary: { count: 5, overallCategory: 'UNKNOWN' } }],
  ['8.6 - Excellent 1,234 reviews', { rating: 8.6, oldDesign: true }],
])('says "%s"', async (text, inputs) => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(GuestReviewsBadgeComponent);
  // A row replaces an input whole: its `reviewsSummary` is not merged with this one, so it names
  // both fields.
  const all = {
    oldDesign: false,
    reviewsSummary: { count: 1234, overallCategory: 'TOP' },
    reviewsRatingCategories: [{ name: 'TOP', description: 'Excellent' }],
    ...inputs,
  };
  setInputs(fixture, all);
  await fixture.whenStable();
  expect(fixture.nativeElement.textContent.replace(/\s+/g, ' ').trim()).toBe(text);
});
