import type { Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { hotelCheckout, reservation, slideToBook } from '../hotels/steps.ts';
import { followLink, onePageShows, showHomeAgain } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';

const room = (page: Page) => page.locator('abandon-hotel-card article');
const rewards = (page: Page) => page.locator('member-rewards-progress');

test.describe(() => {
  test.use({ member: 'ordinary' });

  test('a room that was left at the checkout waits on the home tab until it is booked', async ({
    page,
    sandbox,
  }) => {
    const sent = (path: RegExp) => sandbox.requests.filter((request) => path.test(request.path));
    await page.goto('/');
    await expect(room(page)).toContainText('Hotel Ribeira Nova');

    const stay = { checkin: '2099-06-08', checkout: '2099-06-12', rooms: 2, 'guests[]': '2|1,5' };
    await followLink(page, hotelCheckout('Casa do Miradouro', stay));
    await expect(page.getByRole('button', { name: /^Total due today/ })).toBeVisible();
    await onePageShows(page);
    await page.goBack();
    await expect(room(page)).toContainText('Casa do Miradouro');
    await expect(room(page)).toContainText('Mon, Jun 08 - Fri, Jun 12');
    await page.reload();
    await room(page).getByRole('button', { name: 'Book Now' }).click();

    await slideToBook(page);
    await expect(reservation(page)).toBeVisible();
    const [left, opened] = sent(/\/rooms\/.*json/).map(({ query }) => query);
    for (const field of ['rid', 'checkin', 'checkout', 'rooms', 'guests[]'])
      expect(opened[field]).toEqual(left[field]);
    expect(sent(/reservations.json/)).toHaveLength(1);

    await followLink(page, '/tabs/home');
    await expect(rewards(page)).toBeVisible();
    await expect(room(page)).toHaveCount(0);
    await page.reload();
    await expect(rewards(page)).toBeVisible();
    await expect(room(page)).toHaveCount(0);
  });

  test('credits that are not known are never shown as none', async ({ page, sandbox }) => {
    const after = rewards(page).locator('ion-skeleton-text').first().waitFor();
    sandbox.nextAnswer('*/credits.json', { after, status: 500 });
    await page.goto('/');
    await after;
    await expect(rewards(page)).toHaveCount(0);

    await showHomeAgain(page);
    await expect(rewards(page)).toContainText('$125 Credits Available');
    await rewards(page).click();
    await expect(page).toHaveURL(/profile\/credits/);
    await page.goBack();
    await expect(rewards(page)).toContainText('$80 away from your next $25');
  });
});

test.describe(() => {
  test.use({ ...smallPhoneInRussian, member: 'ordinary' });

  test('who has a trip without a hotel finds one', async ({ page, sandbox }) => {
    const { account, home } = sandbox.world;
    const { newAtTallis, ordinary } = account.members.sample;
    home.roomOffers.set(ordinary, home.roomOffers.get(newAtTallis)!);
    await page.goto('/');
    const offer = page.locator('need-a-room-card');
    await expect(offer.getByRole('heading')).toBeVisible();
    await expectToFit(page, offer);
    await offer.getByRole('button', { name: 'Поиск отелей' }).click();
    await expect(page).toHaveURL(/hotels\/search.*checkinIso=/);
    await expect(page.locator('orvo-hotel-card').first()).toBeVisible();
  });
});
