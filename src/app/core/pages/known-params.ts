import { Params } from '@angular/router';

/** The parameters for an address that have a value. The router would write "null" or "undefined" for the others. */
export const knownParams = (params: Params): Params =>
  Object.fromEntries(Object.entries(params).filter(([, value]) => value !== undefined && value !== null));
