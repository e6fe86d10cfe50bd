/*
 * Signs three members in on the same browser, one after another, and checks for each that the list
 * holds their kind of deals and that the engine is told their own skin and pin. The engine's page
 * repeats what it was asked for, and the test reads that back from a second window. After signing
 * out, neither the browser's storage nor the console may still hold the pin.
 */
import type { Page } from '@playwright/test';
import { button, goBack, logIn, signOut } from '../steps.ts';
import { expect, test } from '../test.ts';
import { cards, dealsFor, expectDeals, pick } from './steps.ts';

test.use({ member: 'ordinary' });

/** The engine's page in a window of its own, and what it says that it was asked for. */
async function askedAtEngine(page: Page, open: () => Promise<void>): Promise<Record<string, string>> {
  const [engine] = await Promise.all([page.waitForEvent('popup'), open()]);
  // The children of a list item become a pair: one with 'Pin' and 'ELSA-4711' ends up as { Pin:
  // 'ELSA-4711' }.
  const told = await engine
    .locator('li')
    .evaluateAll((lines) => lines.map((line) => [...line.children].map((part) => part.textContent)));
  await engine.close();
  return Object.fromEntries(told);
}

const selectSailing = (page: Page, deal: string) =>
  cards(page)
    .filter({ has: page.getByRole('heading', { name: deal, exact: true }) })
    .getByRole('button', { name: 'Select a Sailing' })
    .click();

test('each member of a phone has their own deals, and the engine knows who asks', async ({
  page,
  sandbox,
}) => {
  const log: string[] = [];
  // Listening begins before the first page loads and goes on through all visitors.
  page.on('console', (line) => log.push(line.text()));
  const { sample } = sandbox.world.account.members;
  const pinOf = ({ airline_code, orvo_user_id, organization_id }: typeof sample.ordinary.record.member) =>
    `${airline_code}-${orvo_user_id}-${organization_id}`;
  // The first is the member whom test.use has signed in already. The others log in at the end of
  // the round before theirs, so the order must stay.
  const visitors = [
    ['ordinary', 'voyages', pinOf(sample.ordinary.record.member)],
    ['newAtTallis', 'cruises', pinOf(sample.newAtTallis.record.member)],
    ['paysInEuros', 'voyages', 'ELSA-4711'],
  ] as const;

  // A campaign asks new members to take part, whenever it has come.
  await page.addLocatorHandler(button(page, 'No Thanks!'), (refusal) => refusal.click());
  await page.goto('/tabs/home');
  for (const [member, kind, Pin] of visitors) {
    const known = { Skin: kind === 'cruises' ? '583' : '636', Pin };
    await page.getByRole('button', { name: 'Cruises' }).click();
    const deals = dealsFor(kind);
    await expectDeals(page, deals);

    // Under both names of its page.
    for (const deal of ['7 Nights Western Mediterranean', '14 Nights Northern Fjords'].filter((name) =>
      deals.includes(name),
    ))
      expect(await askedAtEngine(page, () => selectSailing(page, deal))).toMatchObject(known);

    await page.getByRole('button', { name: 'Search All Cruises' }).click();
    // The options that should follow the choice fail, yet the region must still reach the engine.
    sandbox.nextAnswer('GET /outside/cruises/csa/GetSCriteria', { status: 500 });
    await pick(page, 'Region', 'Mediterranean');
    expect(await askedAtEngine(page, () => button(page, 'Search').click())).toMatchObject({
      ...known,
      Region: 'Mediterranean',
      'Sail Date': 'All',
    });

    await goBack(page);
    await page.getByRole('tab', { name: 'Profile' }).click();
    await signOut(page);
    await button(page, 'Log In').click();
    const kept = await page.evaluate(() => JSON.stringify({ ...localStorage, ...sessionStorage }));
    expect(kept + log.join()).not.toContain(Pin);
    const next = visitors[visitors.findIndex(([name]) => name === member) + 1];
    // After the last visitor findIndex + 1 points past the end, and nobody is left to log in.
    if (!next) return;
    await page.getByRole('button', { name: 'Email or Employee' }).click();
    await logIn(page, sandbox.members[next[0]]);
  }
});
