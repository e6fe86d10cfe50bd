import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { RatingComponent } from './rating.component';

it.each([
  [4.5, '4 - star_hotel'],
  [3.9, '3 - star_hotel'],
  [0, ''],
  [-1, ''],
  [undefined, ''],
])('shows %s stars as "%s"', async (value, expected) => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(RatingComponent);
  fixture.componentRef.setInput('value', value);
  await fixture.whenStable();
  expect(fixture.nativeElement.textContent.trim()).toBe(expected);
});
