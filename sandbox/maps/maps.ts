import type { Feature } from '../feature.ts';
import { mapKit } from './mapkit.routes.ts';
import { pictures } from './pictures.routes.ts';

export class Maps implements Feature {
  readonly routes = [mapKit, pictures];
}
