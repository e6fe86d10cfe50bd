/*
 * Checks that the list reports visible flights only after scrolling has ended. Fake timers replace
 * the clock, and a simple class replaces the browser's observer, counts how often it is made and
 * answers with fixed ratios.
 */
import { TestBed } from '@angular/core/testing';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { FlightListComponent } from './flight-list.component';
import { Flight, FlightSegment } from './flight.model';

const flight = (flightNumber: string): Flight => {
  const segment = {
    flightNumber,
    airlineCode: 'NV',
    departureTime: '07:45',
    arrivalTime: '10:00',
    dayDiff: 0,
  };
  const cabin = { available: 'Y', ps: 'N', sa: 'Y', fare: 48 };
  return {
    segments: [segment as FlightSegment],
    economyClass: cabin,
    discount: {},
    labels: {},
    flightDetailsParams: { totTravelTime: 135 },
  } as Flight;
};

/** What the browser says of elements: how much of each is on the screen. */
class ScreenObserver {
  static looks = 0;
  private readonly targets: Element[] = [];

  constructor(private readonly tell: (entries: object[], observer: ScreenObserver) => void) {
    ScreenObserver.looks++;
    // Answers later, since the list calls `observe` only once the constructor has returned: an
    // immediate answer would have no targets.
    setTimeout(() => {
      // In the order of the cards: wholly visible, partly, not at all. The list asks for more than
      // 0.99, so 0.6 doesn't count.
      const ratios = [1, 0.6, 0];
      this.tell(
        this.targets.map((target, index) => ({ target, intersectionRatio: ratios[index] })),
        this,
      );
    });
  }

  readonly observe = (target: Element) => this.targets.push(target);
  readonly disconnect = () => undefined;
}

it('tells of the flights that stand wholly on the screen, once the list has come to rest', () => {
  // Comes before the component is made, so that its timers run on the fake clock.
  vi.useFakeTimers();
  const before = IntersectionObserver;
  vi.stubGlobal('IntersectionObserver', ScreenObserver);
  onTestFinished(() => void vi.stubGlobal('IntersectionObserver', before));
  TestBed.configureTestingModule({ providers: [provideTestPage()] });
  const fixture = TestBed.createComponent(FlightListComponent);
  const seen = vi.fn();
  fixture.componentInstance.flightsSeen.subscribe(seen);
  const flights = ['1', '2', '3'].map(flight);
  setInputs(fixture, { flights });
  fixture.detectChanges();
  // 50 frames of 16 ms make 800 ms, far more than the 300 ms of rest, but each scroll starts the
  // wait again.
  for (let frame = 0; frame < 50; frame++) {
    document.dispatchEvent(new Event('scroll'));
    vi.advanceTimersByTime(16);
  }
  expect(ScreenObserver.looks).toBe(0);
  vi.advanceTimersByTime(1000);
  // One call with one argument: a list that holds the first flight alone.
  expect(seen.mock.calls).toEqual([[[flights[0]]]]);
});
