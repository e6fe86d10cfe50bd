import type { Feature, Routes } from '../feature.ts';

/** What members follow the price of. */
export class Watchlist implements Feature {
  readonly routes: Routes[] = [];
}
