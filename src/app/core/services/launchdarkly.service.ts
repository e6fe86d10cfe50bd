/*
 * Describes the member to the flag service as one context made of several kinds, opens the SDK
 * with it and closes the SDK on request.
 */
import { inject, Injectable } from '@angular/core';
import { User } from '@app/core/store/auth/session.model';
import { FlagContext, LaunchdarklySdk } from '@app/core/vendors/launchdarkly.sdk';

/** Tells the outside flag service who uses the app. No flag is read from it. */
@Injectable({ providedIn: 'root' })
export class LaunchdarklyService {
  private readonly sdk = inject(LaunchdarklySdk);

  buildContext({ member }: User): FlagContext {
    // Each kind carries its own key: member 7 gets `user-key-7`. The device key is the browser's
    // user agent, which different devices can share.
    return {
      kind: 'multi',
      user: { key: `user-key-${member.member_id}` },
      airline: { key: member.airline_code ?? '' },
      device: { key: navigator.userAgent },
      platform: { key: 'MOBILE_APP' },
    };
  }

  initialize(user: User): FlagContext {
    const context = this.buildContext(user);
    this.sdk.open(context);
    return context;
  }

  close(): Promise<void> {
    return this.sdk.close();
  }
}
