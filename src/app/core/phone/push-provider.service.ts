import { inject, Injectable } from '@angular/core';
import { PermissionState, Plugin, registerPlugin } from '@capacitor/core';
import { map } from 'rxjs';
import { PlatformService } from './platform.service';
import { pluginEvents } from './plugin-events';

interface PushProviderPlugin extends Plugin {
  requestPermissions(): Promise<{ receive: PermissionState }>;
  checkPermissions(): Promise<{ receive: PermissionState }>;
  setProfile(options: { identify?: string }): Promise<void>;
  getUserToken(): Promise<{ value?: string }>;
  setUserToken(options: { token: string }): Promise<void>;
  register(): Promise<void>;
  logOutKlaviyoProfile(): Promise<void>;
}

/** Registered once, here; whoever needs more of it names that in the interface above. */
export const pushProviderPlugin = registerPlugin<PushProviderPlugin>('PushNotificationKlaviyo');

/** The service that sends push messages, and knows by its profile for whom this phone is. */
@Injectable({ providedIn: 'root' })
export class PushProviderService {
  private readonly platform = inject(PlatformService);

  /** By its token a phone gets messages: it comes after `register`, and whenever it changes. */
  readonly tokens$ = pluginEvents<{ value: string }>(pushProviderPlugin, 'registration').pipe(
    map(({ value }) => value),
  );

  /** The phone asks the member, unless they have answered before. */
  async requestPermission(): Promise<PermissionState> {
    return (await pushProviderPlugin.requestPermissions()).receive;
  }

  async permission(): Promise<PermissionState> {
    return (await pushProviderPlugin.checkPermissions()).receive;
  }

  register(): Promise<void> {
    return pushProviderPlugin.register();
  }

  /** From now on this phone gets the messages of this member. */
  signIn(email?: string): Promise<void> {
    return pushProviderPlugin.setProfile({ identify: email });
  }

  async setToken(token: string, email?: string): Promise<void> {
    if ((await pushProviderPlugin.getUserToken()).value === token) return;
    await this.signIn(email);
    await pushProviderPlugin.setUserToken({ token });
  }

  /** No more messages of this member to this phone. */
  async signOut(): Promise<void> {
    if (this.platform.isNative) await pushProviderPlugin.logOutKlaviyoProfile();
  }
}
