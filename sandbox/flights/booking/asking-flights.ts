/*
 * Makes a list of flights from New York to London that differ in the terms they carry under `odd`.
 * booking-page.ts lays these terms over its defaults, so a flight names only what differs. A field
 * set to undefined counts too: it takes the default away, as with the other payment methods of NV
 * 952.
 */
import type { Oddity } from '../flight.ts';
import { flight, type KnownFlight } from '../known-flight.ts';
import type { Terms } from './terms.ts';

/**
 * All get the same route and the type C30. The cargo flight overrides `type` and `free` after
 * spreading the result, to stay within the 2 and 4 seats of an H4F.
 */
const toLondon = (name: string, leaves: string, arrives: string, about: string, terms: Terms) => ({
  ...flight(name, `JFK ${leaves}`, `LHR ${arrives}`, 'C30', [12, 60]),
  odd: { about, terms } satisfies Oddity,
});

/** Each asks or offers something else: the first ones for a ticket, the others for a listing. */
export const askingFlights: readonly (KnownFlight & { odd: { about: string } })[] = [
  toLondon('NV 951', '06:00', '18:00', 'Cash alone', { possiblePaymentMethods: [] }),
  toLondon('NV 952', '07:00', '19:00', 'Visa alone, and no way to get the money back', {
    possiblePaymentMethods: [{ code: 'V' }],
    otherPaymentMethods: undefined,
    checkboxFeeNonrefundable: true,
  }),
  toLondon('NV 953', '08:00', '20:00', 'No billing address', { requireBillingAddress: false }),
  toLondon('NV 954', '09:00', '21:00', 'Passports of buddies, guests, companions and friends', {
    requirePassport: true,
  }),
  toLondon('NV 961', '10:00', '22:00', 'Listing request', {
    listingRequest: true,
  }),
  toLondon('NV 962', '11:00', '23:00', 'Listing with a date of birth', { listingDoBRestricted: true }),
  toLondon('NV 963', '12:00', '00:00', 'Listing with a paper ticket', {
    ticketType: 'P',
    ticketDisabled: false,
  }),
  toLondon('NV 964', '13:00', '01:00', 'Listing with any type of ticket', {
    ticketType: 'none',
    ticketTypeSelectorDisabled: false,
    ticketDisabled: false,
  }),
  {
    ...toLondon('5Y 965', '14:00', '02:00', 'Listing request of a cargo airline', {
      listingRequest: true,
    }),
    type: 'H4F',
    free: { F: 1, Y: 3 },
  },
];
