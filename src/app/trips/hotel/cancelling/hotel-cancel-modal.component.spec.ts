/*
 * Drives the cancel dialogue through its HTTP calls: the reservation it reloads when it opens and
 * the DELETE it sends on a yes. ask builds the dialogue, answers the reload and returns a sayYes
 * that clicks and hands back the open DELETE, so each test decides how that ends. The tests cover
 * the refund that is named, the request for one room, and what happens after a failure.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { AlertHelper } from '@app/core/services/alert.helper';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { HotelRoomConfirmation } from '@app/trips/hotel/hotel-itinerary.model';
import { HotelCancelModalComponent } from './hotel-cancel-modal.component';

/**
 * The ampersand in the number shows whether it gets escaped in the query.
 */
const roomWith = (cancellation_refund_amount?: number | ''): HotelRoomConfirmation => ({
  confirmation_number: '7&1',
  adults: 2,
  children: 0,
  nightly_rate: 60,
  cancellation_refund_amount,
});

/** `now` are the rooms as they are by the time of the question. */
async function ask(
  rooms: HotelRoomConfirmation[],
  room?: HotelRoomConfirmation,
  now: HotelRoomConfirmation[] | null = rooms,
) {
  const dismiss = vi.fn();
  const ended = vi.fn();
  const tellFailure = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideTestPage(),
      provideTestDialogue(dismiss),
      { provide: AlertHelper, useValue: { tellFailure } },
    ],
  });
  const fixture = TestBed.createComponent(HotelCancelModalComponent);
  const itinerary = {
    itinerary_id: '011778899',
    total: 240,
    booking_currency: 'EUR',
    room_confirmations: rooms,
  };
  fixture.componentRef.setInput('itinerary', itinerary);
  fixture.componentRef.setInput('room', room);
  fixture.componentRef.setInput('ended', ended);
  await fixture.whenStable();
  const element: HTMLElement = fixture.nativeElement;
  // expectOne throws unless exactly one GET is open, so this also checks that opening the dialogue
  // reloads the stay.
  const request = TestBed.inject(HttpTestingController).expectOne(({ method }) => method === 'GET');
  // Until that answer is in, no sum may stand there, though the input already carries refund
  // amounts.
  expect(element.querySelector('.refund > b')).toBeNull();
  if (now) request.flush({ ...itinerary, room_confirmations: now });
  else request.error(new ProgressEvent('error'));
  await vi.waitUntil(() => !element.querySelector('ion-skeleton-text'));
  const sayYes = () => {
    element.querySelector<HTMLElement>('ion-button[color=danger]')!.click();
    return TestBed.inject(HttpTestingController).expectOne(({ method }) => method === 'DELETE');
  };
  return { element, sayYes, dismiss, ended, tellFailure };
}

// 120 and 60.5 add up to €180.50 and 0 is a known sum, but one '' or missing amount makes the
// whole unknown, as does null, which lets the reload fail.
it.each([
  [[roomWith(0)], '€0.00'],
  [[roomWith(120), roomWith(60.5)], '€180.50'],
  [[roomWith(120), roomWith('')], undefined],
  [[roomWith()], undefined],
  [null, undefined],
])('of %o it tells that %s is given back, whatever it was before', async (now, refund) => {
  // The 288 passed in first must not show up: only the reloaded rooms count.
  const { element } = await ask([roomWith(288)], undefined, now);
  expect(element.querySelector('.refund > b')?.textContent).toBe(refund);
  expect(!!element.querySelector('.refund > p')).toBe(refund === '€180.50');
});

it('cancels one room by its number', async () => {
  const room = roomWith(1);
  const { sayYes, ended } = await ask([room, roomWith(2)], room);
  const answer = sayYes();
  // 011778899 goes out as EAN:PKG:778899, and 7&1 as 7%261, as a bare ampersand would start
  // another parameter.
  expect(answer.request.urlWithParams).toMatch(
    /\/lodgings\/EAN:PKG:778899\.json\?cancel_full_itinerary=0&room_confirmation=7%261&platform=App$/,
  );
  answer.flush({ message: 'Done' });
  await vi.waitFor(() => expect(ended).toHaveBeenCalledWith({ answer: { message: 'Done' } }, room));
});

// Only the 422 with a reason counts as refused. The 504 carries an error text too, yet it closes
// the dialogue, since the cancellation may have gone through.
it.each([
  [{ error: 'Too late' }, 422, 'Too late'],
  [{ error: 'Gateway' }, 504, undefined],
  [{}, 500, undefined],
])('after %o (%i) it stays open only where the API has refused', async (body, status, reason) => {
  const { sayYes, dismiss, ended, tellFailure } = await ask([roomWith(1)]);
  sayYes().flush(body, { status, statusText: 'Failed' });
  if (reason) {
    await vi.waitFor(() => expect(tellFailure).toHaveBeenCalledWith(reason));
    expect(dismiss).not.toHaveBeenCalled();
    expect(ended).not.toHaveBeenCalled();
  } else {
    await vi.waitFor(() => expect(dismiss).toHaveBeenCalled());
    expect(ended).toHaveBeenCalledWith({ failure: expect.objectContaining({ status }) }, undefined);
    expect(tellFailure).not.toHaveBeenCalled();
  }
});
