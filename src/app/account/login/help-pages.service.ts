/*
 * Opens a help address in the hidden browser and watches what loads there. Where that browser
 * gives no window, the address goes to `BrowserService` instead and nothing is watched. Once a
 * known login address starts to load, the window closes and the router, or the caller's
 * `showFriendsLogin`, takes over.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { HiddenBrowserService } from '@app/core/phone/hidden-browser.service';
import { BrowserService } from '@app/core/services/browser.service';
import { environment } from '@app/core/settings/environment';

/** The help pages belong to the web site. On a phone their links to a login page lead back into the app. */
@Injectable({ providedIn: 'root' })
export class HelpPagesService {
  private readonly router = inject(Router);
  private readonly browserService = inject(BrowserService);
  private readonly hiddenBrowser = inject(HiddenBrowserService);

  open(url: string, showFriendsLogin: () => void): void {
    const window = this.hiddenBrowser.open(url);
    if (!window) {
      void this.browserService.openUrl(url);
      return;
    }
    const forgotPassword = () => this.router.navigateByUrl('/forgot-password');
    // Addresses are matched whole, query included: `/login/invite` without `?invited=true` finds
    // no entry and goes on loading in the help window.
    const pages: Record<string, () => unknown> = {
      [`${environment.basicUrl}/password/new`]: forgotPassword,
      [`${environment.basicUrl}/password/new/friend?airline=false`]: forgotPassword,
      [`${environment.basicUrl}/login/invite?invited=true`]: showFriendsLogin,
      [`${environment.basicUrl}/create-account`]: () => this.router.navigateByUrl('/membership/new'),
    };
    window.pages$.subscribe(({ type, url }) => {
      const open = type === 'loadstart' && pages[url];
      if (!open) return;
      window.close();
      open();
    });
  }
}
