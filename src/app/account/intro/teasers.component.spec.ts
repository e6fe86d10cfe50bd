/*
 * Runs the teasers on fake time and with made-up pointer events, and reads from the bullets which
 * one shows. Each helper moves the clock or the finger, renders again and returns that index.
 */
import { TestBed } from '@angular/core/testing';
import { Config } from '@ionic/angular/config';
import { provideTranslateService } from '@ngx-translate/core';
import { TeasersComponent } from './teasers.component';

describe('TeasersComponent', () => {
  beforeEach(() => {
    // Before the component exists, since its effect sets the first timer during rendering.
    vi.useFakeTimers();
    // The component calls this when a finger comes down; here it need only exist.
    Element.prototype.setPointerCapture = vi.fn();
  });

  function show({ animated = true } = {}) {
    TestBed.configureTestingModule({
      providers: [provideTranslateService(), { provide: Config, useValue: { getBoolean: () => animated } }],
    });
    const fixture = TestBed.createComponent(TeasersComponent);
    fixture.detectChanges();
    const element: HTMLElement = fixture.nativeElement;
    const row = element.querySelector('.row');
    const shown = () => [...element.querySelectorAll('.bullets i')].findIndex((it) => it.matches('.on'));
    return {
      after(milliseconds: number) {
        vi.advanceTimersByTime(milliseconds);
        fixture.detectChanges();
        return shown();
      },
      swipe(distance: number) {
        // Starts at 200, so the distance is exactly the pull that the component measures.
        row?.dispatchEvent(new PointerEvent('pointerdown', { clientX: 200 }));
        row?.dispatchEvent(new PointerEvent('pointermove', { clientX: 200 + distance }));
        row?.dispatchEvent(new PointerEvent('pointerup'));
        fixture.detectChanges();
        return shown();
      },
    };
  }

  it('follow each other in a circle, every 4 seconds', () => {
    const { after } = show();
    expect([0, 3999, 1, 4000, 4000, 4000].map(after)).toEqual([0, 0, 1, 2, 3, 0]);
  });

  it('follow a swipe, also from the first to the last, and go on 4 seconds later', () => {
    const { after, swipe } = show();
    after(3000);
    // A pull of 10 is under the threshold of 30 and changes nothing. Then 80 to the right leads
    // from step 0 to -1, which shows as teaser 3, and on to -2, teaser 2; 80 to the left comes
    // back to 3.
    expect([swipe(-10), swipe(80), swipe(80), swipe(-80)]).toEqual([0, 3, 2, 3]);
    expect([after(3999), after(1)]).toEqual([3, 0]);
  });

  it('stand still where motion is not wanted', () => {
    const { after, swipe } = show({ animated: false });
    // Only the timer is off: a minute changes nothing, yet the swipe still moves one ahead.
    expect([after(60_000), swipe(-80), after(60_000)]).toEqual([0, 1, 1]);
  });
});
