/*
 * Drives a hotel's pictures through a real browser: the row on the hotel page and the slides that
 * open over it. The first two locators keep the galleries apart, count finds the position label in
 * either, and shown reads from the layout which picture stands at the left edge. The tests move
 * one gallery and then compare label and picture in the other, so a position lost on the way shows
 * up. Where loading matters, the sandbox delays, refuses or records the requests. Since pictures
 * glide and load in their own time, checks mostly poll instead of reading once.
 */
import type { Locator, Page } from '@playwright/test';
import { expectToFit } from '../barriers.ts';
import { drag, swipe } from '../steps.ts';
import { expect, smallPhoneInRussian, test } from '../test.ts';
import { hotelPage, hotelsIn } from './steps.ts';

test.use({ member: 'ordinary' });

const onPage = (page: Page) => page.locator('orvo-hotel-gallery');
const onScreen = (page: Page) => page.locator('image-slides');
/**
 * The anchors make the whole text match, so "2 / 60" is found but a sentence that contains it is
 * not. The same element is also the way in: tests click it or press Enter on it to open the
 * slides.
 */
const count = (gallery: Locator) => gallery.getByText(/^\s*\d+ \/ \d+\s*$/);

/** The picture at the left edge of the row, once it has come. */
const shown = (gallery: Locator) =>
  gallery.locator('.row').evaluate((row) => {
    // Both rectangles are measured against the viewport, so the difference holds wherever the row
    // is scrolled. Less than 2 pixels counts as equal, which allows for fractional layouts. With
    // the nearest picture 30 pixels off, the result is undefined, and callers therefore poll.
    const { left } = row.getBoundingClientRect();
    const isShown = (picture: Element) => Math.abs(picture.getBoundingClientRect().left - left) < 2;
    // A non-empty data-end is enough, and the tests below look for both load and error in it, so a
    // picture that failed counts as come, too. The src property is the resolved address, which
    // makes the results of both galleries comparable.
    return [...row.querySelectorAll('img')].find((img) => img.dataset['end'] && isShown(img))?.src;
  });

test('who has looked at picture 40 finds it on the page', async ({ page, sandbox }) => {
  await page.goto(hotelPage('Hotel High Plains'));
  await expect(count(onPage(page))).toHaveText('1 / 60');
  const first = await shown(onPage(page));
  await swipe(page, 150);
  await expect(count(onPage(page))).toHaveText('2 / 60');
  await expect.poll(() => shown(onPage(page))).not.toBe(first);

  await onPage(page).locator('img').nth(1).click();
  await expect(count(onScreen(page))).toHaveText('2 / 60');
  await swipe(page, 400);
  await expect(count(onScreen(page))).toHaveText('3 / 60');
  // Presses the key 37 times, for 3 up to 39, without a pause. The presses come faster than
  // pictures can settle, and the label must still end at exactly 40.
  for (let picture = 3; picture < 40; picture++) await page.keyboard.press('ArrowRight');
  await expect(count(onScreen(page))).toHaveText('40 / 60');
  // The slides hold just five img elements here although the hotel has 60 pictures, so positions
  // among these elements say nothing about the number of a picture.
  await expect(onScreen(page).locator('img')).toHaveCount(5);
  // The address is read once in the next line, so a picture has to be in place first. Otherwise
  // undefined would be kept and compared with later.
  await expect.poll(() => shown(onScreen(page))).toBeTruthy();
  const fortieth = await shown(onScreen(page));

  await page.getByRole('button', { name: 'Close' }).click();
  await expect(count(onPage(page))).toHaveText('40 / 60');
  await expect.poll(() => shown(onPage(page))).toBe(fortieth);

  // It begins there, without the others passing by.
  const before = sandbox.requests.length;
  await count(onPage(page)).press('Enter');
  await expect.poll(() => shown(onScreen(page))).toBe(fortieth);
  await expect(count(onScreen(page))).toHaveText('40 / 60');
  // The slice drops what was asked before the slides opened again. An empty rest means that
  // neither picture 40 nor one on the way to it was requested once more.
  expect(sandbox.requests.slice(before).filter(({ path }) => path.startsWith('/pictures/'))).toEqual([]);

  // Twenty of these 25 presses reach the end. The other five must leave the slides at 60 instead
  // of starting over at 1.
  for (let picture = 40; picture < 65; picture++) await page.keyboard.press('ArrowRight');
  await expect(count(onScreen(page))).toHaveText('60 / 60');
  await page.keyboard.press('Escape');
  await expect(count(onPage(page))).toHaveText('60 / 60');
});

test('a finger that is down before the pictures open takes them along', async ({ page }) => {
  await page.goto(hotelPage('Hotel High Plains'));
  await expect(count(onPage(page))).toHaveText('1 / 60');
  await swipe(page, 150);
  await expect(count(onPage(page))).toHaveText('2 / 60');
  // The slides open in the middle of this gesture: the touch begins on the row, and its way of 300
  // pixels to the left has to move the slides from 2 to 3.
  await drag(page, { x: 340, y: 400 }, { x: 40, y: 400 }, async () => {
    await count(onPage(page)).press('Enter');
    await expect(count(onScreen(page))).toBeVisible();
  });
  await expect(count(onScreen(page))).toHaveText('3 / 60');
});

test('the pictures of the card are there before the hotel has answered', async ({ page, sandbox }) => {
  await page.goto(hotelsIn('Denver'));
  const card = page.locator('orvo-hotel-card').filter({ hasText: 'Hotel High Plains' });
  const picture = card.locator('img').first();
  // This is the attribute as it is written, while shown gives a resolved address. The comparisons
  // below hold as long as the card writes its addresses out in full.
  const address = await picture.getAttribute('src');
  sandbox.nextAnswer('GET /api/v1/hotels/*', { delay: 3000, times: Infinity });
  await card.getByRole('button', { name: 'Hotel High Plains', exact: true }).click();
  await expect.poll(() => shown(onPage(page))).toBe(address);
  const hotel = page.locator('hotel-details');
  await expect(hotel.getByRole('heading', { name: 'Hotel High Plains', level: 2 })).toBeVisible();
  // This has to be checked before the delayed answer is in: the card's picture stands there
  // already, but nobody knows yet how many there are. The next line then waits for the answer.
  await expect(count(onPage(page))).toHaveCount(0);
  await expect(count(onPage(page))).toHaveText('1 / 60');
  // Read once, without polling: when the label comes, the picture must still stand there and not
  // be loading anew.
  expect(await shown(onPage(page))).toBe(address);
});

test('a hotel without pictures has nothing to tap, and a picture that fails keeps its place', async ({
  page,
  context,
  sandbox,
}) => {
  await page.goto(hotelPage('The Blank Wall'));
  await expect(page.getByRole('heading', { name: 'The Blank Wall', level: 2 })).toBeVisible();
  await onPage(page).locator('[data-end=error]').click();
  await expect(onPage(page).getByRole('button')).toHaveCount(0);
  await expect(onScreen(page)).toHaveCount(0);
  const height = (await onPage(page).boundingBox())?.height;
  expect(height).toBe(273);

  // This page asks for pictures, too.
  await page.goto('about:blank');
  // Without times, one request is refused. Of the three pictures that the page asks for, one ends
  // in error and two load.
  sandbox.nextAnswer('/pictures/*', { status: 404 });
  await page.goto(hotelPage('Hotel High Plains'));
  await expect(onPage(page).locator('[data-end=error]')).toHaveCount(1);
  await expect(onPage(page).locator('[data-end=load]')).toHaveCount(2);
  expect((await onPage(page).boundingBox())?.height).toBe(height);

  // Another try comes with the network.
  await context.setOffline(true);
  // The refusal is used up by now, so the new try succeeds and the loaded pictures go from two to
  // three.
  await context.setOffline(false);
  await expect(onPage(page).locator('[data-end=load]')).toHaveCount(3);
});

test('pictures that were passed by on a slow line do not hold up the one that shows', async ({
  page,
  sandbox,
}) => {
  await page.goto(hotelPage('Hotel High Plains'));
  await count(onPage(page)).click();
  await expect.poll(() => shown(onScreen(page))).toBeTruthy();
  sandbox.nextAnswer('/pictures/*', { delay: Infinity, times: Infinity });
  // Goes from picture 1 to 20. What is asked for in the first nine steps gets no answer; if those
  // requests were kept open, they would hold the browser's connections, and picture 20 could not
  // come.
  for (let picture = 1; picture < 20; picture++) {
    // More than a browser asks of one server at a time.
    if (picture === 10) sandbox.answerAsUsual();
    await page.keyboard.press('ArrowRight');
    await expect(count(onScreen(page))).toHaveText(`${picture + 1} / 60`);
  }
  await expect.poll(() => shown(onScreen(page))).toBeTruthy();
});

test('a phone that is turned while the pictures glide keeps the one that shows', async ({ page }) => {
  await page.goto(hotelPage('Hotel High Plains'));
  await expect(count(onPage(page))).toHaveText('1 / 60');
  for (const [picture, width, height] of [
    [2, 480, 320],
    [3, 390, 844],
  ]) {
    await swipe(page, 150);
    await expect(count(onPage(page))).toHaveText(`${picture} / 60`);
    // The turn follows as soon as the label has changed, while the row may still be moving. A
    // scroll position that suited the old width would show another picture at the new one.
    await page.setViewportSize({ width, height });
    // Until they are at rest: the next swipe would add to this one.
    await page.waitForTimeout(1000);
    await expect.poll(() => shown(onPage(page))).toBeTruthy();
    await expect(count(onPage(page))).toHaveText(`${picture} / 60`);
  }
});

test.describe('on a wide screen', () => {
  test.use({ viewport: { width: 1280, height: 800 }, hasTouch: false });

  test('two pictures stand side by side, and a mouse leads on to the last', async ({ page }) => {
    await page.goto(hotelPage('Hotel High Plains'));
    const next = onPage(page).getByRole('button', { name: 'Next photo' });
    await expect(onPage(page).locator('img').nth(1)).toBeInViewport({ ratio: 1 });
    await onPage(page).hover();
    await next.click();
    await expect(count(onPage(page))).toHaveText('2 / 60');

    // The right one.
    await onPage(page).locator('img').nth(2).click();
    // With 2 at the left edge, nth(2) is the third picture. The slides must open at the one that
    // was clicked, not at the number on the label.
    await expect(count(onScreen(page))).toHaveText('3 / 60');
    await onScreen(page).getByRole('button', { name: 'Previous photo' }).click();
    await expect(count(onScreen(page))).toHaveText('2 / 60');
    for (let picture = 2; picture < 60; picture++) await page.keyboard.press('ArrowRight');
    await page.getByRole('button', { name: 'Close' }).click();
    // Two pictures fit side by side, yet the label has to say 60 at the end of the row, so that
    // one step back gives 59.
    await expect(count(onPage(page))).toHaveText('60 / 60');
    await expect(onPage(page).locator('img').last()).toBeInViewport({ ratio: 1 });
    await onPage(page).hover();
    await onPage(page).getByRole('button', { name: 'Previous photo' }).click();
    await expect(count(onPage(page))).toHaveText('59 / 60');
  });
});

test.describe('on a small phone in Russian', () => {
  test.use(smallPhoneInRussian);

  test('both galleries fit', async ({ page }) => {
    await page.goto(hotelPage('Hotel High Plains'));
    await expectToFit(page, onPage(page));
    await count(onPage(page)).click();
    await expect.poll(() => shown(onScreen(page))).toBeTruthy();
    await expectToFit(page, onScreen(page));
  });
});
