/*
 * Books rental cars from the search or straight from a link, and compares what the page shows with
 * the offers the sandbox computes from the same places, days and age. Whether something was really
 * booked is told by countCars, taken before and after, and not by the page. Answers of the sandbox
 * are held back, lost or spoiled to reach the moments in between: details still loading, a booking
 * under way, an outcome nobody knows.
 */
import type { Page } from '@playwright/test';
import type { Fault } from '../../sandbox/server/faults.ts';
import type { Sandbox } from '../../sandbox/sandbox.ts';
import { Offer, offersFor } from '../../sandbox/cars/offer.ts';
import { airportWith } from '../../sandbox/core/airports.ts';
import { day } from '../../sandbox/core/days.ts';
import { expectToFit } from '../barriers.ts';
import { answerAlert, button, goBack, held, loseNetwork, textbox, typeCard } from '../steps.ts';
import { stored } from '../storage.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';

const DETAILS = 'GET /api/v1/cars/*.json';
const BOOKING = 'POST /api/v2/car_reservations.json';

test.use({ member: 'ordinary' });

/** Those at an airport, the cheapest first, returned in Porto. */
const offers = (place: string): Offer[] =>
  offersFor({
    station: airportWith(place)!,
    returnedTo: airportWith('OPO')!,
    pickUp: `${day(30)}T10:00:00`,
    dropOff: `${day(34)}T18:30:00`,
    age: '25',
  });
/**
 * The list begins with the cheapest, so this is the cheapest car that does or doesn't need a card.
 * The double negation makes a vendor without the mark count as false. It is undefined if no car
 * fits.
 */
const offer = (needsCard: boolean) => offers('LIS').find(({ car }) => !!car.vendor.needsCard === needsCard)!;
const search = (place: string) =>
  `age=25;country=US;pickupLocation=${place};pickupLocationId=${place};dropoffLocation=OPO;dropoffLocationId=OPO;` +
  `pickupIsoDate=${day(30)};dropoffIsoDate=${day(34)};pickupTime=10:00;dropoffTime=18:30`;
/**
 * The first three characters of an offer's id name the airport, so an id that begins with LIS is
 * opened with the search for LIS.
 */
const checkout = ({ id }: Offer) => `/cars/checkout;id=${id};currency_code=USD;${search(id.slice(0, 3))}`;

const shown = (page: Page) => page.locator('orvo-car-checkout aside');
const action = (page: Page) => page.locator('orvo-car-checkout ion-footer ion-button');
/**
 * Model and vendor together narrow it down, and the first is taken because several offers may
 * share both.
 */
const card = (page: Page, { car }: Offer) =>
  page.locator('orvo-car-card', { hasText: car.makeModel }).filter({ hasText: car.vendor.name }).first();
const countCars = ({ world }: Sandbox) => world.trips.carRentals.all.length;
const trip = (page: Page, { car }: Offer) => page.locator('orvo-trip-card', { hasText: car.vendor.name });

/**
 * Opens the driver's form, lets the caller change it and saves. It waits until the form has gone,
 * or the next press of the caller could land on it.
 */
async function changeDriver(page: Page, change: () => Promise<unknown>): Promise<void> {
  await page.locator('orvo-personal-details-card button').click();
  await change();
  await button(page, 'Update Driver').click();
  await expect(page.locator('orvo-personal-details')).toHaveCount(0);
}

test('a tapped car stands at once, and whoever is on file books it with one press', async ({
  page,
  sandbox,
}) => {
  const { after, bring } = held();
  const before = countCars(sandbox);
  const chosen = offer(false);
  await page.goto(`/cars/search;${search('LIS')}`);
  // With the details held back, what the checkout shows at first can come from nothing but the
  // tapped card. The price and the button have to wait for them.
  sandbox.nextAnswer(DETAILS, { after });
  await card(page, chosen).click();
  for (const words of [chosen.car.size, chosen.car.makeModel, chosen.car.vendor.name])
    await expect(shown(page)).toContainText(words);
  await expect(action(page)).toHaveAttribute('disabled');
  bring();
  await expect(shown(page).locator('.sum')).toContainText(chosen.priceIn('USD').total.toFixed(2));
  // A double click stands for an impatient member. The count below must rise by one, not by two.
  await button(page, 'Book Now').dblclick();
  await expect(page.locator('car-itinerary-details')).toContainText('Inês Moreau');
  expect(countCars(sandbox)).toBe(before + 1);
  expect(sandbox.outbox.at(-1)?.text).toContain(`Return: ${day(34)} 18:30`);

  await button(page, 'Back to Home').click();
  await page.goto('/trips/cars');
  await expect(trip(page, chosen)).toHaveCount(1);
});

test('a refused card stays, and nobody but the booking learns its number and code', async ({
  page,
  sandbox,
}) => {
  // Alone, the code is four digits: coordinates of airports hold them, too.
  const secrets = [/378282246310005/, /3782 822463 10005/, /(?<![\d.])8473(?!\d)/];
  // Collects console lines and the address and body of each request except the booking, which has
  // to carry the card. The listeners are attached before the page opens, so nothing from its start
  // is missed.
  const seen: string[] = [];
  page.on('console', (line) => seen.push(line.text()));
  page.on('request', (request) => {
    if (!request.url().endsWith('/car_reservations.json'))
      seen.push(request.url() + (request.postData() ?? ''));
  });
  const before = countCars(sandbox);
  await page.goto(checkout(offer(true)));
  // The sandbox refuses the first booking in this name and accepts the next. The card is not
  // changed in between: the second press must send the one that stayed.
  await changeDriver(page, () => textbox(page, 'Last Name').first().fill('Badcard'));
  await button(page, 'Add Payment Details').last().click();
  await typeCard(page);
  await button(page, 'Book Now').click();
  await answerAlert(page, 'Your card was refused. Please use another one.', 'Okay');
  expect(countCars(sandbox)).toBe(before);
  await page.locator('payment-type-card button').click();
  await expect(textbox(page, 'Card Number')).toHaveValue(/0005$/);
  await button(page, 'Close').click();
  await button(page, 'Book Now').click();
  await expect(page.locator('car-itinerary-details')).toContainText('Badcard');
  expect(countCars(sandbox)).toBe(before + 1);
  // Read at the very end, so that whatever was written during both attempts is searched too.
  seen.push(await stored(page));
  // Lists the patterns found anywhere, and expects none. The number is looked for plain and in
  // groups. The code counts when it stands alone: "8473" is found, while "18473" and "12.8473" are
  // not.
  expect(secrets.filter((secret) => seen.some((text) => secret.test(text)))).toEqual([]);
});

const unknownEnds: [name: string, fault: Fault][] = [
  ['gets lost', { lost: true }],
  ['lacks the reservation', { body: {} }],
];
for (const [name, fault] of unknownEnds) {
  test(`where the answer ${name}, the booked cars take the place of the checkout`, async ({
    page,
    sandbox,
  }) => {
    const chosen = offer(false);
    await page.goto(`/cars/search;${search('LIS')}`);
    await card(page, chosen).click();
    // In both cases the app gets no reservation it could show, so it must neither report a failure
    // nor offer the same checkout again.
    sandbox.nextAnswer(BOOKING, fault);
    await button(page, 'Book Now').click();
    await answerAlert(page, 'we can’t tell whether the car is booked', 'Okay');
    await expect(page).toHaveURL('/trips/cars');
    await expect(page.locator('orvo-car-checkout')).toHaveCount(0);
    // A lost answer still means a booked car, which has to be in the list. For the empty answer
    // nothing is claimed.
    if (fault.lost) await expect(trip(page, chosen)).toHaveCount(1);

    // The next one may be meant, or not.
    const before = countCars(sandbox);
    // Opens the same car again. Since a booking may exist already, the app asks before it books a
    // further one, and "No" must leave the count as it was.
    await page.goto(checkout(chosen));
    await button(page, 'Book Now').click();
    await answerAlert(page, 'Do you want to book a further one?', 'No');
    expect(countCars(sandbox)).toBe(before);
    await expect(page.locator('ion-loading')).toHaveCount(0);
  });
}

test('without a network nothing is booked, and nothing has to be typed again', async ({
  page,
  context,
  sandbox,
}) => {
  const before = countCars(sandbox);
  await page.goto(checkout(offer(true)));
  await button(page, 'Add Payment Details').last().click();
  await typeCard(page);
  // The card has been typed by now. After the network is back, a single press has to be enough,
  // which shows that the form kept it.
  await loseNetwork(page);
  await button(page, 'Book Now').click();
  await answerAlert(page, 'Internet connection failure', 'Okay');
  await context.setOffline(false);
  expect(countCars(sandbox)).toBe(before);
  await button(page, 'Book Now').click();
  await expect(page.locator('car-itinerary-details')).toBeVisible();
  expect(countCars(sandbox)).toBe(before + 1);
});

test('whoever leaves while it is booked is led to the reservation', async ({ page, sandbox }) => {
  const { after, bring } = held();
  const chosen = offer(false);
  await page.goto(`/cars/search;${search('LIS')}`);
  await card(page, chosen).click();
  sandbox.nextAnswer(BOOKING, { after });
  // Set up before the press, so that the request can't slip by unseen.
  const sent = page.waitForRequest(
    (request) => request.method() === 'POST' && request.url().includes('car_'),
  );
  await button(page, 'Book Now').click();
  // The member must not leave before the booking is on its way, or the test would show a checkout
  // that was left without booking.
  await sent;
  await page.goBack();
  await expect(card(page, chosen)).toBeVisible();
  await expect(page.locator('ion-loading')).toHaveCount(0);
  // The answer arrives while the search is in view again, and has to bring up the reservation from
  // there.
  bring();
  await expect(page.locator('car-itinerary-details')).toContainText('Inês Moreau');
});

test('nothing of one car shows with the next, whose details fail', async ({ page, sandbox }) => {
  // One needs a card and the other doesn't, so the two can't be the same offer.
  const [first, second] = [offer(false), offer(true)];
  await page.goto(`/cars/search;${search('LIS')}`);
  await card(page, first).click();
  await expect(shown(page).locator('.sum')).toBeVisible();
  await button(page, 'Rental Conditions').click();
  await expect(page.locator('ion-modal h2').first()).toBeVisible();
  await button(page, 'Close').click();
  await goBack(page);

  // The second of delay leaves time to look at the checkout before the failure. A price or a model
  // left over from the first car would show in it.
  sandbox.nextAnswer(DETAILS, { delay: 1000, status: 500, body: '' });
  await card(page, second).click();
  await expect(shown(page)).toContainText(second.car.makeModel);
  await expect(shown(page)).not.toContainText(first.car.makeModel);
  await expect(shown(page).locator('.sum')).toHaveCount(0);
  await expect(shown(page).getByRole('alert')).toBeVisible();
  // The terms fail separately from the details, so each has its own alert and its own way to try
  // again.
  sandbox.nextAnswer('*/terms_and_conditions.json', { status: 500, body: '' });
  await button(page, 'Rental Conditions').click();
  const terms = page.locator('ion-modal');
  await expect(terms.getByRole('alert')).toBeVisible();
  await expect(terms.locator('h2')).toHaveCount(0);
  // Searched within the dialogue, because the checkout behind it has a button of the same name.
  // That one is pressed after the dialogue is closed.
  await terms.getByRole('button', { name: 'Try Again' }).click();
  await expect(terms.locator('h2').first()).toBeVisible();
  await button(page, 'Close').click();
  await button(page, 'Try Again').click();
  await expect(shown(page).locator('.sum')).toContainText(second.priceIn('USD').total.toFixed(2));
});

test('whoever has moved to Hong Kong has left nothing behind', async ({ page }) => {
  await page.goto(checkout(offer(false)));
  // The order matters: the field for the state goes away once Hong Kong is chosen, so it can't be
  // emptied by hand.
  await changeDriver(page, async () => {
    await page.getByRole('combobox', { name: 'Street Address' }).fill('8 Queen’s Road');
    await textbox(page, 'City').fill('Hong Kong');
    await textbox(page, 'Zip Code').fill('');
    await page.locator('address-form').getByRole('combobox', { name: 'Country' }).selectOption('HK');
    await expect(page.getByRole('combobox', { name: 'State' })).toHaveCount(0);
  });
  const sent = page.waitForRequest(
    (request) => request.method() === 'POST' && request.url().includes('car_'),
  );
  await button(page, 'Book Now').click();
  // Reads what is really sent. The state must be an empty string and not the one from the former
  // address, although no field shows it any more.
  expect((await sent).postDataJSON().driver).toMatchObject({
    street: '8 Queen’s Road',
    city: 'Hong Kong',
    state: '',
    zipCode: '',
    country: 'HK',
  });
});

test('a car that is gone, and a link without one, lead to other cars', async ({ page }) => {
  // Picks a car that the sandbox marks as gone once it is opened. The search still lists it, so
  // the member meets the refusal at the checkout.
  const gone = offers('DEN').find(({ car }) => car.goneOnce === 'opened')!;
  await page.goto(`/cars/search;${search('DEN')}`);
  await card(page, gone).click();
  await expect(page.getByRole('alert')).toContainText('Somebody else has just booked this car.');
  await button(page, 'Choose Another Car').click();
  await expect(card(page, gone)).toBeVisible();
  await expect(page.locator('orvo-car-checkout')).toHaveCount(0);

  // Has no id, and an age and a day that can't be read. There is no search to return to either, so
  // the way out leads to the start of the cars.
  await page.goto('/cars/checkout;age=many;pickupIsoDate=soon');
  await expect(page.getByRole('alert')).toContainText('This car can’t be found any more.');
  await button(page, 'Choose Another Car').click();
  await expect(page).toHaveURL('/cars/internal');
});

test.describe('whoever has “USA” on file', () => {
  test.use({ member: 'nearly25' });

  test('confirms the country before they book', async ({ page }) => {
    // The form turns the "USA" on file into the choice "US". Saving it unchanged is enough to
    // book.
    await page.goto(checkout(offer(false)));
    await button(page, 'Add Driver Details').click();
    await expect(page.locator('address-form').getByRole('combobox', { name: 'Country' })).toHaveValue('US');
    await button(page, 'Update Driver').click();
    await button(page, 'Book Now').click();
    await expect(page.locator('car-itinerary-details')).toContainText('Juno Farrow');
  });
});

test.describe('a small phone in Russian, set to Honolulu', () => {
  test.use({ ...smallPhoneInRussian, colorScheme: 'dark', timezoneId: 'Pacific/Honolulu' });

  test('shows the times at the place', async ({ page }) => {
    await page.goto(checkout(offer(true)));
    const times = shown(page).locator('.route');
    await expect(times).toContainText('10:00');
    // The return at 18:30 reads 06:30 on a clock of twelve hours. A time shifted to the zone of
    // the phone would show other digits.
    await expect(times).toContainText('06:30');
    // Number drops a leading zero: a day that ends in "07" is looked for as "7".
    await expect(times).toContainText(String(Number(day(30).slice(-2))));
    await expect(shown(page).locator('.sum')).toBeVisible();
    await expectToFit(page);
    // Doubles the size of the text and measures again, since long words on a small screen are the
    // first to be cut.
    await page.addStyleTag({ content: 'html { font-size: 200% }' });
    await expectToFit(page);
  });
});
