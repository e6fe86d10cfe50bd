/*
 * Checks the page of found cars, from the address that opens it to the ways back from it. The
 * tests enter through an address built from `lisbon` or through the form, while the sandbox or a
 * route decides how late, broken or incomplete an answer is. Such answers have to be arranged
 * before the step that sends the request. The cards and the sandbox's log of requests then tell
 * what the page made of them.
 */
import type { Page } from '@playwright/test';
import { day } from '../../sandbox/core/days.ts';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import {
  address,
  allHasCome,
  button,
  type Fields,
  followLink,
  goBack,
  held,
  onePageShows,
} from '../steps.ts';
import { pickPlace } from '../hotels/steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';

const lisbon = {
  age: '25',
  country: 'US',
  pickupLocation: 'Lisbon Airport',
  pickupLocationId: 'LIS',
  pickupIsoDate: day(30),
  pickupTime: '10:00',
  dropoffIsoDate: day(34),
  dropoffTime: '10:00',
};
const results = (fields: Fields) => address('/cars/search', fields);

const cards = (page: Page) => page.locator('orvo-car-card');
const searches = ({ requests }: Sandbox) => requests.filter(({ path }) => path.endsWith('/cars.json'));
const searchForm = (page: Page) => page.locator('car-search-internal');

test.use({ member: 'ordinary' });

test('an address with nonsense in every field leads to the search form, or to the cars', async ({
  page,
  sandbox,
}) => {
  const others = ['dropoffLocation', 'dropoffLocationId', 'pickupDate', 'currencyCode', 'sort', 'pageSize'];
  const unknown = ['pageNumber', 'toURLSearchParams', 'update', '__proto__', 'constructor'];
  // Object.fromEntries defines `__proto__` as an own key like the others instead of setting a
  // prototype, so that name takes part as well.
  const nonsense = Object.fromEntries(
    [...Object.keys(lisbon), ...others, ...unknown].map((name) => [name, '-1,<b>']),
  );
  await page.goto(results(nonsense));
  await expect(searchForm(page)).toBeVisible();
  await expect(page).toHaveURL('/cars/internal');
  expect(searches(sandbox)).toEqual([]);

  // Later entries win: the fields of `lisbon` are valid again, then age and country are spoilt and
  // the drop-off id is emptied. Such a search still has to find cars.
  await followLink(
    page,
    results({ ...nonsense, ...lisbon, age: '-1', country: 'USA', dropoffLocationId: '' }),
  );
  await expect(cards(page).first()).toContainText('with taxes');
});

test('one goes from a car back to where the list was, and the next has nothing of the one before', async ({
  page,
  sandbox,
}) => {
  const details = 'GET /api/v1/cars/*.json';
  const checkout = page.locator('orvo-car-checkout');
  await page.goto(results(lisbon));
  await cards(page).nth(8).scrollIntoViewIfNeeded();
  const sedan = cards(page).filter({ hasText: 'Ormond Castra' }).first();
  const van = cards(page).filter({ hasText: 'Avonlea Carrier' }).first();
  await van.scrollIntoViewIfNeeded();
  await allHasCome(page);
  // The box is measured from the viewport, so an equal box after going back means that the list is
  // scrolled to the same spot.
  const place = await van.boundingBox();

  // These details never come, so the checkout has to know the car's name from before; the check of
  // the URL rules out the address as its source.
  sandbox.nextAnswer(details, { delay: Infinity });
  await van.click();
  await expect(checkout).toContainText('Avonlea Carrier');
  expect(page.url()).not.toContain('Avonlea');
  await goBack(page);
  expect(await van.boundingBox()).toEqual(place);

  sandbox.nextAnswer(details, { delay: 5000, status: 503 });
  await sedan.click();
  await expect(checkout).toContainText('Ormond Castra');
  await expect(button(page, 'Try Again')).toBeVisible();
  await expect(checkout).not.toContainText('Avonlea');
  // Only once 'Try Again' has shown up does the absence of this button say something about the
  // failed answer.
  await expect(button(page, 'Book Now')).toHaveCount(0);
});

test('only a search that finds nothing says so, and leads back to its form', async ({ page, sandbox }) => {
  await page.goto('/cars');
  const place = page.locator('car-search-internal .pick').first();
  await place.click();
  await pickPlace(page, '(MLE)');
  await button(page, 'Close').click();
  // One answer fails, then the sandbox answers by itself: the first search must offer another try,
  // the second must say that nothing was found.
  sandbox.nextAnswer('GET /api/v1/cars.json', { status: 500 });
  await button(page, 'Search Cars').click();
  await expect(button(page, 'Try Again')).toBeVisible();
  await expect(page.getByText('Oops, Sorry')).toHaveCount(0);
  await button(page, 'Try Again').click();
  await expect(page.getByText('Oops, Sorry')).toBeVisible();
  await button(page, 'Update Search').click();
  await onePageShows(page);
  await expect(place).toContainText('(MLE)');
});

for (const [name, meta] of Object.entries({
  'without metadata': undefined,
  'of no pages': { total_pages: 0 },
})) {
  test(`an answer ${name} is the last`, async ({ page, sandbox }) => {
    await page.route(/cars\.json/, async (route) => {
      const response = await route.fetch();
      const { data } = await response.json();
      // With `meta` undefined, JSON leaves the key out altogether; the cars stay as the sandbox
      // sent them.
      await route.fulfill({ response, json: { data, meta } });
    });
    await page.goto(results(lisbon));
    await cards(page).nth(8).scrollIntoViewIfNeeded();
    await allHasCome(page);
    await expect(cards(page)).toHaveCount(9);
    expect(searches(sandbox)).toHaveLength(1);
  });
}

test.describe(() => {
  test.use(smallPhoneInRussian);

  test('the list begins at its top, also a filtered one, and when somebody has moved its placeholders', async ({
    page,
    sandbox,
  }) => {
    const placeholder = page.locator('car-skeleton').first();
    const scroll = async () => {
      await page.mouse.move(160, 320);
      await page.mouse.wheel(0, 5000);
    };
    // Holds back the answer, scrolls the placeholder out of place meanwhile, and then wants the
    // first card in view. The answer is set before `search` runs, as the request would otherwise
    // not be held.
    const beginsAfter = async (search: () => Promise<unknown>) => {
      const answer = held();
      sandbox.nextAnswer('GET /api/v1/cars.json', answer);
      await search();
      await expect(placeholder).toBeInViewport({ ratio: 1 });
      await scroll();
      await expect(placeholder).not.toBeInViewport({ ratio: 1 });
      answer.bring();
      await expect(cards(page).first()).toBeInViewport();
      await allHasCome(page);
      await expect(cards(page)).toHaveCount(9);
    };
    await beginsAfter(() => page.goto(results(lisbon)));
    await scroll();
    // A second page has been added by now, so the 9 cards after the next search prove a new list
    // and not the old one.
    await expect(cards(page)).toHaveCount(18);
    await button(page, 'Фильтр').click();
    await beginsAfter(() => page.locator('car-filters ion-footer ion-button').click());
  });
});
