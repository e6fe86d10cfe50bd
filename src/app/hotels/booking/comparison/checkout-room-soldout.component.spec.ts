import { TestBed } from '@angular/core/testing';
import { provideTestDialogue } from '@app/testing/provide-test-dialogue';
import { provideTestPage } from '@app/testing/provide-test-page';
import { CheckoutRoomSoldoutComponent } from './checkout-room-soldout.component';

it('the notice of a hotel without rooms has one button, which accepts nothing', async () => {
  const dismiss = vi.fn();
  TestBed.configureTestingModule({ providers: [provideTestPage(), provideTestDialogue(dismiss)] });
  const fixture = TestBed.createComponent(CheckoutRoomSoldoutComponent);
  await fixture.whenStable();
  const buttons = fixture.nativeElement.querySelectorAll('ion-footer ion-button');
  expect(buttons).toHaveLength(1);
  buttons[0].click();
  expect(dismiss).toHaveBeenCalledExactlyOnceWith({ accept: false });
});
