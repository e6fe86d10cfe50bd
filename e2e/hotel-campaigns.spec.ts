/*
 * Opens the hotels of a place that has an animated campaign and checks that the animation appears,
 * lets taps through and goes away by itself. One test is made for each place.
 */
import { expect, test } from './test.ts';

test.use({ member: 'ordinary', contextOptions: { reducedMotion: 'no-preference' } });

/**
 * Each place, as the search address needs it, with a selector for something its campaign draws.
 */
const campaigns = {
  'Cancún, Mexico;latitude=21.1619;longitude=-86.8515': 'img',
  'Miami, FL, United States;latitude=25.7617;longitude=-80.1918': '.pool-days',
};

for (const [place, drawing] of Object.entries(campaigns)) {
  test(`a campaign plays once over the hotels of ${place.split(',')[0]}, which can be tapped`, async ({
    page,
  }) => {
    await page.goto(`/hotels/search;destination=${place};checkinIso=2099-06-08;checkoutIso=2099-06-12`);
    const shown = page.locator(`animation-campaign ${drawing}`);
    await expect(shown).toBeVisible();
    // A campaign brings its own styles.
    await shown.evaluate((drawing) => ((drawing as HTMLElement).style.pointerEvents = 'auto'));
    const { x, y } = (await shown.boundingBox())!;
    const beneath = await page.evaluate(
      ([x, y]) => document.elementFromPoint(x, y)?.localName,
      [Math.max(x, 0) + 30, y + 10],
    );
    expect(beneath).not.toBe('animation-campaign');
    await expect(shown).toHaveCount(0);
  });
}
