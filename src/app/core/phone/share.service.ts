import { inject, Injectable } from '@angular/core';
import { Share } from '@capacitor/share';
import { PlatformService } from './platform.service';

export interface SharedLink {
  title: string;
  text: string;
  url?: string;
  /** What Android calls its sheet. */
  dialogTitle?: string;
}

/** How browsers and phones say that the member has closed the sheet, or that it is still open. */
const noFailure = /AbortError|InvalidStateError|canceled|in progress/;

/** Lets the member hand a link to somebody: by the share sheet of the phone or the browser, or copied. */
@Injectable({ providedIn: 'root' })
export class ShareService {
  private readonly platform = inject(PlatformService);

  /** Nothing where no share sheet opens. */
  async share(link: SharedLink): Promise<'shared' | 'closed' | undefined> {
    try {
      await (this.platform.isNative ? Share.share(link) : navigator.share(link));
      return 'shared';
    } catch (error) {
      return noFailure.test(String(error)) ? 'closed' : undefined;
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
