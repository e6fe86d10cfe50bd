/*
 * Takes listings from the checkout to the sandbox, and looks at what the form demands, what is
 * sent and who ends up on the stand-by list. The details dialogue is opened first, then "Update"
 * is pressed with something wrong or missing until the form accepts it, and only then does list()
 * send. The wishes passed to openCheckout and the member set for a block decide which questions
 * appear.
 */
import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { button, onePageShows, textbox } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import {
  bookedFlights,
  isBooked,
  openCheckout,
  openFlight,
  pickDate,
  selectFlight,
  sentBooking,
} from './steps.ts';

test.use({ member: 'ordinary' });

const choice = (page: Page, name: string) => page.getByRole('combobox', { name });

/** The dialogue that names what is missing. */
const openDetails = (page: Page) => button(page, 'Add Passenger Details').last().click();

/** Sends the listing, and reads out what was sent of the first passengers. */
async function list(page: Page): Promise<Record<string, unknown>[]> {
  // What was sent is kept until isBooked is through, so that a caller can look at the reservations
  // in the sandbox as soon as this returns.
  const { passengersListing } = await sentBooking(page);
  await isBooked(page);
  return passengersListing;
}

test('an employee tells all that the airline asks before it lists them', async ({ page }) => {
  await openCheckout(page, 'JFK LHR', 'NV961', 'listing');
  await openDetails(page);
  await choice(page, 'Country of Birth').selectOption('Hong Kong');
  // Two lists are called "State": the first belongs to the birth, the last to the contact address.
  // Locators look again at each use, so both follow the form as it changes.
  const [birthState, state] = [choice(page, 'State').first(), choice(page, 'State').last()];
  // A birthplace without states shows "N/A", but is sent as an empty text, as the end of this test
  // checks.
  await expect(birthState).toHaveValue('N/A');
  await expect(state.locator('option:checked')).toHaveText('Massachusetts');
  await textbox(page, 'City').first().fill('Kowloon');
  // Differs from the accepted number only in its small letter, so the complaint can only be about
  // that.
  await textbox(page, 'Passport Number').fill('k1234567');
  await button(page, 'Update').click();
  await expect(page.getByText('Passport Number This field is invalid')).toBeVisible();
  await textbox(page, 'Passport Number').fill('K1234567');
  await pickDate(page, 'Issuance Date');
  // Counted from the current year, so that the passport does not run out as the test grows old.
  await pickDate(page, 'Expiration Date', String(new Date().getFullYear() + 5));
  await textbox(page, 'First Name').fill('Rui');
  // Another country drops the state that was filled in before, which is why "Update" asks for one
  // until Ontario is chosen.
  await choice(page, 'Country').last().selectOption('Canada');
  await textbox(page, 'Zip Code').fill('K1A 0B1');
  await button(page, 'Update').click();
  await expect(page.getByText('State Please fill out this field')).toBeVisible();
  await state.selectOption('Ontario');
  await button(page, 'Update').click();

  // The wait has to begin before the listing is sent, or the request could pass unseen; its result
  // is read only afterwards.
  const profile = page.waitForRequest('**/profile.json');
  const [employee] = await list(page);
  expect(employee).toMatchObject({ birthPlace: 'HK', birthState: '', zip: 'K1A 0B1', stateContact: 'ON' });
  expect((await profile).postDataJSON()).toMatchObject({ firstName: 'Inês', lastName: 'Moreau' });
});

test('a paper ticket is named by its whole number', async ({ page }) => {
  await openCheckout(page, 'JFK LHR', 'NV963', 'listing');
  await openDetails(page);
  await expect(page.getByRole('radio', { name: 'Paper' })).toBeDisabled();
  // Both texts have twelve characters, one too few, yet the one with a dash must be told about the
  // character and not about the length.
  for (const [typed, mistake] of Object.entries({
    '016123456789': 'must be at least 13 digits long',
    '016-12345678': 'can only contain numbers',
  })) {
    await textbox(page, 'Ticket Number').fill(typed);
    await button(page, 'Update').click();
    await expect(page.getByText(`Ticket Number ${mistake}`)).toBeVisible();
  }
  await textbox(page, 'Ticket Number').fill('0161234567890');
  await button(page, 'Update').click();
  expect(await list(page)).toMatchObject([{ ticketType: 'P', eTicketNumber: '0161234567890' }]);
});

test('whoever stays behind is named, and asked nothing', async ({ page, sandbox }) => {
  // Emptied before the page loads the account, so that the form starts without a hire date. The
  // profile sent at the end must then have no such field at all.
  sandbox.world.account.members.sample.ordinary.record.account.hireDate = '';
  // The employee stays behind and the special passenger flies alone. Only the latter gets a
  // heading and questions, but the listing still names both, hence the length of 2 below.
  const wishes = {
    passengers: [{ passengerId: '4001', passengerType: 'EM', traveling: false }],
    special_passengers: [{ first_name: 'Clara', last_name: 'Moreau', relationshipId: 3 }],
  };
  await openCheckout(page, 'LIS JFK', 'NV1288', 'listing', wishes);
  await openDetails(page);
  await expect(page.getByRole('heading', { name: 'Clara Moreau' })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Inês Moreau' })).toHaveCount(0);
  await button(page, 'Update').click();
  await expect(page.getByText('Gender Please fill out this field')).toBeVisible();
  await page.getByRole('radio', { name: 'Female' }).click();
  await button(page, 'Update').click();
  const profile = page.waitForRequest('**/profile.json');
  expect(await list(page)).toHaveLength(2);
  // A day that nobody knows takes the place of none.
  expect((await profile).postDataJSON()).toEqual({ firstName: 'Inês', lastName: 'Moreau' });
});

test.describe('of a cargo airline', () => {
  test.use({ member: 'ofCargoAirline' });

  test('an employee tells only whom to call', async ({ page }) => {
    await openCheckout(page, 'JFK LHR', '965', 'listing', { transporting_airline: ['5Y'] });
    await openDetails(page);
    await expect(page.getByRole('heading', { name: 'Emergency Contact Information' })).toBeVisible();
    await expect(textbox(page, 'Passport Number')).toHaveCount(0);
    await page.getByRole('radio', { name: 'Undisclosed' }).click();
    await textbox(page, 'First Name').fill('Rui');
    await button(page, 'Update').click();
    await expect(page.getByText('Last Name Please fill out this field')).toBeVisible();
    await textbox(page, 'Last Name').fill('Carvalho');
    // There is more than one phone box on the page, and the last is the one for the emergency
    // contact, as the sent listing confirms.
    await textbox(page, 'Phone Number').last().fill('6175550142');
    await button(page, 'Update').click();
    expect(await list(page)).toMatchObject([{ listingRequest: 'true', emergencyContactPhone: '6175550142' }]);
  });
});

test('a changed listing moves its names to the stand-by list of the other flight', async ({
  page,
  sandbox,
}) => {
  const { reservations } = sandbox.world.flights;
  const listing = reservations.all.find(({ tool }) => tool === 'listing')!;
  // Looks at the first journey of the first flight only, which is enough for a reservation with a
  // single leg.
  const namesOn = ({ flights: [{ journey }] }: typeof listing) =>
    reservations.on(journey[0], 'listing').map(({ passenger }) => passenger.firstName);
  // Proves that the name is there to begin with; without it, the empty list at the end would say
  // nothing about a move.
  expect(namesOn(listing)).toEqual(['Inês']);

  await page.goto(bookedFlights(listing.id, 'listing'));
  await button(page, 'Modify').click();
  await button(page, 'Next Day').click();
  await openFlight(page, 'NV1266');
  await selectFlight(page);
  await onePageShows(page);
  await expect(textbox(page, 'Send confirmation email to:')).not.toBeEditable();
  // Called only to send and to wait; what it returns is not needed here.
  await list(page);
  expect(namesOn(listing)).toEqual([]);
  expect(namesOn(reservations.all.at(-1)!)).toEqual(['Inês']);
});

test.describe('on a small phone in Russian', () => {
  test.use(smallPhoneInRussian);

  test('nothing of a listing request is cut, also with letters twice as large', async ({ page }) => {
    await openCheckout(page, 'JFK LHR', 'NV961', 'listing');
    // The same button as in openDetails(), which knows only its English label.
    await button(page, 'Добавить данные пассажиров').last().click();
    // The four groups of fields must be there before anything is measured, or a half-built form
    // might fit by chance.
    await expect(page.locator('employee-listing-request .fields')).toHaveCount(4);
    await expectToFit(page);
    await page.addStyleTag({ content: 'html { font-size: 200% }' });
    await expectToFit(page);
  });
});
