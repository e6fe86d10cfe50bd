import { Injectable } from '@angular/core';

/** Reads a test with two arms out of the member's feature names. */
@Injectable({ providedIn: 'root' })
export class AbTestHelper {
  /** 1 for the first arm, -1 for the second, 0 for neither. */
  getValueNumber(featureNames: string[], first: string, second: string): 1 | -1 | 0 {
    if (featureNames.includes(first)) return 1;
    return featureNames.includes(second) ? -1 : 0;
  }
}
