import { expect, test } from '../test.ts';
import { hotelsIn } from './steps.ts';

test.use({ member: 'ordinary', contextOptions: { reducedMotion: 'no-preference' } });

for (const [city, drawing] of Object.entries({ Cancún: 'img', Miami: '.pool-days' })) {
  test(`a campaign plays once over the hotels of ${city}, which can be tapped`, async ({ page }) => {
    await page.goto(hotelsIn(city));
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
