/*
 * Runs the back button's handler against stubs and reads from their calls what a press leads to.
 * `start` registers the handler, which the platform's stub keeps in `press`; `outcome` presses,
 * lets the timers run out and sums up the calls as text. The calls add up until the next `start`,
 * so several outcomes in one test are not independent.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { AppLifecycleService } from '@app/core/phone/app-lifecycle.service';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { physicalBackButtonHandler } from './physical-back-button';

describe('physicalBackButtonHandler', () => {
  let press: () => void;
  let loading = false;
  const exit = vi.fn();
  const navigateByUrl = vi.fn();
  const pop = vi.fn();

  function start(topUrl: string, url = topUrl) {
    vi.clearAllMocks();
    vi.useFakeTimers();
    const subscribeWithPriority = (_: number, handler: () => void) => {
      press = handler;
      return { unsubscribe: () => undefined };
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: Router, useValue: { url, navigateByUrl } },
        { provide: NavController, useValue: { pop } },
        { provide: Platform, useValue: { backButton: { subscribeWithPriority } } },
        { provide: AppLifecycleService, useValue: { exit } },
        { provide: LoadingHelper, useValue: { isLoadingModalOpen: () => loading } },
      ],
    });
    TestBed.runInInjectionContext(() => physicalBackButtonHandler(() => topUrl));
  }

  function outcome(): string {
    press();
    // The handler pops only after 100 ms; without this no pop would have been called yet.
    vi.runAllTimers();
    const [home] = navigateByUrl.mock.calls;
    // A count of 0 and a missing address are falsy and drop out, so a press that does nothing
    // gives an empty text.
    return [exit.mock.calls.length && 'exit', home?.[0], pop.mock.calls.length && 'pop']
      .filter(Boolean)
      .join();
  }

  // An undefined address falls back to that of the top page, by the default of `start`.
  it.each([
    ['/tabs', '/tabs/home', 'exit'],
    ['/tabs', '/tabs/trips', '/tabs/home'],
    ['/tabs', '/tabs/trips;utm_source=mail', '/tabs/home'],
    ['/tabs', '/tabs/invite/past_invites', ''],
    ['/login', '/login', 'pop'],
    ['/flights/flight-booking-success', undefined, ''],
    ['/flights/ticketing/searches/1/segments/0;isModifyProcess=true', undefined, ''],
    ['/flights/ticketing/searches/1/segments/0/selections/new;showModifyResults=true', undefined, ''],
    ['/flights/listing/searches/1/segments/0;isModifyProcess=true', undefined, 'pop'],
    ['/trips/flights/itinerary;fromCheckoutPage=true', undefined, ''],
    ['/trips/flights/itinerary;fromModifyPage=true', undefined, ''],
    ['/trips/hotels/itinerary;fromCheckout=true', undefined, ''],
    ['/trips/hotels/itinerary;fromCheckout=false', undefined, 'pop'],
    ['/trips/cars/itinerary;fromCheckoutPage=true', undefined, ''],
  ])('on %s (%s) it does: %s', (topUrl, url, expected) => {
    start(topUrl, url);
    expect(outcome()).toBe(expected);
  });

  it('pops one page for two quick presses, and none while the app is busy or an overlay stands', () => {
    start('/login');
    press();
    // At 99 ms the first press still waits for its pop, so the press inside `outcome` is ignored.
    vi.advanceTimersByTime(99);
    expect(outcome()).toBe('pop');
    expect(pop).toHaveBeenCalledTimes(1);
    loading = true;
    // This 'pop' is still the first one; that no other was added shows in the count at the end.
    expect(outcome()).toBe('pop');
    loading = false;
    const alert = document.createElement('ion-alert');
    document.body.append(alert);
    expect(outcome()).toBe('pop');
    alert.remove();
    expect(pop).toHaveBeenCalledTimes(1);
  });
});
