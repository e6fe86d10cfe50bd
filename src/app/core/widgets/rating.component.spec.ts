/*
 * Renders the rating with an English text and compares what it shows for whole, broken, zero,
 * negative and absent values.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { RatingComponent } from './rating.component';

it.each([
  [4.5, '4 - star hotel'],
  [3.9, '3 - star hotel'],
  [0, ''],
  [-1, ''],
  [undefined, ''],
])('shows %s stars as "%s"', async (value, expected) => {
  // The last three rows expect no text at all, as the template draws its `span` only above 0.
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('en', { star_hotel: '{{count}} - star hotel' });
  translate.use('en');
  const fixture = TestBed.createComponent(RatingComponent);
  fixture.componentRef.setInput('value', value);
  await fixture.whenStable();
  expect(fixture.nativeElement.textContent.trim()).toBe(expected);
});
