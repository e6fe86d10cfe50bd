import { Amount, FareName, fareNames, PageInfo } from './booking-page.model';

/** What a booking costs, in its currency. */
export type Fares = Record<FareName | 'total', number>;

/** Only whole numbers add up exactly. */
export const centsOf = (amount?: Amount) => Math.round(100 * Number(amount ?? 0));

/** The API leaves out what there is none of. `insurance` is what the member has chosen, once they have. */
export function faresOf({ fares }: Pick<PageInfo, 'fares'>, insurance?: number): Fares {
  const cents = fareNames.map((name) =>
    name === 'insurance' && insurance !== undefined ? centsOf(insurance) : centsOf(fares?.[name]),
  );
  const total = cents.reduce((sum, amount) => sum + amount, 0);
  const amounts = fareNames.map((name, index) => [name, cents[index] / 100]);
  return { ...Object.fromEntries(amounts), total: total / 100 };
}

/** Whether one can tell what the booking costs. */
export function hasFares({ config, fares }: PageInfo): boolean {
  const isPriced = !config.showPaymentInfo || !!String(fares?.totalFares ?? '').trim();
  const amounts = [...fareNames.map((name) => fares?.[name]), config.insurance?.insuranceFare];
  return isPriced && amounts.every((amount) => Number.isFinite(centsOf(amount)));
}
