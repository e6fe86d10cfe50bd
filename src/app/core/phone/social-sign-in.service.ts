/*
 * Gathers the sign-ins of three platforms in one service. On the web Facebook and Apple go through
 * `signInWindow`, and its token is wrapped in the shape that the plugin's interface declares, so
 * callers read the same field everywhere.
 */
import { Injectable } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { googleAuth } from './google-sign-in.service';
import { signInWindow } from './sign-in-window';

interface FacebookLoginPlugin {
  /**
   * Look at the token itself, not just at `accessToken`: on the web that object is there even when
   * the window was closed, with an undefined token.
   */
  login(options: { permissions: string[] }): Promise<{ accessToken?: { token?: string } | null }>;
}

interface SignInWithApplePlugin {
  authorize(): Promise<{ response: AppleIdentity }>;
}

interface AppleIdentity {
  identityToken?: string | null;
  user?: string | null;
  /** Apple tells the name only at the first sign-in. */
  givenName?: string | null;
  familyName?: string | null;
}

const facebookLogin = registerPlugin<FacebookLoginPlugin>('FacebookLogin', {
  web: { login: async () => ({ accessToken: { token: await signInWindow('facebook') } }) },
});

/**
 * On the web only the token comes back, without `user` or names.
 */
const signInWithApple = registerPlugin<SignInWithApplePlugin>('SignInWithApple', {
  web: { authorize: async () => ({ response: { identityToken: await signInWindow('apple') } }) },
});

/** The platforms' own sign-ins: sheets of the phone, and windows on the web. */
@Injectable({ providedIn: 'root' })
export class SocialSignInService {
  readonly google = googleAuth;
  readonly facebook = facebookLogin;
  readonly apple = signInWithApple;
}
