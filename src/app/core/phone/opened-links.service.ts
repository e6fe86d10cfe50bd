import { inject, Injectable } from '@angular/core';
import { App } from '@capacitor/app';
import { Observable } from 'rxjs';
import { environment } from '@app/core/settings/environment';
import { PlatformService } from './platform.service';

/** The links with which a phone opens the app, whether it runs already or not. */
@Injectable({ providedIn: 'root' })
export class OpenedLinksService {
  private readonly platform = inject(PlatformService);

  readonly links$ = new Observable<string>((subscriber) => {
    if (this.platform.isNative) {
      const listener = App.addListener('appUrlOpen', ({ url }) => subscriber.next(url));
      return async () => (await listener).remove();
    }
    // A browser opens no links in a web page. The sandbox plays the phone; a release has no such setting.
    if (!environment.openedLinks) return undefined;
    const sandbox = new EventSource(environment.openedLinks);
    sandbox.onmessage = ({ data }) => subscriber.next(environment.basicUrl + data);
    return () => sandbox.close();
  });
}
