/** What a gift card may be worth, in whole US dollars. */
export const GIFT_CARD_AMOUNTS: readonly number[] = [50, 100, 150, 200, 250, 300];
