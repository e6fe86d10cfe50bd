/*
 * Plays the part of the widget, so that its script need not load: the tests fire `load` or `error`
 * at the script element and send the window event that reports a booking. Script elements hang in
 * the document, which outlives `TestBed`, so they are removed before and after each test.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideTestPage } from '@app/testing/provide-test-page';
import { ReservationsService } from '@app/trips/reservations.service';
import { CarSearchExternalComponent } from './car-search-external.page';

const scripts = () => [...document.querySelectorAll('script[src*="car-widget"]')];
const finish = (detail?: object) =>
  window.dispatchEvent(new CustomEvent('MEILI_CONNECT_LISTENER', { detail }));
const booking = { car: 'Compact', pickup: { place: 'LIS' } };

describe('the page of the car widget', () => {
  const clear = () => scripts().forEach((script) => script.remove());
  beforeEach(() => {
    clear();
    TestBed.configureTestingModule({ providers: provideTestPage() });
  });
  afterEach(clear);

  it('posts what is booked once, as it is, and tells the trips, however that ends', async () => {
    const changes: string[] = [];
    TestBed.inject(ReservationsService).changes$.subscribe((name) => changes.push(name));
    // `match` takes what it finds off the list, so each call tells only what was sent since the
    // last one.
    const posted = () => TestBed.inject(HttpTestingController).match({ method: 'POST' });
    // A visit that is over already: if it still listened, the booking would be posted twice.
    TestBed.createComponent(CarSearchExternalComponent).destroy();
    const page = TestBed.createComponent(CarSearchExternalComponent);

    finish();
    finish({ type: 'MEILI_EVENT_OPENED', data: booking });
    expect(posted()).toEqual([]);
    finish({ type: 'MEILI_EVENT_BOOKING_SUCCESS', data: booking });
    const [post, ...others] = posted();
    expect(others).toEqual([]);
    expect(post.request.url).toMatch(/\/api\/v2\/car_reservations\.json$/);
    expect(post.request.body).toEqual(booking);

    // The member has left.
    page.destroy();
    // Leaving must not cancel the request: `flush` would throw on a cancelled one. Even a failure
    // leads to the change "car".
    post.flush(null, { status: 500, statusText: 'Broken' });
    await vi.waitFor(() => expect(changes).toEqual(['car']));
    finish({ type: 'MEILI_EVENT_BOOKING_SUCCESS', data: booking });
    expect(posted()).toEqual([]);
  });

  it('has the widget drawn at each visit, and offers another try without it', async () => {
    const open = () => TestBed.createComponent(CarSearchExternalComponent);
    const end = async (event: 'load' | 'error') => {
      scripts().at(-1)!.dispatchEvent(new Event(event));
      // Lets the promises that hang on the event settle before the page is looked at.
      await new Promise((later) => setTimeout(later));
      await page.whenStable();
    };
    open().destroy();
    // It is still on its way, and will draw itself here.
    let page = open();
    await page.whenStable();
    expect(scripts()).toHaveLength(1);
    const button = () => page.nativeElement.querySelector('no-content ion-button');
    expect(page.nativeElement.querySelector('#mli-root.mli-loading').dataset).toMatchObject({
      currency: 'USD',
      ptid: 'orvo',
    });

    await end('error');
    // The script that failed is gone, and the tap on the button adds a new one for the next `end`.
    expect(scripts()).toEqual([]);
    button().click();
    await page.whenStable();
    expect(button()).toBeNull();
    await end('load');
    expect(button()).toBeNull();

    page.destroy();
    page = open();
    // The first script has run and won't run again, so another visit needs another element.
    expect(scripts()).toHaveLength(2);
  });
});
