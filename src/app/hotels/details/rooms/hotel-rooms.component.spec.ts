/*
 * Drives the list of rooms through its rendered page. `show` sets inputs and `tap` clicks a button
 * by its visible text; both wait until the fixture is stable, so that `names` and `heading` read a
 * finished page.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { HotelRoomsComponent } from './hotel-rooms.component';
import { Room } from './room.model';

const room = (room_id: string, more: Partial<Room> = {}): Room => ({
  room_id,
  hotel_id: '011',
  type: room_id,
  display_rate: 100,
  total: 400,
  total_cost: 400,
  nights: 4,
  number_of_rooms: 1,
  ...more,
});
const refundable = { refundable: true };
const allInclusive = { value_add_items: [{ name: 'all-inclusive' }] };

describe('rooms of a hotel', () => {
  let fixture: ComponentFixture<HotelRoomsComponent>;
  const page = (): HTMLElement => fixture.nativeElement;

  async function show(inputs: object): Promise<void> {
    setInputs(fixture, inputs);
    await fixture.whenStable();
  }
  async function tap(name: string): Promise<void> {
    const buttons = [...page().querySelectorAll<HTMLElement>('button, ion-button')];
    // A name that no button has is no error here: nothing is clicked, and the next expectation has
    // to notice.
    buttons.find(({ textContent }) => textContent?.trim() === name)?.click();
    await fixture.whenStable();
  }
  const names = () => [...page().querySelectorAll('room-card h3')].map(({ textContent }) => textContent);
  const heading = () => page().querySelector('h2')?.textContent?.replace(/\s+/g, ' ').trim();

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideTestPage()] });
    fixture = TestBed.createComponent(HotelRoomsComponent);
  });

  it('shows five, then three more each time', async () => {
    // The limit goes from 5 to 8 to 11, so the last step shows the one room that is left, and the
    // button disappears.
    await show({ rooms: Array.from({ length: 9 }, (_, index) => room(`R${index}`)) });
    expect(names()).toHaveLength(5);
    await tap('show_more_rooms');
    expect(names()).toHaveLength(8);
    await tap('show_more_rooms');
    expect(names()).toHaveLength(9);
    expect(page().textContent).not.toContain('show_more_rooms');
    expect(heading()).toBeUndefined();
  });

  it('narrows them by all active chips, until those are cleared', async () => {
    // B has null for its extras, which the filters have to bear.
    await show({
      rooms: [
        room('A', { ...refundable, payment_date: 'later' }),
        room('B', { ...refundable, value_add_items: null }),
        room('C', allInclusive),
      ],
    });
    await tap('Free Cancellation');
    expect([heading(), names()]).toEqual(['filter_rooms_by (1)', ['A', 'B']]);
    await tap('Pay Later');
    expect([heading(), names()]).toEqual(['filter_rooms_by (2)', ['A']]);
    // A alone has passed the first two chips and is not all-inclusive, so the three together leave
    // nothing.
    await tap('All Inclusive');
    expect(page().querySelector('[role=status]')?.textContent).toBe('hotel_details.no_rooms');
    await tap('clear');
    expect([heading(), names()]).toEqual(['filter_rooms_by', ['A', 'B', 'C']]);
  });

  it('drops a filter whose chip goes with another stay, and keeps the others', async () => {
    const both = room('A', { ...refundable, ...allInclusive });
    await show({ rooms: [both, room('B')] });
    await tap('Free Cancellation');
    await tap('All Inclusive');
    // No room of this stay is refundable, so that chip goes and takes its filter along. "All
    // Inclusive" stays active and leaves C.
    await show({ rooms: [room('C', allInclusive), room('D')] });
    expect([heading(), names()]).toEqual(['filter_rooms_by (1)', ['C']]);
    // The chip for free cancellation is back, but its filter stays off, since a dropped name is
    // not remembered. If it were still active, A would be the only room here.
    await show({ rooms: [both, room('C', allInclusive)] });
    expect([heading(), names()]).toEqual(['filter_rooms_by (1)', ['A', 'C']]);
    // This takes away the chip of the last active filter, so the heading loses its count.
    await show({ hideAllInclusive: true });
    expect(heading()).toBe('filter_rooms_by');
  });

  it('tells which room is picked, and its place among those that show', async () => {
    const picked = vi.fn();
    fixture.componentInstance.roomSelected.subscribe(picked);
    await show({ rooms: [room('A'), room('B', refundable)] });
    await tap('Free Cancellation');
    await tap('hotel_checkout.price_change.continue');
    // B is second in the input but first among those that show, hence index 0.
    expect(picked.mock.calls).toEqual([[{ room: room('B', refundable), index: 0 }]]);
  });
});
