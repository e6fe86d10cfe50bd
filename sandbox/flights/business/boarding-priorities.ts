/**
 * Holds the booking classes, entitlements and priority codes that the authorization page offers,
 * and tells whether three chosen values fit together. A class is first mapped to a cabin, whose
 * codes are then looked up under the entitlement.
 */
const coded = (...codes: string[]) => codes.map((code) => ({ code, name: code }));

export const classOfServices = [
  { code: 'Y', name: 'Economy' },
  { code: 'W', name: 'Premium Economy' },
  { code: 'F', name: 'First Class' },
];
export const entitlements = [
  { code: 'PS', name: 'Positive Space' },
  { code: 'SA', name: 'Space Available' },
];
export const prioritiesCodes = {
  PS: { Economy: coded('PS1', 'PS2', 'PS3'), First: coded('PF1', 'PF2') },
  SA: { Economy: coded('SA1', 'SA4'), First: coded('SF1') },
};

/** Premium Economy has no codes. */
const cabins: Partial<Record<string, 'Economy' | 'First'>> = { Y: 'Economy', F: 'First' };

/** Whether this class has the code under this entitlement. */
export function hasPriority(bookingClass: string, entitlement: 'PS' | 'SA', priority: string): boolean {
  const cabin = cabins[bookingClass];
  // Y with PS leads to PS1, PS2 and PS3, so PS2 fits; F with PS leads to PF1 and PF2, so PS2
  // doesn't. W has no cabin and gives false before any lookup.
  return !!cabin && prioritiesCodes[entitlement][cabin].some(({ code }) => code === priority);
}
