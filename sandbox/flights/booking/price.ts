import type { Member } from '../../account/member.ts';
import type { Airlines } from '../../core/airlines.ts';
import { fromDollars } from '../../core/currencies.ts';
import { fareOf } from '../fares.ts';
import { flyingAmong } from '../passengers.ts';
import type { FlightSearch } from '../results/flight-search.ts';

/** Of what the search shows for each passenger. */
const TAXES = 0.1735;
/** For each passenger, in dollars. */
const FEE = 1.95;

/** Staff pay in the currency of their airline. */
export const currencyOf = ({ record: { account } }: Member, airlines: Airlines) =>
  airlines.find(account.airlineCode)?.currency ?? 'USD';

/** What the chosen flights cost, in this currency. A program makes the fare itself smaller. */
export function priceOf({ wishes, choices, display }: FlightSearch, currency: string) {
  const fares = display.fare ? choices.map(({ journey, cabin }) => fareOf(journey, cabin)) : [];
  const one = fares.reduce<number>((sum, fare) => sum + (fare === 'N/A' ? 0 : fare), 0);
  const count = flyingAmong(wishes.passengers).length;
  const orvoFee = one && fromDollars(count * FEE, currency);
  const taxes = fromDollars(count * one * TAXES, currency);
  const fare = fromDollars(count * one, currency) - taxes - orvoFee;
  return {
    totalFares: (fare * (1 - (wishes.program?.discount ?? 0))).toFixed(2),
    tfc: taxes.toFixed(2),
    orvoFee,
    callCenterFee: '',
  };
}
