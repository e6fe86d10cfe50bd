/*
 * Taps the share button under a different fake `navigator` in each case and records what the
 * member gets to see: nothing, a toast after copying, or an alert that holds the link.
 * `AlertHelper` is replaced by that recorder.
 */
import { TestBed } from '@angular/core/testing';
import { AlertHelper } from '@app/core/services/alert.helper';
import { provideTestPage } from '@app/testing/provide-test-page';
import { setInputs } from '@app/testing/set-inputs';
import { ShareHotelComponent } from './share-hotel.component';

describe('sharing a hotel', () => {
  // Returns a function, so the rejection arises when the browser method is called. A promise
  // rejected while the table is built would have nobody to handle it.
  const refusal =
    (name: string, message = 'Refused') =>
    () =>
      Promise.reject(new DOMException(message, name));
  const done = async () => undefined;

  // A sheet that the member closes is an end in itself, told by `AbortError` or by the message
  // "Share canceled", and nothing may be copied after it. Other failures, such as `DataError`, go
  // on to the clipboard.
  it.each<[string, object, string]>([
    ['by the share sheet', { share: done }, 'nothing more'],
    ['by none, as the member closes the sheet', { share: refusal('AbortError') }, 'nothing more'],
    ['by none, as a phone words it', { share: refusal('Error', 'Share canceled') }, 'nothing more'],
    ['by copying, without a sheet', { clipboard: { writeText: done } }, 'a toast'],
    [
      'by copying, where the sheet fails',
      { share: refusal('DataError'), clipboard: { writeText: done } },
      'a toast',
    ],
    [
      'by hand, where copying is forbidden too',
      { clipboard: { writeText: refusal('NotAllowedError') } },
      'the link',
    ],
    ['by hand, in a browser that knows neither', {}, 'the link'],
  ])('goes %s', async (_case, browser, expected) => {
    // Replaces the whole object, so what a case leaves out is undefined.
    vi.stubGlobal('navigator', browser);
    onTestFinished(() => void vi.unstubAllGlobals());
    const shown: string[] = [];
    const alerts = {
      presentToast: async () => shown.push('a toast'),
      // A value that is not the expected link is recorded as it stands, which makes it readable in
      // the failed assertion.
      present: async ({ inputs: [{ value }] }: { inputs: { value: string }[] }) =>
        shown.push(value.includes('/hotels/details/Porto/Inn;checkin_date=') ? 'the link' : value),
    };
    TestBed.configureTestingModule({
      providers: [provideTestPage(), { provide: AlertHelper, useValue: alerts }],
    });
    const fixture = TestBed.createComponent(ShareHotelComponent);
    const params = { checkin: '2099-06-08', checkout: '2099-06-12', rooms: '1', 'guests[]': '2' };
    setInputs(fixture, { hotel: { city: 'Porto', name: 'Inn' }, params });
    await fixture.whenStable();
    fixture.nativeElement.querySelector('ion-button').click();
    // The click does not hand back the promise of `share()`. A timer fires after the queued
    // microtasks, by when the fallbacks have run.
    await new Promise((resolve) => setTimeout(resolve));
    expect(shown).toEqual(expected === 'nothing more' ? [] : [expected]);
  });
});
