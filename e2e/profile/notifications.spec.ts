/*
 * Taps three notification switches faster than the sandbox answers, then checks that the page and
 * the stored subscriptions agree, and that a refused change is undone.
 */
import { expect, test } from '../test.ts';

test.use({ member: 'ordinary' });

test('each switch ends where the API has it, however quickly it was tapped', async ({ page, sandbox }) => {
  await page.goto('/profile/settings');
  await page.getByText('Notification Center').click();
  const change = 'PATCH /api/v1/ups_email_subscriptions/updateSubscription';
  // The delays are uneven so that answers can overtake each other: a change answered after 100 ms
  // may finish before an earlier one that takes 900 ms.
  for (const delay of [900, 100, 500]) sandbox.nextAnswer(change, { delay });

  const [deals, cruises, news] = ['Hotel deals', 'Cruise deals', 'News from ORVO Travel'].map((name) =>
    page.getByRole('switch', { name }),
  );
  // Deals gets four taps and ends where it began; cruises and news get three each and end the
  // other way round. All three have to end switched on.
  for (const toggle of [deals, cruises, news, deals, deals, cruises, news, news, deals, cruises]) {
    await toggle.click();
  }
  const isOn = (id: string) =>
    sandbox.world.profile.subscriptions
      .of(sandbox.world.account.members.sample.ordinary)
      .find((interest) => interest.id === id)?.subscribed;
  const states = { hotel_deals: true, cruise_deals: true, news: true };
  await expect.poll(() => Object.keys(states).map(isOn)).toEqual(Object.values(states));
  for (const toggle of [deals, cruises, news]) await expect(toggle).toBeChecked();

  await test.step('a refusal is told, and the switch goes back', async () => {
    sandbox.nextAnswer(change, { status: 422, body: { error_description: 'Not now.' } });
    await news.click();
    await expect(page.getByRole('alertdialog')).toContainText('Not now.');
    await page.getByRole('button', { name: 'OK' }).click();
    await expect(news).toBeChecked();
  });
});
