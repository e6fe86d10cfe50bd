/*
 * Renders the component with one text after another and checks that the text stays whole and which
 * class its bars get.
 */
import { TestBed } from '@angular/core/testing';
import { setInputs } from '@app/testing/set-inputs';
import { SeatLoadComponent } from './seat-load.component';

// From 10 seats on the level is "high". A share has the element without a level, and undefined
// stands for no such element at all.
it.each([
  ['10 of 264', 'high'],
  ['9 of 264', 'few'],
  ['0 of 264', 'none'],
  ['-3 of 264', 'none'],
  ['24%', ''],
  ['Not Available', undefined],
])('shows how many seats are free: %s', async (text, level) => {
  const fixture = TestBed.createComponent(SeatLoadComponent);
  setInputs(fixture, { text });
  await fixture.whenStable();
  const figure: HTMLElement = fixture.nativeElement;
  expect(figure.textContent.trim()).toBe(text);
  expect(figure.querySelector('.seats')?.className).toBe(
    level === undefined ? level : `seats ${level}`.trim(),
  );
});
