import type { Feature, Routes } from '../feature.ts';

/** The hotels of the sample places, and what is asked of them. */
export class Hotels implements Feature {
  readonly routes: Routes[] = [];
}
