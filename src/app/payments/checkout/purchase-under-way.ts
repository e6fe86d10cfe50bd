import { InjectionToken, signal } from '@angular/core';

/** One purchase at a time in the whole app: whoever has left its checkout may have come to another one. */
export const UNDER_WAY = new InjectionToken('The purchase that is under way', {
  providedIn: 'root',
  factory: () => signal<{ waiting?: string } | undefined>(undefined),
});
