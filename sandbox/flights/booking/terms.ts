import type { Choice } from '../results/flight-search.ts';

/** What whoever books is asked for, and how they may pay. Some flights differ. */
const usual = {
  requireBillingAddress: true,
  requirePassport: false,
  possiblePaymentMethods: [{ code: 'V' }, { code: 'M' }, { code: 'A' }, { code: 'D' }],
  otherPaymentMethods: [{ code: 'CA', name: 'Cash' }] as { code: string; name: string }[] | undefined,
  checkboxFeeNonrefundable: false,
  listingRequest: false,
  listingDoBRestricted: false,
  /** "P" is paper, "E" is electronic. */
  ticketType: 'E' as 'P' | 'E' | 'none',
  ticketTypeSelectorDisabled: true,
  ticketDisabled: true,
};
export type Terms = typeof usual;

/** Every flight of a trip adds its own. */
export const termsOf = (choices: readonly Choice[]): Terms =>
  Object.assign({}, usual, ...choices.flatMap(({ journey }) => journey.map(({ odd }) => odd?.terms)));
