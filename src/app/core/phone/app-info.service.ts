import { inject, Injectable } from '@angular/core';
import { App } from '@capacitor/app';
import { version } from '../../../../package.json';
import { PlatformService } from './platform.service';

@Injectable({ providedIn: 'root' })
export class AppInfoService {
  private readonly platform = inject(PlatformService);

  /** The installed version, such as "3.12.0". On the web it is the one that was built. */
  async version(): Promise<string> {
    return this.platform.isNative ? (await App.getInfo()).version : version;
  }
}
