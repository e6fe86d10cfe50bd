import { inject } from '@angular/core';
import { ValidatorFn } from '@angular/forms';
import { Store } from '@ngrx/store';
import { ProfileHelper } from '@app/account/member/profile.helper';
import { CustomValidators } from '@app/core/forms/custom-validators';
import { selectAirlines } from '@app/core/store/shared/shared.selectors';

/** Nobody is invited at an address of their work, whatever the airline. Call it where a component injects. */
export function invitedEmailRule(): ValidatorFn {
  const profileHelper = inject(ProfileHelper);
  const airlines = inject(Store).selectSignal(selectAirlines);
  return (email) =>
    CustomValidators.checkBlockedDomains(profileHelper.getBlockedDomains(airlines() ?? []))(email);
}
