import { Injectable } from '@angular/core';

/** Where the insurer may sell: in the United States, but for Puerto Rico, and in Canada. */
@Injectable({ providedIn: 'root' })
export class TripInsuranceHelper {
  isRestrictedCountry(country?: string): boolean {
    return country === undefined || !['US', 'CA', ''].includes(country);
  }

  isRestrictedState(state?: string | null): boolean {
    return state === undefined || state === null || state === 'PR';
  }
}
