/*
 * Picks the animation for a destination. Campaigns that members must join are left out, each other
 * one offers its first matching set-up that can be read, and the last offer wins.
 */
import {
  GamificationAnimation,
  GamificationCampaign,
  GamificationCampaignConfig,
} from '@app/core/store/shared/gamification/gamification.model';

export interface CampaignAnimationConfig extends GamificationCampaignConfig {
  animateConfig?: GamificationAnimation;
}

/** What plays over the hotels of a destination. Of several campaigns the last one does. */
export function campaignFor(
  campaigns: readonly GamificationCampaign[],
  destination: string,
): CampaignAnimationConfig | undefined {
  return campaigns
    .filter(({ require_participation }) => !require_participation)
    .flatMap(({ config }) => config?.filter((shown) => isFor(shown, destination)).flatMap(readable)[0] ?? [])
    .at(-1);
}

function isFor({ destination: names }: GamificationCampaignConfig, destination: string): boolean {
  // Takes one string, a list or nothing alike: "Miami|Miami Beach" becomes ["miami", "miami
  // beach"]. A whole name must match, so "Beach" finds nothing.
  const lists = [names ?? []].flat().map((list) => list.toLowerCase().split('|'));
  return lists.some((list) => list.includes(destination.toLowerCase()));
}

/** None when its animation can't be read. */
function readable(config: GamificationCampaignConfig): CampaignAnimationConfig | [] {
  const { animateConfig } = config;
  try {
    const animation = typeof animateConfig === 'string' ? JSON.parse(animateConfig) : animateConfig;
    return { ...config, animateConfig: animation };
  } catch {
    // `flatMap` drops an empty array, so the next set-up gets its turn.
    return [];
  }
}
