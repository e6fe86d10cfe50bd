import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';

/** Where the app runs: as a web page, or inside the web view of a phone. */
@Injectable({ providedIn: 'root' })
export class PlatformService {
  readonly name = Capacitor.getPlatform() as 'web' | 'ios' | 'android';
  readonly isNative = Capacitor.isNativePlatform();
}
