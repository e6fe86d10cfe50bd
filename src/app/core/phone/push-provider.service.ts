import { inject, Injectable } from '@angular/core';
import { Plugin, registerPlugin } from '@capacitor/core';
import { PlatformService } from './platform.service';

interface PushProviderPlugin extends Plugin {
  logOutKlaviyoProfile(): Promise<void>;
}

/** Registered once, here; whoever needs more of it names that in the interface above. */
export const pushProviderPlugin = registerPlugin<PushProviderPlugin>('PushNotificationKlaviyo');

/** The service that sends push messages, and knows by its profile for whom this phone is. */
@Injectable({ providedIn: 'root' })
export class PushProviderService {
  private readonly platform = inject(PlatformService);

  /** No more messages of this member to this phone. */
  async signOut(): Promise<void> {
    if (this.platform.isNative) await pushProviderPlugin.logOutKlaviyoProfile();
  }
}
