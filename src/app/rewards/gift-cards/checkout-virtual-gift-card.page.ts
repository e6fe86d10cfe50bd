/*
 * Takes a member through buying a gift card: name a recipient, have a valid card, then pay. The
 * recipient, the message and the card are kept as state of the page, and nextStep derives from
 * them what the last button says and does. Paying goes through CheckoutService, which is provided
 * by this component and so belongs to this page alone. The order is put together once, before it
 * is submitted, and the confirmation's address is built from that same order.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { ActivatedRoute, Params } from '@angular/router';
import { Store } from '@ngrx/store';
import { _, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { FacebookAnalyticsService } from '@app/core/services/facebook-analytics.service';
import { selectIsFraudRestricted, selectMember } from '@app/core/store/auth/auth.selectors';
import { selectAppConfigPending } from '@app/core/store/shared/shared.selectors';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { CreditCardHelper } from '@app/payments/card/credit-card.helper';
import { PaymentTypeCardComponent } from '@app/payments/card/payment-type-card.component';
import { CheckoutActionComponent, CheckoutStep } from '@app/payments/checkout/checkout-action.component';
import { CheckoutCard } from '@app/payments/checkout/checkout-card';
import { CheckoutService } from '@app/payments/checkout/checkout.service';
import { closeWhereGiftCardsAreOff } from './close-switched-off';
import { GiftCardPictureComponent } from './gift-card-picture.component';
import { VirtualGiftCardMessageComponent } from './message/virtual-gift-card-message.component';
import { GiftCardRecipient } from './recipient/gift-card-recipient.model';
import { VirtualGiftCardRecipientComponent } from './recipient/virtual-gift-card-recipient.component';
import { GiftSummary, VirtualGiftCardService } from './virtual-gift-card.service';

/** Buys a gift card for somebody. */
@Component({
  selector: 'checkout-virtual-gift-card',
  imports: [
    CheckoutActionComponent,
    GiftCardPictureComponent,
    NgTemplateOutlet,
    PAGE_PARTS,
    PaymentTypeCardComponent,
    TranslatePipe,
    VirtualGiftCardMessageComponent,
    VirtualGiftCardRecipientComponent,
  ],
  templateUrl: './checkout-virtual-gift-card.page.html',
  styleUrl: './checkout-virtual-gift-card.page.scss',
  providers: [CheckoutService],
  host: { '(ionViewWillEnter)': 'card.load()' },
})
export class CheckoutVirtualGiftCardPageComponent {
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  private readonly checkout = inject(CheckoutService);
  private readonly giftCards = inject(VirtualGiftCardService);

  /**
   * A string, as route parameters are. It goes unchanged into the order, the name of the payment
   * and the confirmation.
   */
  protected readonly amount: string = inject(ActivatedRoute).snapshot.params['amount'];
  private readonly member = this.store.selectSignal(selectMember);
  protected readonly isFraudRestricted = this.store.selectSignal(selectIsFraudRestricted);

  /**
   * A required view child can't be read before the view exists. It is therefore read inside the
   * lead callback, when the button is used, and not while nextStep is computed.
   */
  private readonly recipientStep = viewChild.required(VirtualGiftCardRecipientComponent);
  protected readonly recipient = signal<GiftCardRecipient | undefined>(undefined);
  protected readonly message = signal('');
  /**
   * Only the preferred card is proposed, and only while it is valid. If it has expired, no other
   * stored card takes its place and the member has to choose.
   */
  protected readonly card = new CheckoutCard({
    pick: (cards) => cards.find((card) => card.preferred === '1' && !CreditCardHelper.isExpired(card)),
  });
  private readonly isConfigPending = this.store.selectSignal(selectAppConfigPending);
  /** Gift cards may turn out to be switched off. */
  protected readonly isPending = computed(() => this.card.isPending() || !!this.isConfigPending());
  private readonly isBought = signal(false);

  /**
   * The order of the checks is the order of the steps: a missing recipient comes before a missing
   * card. Each signal read here makes the button follow at once.
   */
  protected readonly nextStep = computed<CheckoutStep>(() => {
    const recipient = this.recipient();
    if (!recipient)
      return {
        text: _('profile.virtual_gift_card.add_gift_card_recipient'),
        lead: () => this.recipientStep().onRecipientClick(),
      };
    if (!this.card.isValid()) return { text: _('add_payment_details'), lead: () => this.chooseCard() };
    // The recipient is handed over as checked above, so the purchase needs no check of its own for
    // a missing one.
    return { text: _('complete_purchase'), lead: () => this.purchaseGiftCard(recipient) };
  });

  constructor() {
    closeWhereGiftCardsAreOff();
    void inject(FacebookAnalyticsService).logScreenViewedEvent('Virtual Gift Cards Checkout');
    inject(BackgroundService).fetchAhead(() => import('./virtual-gift-card-confirmation.page'));
    // The confirmation may not come, or lead back here.
    this.checkout.giveWay('/profile/purchase-virtual-gift-card', this.isBought);
  }

  /**
   * Waits for the choice to end, since saveCard() has to be asked about the card as it stands
   * afterwards.
   */
  protected async chooseCard(): Promise<void> {
    await this.card.choose();
    // It stays stored, whatever becomes of the order.
    if (this.card.saveCard()) this.card.storeOnce();
  }

  private purchaseGiftCard({ fullName, email }: GiftCardRecipient): Promise<void> {
    const payment = this.card.information();
    // The whole name goes into first_name and last_name stays empty, which is why confirmationOf
    // takes the recipient from first_name alone. In billing_info the member's own address comes
    // after the spread, so it wins over an email that the payment might bring.
    const order: GiftSummary = {
      count: 1,
      first_name: fullName,
      last_name: '',
      message: this.message(),
      email,
      amount: this.amount,
      billing_info: { ...payment.toJsonVirtualGiftCard(), email: this.member()?.email ?? '' },
      type: '[Profile Actions] Create Virtual Gift Card',
    };
    // Only the last four characters go on to the confirmation's address: a number that ends in
    // 1881 leaves '1881'.
    const cardEnding = payment.toCard().card_number.slice(-4);
    return this.checkout.submit(async () => {
      const end = await this.checkout.pay({
        order: () => this.giftCards.create(order),
        refusedBy: this.giftCards.refusedBy,
        name: `$${this.amount} ${this.translate.instant(_('profile.virtual_gift_card.title'))}`,
        // Called for by the checkout, not run here. It uses the order built above, so the
        // confirmation shows what was sent even if the fields have changed since.
        leadsTo: () => ({
          page: '/profile/virtual-gift-card-confirmation',
          params: confirmationOf(order, cardEnding),
          news: this.translate.instant(_('profile.virtual_gift_card.bought'), { email }),
        }),
        waiting: _('profile.virtual_gift_card.purchasing'),
        ifUnknown: _('profile.virtual_gift_card.outcome_unknown'),
        ifAgain: _('profile.virtual_gift_card.another_one'),
      });
      // The signal was given to giveWay() in the constructor, so this is how the checkout learns
      // of the purchase. An absent outcome or one other than 'made' leaves it false.
      this.isBought.set(end?.how === 'made');
      // Only a refusal is told below. The texts for waiting, an unknown outcome and a repeated
      // purchase were handed to pay().
      if (end?.how !== 'refused') return;
      // Nobody says whether it is the card's fault: it stays.
      const { message } = end.failure.error;
      await this.checkout.tellFailure(
        message ?? this.translate.instant(_('profile.virtual_gift_card.not_bought')),
      );
    });
  }
}

/**
 * Two people are in here: recipient and recipientEmail come from the order itself, firstName and
 * lastName from the billing details of whoever pays. The confirmation page reads these keys from
 * its address, so a renamed key has to change there too.
 */
function confirmationOf(order: GiftSummary, cardEnding: string): Params {
  const { amount, first_name: recipient, email: recipientEmail, message, billing_info } = order;
  const { first_name: firstName, last_name: lastName, cc_type: ccType } = billing_info;
  return { amount, recipient, recipientEmail, message, firstName, lastName, ccType, cardEnding };
}
