import type { Oddity } from '../flight.ts';
import { flight, type KnownFlight } from '../known-flight.ts';
import type { Terms } from './terms.ts';

const toLondon = (name: string, leaves: string, arrives: string, about: string, terms: Partial<Terms>) => ({
  ...flight(name, `JFK ${leaves}`, `LHR ${arrives}`, 'C30', [12, 60]),
  odd: { about, terms } satisfies Oddity,
});

/** Each asks or offers something else: the first ones for a ticket, the others for a listing. */
export const askingFlights: readonly (KnownFlight & { odd: { about: string } })[] = [
  toLondon('NV 951', '06:00', '18:00', 'tickets for cash alone', { possiblePaymentMethods: [] }),
  toLondon('NV 952', '07:00', '19:00', 'tickets for a Visa alone, which nobody pays back', {
    possiblePaymentMethods: [{ code: 'V' }],
    otherPaymentMethods: undefined,
    checkboxFeeNonrefundable: true,
  }),
  toLondon('NV 953', '08:00', '20:00', 'tickets without a billing address', { requireBillingAddress: false }),
  toLondon('NV 954', '09:00', '21:00', 'tickets for which buddies and companions show their passports', {
    requirePassport: true,
  }),
  toLondon(
    'NV 961',
    '10:00',
    '22:00',
    'listings with the passport and an emergency contact of the employee',
    {
      listingRequest: true,
    },
  ),
  toLondon('NV 962', '11:00', '23:00', 'listings with a date of birth', { listingDoBRestricted: true }),
  toLondon('NV 963', '12:00', '00:00', 'listings for paper tickets, whose numbers it asks for', {
    ticketType: 'P',
    ticketDisabled: false,
  }),
  toLondon('NV 964', '13:00', '01:00', 'listings for tickets of any type', {
    ticketType: 'none',
    ticketTypeSelectorDisabled: false,
    ticketDisabled: false,
  }),
  toLondon('5Y 965', '14:00', '02:00', 'listings with an emergency contact, on a cargo airline', {
    listingRequest: true,
  }),
];
