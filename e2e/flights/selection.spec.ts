import type { Page } from '@playwright/test';
import { answerAlert, loseNetwork, pressBack } from '../steps.ts';
import { expect, test } from '../test.ts';
import { flightsPage, openFlight } from './steps.ts';

test.use({ member: 'ordinary' });

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const heading = (page: Page, name: string) => page.locator('ion-modal').getByRole('heading', { name });
const selectOutbound = (page: Page) => button(page, 'Select This Outbound').click();
const noOverlay = (page: Page) => expect(page.locator('ion-loading, ion-alert')).toHaveCount(0);
const seats = (page: Page) => page.locator('orvo-flight-pricing').getByRole('radio');

test.describe('a flight to Denver that can’t be had', () => {
  const taken = 'These seats have just been taken. Please choose others.';
  for (const [flight, reason, requests] of [
    ['NV901', taken, ['check_available']],
    ['NV902', taken, ['check_flight_load_availability']],
    ['NV903', 'Norvane Air has closed this flight. Please choose another one.', ['selections']],
  ] as const) {
    test(`${flight}: the member reads why, and picks another`, async ({ page, sandbox }) => {
      await page.goto(flightsPage({ 'JFK DEN': 9 }));
      await openFlight(page, flight);
      await expect(seats(page).first()).toBeChecked();
      await seats(page).last().click();
      for (const _again of [1, 2]) {
        await selectOutbound(page);
        await answerAlert(page, reason);
        await noOverlay(page);
        await expect(seats(page).last()).toBeChecked();
      }
      const asked = sandbox.requests.filter(({ path }) => /\/check_|selections.json$/.test(path));
      expect(asked.map(({ path }) => path.match(/(\w+)\.json$/)?.[1])).toEqual([...requests, ...requests]);

      await button(page, 'Close').click();
      await openFlight(page, 'NV905');
      await selectOutbound(page);
      await expect(page).toHaveURL(/\/flights\/ticketing\/searches\/\w+\/book/);
      const [{ chosen }] = sandbox.world.flights.searches.all.at(-1)!.segments;
      expect(chosen).toMatchObject({ journey: [{ number: '905' }], cabin: 'Y', entitlement: 'PS' });
    });
  }
});
