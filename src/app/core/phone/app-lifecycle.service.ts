import { inject, Injectable } from '@angular/core';
import { App } from '@capacitor/app';
import { Observable } from 'rxjs';
import { PlatformService } from './platform.service';

@Injectable({ providedIn: 'root' })
export class AppLifecycleService {
  private readonly platform = inject(PlatformService);

  /** Each time the app comes back to the front. */
  readonly resumes$ = new Observable<void>((subscriber) => {
    const listener = App.addListener('resume', () => subscriber.next());
    return async () => (await listener).remove();
  });

  /** Only phones have a way out of the app. */
  async exit(): Promise<void> {
    if (this.platform.isNative) await App.exitApp();
  }
}
