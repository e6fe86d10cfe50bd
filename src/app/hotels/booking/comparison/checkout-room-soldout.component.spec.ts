/*
 * Checks the notice of a sold-out room through its rendered page, once with no inputs and once
 * with a replacement. Both tests start with open(), which creates the component with a mocked
 * dismissal, sets the inputs and waits until the page is stable. It hands back the fixture too,
 * since each later click needs another wait before the page can be read.
 */
import { TestBed } from '@angular/core/testing';
import { Room } from '@app/hotels/details/rooms/room.model';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { bookingSums } from '../booking-sums';
import { CheckoutRoomSoldoutComponent } from './checkout-room-soldout.component';

describe('the notice of a room that is sold out', () => {
  async function open(inputs: object) {
    const dismiss = vi.fn();
    TestBed.configureTestingModule({ providers: [provideTestPage(), provideTestDialogue(dismiss)] });
    const fixture = TestBed.createComponent(CheckoutRoomSoldoutComponent);
    setInputs(fixture, inputs);
    await fixture.whenStable();
    const notice: HTMLElement = fixture.nativeElement;
    return { notice, fixture, dismiss };
  }

  // Without a replacement SoldOutService takes this false as the way to the results.
  it('has one button where the hotel has no other room, which accepts nothing', async () => {
    const { notice, dismiss } = await open({});
    const buttons = notice.querySelectorAll<HTMLElement>('ion-footer ion-button');
    expect(buttons).toHaveLength(1);
    buttons[0].click();
    expect(dismiss).toHaveBeenCalledExactlyOnceWith({ accept: false });
  });

  it('unfolds either what the new room is like or what it costs, and runs nothing of it', async () => {
    // The type is in capitals and the description carries an event handler, so that the page has
    // something to change in both.
    const room = {
      type: 'CORNER ROOM',
      description: '<b>Two windows</b><img src="x" onerror="alert()">',
      number_of_rooms: 1,
      total: 472,
    } as Room;
    const { notice, fixture } = await open({
      stay: { checkin: '2027-06-07', checkout: '2027-06-11', 'guests[]': '2,5' },
      newRate: { room, sums: bookingSums(room, 'USD') },
    });
    // The guests '2,5' have to read as 3, neither 2 nor 7. No extras are passed to the sums, so
    // the full 472 is due. The s flag lets the pattern run across line breaks.
    expect(notice.textContent).toMatch(
      /Corner Room.*Jun 07 - Jun 11.*3 guests.*total_due_today \(USD\)\$472\.00/s,
    );

    const [details, prices] = notice.querySelectorAll<HTMLElement>('.text-button');
    // An undefined description means that its element is gone from the page, not merely hidden.
    const shown = async (fold: HTMLElement) => {
      fold.click();
      await fixture.whenStable();
      return [notice.querySelector('.description')?.innerHTML, !!notice.querySelector('table')];
    };
    // The four calls build on each other: open the details, switch to the prices, switch back,
    // then close. Markup stays in the description, but the onerror handler must be gone.
    expect(await shown(details)).toEqual(['<b>Two windows</b><img src="x">', false]);
    expect(await shown(prices)).toEqual([undefined, true]);
    expect(await shown(details)).toEqual(['<b>Two windows</b><img src="x">', false]);
    expect(await shown(details)).toEqual([undefined, false]);
  });
});
