/*
 * Drives the slide button with made-up pointer and keyboard events, and reads where its bar
 * stands. `show` builds the component with a fixed size and returns the gestures for it; each test
 * then checks the place of the bar and how often it booked. The network is a subject that a test
 * can switch off.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { NetworkStatusService } from '@app/core/phone/network-status.service';
import { SlideButtonComponent } from './slide-button.component';

describe('SlideButtonComponent', () => {
  // Shared by the tests, but a plain `Subject` doesn't replay, so a "false" from one test doesn't
  // reach a component that is created later.
  const network = new Subject<boolean>();
  /** As wide as in the column of a wide window. */
  const left = 100;
  const width = 400;

  async function show() {
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: NetworkStatusService, useValue: { changes$: network, online: true } },
      ],
    });
    const fixture = TestBed.createComponent(SlideButtonComponent);
    const element: HTMLElement = fixture.nativeElement;
    const bar = element.querySelector<HTMLElement>('.bar')!;
    /** In pixels. */
    const place = () => (parseFloat(bar.style.transform.replace('translateX(', '') || '0') / 100) * width;
    // The spy returns the bar's place at the moment of booking, so a test can see where the bar
    // was when the button told.
    const booked = vi.fn(place);
    fixture.componentInstance.submit.subscribe(booked);
    // A fixed rectangle makes the pixels in the tests hold without a real layout.
    element.getBoundingClientRect = () => new DOMRect(left, 0, width, 56);
    // An event made by a script has no active pointer, and the real method would throw for it.
    element.setPointerCapture = () => undefined;
    await fixture.whenStable();

    // Places count from the button's left edge: 40 becomes a `clientX` of 140.
    const touch = (type: string, x: number, pointerId = 1) =>
      element.dispatchEvent(new PointerEvent(type, { clientX: left + x, pointerId }));
    return {
      fixture,
      booked,
      touch,
      place,
      /** A finger goes down at the first place, and by the others. */
      slide: ([start, ...places]: number[]) => {
        touch('pointerdown', start);
        places.forEach((place) => touch('pointermove', place));
      },
      press: (key: string, init: KeyboardEventInit = {}) =>
        element.dispatchEvent(new KeyboardEvent('keydown', { key, cancelable: true, ...init })),
      blur: () => element.dispatchEvent(new FocusEvent('blur')),
    };
  }

  // The width of 400 sets the limits: a finger may begin at 99 but not at 100, and 320 doesn't
  // book while 321 does. The later moves to 350 and 399 must not book again.
  it.each([
    ['follows a finger that begins in its first quarter', [99, 150, 320], 290, 0],
    ['never leaves its start to the left', [40, 10], 0, 0],
    ['ignores one that begins further on', [100, 200, 390], 0, 0],
    ['books once when the finger has passed four fifths', [40, 200, 321, 350, 399], 0, 1],
  ])('%s', async (_case, places, end, bookings) => {
    const { slide, place, booked } = await show();
    slide(places);
    expect(place()).toBeCloseTo(end);
    expect(booked).toHaveBeenCalledTimes(bookings);
  });

  it('glides back when it is let go, is at its start when it tells, and books again', async () => {
    const { slide, touch, place, booked } = await show();
    slide([40, 280]);
    // Another finger doesn't hold it.
    touch('pointerdown', 50, 2);
    touch('pointermove', 390, 2);
    touch('lostpointercapture', 390, 2);
    // Still where the first finger left it: the second one went to 390, which would have booked,
    // and its end doesn't let go either.
    expect(place()).toBeCloseTo(250);
    touch('lostpointercapture', 280);
    expect(place()).toBe(0);

    // `finger` is also the number of bookings so far, as the spy keeps counting.
    for (const finger of [1, 2]) {
      slide([40, 330]);
      touch('lostpointercapture', 330);
      expect(booked).toHaveBeenCalledTimes(finger);
      expect(booked).toHaveLastReturnedWith(0);
    }
  });

  it('stands still without a network', async () => {
    const { fixture, slide, press, place, booked } = await show();
    network.next(false);
    slide([40, 200, 399]);
    press('ArrowRight');
    expect(place()).toBe(0);
    expect(booked).not.toHaveBeenCalled();
    // The attribute needs a round of change detection, unlike the place of the bar, which is
    // checked right away.
    await fixture.whenStable();
    expect(fixture.nativeElement.getAttribute('aria-disabled')).toBe('true');
  });

  it('follows the arrow keys, but takes more than one key to book', async () => {
    const { press, place, booked, blur } = await show();
    press('ArrowRight');
    press('ArrowUp');
    press('ArrowLeft');
    // Each arrow moves the bar by 40, a tenth of the width: two steps forward and one back leave
    // one.
    expect(place()).toBeCloseTo(40);
    press('Home');
    expect(place()).toBe(0);

    press('ArrowRight');
    // A key that is held down sends repeats. They stop at 320, four fifths of the width, and don't
    // book however many come.
    for (let repeats = 0; repeats < 50; repeats++) press('ArrowRight', { repeat: true });
    expect(place()).toBeCloseTo(320);
    blur();
    expect(place()).toBe(0);
    // `End` goes to the same limit, and pressing it again doesn't book either.
    press('End');
    press('End');
    expect(place()).toBeCloseTo(320);
    expect(booked).not.toHaveBeenCalled();
    // A fresh press of the arrow at the limit is what books, and the bar is back at its start
    // afterwards.
    press('ArrowRight');
    expect(booked).toHaveBeenCalledTimes(1);
    expect(place()).toBe(0);
  });
});
