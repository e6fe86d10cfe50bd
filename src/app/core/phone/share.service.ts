import { inject, Injectable } from '@angular/core';
import { Share } from '@capacitor/share';
import { PlatformService } from './platform.service';

export interface SharedLink {
  title: string;
  text: string;
  url: string;
}

/** Lets the member hand a link to somebody: the phone's share sheet, or that of the browser. */
@Injectable({ providedIn: 'root' })
export class ShareService {
  private readonly platform = inject(PlatformService);

  /** False where there is no share sheet. One that the member closes again counts as shared. */
  async share(link: SharedLink): Promise<boolean> {
    if (!this.platform.isNative && !('share' in navigator)) return false;
    await Share.share(link).catch(() => undefined);
    return true;
  }
}
