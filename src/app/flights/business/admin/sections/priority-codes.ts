import { named } from '@app/core/http/named';
import { CobusAuthorizationPage, Coded } from '../cobus-admin.model';

/** Classes of other names have no codes. */
function familyOf(name = '') {
  if (name === 'Economy') return 'Economy';
  return name.includes('First') ? 'First' : undefined;
}

/** Those that an entitlement has in a class. */
export function priorityCodesOf(
  { classOfServices, prioritiesCodes }: CobusAuthorizationPage,
  bookingClass: string,
  entitlement: string,
): Coded[] {
  const family = familyOf(classOfServices.find(({ code }) => code === bookingClass)?.name);
  return named(family && prioritiesCodes[entitlement]?.[family], 'code', 'name');
}
