/*
 * Opens the page with a route and a faked backend, and checks what it shows before, after and
 * without an answer. The cases cover the forms of an id, asking again by hand or once the network
 * is back, the reasons given for a missing stay, and the renewal of credits on leaving. Each goes
 * through open, which gives back the page's element and small helpers.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { Actions } from '@ngrx/effects';
import { provideState, Store } from '@ngrx/store';
import { Subject } from 'rxjs';
import { NetworkStatusService } from '@app/core/phone/network-status.service';
import { AuthApiActions } from '@app/core/store/auth/auth.actions';
import { User } from '@app/core/store/auth/session.model';
import { bookHotelSuccess } from '@app/hotels/booking/hotel-checkout.actions';
import { hotelFeatureKey, hotelReducers } from '@app/hotels/store/hotel.reducer';
import { getCreditHistory, getCredits } from '@app/rewards/credits/credits.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { HotelItineraryPageComponent } from './hotel-itinerary.page';

const stay = { hotel_name: 'Hotel Ribeira Nova', start_date: '2027-06-07', end_date: '2027-06-11' };

describe('HotelItineraryPageComponent', () => {
  // Stands in for the phone's network changes, and emits only what a test sends through it.
  const network = new Subject<boolean>();

  // Nothing is answered yet when this returns, so a test can look at the waiting page first.
  async function open(itineraryId: string, params = {}) {
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(),
        provideState(hotelFeatureKey, hotelReducers),
        { provide: NetworkStatusService, useValue: { changes$: network } },
        { provide: ActivatedRoute, useValue: { snapshot: { params: { itineraryId, ...params } } } },
      ],
    });
    const fixture = TestBed.createComponent(HotelItineraryPageComponent);
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    // expectOne fails unless exactly one open request matches, and takes it off the open ones. A
    // second call for the same id therefore proves that the page has asked again.
    const request = (short: string) =>
      TestBed.inject(HttpTestingController).expectOne(({ url }) =>
        url.endsWith(`/itineraries/${short}.json`),
      );
    const leave = () => fixture.destroy();
    return { element, request, leave, text: () => element.querySelector('ion-content')!.textContent };
  }

  // The first three are long forms of one number with different prefixes; the last is short
  // already and must go through unchanged.
  it.each([
    ['EAN:PKG:778899', '011778899'],
    ['HTD:PKG:778899', '121778899'],
    ['GAR:GAR:778899', '073778899'],
    ['011778899', '011778899'],
  ])('asks for %s as %s, and shows its number at once', async (id, short) => {
    const { element, request, text } = await open(id);
    // Checked before the answer, so the number can only have come from the id in the route.
    expect(text()).toContain('778899');
    request(short).flush({ ...stay, room_confirmations: [{ hotel_confirmation_number: '4471 902' }] });
    await vi.waitFor(() => expect(element.querySelector('h2')?.textContent).toBe('Hotel Ribeira Nova'));
    expect(element.querySelector('.type-display')?.textContent).toBe('4471 902');
    expect(text()).toContain('778899');
  });

  it('keeps the number where the rest fails, and asks again', async () => {
    const { element, request, text } = await open('EAN:PKG:778899');
    request('011778899').flush({}, { status: 500, statusText: 'Down' });
    const tryAgain = await vi.waitUntil(() => element.querySelector<HTMLElement>('[role=alert] ion-button'));
    expect(text()).toContain('778899');
    // Only the button can cause the second request here, as the network subject stays silent.
    tryAgain.click();
    request('011778899').flush(stay);
    await vi.waitUntil(() => element.querySelector('h2'));
    expect(element.querySelector('[role=alert]')).toBeNull();
  });

  it('asks again as soon as there is a network, though the page may still be on its way', async () => {
    const { element, request } = await open('EAN:PKG:778899');
    // A ProgressEvent makes this a failed connection, not an answer with a status as in the test
    // before.
    request('011778899').error(new ProgressEvent('error'));
    await vi.waitUntil(() => element.querySelector('[role=alert]'));
    // Goes offline and back, so the page sees a change to online and not just a repeated state.
    network.next(false);
    network.next(true);
    request('011778899').flush(stay);
    await vi.waitUntil(() => element.querySelector('h2'));
  });

  // Both cases carry fromCheckout, as old links do. What separates them is whether the store knows
  // the stay as new.
  it.each([
    ['an old link', false, 'trips.no_found'],
    ['a booking', true, 'trips.booked_but_not_found'],
  ])('says why it cannot be found after %s', async (_, isNew, reason) => {
    const { element, request, text } = await open('011778899', { fromCheckout: 'true' });
    const resp = { itinerary_id: 'EAN:PKG:778899' };
    // The booking is stored under the long id while the route has the short one, so this also
    // checks that the page compares them in the same form.
    if (isNew) TestBed.inject(Store).dispatch(bookHotelSuccess({ resp }));
    request('011778899').flush({}, { status: 404, statusText: 'None' });
    const alert = await vi.waitUntil(() => element.querySelector('[role=alert]'));
    expect(alert.textContent).toContain(reason);
    // A 404 offers no button to try again, unlike the 500 above.
    expect(alert.querySelector('ion-button')).toBeNull();
    expect(text()!.includes('trips.booking_complete')).toBe(isNew);
  });

  it.each([
    [true, [getCreditHistory.type, getCredits.type]],
    [false, []],
  ])('has the credits loaded again once it is left by a member (%s)', async (isMember, asked) => {
    const { leave } = await open('011778899');
    const store = TestBed.inject(Store);
    const user = { member: {}, account: {} } as User;
    // The login comes after the page has opened, so the page has to look at it when it is left,
    // not when it is built.
    if (isMember) store.dispatch(AuthApiActions.loginSuccess({ user }));
    const actions: string[] = [];
    // Subscribing after the login keeps loginSuccess out of the list, which then holds what
    // leaving has dispatched.
    TestBed.inject(Actions).subscribe(({ type }) => actions.push(type));
    leave();
    expect(actions).toEqual(asked);
  });

  it('shows no stay that the API takes back', async () => {
    const { element, request } = await open('011778899');
    // The answer succeeds with a full stay, yet the redirect flag alone must make the page treat
    // it as not found.
    request('011778899').flush({ ...stay, redirect: true });
    const alert = await vi.waitUntil(() => element.querySelector('[role=alert]'));
    expect(alert.textContent).toContain('trips.no_found');
  });
});
