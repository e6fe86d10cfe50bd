import { inject, Injectable } from '@angular/core';
import { Share } from '@capacitor/share';
import { PlatformService } from './platform.service';

export interface SharedLink {
  title: string;
  text: string;
  url?: string;
}

/** How browsers and phones say that the member has closed the sheet, or that it is still open. */
const noFailure = /AbortError|InvalidStateError|canceled|in progress/;

/** Lets the member hand a link to somebody: by the share sheet of the phone or the browser, or copied. */
@Injectable({ providedIn: 'root' })
export class ShareService {
  private readonly platform = inject(PlatformService);

  /** False where no share sheet opens. One that the member closes again counts as shared. */
  async share(link: SharedLink): Promise<boolean> {
    try {
      await (this.platform.isNative ? Share.share(link) : navigator.share(link));
      return true;
    } catch (error) {
      return noFailure.test(String(error));
    }
  }

  /** False where the browser lets no page copy. */
  async copy(text: string): Promise<boolean> {
    try {
      await navigator.clipboard.writeText(text);
      return true;
    } catch {
      return false;
    }
  }
}
