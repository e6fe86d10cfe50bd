import { inject, Injectable } from '@angular/core';
import { Browser, OpenOptions } from '@capacitor/browser';
import { PlatformService } from './platform.service';

export interface InAppBrowserOptions {
  url: string;
  /** iOS: "popover" shows it in a small window; anything else fills the screen. */
  presentationStyle?: string;
  toolbarColor?: string;
  /** Only the web knows it. */
  windowName?: string;
}

/** Shows a web page over the app; on the web, in a tab of its own. */
@Injectable({ providedIn: 'root' })
export class InAppBrowserService {
  private readonly platform = inject(PlatformService);

  async open(options: InAppBrowserOptions): Promise<void> {
    if (this.platform.isNative) return Browser.open(options as OpenOptions);
    // The plugin loads its web part first, and a browser may block a window that comes so late after the tap.
    window.open(options.url, options.windowName ?? '_blank', 'noopener');
  }
}
