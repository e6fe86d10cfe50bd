import type { Page } from '@playwright/test';

/** The purchases that the social network hears of. */
export async function hearPurchases(page: Page): Promise<object[]> {
  const purchases: object[] = [];
  await page.exposeFunction('hearPurchase', (purchase: object) => purchases.push(purchase));
  await page.addInitScript(() => {
    const { hearPurchase } = window as unknown as { hearPurchase: (purchase: object) => void };
    const logPurchase = (_: string, purchase: object) => hearPurchase(purchase);
    Object.assign(window, { FB: { AppEvents: { logEvent: () => undefined, logPurchase } } });
  });
  return purchases;
}
