/** Dollars. Less is not worth a word. */
const LIFETIME_REQUIRED_AMOUNT = 50;

/** From a text such as "$1,284.50". None is 0. */
export function lifetimeSavings(text = ''): number {
  const amount = Number(/[\d.,]+/.exec(text)?.[0].replaceAll(',', ''));
  return amount >= LIFETIME_REQUIRED_AMOUNT ? amount : 0;
}
