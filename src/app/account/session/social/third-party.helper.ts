/*
 * Asks the chosen platform's sign-in plugin for a token and reduces the answer to what the API
 * needs. `getAuthToken` is the entry that turns failures into `undefined`; the three platform
 * methods it picks from let a rejected sign-in reach their caller.
 */
import { inject, Injectable } from '@angular/core';
import { SocialSignInService } from '@app/core/phone/social-sign-in.service';
import { SocialPlatform } from '@app/core/store/auth/social-platform.model';
import { ThirdPartyToken } from '@app/core/store/auth/third-party.actions';

/** Lets members sign in to their social accounts, and gives the token with which the API knows them again. */
@Injectable({ providedIn: 'root' })
export class ThirdPartyHelper {
  private readonly signIn = inject(SocialSignInService);

  readonly socials = SocialPlatform;

  /** Gives nothing when the member cancels or the platform fails. */
  async getAuthToken(platform: SocialPlatform): Promise<ThirdPartyToken | undefined> {
    try {
      // `await` matters in these returns: without it the promise would leave the `try` block
      // unsettled, and a cancelled sign-in would reject instead of giving `undefined`.
      switch (platform) {
        case SocialPlatform.GOOGLE:
          return await this.getGoogleToken();
        case SocialPlatform.FACEBOOK:
          return await this.getFacebookToken();
        case SocialPlatform.APPLE:
          return await this.getAppleToken();
        default:
          return undefined;
      }
    } catch {
      return undefined;
    }
  }

  async getGoogleToken(): Promise<string | undefined> {
    const { authentication } = await this.signIn.google.signIn();
    return authentication.idToken;
  }

  async getFacebookToken(): Promise<string | undefined> {
    const { accessToken } = await this.signIn.facebook.login({ permissions: ['email'] });
    return accessToken?.token;
  }

  async getAppleToken(): Promise<object | undefined> {
    const { identityToken, user, givenName, familyName } = (await this.signIn.apple.authorize()).response;
    // A missing identity token gives up the whole answer, while a missing name or user only
    // becomes an empty string.
    if (!identityToken) return undefined;
    return {
      jwt: identityToken,
      userIdentity: user ?? '',
      firstName: givenName ?? '',
      lastName: familyName ?? '',
    };
  }
}
