import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { readLocal } from '@app/core/phone/local-storage';
import { PlatformService } from '@app/core/phone/platform.service';
import { RootPageService } from '@app/core/services/root-page.service';
import { User } from '@app/core/store/auth/session.model';

/**
 * Decides which page opens first. The two orders are meant: a start puts the operator's own first login before the
 * choice of an employee, a login after it.
 */
@Injectable({ providedIn: 'root' })
export class FirstPageService {
  private readonly router = inject(Router);
  private readonly rootPage = inject(RootPageService);
  private readonly location = inject(Location);
  private readonly isWeb = inject(PlatformService).name === 'web';

  /** Where a session goes on that began earlier. */
  of({ first_time_login, call_center_admin }: User): string {
    if (first_time_login) return '/first-time-login';
    return call_center_admin ? '/select-user' : '/tabs/home';
  }

  /** Before the router reads the address, so that no other page shows first. */
  openAfterStart(session: User | null): void {
    const page = session ? this.of(session) : '/';
    // In a browser the page opens that was loaded, and its guards decide who has to log in first. Even a first login
    // waits for the mail that sets its address free.
    const isFreeing = this.location.path().startsWith('/unlink_email?');
    const stays = this.isWeb && (!session || page === '/tabs/home' || isFreeing);
    if (!stays) this.rootPage.open(page);
  }

  openAfterLogin(user: User): void {
    if (user.call_center_admin) this.open('/select-user');
    else this.openAfterReload(user);
  }

  /** The session was read by its token: that of an employee whom the call center has picked, for one. */
  openAfterReload({ first_time_login }: User): void {
    this.open(first_time_login ? '/first-time-login' : '/tabs');
  }

  /** What the member came for goes before all else. */
  private open(page: string): void {
    const shareCode = readLocal('share_code');
    this.rootPage.open(
      shareCode ? this.router.createUrlTree(['/trips/hotels/share-itinerary', { shareCode }]) : page,
    );
  }
}
