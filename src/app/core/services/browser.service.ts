import { inject, Injectable } from '@angular/core';
import { InAppBrowserService } from '@app/core/phone/in-app-browser.service';

/** Opens pages that are not the app's own. Their addresses come from outside, so only http(s) is opened. */
@Injectable({ providedIn: 'root' })
export class BrowserService {
  private readonly inAppBrowser = inject(InAppBrowserService);

  async openUrl(
    url: string,
    presentationStyle?: string,
    toolbarColor?: string,
    windowName?: string,
  ): Promise<void> {
    refuseOtherThanWeb(url);
    await this.inAppBrowser.open({ url, presentationStyle, toolbarColor, windowName });
  }

  /** With the target "_system" a phone hands the page to its own browser. */
  openWindow(url: string, target?: string, features?: string): Window | null {
    refuseOtherThanWeb(url);
    return window.open(url, target, features);
  }
}

function refuseOtherThanWeb(url: string): void {
  if (!/^https?:\/\//i.test(url)) throw new Error('Only http(s) addresses are opened');
}
