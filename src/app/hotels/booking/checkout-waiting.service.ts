import { computed, inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { loadingWhile } from '@app/core/pages/loading-while';
import { selectHotelCheckoutLoading, selectHotelCheckoutSuccess } from '@app/hotels/store/hotel.selectors';
import { CheckoutExitService } from './checkout-exit.service';

/** Covers the checkout while the member can only wait. Whoever has left it is free. */
@Injectable()
export class CheckoutWaitingService {
  private readonly store = inject(Store);
  private readonly exit = inject(CheckoutExitService);
  private readonly isAsking = signal(false);
  /** Perhaps the member has begun it on a checkout before this one. */
  private readonly isBooking = this.store.selectSignal(selectHotelCheckoutLoading);
  private readonly isBooked = this.store.selectSignal(selectHotelCheckoutSuccess);
  /** Also until the page of the reservation is there. */
  readonly isNeeded = computed(
    () =>
      this.exit.isShown() && (this.isAsking() || this.isBooking() || (this.isBooked() && this.exit.isLeft())),
  );

  constructor() {
    loadingWhile(this.isNeeded);
  }

  async for<Answer>(answer: Promise<Answer>): Promise<Answer> {
    this.isAsking.set(true);
    return answer.finally(() => this.isAsking.set(false));
  }
}
