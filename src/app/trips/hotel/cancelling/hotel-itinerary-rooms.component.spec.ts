/*
 * Renders the room list for given stays and checks what can be read of it: the sleepers, the state
 * badges and the cancel buttons. show sets the stay and any further inputs and waits until the
 * component is stable, so the tests look at finished markup. Button labels are compared as
 * translation keys.
 */
import { TestBed } from '@angular/core/testing';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { HotelItinerary, HotelRoomConfirmation } from '@app/trips/hotel/hotel-itinerary.model';
import { HotelItineraryRoomsComponent } from './hotel-itinerary-rooms.component';

const room: HotelRoomConfirmation = { confirmation_number: '1', adults: 2, children: 0 };

async function show(itinerary: Partial<HotelItinerary>, inputs = {}) {
  TestBed.configureTestingModule({ providers: [provideTestPage(), provideTestDialogue()] });
  const fixture = TestBed.createComponent(HotelItineraryRoomsComponent);
  fixture.componentRef.setInput('itinerary', { itinerary_id: 'EAN:PKG:1', ...itinerary });
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  await fixture.whenStable();
  return fixture.nativeElement as HTMLElement;
}

it('tells of each room who sleeps in it, and what has become of it', async () => {
  const element = await show({
    room_confirmations: [
      { ...room, children: 2, child_ages: [5, 8], cancellation_requested: true },
      { ...room, confirmation_number: '2', children: 2, child_ages: [5], status_verbose: 'Pending Supplier' },
    ],
  });
  // Two children but only one age: the second room then says nothing of children.
  const [first, second] = element.querySelectorAll('dl');
  expect(first.querySelectorAll('dd div')).toHaveLength(2);
  expect(second.textContent).not.toContain('children');
  // A requested cancellation already reads as cancelled; 'Pending Supplier' alone reads as
  // pending.
  const states = [...element.querySelectorAll('.badge')].map(({ textContent }) => textContent);
  expect(states).toEqual(['cancelled', 'trips.pending_cancellation']);
});

const free = { ...room, cancelable: true };
/**
 * Still cancelable by its flag, so only its state can keep the button away.
 */
const gone = { ...room, cancelable: true, local_status: 'CANCELLED' };

// Buttons for single rooms need cancellable_full_itinerary to be false and more than one room;
// undefined doesn't count as false. The button for the whole stay needs each room to be
// cancellable, so with one gone or fixed, just the other room's button is left.
it.each([
  ['one room', [free], false, ['itinerary']],
  ['two rooms', [free, free], undefined, ['itinerary']],
  ['two rooms, one by one', [free, free], false, ['room', 'room', 'itinerary']],
  ['the last of two rooms', [gone, free], false, ['room']],
  ['a room that cannot be cancelled', [room, free], false, ['room']],
])('offers to cancel %s', async (_name, room_confirmations, cancellable_full_itinerary, offered) => {
  const element = await show({ room_confirmations, cancellable_full_itinerary }, { showCancelButton: true });
  const buttons = [...element.querySelectorAll('ion-content ion-button')].map((one) =>
    one.textContent.trim(),
  );
  expect(buttons).toEqual(offered.map((what) => `trips.cancel_${what}`));
});
