/*
 * Runs both destination pages with their real effects and reducers, while HTTP, the loading
 * overlay and the router's `navigate` are faked. Each test opens a page, answers its pending
 * request and then looks at the cards, the overlay or the search passed on. The store lives as
 * long as a test, so a page opened twice in one test finds the first one's answer.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { provideState, Store } from '@ngrx/store';
import { LoadingHelper } from '@app/core/services/loading.helper';
import { RemoveCredits } from '@app/hotels/stealth-credits/stealth-credits.actions';
import { hotelFeatureKey, hotelReducers } from '@app/hotels/store/hotel.reducer';
import { selectStealthCredits } from '@app/hotels/store/hotel.selectors';
import { provideTestPage } from '@app/testing/provide-test-page';
import { HotelAllInclusivePageComponent } from './all-inclusive.page';
import { HotelAllInclusiveEffects } from './hotel-all-inclusive.effects';
import { HotelRecommendedEffects } from './hotel-recommended.effects';
import { HotelRecommendedDestinationsPageComponent } from './recommended-destinations.page';

describe('the lists of destinations', () => {
  let backend: HttpTestingController;
  let navigate: ReturnType<typeof vi.spyOn>;
  let isOverlayUp: boolean;

  beforeEach(() => {
    isOverlayUp = false;
    // Both fakes set the flag as soon as they are called, before their promise resolves, so it
    // tells at once whether the overlay was last put up or taken away.
    const loadingHelper = {
      present: async () => (isOverlayUp = true),
      dismiss: async () => (isOverlayUp = false),
    };
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(HotelAllInclusiveEffects, HotelRecommendedEffects),
        provideState(hotelFeatureKey, hotelReducers),
        { provide: LoadingHelper, useValue: loadingHelper },
      ],
    });
    backend = TestBed.inject(HttpTestingController);
    // Resolves without going anywhere, so the page stays in place and its commands can be read
    // from the spy.
    navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
  });

  // Leaves the page's request unanswered, so that a test can look at the pending state first.
  async function open(page: Type<unknown>) {
    const fixture = TestBed.createComponent(page);
    const element: HTMLElement = fixture.nativeElement;
    // No Ionic outlet surrounds the page here, so the event that tells it that it is shown has to
    // be sent by hand. Without it the overlay would stay down.
    element.dispatchEvent(new Event('ionViewWillEnter'));
    await fixture.whenStable();
    // Null stands for a failure with status 500. `expectOne` throws unless exactly one open
    // request carries the header, so this also proves that the page, or a retry, did ask.
    const answer = async (body: object | null) => {
      const status = body ? 200 : 500;
      backend
        .expectOne(({ headers }) => headers.get('expirationTimeCache') === '3600')
        .flush(body, { status, statusText: '' });
      await fixture.whenStable();
    };
    const cards = () => [...element.querySelectorAll<HTMLElement>('orvo-hotel-destination-card button')];
    const names = () => cards().map((card) => card.querySelector('.name')!.textContent);
    return { element, fixture, answer, cards, names };
  }

  const resort = (destination_name: string, ...properties: object[]) => ({ destination_name, properties });
  // Covers the uneven cases: a place with two properties, of which the first must count, places
  // with none, and a group without destinations.
  const groups = [
    { destinations: [resort('Cancún', { latitude: 21.1, longitude: -86.8 }, { latitude: 0, longitude: 0 })] },
    { destinations: [resort('Malé'), resort('Punta Cana')] },
    {},
  ];

  it('leads from all groups of resorts to all-inclusive hotels', async () => {
    const { answer, cards, names } = await open(HotelAllInclusivePageComponent);
    expect([isOverlayUp, names()]).toEqual([true, []]);
    await answer(groups);
    expect([isOverlayUp, names()]).toEqual([false, ['Cancún', 'Malé', 'Punta Cana']]);

    cards()[0].click();
    const search = { destination: 'Cancún', latitude: 21.1, longitude: -86.8, accommodationTypes: '1' };
    expect(navigate).toHaveBeenCalledWith(['/hotels/search', expect.objectContaining(search)]);

    // The second visit asks again although the store has an answer, and the new one replaces the
    // old: Cancún is gone.
    const again = await open(HotelAllInclusivePageComponent);
    await again.answer(groups.slice(1));
    expect(again.names()).toEqual(['Malé', 'Punta Cana']);
  });

  it('leads from a recommended place to its hotels, with credits taken off again', async () => {
    const { answer, cards } = await open(HotelRecommendedDestinationsPageComponent);
    await answer({
      destinations: [{ name: 'Rome', count: 60, price_lowest: 71, latitude: 41.9, longitude: 12.5 }],
    });
    expect(cards()[0].textContent).toContain('$71');

    const store = TestBed.inject(Store);
    // Takes the credits off first, so that `applyCredits` at the end has to come from the tap and
    // not from the state at the start.
    store.dispatch(RemoveCredits());
    cards()[0].click();
    // The first argument of `navigate` is the array of commands, whose second entry is the search.
    const [, search] = navigate.mock.lastCall![0] as [string, object];
    expect(search).toMatchObject({ destination: 'Rome', latitude: 41.9 });
    // Needs a check of its own, since `toMatchObject` lets additional properties pass.
    expect(search).not.toHaveProperty('accommodationTypes');
    expect(store.selectSignal(selectStealthCredits)().applyCredits).toBe(true);
  });

  it('offers another try after a failure, but keeps what it has', async () => {
    const { element, answer, names } = await open(HotelAllInclusivePageComponent);
    await answer(null);
    // The button shows only because nothing was loaded before. Its tap sends the new request that
    // the next `answer` expects.
    element.querySelector<HTMLElement>('no-content ion-button')!.click();
    await answer(groups);
    expect(names()).toHaveLength(3);

    const again = await open(HotelAllInclusivePageComponent);
    await again.answer(null);
    // The three cards come from the first visit's answer, which the failure left in the store.
    expect(again.names()).toHaveLength(3);
  });

  it('takes the loading overlay away with the page', async () => {
    const { element, fixture } = await open(HotelRecommendedDestinationsPageComponent);
    // The request stays open throughout, so only the page's events move the overlay. Entering
    // comes last, to leave it up for `destroy` to take away.
    for (const [event, isShown] of Object.entries({ ionViewWillLeave: false, ionViewWillEnter: true })) {
      element.dispatchEvent(new Event(event));
      await fixture.whenStable();
      expect(isOverlayUp).toBe(isShown);
    }
    fixture.destroy();
    expect(isOverlayUp).toBe(false);
  });
});
