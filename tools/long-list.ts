// Scrolls through a thousand hotels on the results page, and prints what that costs the page's main thread: the time that
// it works itself, on a processor that isn't slowed down.
import { chromium, type Browser, type Locator } from '@playwright/test';
import { startApp } from '../e2e/app-server.ts';
import { hotelsIn } from '../e2e/hotels.ts';
import { storeSession } from '../e2e/stored-session.ts';

const RUNS = 3;
const FRAMES = 300;
const MOST_MS_OF_A_TASK = 12;

/**
 * The part of a Chromium trace event that is read here. A process and a thread id together
 * identify a thread; `args.name` holds its name in the `thread_name` events.
 */
interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  /** In microseconds. */
  tdur?: number;
  args: { name?: string };
}

/** In milliseconds, what each task of the page's thread took. */
function tasksOf(trace: Buffer): number[] {
  // Looks up the main thread of each renderer by its name, then gathers the `RunTask` events with
  // the same two ids. Thread time counts only while the thread runs, so 4500 microseconds become
  // 4.5 ms however long the task was interrupted. A task without `tdur` counts as 0.
  const { traceEvents } = JSON.parse(trace.toString()) as { traceEvents: TraceEvent[] };
  const tasks = traceEvents
    .filter(({ name, args }) => name === 'thread_name' && args.name === 'CrRendererMain')
    .map(({ pid, tid }) => traceEvents.filter((event) => event.pid === pid && event.tid === tid))
    .map((events) => events.filter(({ name }) => name === 'RunTask').map(({ tdur = 0 }) => tdur / 1000));
  // Other renderers wait.
  return tasks.sort((one, other) => sum(other) - sum(one))[0];
}

async function scroll(browser: Browser, list: Locator, distance: number) {
  // Every run starts at the top and so passes the same rows. The second of waiting keeps the work
  // of the jump itself out of the trace.
  await list.evaluate((element) => (element.scrollTop = 0));
  await list.page().waitForTimeout(1000);
  // `__metadata` brings the thread names by which `tasksOf` finds the page; the timeline category
  // brings the tasks.
  await browser.startTracing(list.page(), {
    categories: ['__metadata', 'disabled-by-default-devtools.timeline'],
  });
  await list.evaluate(
    async (element, [distance, frames]) => {
      // One step for each drawn frame: 300 steps of 42 px cover 12,600 px if the list is long
      // enough.
      for (let frame = 0; frame < frames; frame++) {
        await new Promise(requestAnimationFrame);
        element.scrollTop += distance;
      }
    },
    [distance, FRAMES],
  );
  const tasks = tasksOf(await browser.stopTracing());
  // All tasks of the trace are shared out over the frames, also those that ran between them: 900
  // ms in total would give 3 ms a frame.
  return { frame: sum(tasks) / FRAMES, longest: Math.max(...tasks) };
}

const sum = (times: number[]) => times.reduce((total, time) => total + time, 0);
/**
 * Sorts the given array in place, so callers hand over a fresh one. Of three runs it takes index
 * 1, the middle one.
 */
const median = (times: number[]) => times.sort((a, b) => a - b)[times.length >> 1];

const app = await startApp();
const browser = await chromium.launch({ executablePath: process.env['CHROMIUM'] });
const context = await browser.newContext({
  baseURL: app.url,
  viewport: { width: 390, height: 844 },
  isMobile: true,
  hasTouch: true,
});
await storeSession(context, app.sandbox, 'ordinary');
const page = await context.newPage();
await page.goto(hotelsIn('New York', { perPage: 1000 }));
// All hotels have come, and what the app fetches in the background.
await page.getByRole('button', { name: 'Filter' }).waitFor();
await page.waitForLoadState('networkidle');
await page.waitForTimeout(2000);
const list = page.getByRole('list');

console.log('\nA frame of the list of 1,000 hotels costs the main thread');
// Pairs of pixels per frame and the limit in milliseconds. The limits are only printed; exceeding
// one fails nothing.
for (const [distance, limit] of [
  [42, 4],
  [133, 7],
]) {
  const runs = [];
  while (runs.length < RUNS) runs.push(await scroll(browser, list, distance));
  const frame = median(runs.map(({ frame }) => frame)).toFixed(1);
  const longest = median(runs.map(({ longest }) => longest)).toFixed(1);
  console.log(
    `  ${frame} ms when it scrolls by ${distance} px (limit ${limit} ms), its longest task ${longest} ms (limit ${MOST_MS_OF_A_TASK} ms)`,
  );
}
await browser.close();
await app.close();
