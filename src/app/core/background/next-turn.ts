let lastTurn = Promise.resolve();

/** For what comes with the page, but after it: each waits for a frame of its own, so that none holds up the others. */
export const nextTurn = (): Promise<void> =>
  (lastTurn = lastTurn.then(() => new Promise((passed) => requestAnimationFrame(() => setTimeout(passed)))));
