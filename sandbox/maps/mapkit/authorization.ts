export let authorize: () => void;

/** Ends when the app has handed over its token. Until then maps have no ground, as the real ones. */
export const authorized = new Promise<void>((done) => (authorize = done));
