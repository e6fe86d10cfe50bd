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
const look = 'location=no,toolbar=yes,footer=yes,hidenavigationbuttons=yes';
const hidden = 'hidden=yes,hardwareback=no,clearcache=yes';

/** Opens web pages in a window that the app watches, and that can be hidden. Only phones have it. */
@Injectable({ providedIn: 'root' })
export class HiddenBrowserService {
  /** Nothing opens on the web. */
  open(url: string, options: { hidden?: boolean } = {}): BrowserWindow | undefined {
    const browser = (globalThis as PhonePage).cordova?.InAppBrowser;
    if (!browser) return undefined;
    const opened = browser.open(url, '_blank', options.hidden ? `${look},${hidden}` : look);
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
