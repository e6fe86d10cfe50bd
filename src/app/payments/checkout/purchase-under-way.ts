import { InjectionToken, signal } from '@angular/core';
import { AnyCreator } from '@app/core/store/any-creator';
import type { Purchase } from './checkout.service';

/** One purchase at a time in the whole app: whoever has left its checkout may have come to another one. */
export const UNDER_WAY = new InjectionToken('The purchase that is under way', {
  providedIn: 'root',
  factory: () => signal<Pick<Purchase<AnyCreator>, 'waiting'> | undefined>(undefined),
});
