import type { Member } from '../account/member.ts';
import type { Feature } from '../feature.ts';
import { tokens } from './tokens.routes.ts';

/** The marketplace of seat loads. */
export class Flex implements Feature {
  readonly routes = [tokens];
  /** How many each member has. */
  readonly tokens = new Map<Member, number>();
}
