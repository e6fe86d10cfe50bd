import { inject, Injectable } from '@angular/core';
import { BackgroundService } from '@app/core/background/background.service';
import { environment } from '@app/core/settings/environment';
import { addScript } from './add-script';

interface Facebook {
  init(options: { appId: string; xfbml: boolean; version: string }): void;
  AppEvents: {
    logEvent(name: string, params: object): void;
    logPurchase(name: string, params: object): void;
  };
}

/** The social network offers its SDK as a script alone. Until that has loaded, `sdk` is empty. */
@Injectable({ providedIn: 'root' })
export class FacebookSdk {
  private readonly background = inject(BackgroundService);

  get sdk(): Facebook | undefined {
    return (globalThis as { FB?: Facebook }).FB;
  }

  start(): void {
    if (environment.facebookAppId) void this.background.run('outside services', () => this.load());
  }

  private async load(): Promise<void> {
    await addScript('https://connect.facebook.net/en_US/sdk.js').catch(() => undefined);
    this.sdk?.init({ appId: environment.facebookAppId, xfbml: true, version: 'v2.8' });
  }
}
