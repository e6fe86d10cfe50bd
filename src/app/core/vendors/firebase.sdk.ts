import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { firstValueFrom } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { needs } from '@app/core/http/needs';
import { environment } from '@app/core/settings/environment';

/** On phones a native plugin; on the web the SDK stands in for it. */
export interface FirebaseAnalytics {
  /** On the web alone; phones start by themselves. */
  initializeFirebase(): Promise<void>;
  setUserId(options: { userId: string }): Promise<void>;
  setUserProperty(options: { name: string; value: string }): Promise<void>;
  logEvent(options: { name: string; params: object }): Promise<void>;
}

const analytics = registerPlugin<FirebaseAnalytics>('FirebaseAnalytics', {
  web: () => import('./firebase-analytics.web').then((module) => module.firebaseAnalyticsWeb),
});

@Injectable({ providedIn: 'root' })
export class FirebaseSdk {
  private readonly http = inject(HttpClient);

  /** Without keys nobody signs in and nothing is reported; the sandbox plays remote configuration. */
  readonly hasKeys = !!environment.firebaseConfig.apiKey;

  readonly analytics = analytics;

  async signInAnonymously(): Promise<void> {
    await (await import('./firebase.client')).signInAnonymously();
  }

  /** Every key of the remote configuration with its value as text. */
  async remoteValues(): Promise<Record<string, string>> {
    if (this.hasKeys) {
      return (await import('./firebase.client')).remoteValues();
    }
    const sandbox = apiUrl`/outside/remote-config`;
    return firstValueFrom(
      this.http.get<Record<string, string>>(sandbox, { headers: { 'No-Auth': 'true' } }).pipe(needs({})),
    );
  }
}
