/** What whoever buys a ticket is asked for, and how they may pay. */
export const ticketTerms = {
  requireBillingAddress: true,
  requirePassport: false,
  possiblePaymentMethods: [{ code: 'V' }, { code: 'M' }, { code: 'A' }, { code: 'D' }],
  otherPaymentMethods: [{ code: 'CA', name: 'Cash' }] as { code: string; name: string }[] | undefined,
  checkboxFeeNonrefundable: false,
};

/** What whoever is listed is asked for. */
export const listingTerms = {
  listingRequest: false,
  listingDoBRestricted: false,
  /** "P" is paper, "E" is electronic. */
  ticketType: 'E' as 'P' | 'E' | 'none',
  ticketTypeSelectorDisabled: true,
  ticketDisabled: true,
};

export type Terms = Partial<typeof ticketTerms & typeof listingTerms>;
