import type { Page } from '@playwright/test';
import { button, textbox } from '../steps.ts';

/** A trip of the list that shows, by any of its words. */
export const tripCard = (page: Page, words?: string) =>
  page.locator('orvo-trip-card:visible', { hasText: words });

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

/** From the list of those who travel along. Clara gets her invitation at "clara@post.example". */
export async function addCoTraveler(page: Page, firstName: string): Promise<void> {
  await button(page, 'Add New Co-Traveler').click();
  await textbox(page, 'Full Name').fill(`${firstName} Moreau`);
  await textbox(page, 'Email').fill(`${firstName.toLowerCase()}@post.example`);
  await button(page, 'Add Traveler').click();
}
