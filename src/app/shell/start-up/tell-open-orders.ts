import { inject, Injector } from '@angular/core';
import { readLocal } from '@app/core/phone/local-storage';

/** The last run may have ended before something that it had ordered had an answer. */
export async function tellOpenOrders(): Promise<void> {
  if (!readLocal('open_orders')) return;
  const injector = inject(Injector);
  try {
    const { OpenOrders } = await import('@app/payments/checkout/open-orders.service');
    injector.get(OpenOrders).tellWhenAlone();
  } catch {
    // Without a network the next checkout tells of them.
  }
}
