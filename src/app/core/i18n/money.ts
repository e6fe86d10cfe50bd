const formats = new Map<string, Intl.NumberFormat>();

/** "$1,235": an amount with the sign of its currency, rounded to whole units unless told. Nothing without an amount. */
export function money(amount?: number | null, currency = 'USD', decimals = 0): string {
  if (typeof amount !== 'number' || Number.isNaN(amount)) return '';
  const key = `${currency} ${decimals}`;
  let format = formats.get(key);
  if (!format) {
    format = formatOf(currency, decimals);
    formats.set(key, format);
  }
  return format.format(amount);
}

function formatOf(currency: string, decimals: number): Intl.NumberFormat {
  const digits = { minimumFractionDigits: decimals, maximumFractionDigits: decimals };
  try {
    return new Intl.NumberFormat('en', { style: 'currency', currency, ...digits });
  } catch {
    // The API's code is none.
    return new Intl.NumberFormat('en', digits);
  }
}
