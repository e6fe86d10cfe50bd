import type { Page } from '@playwright/test';

interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  /** In microseconds. */
  tdur?: number;
  args: { name?: string };
}

/** Does something with a page. Gives also what each task of the page's main thread took meanwhile, in milliseconds. */
export async function traceTasks<Result>(page: Page, act: () => Promise<Result>) {
  const browser = page.context().browser()!;
  await browser.startTracing(page, { categories: ['__metadata', 'disabled-by-default-devtools.timeline'] });
  const result = await act();
  return { result, tasks: tasksOf(await browser.stopTracing()) };
}

function tasksOf(trace: Buffer): number[] {
  const { traceEvents } = JSON.parse(trace.toString()) as { traceEvents: TraceEvent[] };
  const tasks = traceEvents
    .filter(({ name, args }) => name === 'thread_name' && args.name === 'CrRendererMain')
    .map(({ pid, tid }) => traceEvents.filter((event) => event.pid === pid && event.tid === tid))
    .map((events) => events.filter(({ name }) => name === 'RunTask').map(({ tdur = 0 }) => tdur / 1000));
  // Other renderers wait.
  return tasks.sort((one, other) => sum(other) - sum(one))[0];
}

export const sum = (times: number[]) => times.reduce((total, time) => total + time, 0);
