import { inject, Injectable } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { BehaviorSubject } from 'rxjs';
import { environment } from '@app/core/settings/environment';
import { PlatformService } from './platform.service';

interface SmsRetrieverPlugin {
  /** Resolves with the next SMS that carries the app's hash; rejects when none comes for some minutes. */
  startWatching(): Promise<{ Message?: string }>;
  getAppHash(): Promise<string>;
}

const smsRetriever = registerPlugin<SmsRetrieverPlugin>('SmsRetriever');

/** Reads the one SMS that is meant for this app. Only Android lets an app do that. */
@Injectable({ providedIn: 'root' })
export class SmsListenerService {
  private readonly isAndroid = inject(PlatformService).name === 'android';

  /** What the last watch has brought: one message or none. */
  readonly getCodeSub = new BehaviorSubject<{ Message?: string }[]>([]);

  /** Resolves when the watch is over, whether or not a message came. */
  async startWatching(): Promise<void> {
    this.getCodeSub.next([]);
    if (!this.isAndroid) return;
    try {
      this.getCodeSub.next([await smsRetriever.startWatching()]);
    } catch (failure) {
      console.warn('No SMS was read:', failure);
    }
  }

  /** Whoever sends the SMS has to put this into it. */
  getHashApp(): Promise<string> {
    return smsRetriever.getAppHash();
  }

  /** What the API has to know to send an SMS that this phone can read. */
  async addressee(): Promise<{ platform: 'android' | 'ios'; appHash: string }> {
    if (!this.isAndroid) return { platform: 'ios', appHash: environment.iosAppLink };
    // Without it the SMS comes too, but has to be typed off.
    return { platform: 'android', appHash: await this.getHashApp().catch(() => '') };
  }
}
