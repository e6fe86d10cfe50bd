/*
 * Passes calls on to the native plugin on phones and leaves it alone elsewhere. Each method checks
 * the platform itself, so callers need not: on the web, actions resolve without effect and getters
 * give an empty string. A failing plugin call rejects the promise that the caller holds.
 */
import { inject, Injectable } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { environment } from '@app/core/settings/environment';
import { PlatformService } from './platform.service';

interface BeaconPlugin {
  startBeacon(options: { shopName: string; sessionToken: string; debugMode: boolean }): Promise<void>;
  updateSessionToken(options: { sessionToken: string }): Promise<void>;
  getSessionToken(): Promise<{ sessionToken: string }>;
  deleteSessionToken(): Promise<void>;
  resetFlags(): Promise<void>;
  logRequest(options: { url: string }): Promise<void>;
  getUserAgent(): Promise<{ userAgentDevice: string }>;
}

/**
 * Registering only creates a proxy. A call on a platform without an implementation would reject,
 * which is why the methods below check first.
 */
const beacon = registerPlugin<BeaconPlugin>('Beacon');

/** The phone's part of the fraud screening. On the web it does nothing: there it is a script. */
@Injectable({ providedIn: 'root' })
export class FraudBeaconService {
  private readonly isPhone = inject(PlatformService).isNative;

  async startBeacon(sessionToken: string): Promise<void> {
    // The shop name comes from the environment, and debug mode is on in every build that isn't
    // production.
    const { riskifiedShop: shopName, production } = environment;
    if (this.isPhone) await beacon.startBeacon({ shopName, sessionToken, debugMode: !production });
  }

  async updateSessionToken(sessionToken: string): Promise<void> {
    if (this.isPhone) await beacon.updateSessionToken({ sessionToken });
  }

  /** With what it runs now; empty while it doesn't. */
  async getSessionToken(): Promise<string> {
    // The plugin wraps its answer in an object, and callers get the bare token.
    return this.isPhone ? (await beacon.getSessionToken()).sessionToken : '';
  }

  async deleteSessionToken(): Promise<void> {
    if (this.isPhone) await beacon.deleteSessionToken();
  }

  async resetFlags(): Promise<void> {
    if (this.isPhone) await beacon.resetFlags();
  }

  async logRequest(url: string): Promise<void> {
    if (this.isPhone) await beacon.logRequest({ url });
  }

  async getUserAgent(): Promise<string> {
    return this.isPhone ? (await beacon.getUserAgent()).userAgentDevice : '';
  }
}
