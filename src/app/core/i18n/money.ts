import { keepFormats } from './keep-formats';

type SignStyle = 'symbol' | 'narrowSymbol';

/** "$1,235": an amount with the sign of its currency, rounded to whole units unless told. Nothing without an amount. */
export function money(
  amount?: number | null,
  currency = 'USD',
  decimals = 0,
  sign: SignStyle = 'symbol',
): string {
  if (typeof amount !== 'number' || Number.isNaN(amount)) return '';
  return formatOf(currency, decimals, sign).format(amount);
}

/** "$12.35", also of Canadian dollars: the sign that a currency has at home. Pesos would look like dollars. */
export const plainMoney = (amount?: number, currency = 'USD', decimals = 2) =>
  money(amount, currency, decimals, currency === 'MXN' ? 'symbol' : 'narrowSymbol');

/** "$80", but "$80.50". */
export const shortMoney = (amount: number, currency: string) =>
  plainMoney(amount, currency, Number.isInteger(amount) ? 0 : 2);

const formatOf = keepFormats((currency: string, decimals: number, currencyDisplay: SignStyle) => {
  const digits = { minimumFractionDigits: decimals, maximumFractionDigits: decimals };
  try {
    return new Intl.NumberFormat('en', { style: 'currency', currency, currencyDisplay, ...digits });
  } catch {
    // The API's code is none.
    return new Intl.NumberFormat('en', digits);
  }
});
