import { Injectable } from '@angular/core';
import { environment } from '@app/core/settings/environment';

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
  get sdk(): Facebook | undefined {
    return (globalThis as { FB?: Facebook }).FB;
  }

  start(): void {
    if (!environment.facebookAppId) {
      return;
    }
    const script = document.createElement('script');
    script.src = 'https://connect.facebook.net/en_US/sdk.js';
    script.onload = () => this.sdk?.init({ appId: environment.facebookAppId, xfbml: true, version: 'v2.8' });
    document.head.append(script);
  }
}
