/*
 * Checks for how long the button ignores taps, read from the class `is-new`, on which its styles
 * switch off pointer events. The clock is real, so `canBeRead` polls for up to 2 s, well above the
 * 500 ms of the component.
 */
import { TestBed } from '@angular/core/testing';
import { provideTestPage } from '@app/testing/provide-test-page';
import { CheckoutActionComponent } from './checkout-action.component';

it('can be pressed only once it could be read', async () => {
  TestBed.configureTestingModule({ providers: provideTestPage() });
  const fixture = TestBed.createComponent(CheckoutActionComponent);
  const offer = async (text: string) => {
    fixture.componentRef.setInput('nextStep', { text, lead: vi.fn() });
    await fixture.whenStable();
  };
  const takesTaps = () => !(fixture.nativeElement as HTMLElement).matches('.is-new');
  const canBeRead = () => vi.waitFor(() => expect(takesTaps()).toBe(true), 2000);

  await offer('try_again');
  await canBeRead();
  // Other steps may lead there.
  await offer('try_again');
  // The step is a new object with the same text, so the wait doesn't begin again.
  expect(takesTaps()).toBe(true);
  await offer('book_now');
  expect(takesTaps()).toBe(false);
  await canBeRead();
  // Here the text stays the same, and the closed dialogue alone starts the wait.
  document.dispatchEvent(new Event('ionModalDidDismiss'));
  await fixture.whenStable();
  expect(takesTaps()).toBe(false);
});
