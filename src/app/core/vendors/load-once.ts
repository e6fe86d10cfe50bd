/** Loads at the first call, once for all. A failure is forgotten, so that the next call tries again. */
export function loadOnce<Wishes extends unknown[], Sdk>(load: (...wishes: Wishes) => Promise<Sdk>) {
  let loaded: Promise<Sdk> | undefined;
  return (...wishes: Wishes): Promise<Sdk> =>
    (loaded ??= load(...wishes).catch((error) => {
      loaded = undefined;
      throw error;
    }));
}
