/*
 * Checks which stored card the gift card checkout proposes, by rendering the page with a faked
 * list of cards and reading the type it shows.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { PaymentMethodsEffects } from '@app/payments/stored-cards/payment-methods.effects';
import { provideTestPage } from '@app/testing/provide-test-page';
import { CheckoutVirtualGiftCardPageComponent } from './checkout-virtual-gift-card.page';

/**
 * The default expiry lies far ahead, so that a case has an expired card only where it passes a
 * date.
 */
const card = (payment_method_id: string, preferred: '0' | '1', expiration_date = '2098-07') => ({
  token: payment_method_id,
  card_number: '1881',
  payment_method_id,
  preferred,
  expiration_date,
  first_name: 'Inês',
  last_name: 'Moreau',
});

it.each([
  // Who pays in euros can't choose it.
  ['the default card, whatever its type', [card('visa', '0'), card('amex', '1')], 'amex'],
  ['no card where the default one has expired', [card('visa', '0'), card('mc', '1', '2020-01')], ''],
])('a gift card is paid with %s', async (_, cards, type) => {
  TestBed.configureTestingModule({
    providers: [
      provideTestPage(PaymentMethodsEffects),
      { provide: ActivatedRoute, useValue: { snapshot: { params: { amount: '150' } } } },
    ],
  });
  const fixture = TestBed.createComponent(CheckoutVirtualGiftCardPageComponent);
  const page: HTMLElement = fixture.nativeElement;
  // Nothing here runs Ionic's page transitions, so the event is sent by hand. The page loads its
  // cards on it, and without it expectOne would find no request.
  page.dispatchEvent(new Event('ionViewWillEnter'));
  TestBed.inject(HttpTestingController)
    .expectOne(({ url }) => url.endsWith('/payment_methods.json'))
    .flush(cards);
  await fixture.whenStable();
  // No card element gives '', which is what the second case expects although its 'visa' is still
  // valid.
  expect(page.querySelector('payment-type-card .kind')?.textContent ?? '').toBe(type);
});
