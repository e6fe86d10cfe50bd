/*
 * Decides whether a booking can be paid over time and swaps its card for the provider's approval.
 * The signals build on one another: the provider must be there and take the member, something must
 * be due today, and the member must want it. approve() is the step before sending: it returns the
 * booking to send, or undefined when nothing may be booked.
 */
import { computed, inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { _, TranslateService } from '@ngx-translate/core';
import { AlertHelper } from '@app/core/services/alert.helper';
import { environment } from '@app/core/settings/environment';
import { selectCurrentSession } from '@app/core/store/auth/auth.selectors';
import { selectAppConfig } from '@app/core/store/shared/shared.selectors';
import { isPaidAtHotel } from '@app/hotels/details/rooms/room.model';
import { CheckoutService } from '@app/payments/checkout/checkout.service';
import { AffirmService } from '@app/payments/pay-over-time/affirm.service';
import { BookedRoomService } from '../booked-room.service';
import { CheckoutPricesService } from '../checkout-prices.service';
import { HotelBooking } from '../hotel-booking.model';
import { affirmCheckout } from './affirm-checkout';

/** Lets the member pay a booking over time instead of with a card. */
@Injectable()
export class PayOverTimeService {
  private readonly store = inject(Store);
  private readonly affirmService = inject(AffirmService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);
  private readonly bookedRoom = inject(BookedRoomService);
  private readonly prices = inject(CheckoutPricesService);
  private readonly checkout = inject(CheckoutService);

  private readonly user = this.store.selectSignal(selectCurrentSession);
  private readonly appConfig = this.store.selectSignal(selectAppConfig);
  /**
   * False until the provider has answered, so nothing is offered in the meantime.
   */
  private readonly isProviderThere = signal(false);

  /** The provider takes this member. */
  readonly isServed = computed(() => {
    const user = this.user();
    return this.isProviderThere() && !!user && this.affirmService.canAffirmBeEnabled(this.appConfig(), user);
  });
  /** And there is something to pay now. */
  readonly isOffered = computed(() => {
    const priced = this.prices.priced();
    return this.isServed() && !!priced && !isPaidAtHotel(priced.room) && priced.sums.dueToday > 0;
  });
  /** As the row tells. */
  readonly isWanted = signal(false);
  /**
   * The wish outlives a change of price. If credits bring the amount due to 0 it stops counting,
   * and the booking goes by card again.
   */
  readonly isChosen = computed(() => this.isOffered() && this.isWanted());

  constructor() {
    this.affirmService.initializeAffirm(environment.affirmKey);
    void this.affirmService.isThere().then((isThere) => this.isProviderThere.set(isThere));
  }

  /** A booking as it can be sent: the provider's word holds for exactly its amount, and once. */
  async approve(booking: HotelBooking): Promise<HotelBooking | undefined> {
    if (!this.isChosen()) return booking;
    const { checkout_token, reason } = await this.ask(affirmCheckout(booking, this.bookedRoom.hotel()?.name));
    // A token that comes after the member has left is not used. The code then goes on to the
    // message below, as reason is not 'canceled'.
    if (checkout_token && !this.checkout.isLeft()) {
      const payment = booking.payment.withoutCard();
      payment.isAffirmToken = true;
      payment.setAffirmInformation({ checkout_token });
      // The provider pays, so there is no card left to store.
      return { ...booking, payment, saveCard: undefined };
    }
    if (reason !== 'canceled') {
      const message = this.translate.instant(_('payment.affirm.failed'));
      await this.alertHelper.tellFailure('', { message });
    }
    return undefined;
  }

  private ask(checkout: object): Promise<{ checkout_token?: string; reason?: string }> {
    // Success and failure both end the same promise, and the first call counts. A rejected modal
    // becomes the reason 'unavailable', so approve() tells of it as of any other failure.
    return new Promise((end) => {
      this.affirmService
        .createModal(checkout, end, end, hideFromRecording)
        .catch(() => end({ reason: 'unavailable' }));
    });
  }
}

/**
 * Runs when the modal opens, as the iframe is looked up in the document at that moment. Without a
 * match nothing happens.
 */
const hideFromRecording = () =>
  document.querySelector('iframe[class*="affirm"]')?.classList.add('smartlook-hide');
