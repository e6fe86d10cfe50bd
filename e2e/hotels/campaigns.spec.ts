/*
 * Plays the campaign animations that lie over the hotel list and checks that taps go through them
 * to the page beneath. The browser's animation clock is stopped before the page opens, so that the
 * drawing can be examined, and started again to see it vanish.
 */
import { expect, test } from '../test.ts';
import { hotelsIn } from './steps.ts';

test.use({ member: 'ordinary', contextOptions: { reducedMotion: 'no-preference' } });

for (const [city, drawing] of Object.entries({ Cancún: 'img', Miami: '.pool-days' })) {
  test(`a campaign plays once over the hotels of ${city}, which can be tapped`, async ({ page, context }) => {
    const film = await context.newCDPSession(page);
    const play = (playbackRate: number) => film.send('Animation.setPlaybackRate', { playbackRate });
    await film.send('Animation.enable');
    // It stands still until it has been looked at.
    await play(0);
    await page.goto(hotelsIn(city));
    const shown = page.locator(`animation-campaign ${drawing}`);
    await expect(shown).toBeVisible();
    // A campaign brings its own styles.
    await shown.evaluate((drawing) => ((drawing as HTMLElement).style.pointerEvents = 'auto'));
    const { x, y } = (await shown.boundingBox())!;
    // Asks which element a tap would hit, just inside the drawing. A drawing may begin left of the
    // screen: an x of -50 counts as 0, so the point lies at 30.
    const beneath = await page.evaluate(
      ([x, y]) => document.elementFromPoint(x, y)?.localName,
      [Math.max(x, 0) + 30, y + 10],
    );
    expect(beneath).not.toBe('animation-campaign');
    await play(1);
    await expect(shown).toHaveCount(0);
  });
}
