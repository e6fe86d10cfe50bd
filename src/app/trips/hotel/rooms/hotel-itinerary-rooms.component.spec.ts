/*
 * Draws the rooms of a stay and reads from the page who sleeps in them and how they stand. The
 * helper fills in the id that an itinerary needs, so a test names only what it is about.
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
  // The itinerary is a required input, so it has to be set before the component is first drawn.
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
  const [first, second] = element.querySelectorAll('dl');
  expect(first.querySelectorAll('dd div')).toHaveLength(2);
  // The second room has two children but only one age, and then its children are not mentioned.
  // The first has an age for each.
  expect(second.textContent).not.toContain('children');
  const states = [...element.querySelectorAll('.badge')].map(({ textContent }) => textContent);
  expect(states).toEqual(['cancelled', 'trips.pending_cancellation']);
});
