/*
 * Checks that the notice appears after a late refusal of the card, once, and only on a page opened
 * with savePayment. Each case stores a card, opens a notice while the POST is unanswered, answers
 * it, then opens a second notice.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { StoredCardParams } from '@app/core/store/shared/payment-methods/stored-card.model';
import { NewCardService } from '@app/payments/stored-cards/new-card.service';
import { PaymentMethodsEffects } from '@app/payments/stored-cards/payment-methods.effects';
import { provideTestPage } from '@app/testing/provide-test-page';
import { CardNoticeComponent } from './card-notice.component';

describe('the notice about a card that could not be stored', () => {
  const refusal = { error_description: 'No' };

  async function open(params: object, body: object, status: number) {
    TestBed.configureTestingModule({
      providers: [
        provideTestPage(PaymentMethodsEffects),
        { provide: ActivatedRoute, useValue: { snapshot: { params } } },
      ],
    });
    // The card is stored before a notice exists, so the notice has a pending request to wait for.
    TestBed.inject(NewCardService).store({} as StoredCardParams);
    const show = async () => {
      const fixture = TestBed.createComponent(CardNoticeComponent);
      await fixture.whenStable();
      return async () => {
        // A timer runs after the promise callbacks already queued, which lets the awaited refusal
        // reach the signal before the heading is looked for.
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
    const isShownAgain = await show();
    return [await isShown(), await isShownAgain()];
  }

  // The last column is for the first notice. The second is expected to stay hidden in each case,
  // as the refusal has been taken by then.
  it.each([
    ['comes late, and once', { savePayment: 'true' }, refusal, 422, true],
    ['needs a refusal', { savePayment: 'true' }, {}, 200, false],
    ['is that of this booking alone', {}, refusal, 422, false],
  ])('%s', async (_, params, body, status, isShown) => {
    expect(await open(params, body, status)).toEqual([isShown, false]);
  });
});
