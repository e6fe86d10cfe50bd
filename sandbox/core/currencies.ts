/** Units of each bookable currency for a US dollar, the same for ever. */
const rates: Record<string, number> = {
  USD: 1,
  EUR: 0.9,
  GBP: 0.8,
  CAD: 1.4,
  MXN: 20,
  AUD: 1.5,
  JPY: 150,
  RUB: 90,
  BRL: 5.5,
  CHF: 0.85,
};

export const bookableCurrencies = Object.keys(rates);

/** Rooms are priced in it, or else in US dollars. */
export const bookable = (currency: string) => (bookableCurrencies.includes(currency) ? currency : 'USD');

/** US dollars in another currency, to the cent. */
export const fromDollars = (dollars: number, currency: string) =>
  Math.round(100 * dollars * (rates[currency] ?? 1)) / 100;

/** The sign of a currency: "€". "$" means US dollars, other dollars and pesos have letters as well: "CA$". */
export function signOf(currency: string): string {
  const sign = (currencyDisplay: 'narrowSymbol' | 'symbol') =>
    new Intl.NumberFormat('en', { style: 'currency', currency, currencyDisplay })
      .formatToParts(0)
      .find(({ type }) => type === 'currency')?.value ?? currency;
  const short = sign('narrowSymbol');
  return short === '$' ? sign('symbol') : short;
}

/** "1,062.40 USD" */
export const money = (amount: number, currency: string) =>
  `${amount.toLocaleString('en', { minimumFractionDigits: 2, maximumFractionDigits: 2 })} ${currency}`;
