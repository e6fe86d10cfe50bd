/*
 * Tells whether the phone has a wallet and whether it takes passes as files, and hands such a file
 * to the plugin as a data URL.
 */
import { inject, Injectable } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { PlatformService } from './platform.service';

interface WalletPlugin {
  isAvailable(): Promise<{ value: boolean }>;
  /** A data URL. */
  addToWallet(pass: { base64: string }): Promise<void>;
}

const wallet = registerPlugin<WalletPlugin>('PassToWallet');

/** The wallet of the phone. Android's is a web page that takes passes by their address. */
@Injectable({ providedIn: 'root' })
export class WalletService {
  readonly takesFiles = inject(PlatformService).name === 'ios';
  private readonly isPhone = inject(PlatformService).isNative;

  async isAvailable(): Promise<boolean> {
    // The plugin is asked on iOS alone: Android counts as available unasked, the web as
    // unavailable. A question that fails counts as no.
    if (!this.takesFiles) return this.isPhone;
    return wallet.isAvailable().then(
      ({ value }) => value,
      () => false,
    );
  }

  async add(pass: Blob): Promise<void> {
    // `FileReader` reports by events, hence the promise; an unreadable pass rejects here, before
    // the plugin is called.
    const base64 = await new Promise<string>((done, failed) => {
      const reader = new FileReader();
      reader.onload = () => done(reader.result as string);
      reader.onerror = () => failed(reader.error);
      reader.readAsDataURL(pass);
    });
    await wallet.addToWallet({ base64 });
  }
}
