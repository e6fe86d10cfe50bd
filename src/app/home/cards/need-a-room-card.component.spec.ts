/*
 * Drives the card through signals bound to its inputs and collects what it emits. The first test
 * follows the picture from the placeholder over the request to the answer in the store, then
 * clicks to search. The second checks what ends a dismissal. The signals stand outside the tests
 * and aren't reset, so what one test sets is still there for the next.
 */
import { inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Params } from '@angular/router';
import { Store } from '@ngrx/store';
import { Airport } from '@app/core/store/shared/airports/airport.model';
import { DestinationImagesActions } from '@app/core/store/shared/shared.actions';
import { provideTestPage } from '@app/testing/provide-test-page';
import { NeedARoomCardComponent } from './need-a-room-card.component';

describe('the reminder of a trip without a hotel', () => {
  const lisbon = {
    id: 1,
    city: 'Lisbon',
    airport_code: 'LIS',
    estimated_checkin: '2027-06-07',
    estimated_checkout: '2027-06-11',
  };
  const card = signal(lisbon);
  const airports = signal<Record<string, Airport>>({});
  const searches: Params[] = [];

  async function show() {
    const fixture = TestBed.createComponent(NeedARoomCardComponent, {
      bindings: [
        inputBinding('cardData', card),
        inputBinding('airports', airports),
        outputBinding<Params>('searchClicked', (search) => searches.push(search)),
      ],
    });
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    // It queries the element anew at each call, so it sees the card as last rendered.
    return { fixture, find: (selector: string) => element.querySelector<HTMLElement>(selector) };
  }

  beforeEach(() => TestBed.configureTestingModule({ providers: [provideTestPage()] }));

  it('shows the place once its airport is known, and searches there', async () => {
    const store = TestBed.inject(Store);
    const dispatch = vi.spyOn(store, 'dispatch');
    const { fixture, find } = await show();
    // No airport is known yet, so the effect has returned early and the picture is the
    // placeholder.
    expect(dispatch).not.toHaveBeenCalled();
    expect(find('img')?.getAttribute('src')).toMatch(/^assets/);

    airports.set({ LIS: { lat: '38.77', lng: '-9.13' } as Airport });
    await fixture.whenStable();
    const params = { latitude: '38.77', longitude: '-9.13' };
    // Comparing the whole list of calls also proves that the images were asked for just once.
    expect(dispatch.mock.calls).toEqual([[DestinationImagesActions.getDestinationImages({ params })]]);
    const images = [{ image: '//pictures.test/lisbon.webp' }];
    // The spy passes actions on to the store, so this answer reaches the card by way of the
    // selector.
    store.dispatch(DestinationImagesActions.getDestinationImagesSuccess({ images }));
    await fixture.whenStable();
    expect(find('img')?.getAttribute('src')).toMatch(/\/\/pictures.test\/lisbon.webp$/);

    find('.main')?.click();
    expect(searches).toEqual([
      {
        checkin: 'Jun 7, 2027',
        checkout: 'Jun 11, 2027',
        checkinIso: '2027-06-07',
        checkoutIso: '2027-06-11',
        destination: 'Lisbon',
        'guests[]': '2',
      },
    ]);
  });

  it('stays away once dismissed, until there is another trip', async () => {
    const { fixture, find } = await show();
    // The first button of the footer is the one that dismisses; the search button is found by its
    // class "main".
    find('ion-button')?.click();
    // A new object with the same id is still the same trip, so the card has to stay away. Only the
    // id 2 further down brings it back.
    card.set({ ...lisbon });
    await fixture.whenStable();
    expect(find('article')).toBeNull();
    card.set({ ...lisbon, id: 2 });
    await fixture.whenStable();
    expect(find('article')).not.toBeNull();
  });
});
