/*
 * Looks at the search for cars that a hotel's checkout starts on the side. First its late answer
 * must not replace the cars of a search the member has returned to; then an answer that never
 * comes must not keep the room from being booked. Both cases are made by prepared answers of the
 * sandbox.
 */
import { placesOf } from '../../sandbox/core/places.ts';
import { hotelsIn } from '../../sandbox/hotels/catalogue.ts';
import { hotelCheckout, reservation, slideToBook } from '../hotels/steps.ts';
import { allHasCome, goBack, held, openLink } from '../steps.ts';
import { expect, test } from '../test.ts';
import { carsAt } from './steps.ts';

test.use({ member: 'ordinary' });

const SEARCH = 'GET /api/v1/cars.json';
const [inRome] = hotelsIn(placesOf('Rome')[0]);

test('cars are looked for beside a hotel, but its room waits for none, and those of another search stay', async ({
  page,
  sandbox,
}) => {
  const cards = page.locator('orvo-car-card');
  // Turns the app's own form of address into an ordinary query: "a;b=1;c=2" becomes "a?b=1&c=2".
  const link = hotelCheckout(inRome.name).replace(';', '?').replaceAll(';', '&');
  const searches = () =>
    sandbox.requests.filter(({ path, query }) => path === '/api/v1/cars.json' && query['country'] === 'IT');

  await page.goto(carsAt('LIS'));
  await expect(cards).toHaveCount(9);
  const shown = await cards.allTextContents();
  const late = held();
  sandbox.nextAnswer(SEARCH, { after: late.after });
  await openLink(page, sandbox, link);
  await expect.poll(searches).toHaveLength(1);
  await goBack(page);
  late.bring();
  await allHasCome(page);
  await expect(cards).toHaveText(shown);
  const cost = await cards.first().locator('.cost b').innerText();
  await cards.first().click();
  const sum = page.locator('orvo-car-checkout .sum b');
  // The card shows whole dollars and the checkout shows cents, so $123.60 there has to be $124
  // here.
  expect(`$${Math.round(Number((await sum.innerText()).slice(1)))}`).toBe(cost);

  sandbox.nextAnswer(SEARCH, { delay: Infinity });
  await openLink(page, sandbox, link);
  await slideToBook(page);
  await expect(reservation(page)).toBeVisible();
  expect(page.url()).toContain(';bestPriceCar=50');
});
