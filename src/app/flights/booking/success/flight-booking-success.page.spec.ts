/*
 * Checks the timed step from the success page to the reservation: it must not happen once the page
 * is left, and must be repeatable by hand when it fails. The router is replaced by a spy, and fake
 * timers stand in for the waiting.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { provideTestPage } from '@app/testing/provide-test-page';
import { FlightBookingSuccessPageComponent } from './flight-booking-success.page';

describe('"Booking complete"', () => {
  function open() {
    // Must come before the component is created, because its constructor sets up the timer.
    vi.useFakeTimers();
    const queryParams = { segmentId: '987', reservationType: 'listing' };
    TestBed.configureTestingModule({
      providers: [provideTestPage(), { provide: ActivatedRoute, useValue: { snapshot: { queryParams } } }],
    });
    // Answers false, as the router does when a navigation does not succeed.
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(false);
    const fixture = TestBed.createComponent(FlightBookingSuccessPageComponent);
    const page: HTMLElement = fixture.nativeElement;
    document.body.append(page);
    page.dispatchEvent(new Event('ionViewWillEnter'));
    return { fixture, page, navigate };
  }

  it('leads nobody away who has gone on', async () => {
    const { page, navigate } = open();
    page.dispatchEvent(new Event('ionViewWillLeave'));
    // Three times the waiting time of the page, so a timer that survived would have fired.
    await vi.advanceTimersByTimeAsync(9000);
    expect(navigate).not.toHaveBeenCalled();
  });

  it('offers the reservation once more where its page does not come', async () => {
    const { fixture, page, navigate } = open();
    await vi.advanceTimersByTimeAsync(3000);
    fixture.detectChanges();
    // The button exists only after the first attempt has failed and the view was refreshed. The
    // click is thus the second call.
    page.querySelector('ion-button')!.click();
    expect(navigate).toHaveBeenCalledTimes(2);
  });
});
