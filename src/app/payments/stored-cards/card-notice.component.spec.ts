/*
 * Runs the notice with the real effects and card service over a fake HTTP backend. It shows that a
 * refusal can arrive after the notice was created, and that only one notice gets to tell it.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { StoredCardParams } from '@app/core/store/shared/payment-methods/stored-card.model';
import { provideTestPage } from '@app/testing/provide-test-page';
import { CardNoticeComponent } from './card-notice.component';
import { NewCardService } from './new-card.service';
import { PaymentMethodsEffects } from './payment-methods.effects';

describe('the notice about a card that could not be stored', () => {
  const refusal = { error_description: 'No' };

  async function open(body: object, status: number) {
    TestBed.configureTestingModule({ providers: [provideTestPage(PaymentMethodsEffects)] });
    // Comes before any notice is created, because a notice takes the pending outcome in its
    // constructor.
    TestBed.inject(NewCardService).store({} as StoredCardParams);
    const show = async () => {
      const fixture = TestBed.createComponent(CardNoticeComponent);
      await fixture.whenStable();
      return async () => {
        // A timer runs after the queued promise callbacks, so the outcome has reached the notice
        // before the page is read.
        await new Promise((later) => setTimeout(later));
        await fixture.whenStable();
        return !!fixture.nativeElement.querySelector('h2');
      };
    };
    const isShown = await show();
    expect(await isShown()).toBe(false);
    // It may come long after the reservation.
    TestBed.inject(HttpTestingController)
      .expectOne(({ method }) => method === 'POST')
      .flush(body, { status, statusText: 'As asked' });
    // The first notice has taken the refusal by now, so this one stays hidden even in the refused
    // case.
    const isShownAgain = await show();
    return [await isShown(), await isShownAgain()];
  }

  it.each([
    ['comes late, and once', refusal, 422, true],
    ['needs a refusal', {}, 200, false],
  ])('%s', async (_, body, status, isShown) => {
    expect(await open(body, status)).toEqual([isShown, false]);
  });
});
