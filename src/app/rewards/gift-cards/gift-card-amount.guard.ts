import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { GIFT_CARD_AMOUNTS } from './gift-card-amounts';

/** The address says what is bought. Anything but one of the amounts leads back to their choice. */
export const giftCardAmountGuard: CanActivateFn = ({ params }) =>
  GIFT_CARD_AMOUNTS.some((amount) => String(amount) === params['amount']) ||
  inject(Router).parseUrl('/profile/purchase-virtual-gift-card');
