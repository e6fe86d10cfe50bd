/*
 * Joins two ways of signing in to Google behind one plugin: the phone's own, and on the web a
 * pop-up window, whose token is wrapped in the same shape; there `idToken` stays undefined when
 * the window is closed or blocked.
 */
import { inject, Injectable } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { PlatformService } from './platform.service';
import { signInWindow } from './sign-in-window';

interface GoogleAuthPlugin {
  initialize(): Promise<void>;
  signIn(): Promise<{ authentication: { idToken?: string } }>;
}

export const googleAuth = registerPlugin<GoogleAuthPlugin>('GoogleAuth', {
  web: { signIn: async () => ({ authentication: { idToken: await signInWindow('google') } }) },
});

@Injectable({ providedIn: 'root' })
export class GoogleSignInService {
  private readonly platform = inject(PlatformService);

  /** Once a run, before anyone signs in. */
  async initialize(): Promise<void> {
    // The web part above has only `signIn`, so this call would reject there.
    if (this.platform.isNative) await googleAuth.initialize();
  }
}
