import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';

export interface PageEvent {
  type: 'loadstart' | 'loadstop' | 'loaderror';
  url: string;
}

/** A window over the app that tells where it is. The member can always close it. */
export interface BrowserWindow {
  /** Completes when the window closes. */
  readonly pages$: Observable<PageEvent>;
  show(): void;
  hide(): void;
  close(): void;
}

interface PluginWindow {
  addEventListener(type: string, listener: (event: PageEvent) => void): void;
  removeEventListener(type: string, listener: (event: PageEvent) => void): void;
  show(): void;
  hide(): void;
  close(): void;
}

/** The plugin stands on the page as a global; on the web there is none. */
interface PhonePage {
  cordova?: { InAppBrowser?: { open(url: string, target: string, options: string): PluginWindow } };
}

// Neither address nor arrows, but a close button: iOS has it in the toolbar, Android in the footer.
const page = 'location=no,toolbar=yes,footer=yes,hidenavigationbuttons=yes';

const looks = {
  page,
  /** A page that shows only when it is told to. */
  hidden: `${page},hidden=yes,hardwareback=no,clearcache=yes`,
  /** With arrows, to look around. */
  site: 'location=no,toolbar=yes,toolbarposition=top',
};

/** Opens web pages in a window that the app watches, and that can be hidden. Only phones have it. */
@Injectable({ providedIn: 'root' })
export class HiddenBrowserService {
  /** Nothing opens on the web. With the target "_system" the phone's own browser opens, and tells nothing. */
  open(
    url: string,
    look: keyof typeof looks = 'page',
    target: '_blank' | '_system' = '_blank',
  ): BrowserWindow | undefined {
    const browser = (globalThis as PhonePage).cordova?.InAppBrowser;
    if (!browser) return undefined;
    const opened = browser.open(url, target, looks[look]);
    return {
      pages$: new Observable((subscriber) => {
        const next = (event: PageEvent) => subscriber.next(event);
        const complete = () => subscriber.complete();
        const listeners = { loadstart: next, loadstop: next, loaderror: next, exit: complete };
        for (const [type, listener] of Object.entries(listeners)) opened.addEventListener(type, listener);
        return () => {
          for (const [type, listener] of Object.entries(listeners)) {
            opened.removeEventListener(type, listener);
          }
        };
      }),
      show: () => opened.show(),
      hide: () => opened.hide(),
      close: () => opened.close(),
    };
  }
}
