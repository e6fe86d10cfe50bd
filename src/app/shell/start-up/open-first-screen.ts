import { Location } from '@angular/common';
import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { PlatformService } from '@app/core/phone/platform.service';
import { withoutParams } from '@app/core/privacy/without-params';
import { User } from '@app/core/store/auth/session.model';

/**
 * Where a run of the app begins. It decides before the router reads the address, so no other page shows first.
 * In a browser a member stays on the page that was loaded; but the intro is for visitors.
 */
export function openFirstScreen(session: User | null): void {
  const router = inject(Router);
  const isWeb = inject(PlatformService).name === 'web';
  const isIntro = withoutParams(inject(Location).path()).length < 2;
  const open = (url: string) => void router.navigateByUrl(url, { replaceUrl: true });

  if (!session) open('/');
  else if (session.first_time_login) open('/first-time-login');
  else if (session.call_center_admin) open('/select-user');
  else if (!isWeb || isIntro) open('/tabs/home');
}
