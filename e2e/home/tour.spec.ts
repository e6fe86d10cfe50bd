/*
 * Leads a new member through the tour of the app, slide by slide, and checks that it comes once
 * and in the right place: after the 2-Step Security dialogue or right after a login. Each slide
 * must be left by its own button before the next can be checked, so the titles have to keep their
 * order.
 */
import { expectToFit } from '../barriers.ts';
import { logIn, openLogin } from '../steps.ts';
import { expect, test } from '../test.ts';

test.use({ isNew: true });

test.describe('on the smallest phone, in Russian', () => {
  test.use({ member: 'notEnrolled', lang: 'ru', viewport: { width: 320, height: 568 } });

  test('the tour follows 2-Step Security, has every button in reach, and never comes again', async ({
    page,
  }) => {
    await page.goto('/');
    const security = page.getByRole('dialog', { name: 'Двухэтапная защита' });
    await expect(security).toBeVisible();
    await page.keyboard.press('Escape');
    const tour = page.getByRole('dialog', { name: 'Только в приложении' });
    await expect(tour).toBeVisible();
    await expect(security).toHaveCount(0);

    const titles = ['Только в приложении', 'FLEX', 'Избранное', 'Светлая тема или тёмная?', 'Геолокация'];
    for (const title of titles) {
      const slide = page.getByRole('listitem').filter({ hasText: title });
      await expect(slide.getByRole('heading')).toBeInViewport({ ratio: 1 });
      // The call to all() doesn't wait for anything, so the heading above must be in view before
      // the buttons are collected.
      for (const button of await slide.getByRole('button').all()) {
        await expect(button).toBeInViewport({ ratio: 1 });
      }
      await expectToFit(page, slide);
      if (title.includes('тема')) {
        // The second tap doesn't undo the first.
        await slide.getByRole('button', { name: 'Включить тёмную тему' }).dblclick();
        await expect(page.locator('html')).toHaveClass(/ion-palette-dark/);
        await expectToFit(page, slide);
      }
      // The phone refuses to tell where it is.
      await slide.getByRole('button', { name: /^(Далее|Разрешить доступ)$/ }).click();
    }
    // The refusal on the fifth slide shows an error but doesn't stop the tour, which goes on to
    // the notifications.
    await expect(page.getByText('Что-то пошло не так')).toBeVisible();
    await expect(page.getByRole('button', { name: 'Включить уведомления' })).toBeInViewport({ ratio: 1 });
    // Several slides carry this button; the last one belongs to the slide now shown.
    await page.getByRole('button', { name: 'Пропустить' }).last().click();
    await expect(tour).toHaveCount(0);

    await page.reload();
    await expect(page.locator('html')).toHaveClass(/ion-palette-dark/);
    await expect(security).toBeVisible();
    await page.keyboard.press('Escape');
    // After the reload the security dialogue returns, but closing it no longer brings up the tour.
    // The way through another tab below checks the same for a later showing.
    await expect(page.locator('ion-modal')).toHaveCount(0);
    await page.getByRole('tab', { name: 'Профиль' }).click();
    await expect(page).toHaveURL('/tabs/profile');
    await page.getByRole('tab', { name: 'Поиск' }).click();
    await expect(security).toBeVisible();
    await expect(tour).toHaveCount(0);
  });
});

test('the tour follows the login, also while its overlay still fades', async ({ page, sandbox }) => {
  // Lets animations run, so that the login's overlay is still fading when the tour is due.
  await page.emulateMedia({ reducedMotion: 'no-preference' });
  await openLogin(page);
  await logIn(page, sandbox.members.ordinary);
  await expect(page.getByRole('dialog', { name: 'App Exclusives' })).toBeVisible();
});
