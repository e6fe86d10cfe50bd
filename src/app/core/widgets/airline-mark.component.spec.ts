import { TestBed } from '@angular/core/testing';
import { setInputs } from '@app/testing/set-inputs';
import { AirlineMarkComponent } from './airline-mark.component';

it.each([
  ['NV', 'mark-01'],
  ['bw', 'mark-12'],
  ['39', 'NONE'],
  [undefined, 'NONE'],
])('draws the mark of %s', async (code, file) => {
  const fixture = TestBed.createComponent(AirlineMarkComponent);
  setInputs(fixture, { code });
  await fixture.whenStable();
  expect(fixture.nativeElement.style.backgroundImage).toContain(`assets/images/airlines/${file}.svg`);
});
