import { inject, Injectable } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { PlatformService } from './platform.service';

interface GoogleAuthPlugin {
  initialize(): Promise<void>;
}

const googleAuth = registerPlugin<GoogleAuthPlugin>('GoogleAuth');

@Injectable({ providedIn: 'root' })
export class GoogleSignInService {
  private readonly platform = inject(PlatformService);

  /** Once a run, before anyone signs in. */
  async initialize(): Promise<void> {
    if (this.platform.isNative) await googleAuth.initialize();
  }
}
