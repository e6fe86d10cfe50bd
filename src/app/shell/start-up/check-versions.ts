/*
 * Compares the installed version with the lowest one that the remote configuration allows, and
 * shows an alert for as long as it is older. `checkVersions` keeps a single run going; within it,
 * `check` reads the configuration, lets `demandUpdate` wait for the alert to close, and calls
 * itself again. A failure ends the run quietly, and the next call starts a new one.
 */
import { inject, Injectable } from '@angular/core';
import { AppInfoService } from '@app/core/phone/app-info.service';
import { PlatformService } from '@app/core/phone/platform.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { BrowserService } from '@app/core/services/browser.service';
import { RemoteConfigService } from '@app/core/services/remote-config.service';
import { environment } from '@app/core/settings/environment';

/**
 * The shape expected under `majorChange` in the 'versions' JSON. Only `minVersionRequired` is
 * tested before use.
 */
interface RequiredVersion {
  minVersionRequired?: string;
  title: string;
  msg: string;
  /** Its label. */
  button: string;
}

/** Both have three numbers, such as "3.10.0". */
export function isOlder(version: string, than: string): boolean {
  // A place that is absent or no number gives NaN, which becomes 0: "3.10" counts as 3.10.0.
  const number = (text: string, place: number) => parseInt(text.split('.')[place]) || 0;
  const [major, minor, patch] = [0, 1, 2].map((place) => number(version, place) - number(than, place));
  // The first difference other than 0 decides. 3.9.5 against 3.10.0 gives 0, -1 and 5, so -1 and
  // true; equal versions give 0 and false.
  return (major || minor || patch) < 0;
}

/** Lets nobody use a version that is too old for the API. */
@Injectable({ providedIn: 'root' })
export class VersionCheck {
  private readonly remoteConfigService = inject(RemoteConfigService);
  private readonly appInfo = inject(AppInfoService);
  private readonly platform = inject(PlatformService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly browserService = inject(BrowserService);
  private running?: Promise<void>;

  /** While a check or its alert is up, another call joins it. What cannot be read demands nothing. */
  checkVersions(): Promise<void> {
    // Cleared after a failure as well: a settled promise left here would be handed to every later
    // call, and no check would run again.
    this.running ??= this.check()
      .catch(() => undefined)
      .finally(() => (this.running = undefined));
    return this.running;
  }

  private async check(): Promise<void> {
    await this.remoteConfigService.fetchAndActivate();
    const versions = JSON.parse(this.remoteConfigService.value('versions') ?? '{}');
    const required: RequiredVersion | undefined = versions.majorChange;
    if (!required?.minVersionRequired) return;
    if (!isOlder(await this.appInfo.version(), required.minVersionRequired)) return;

    await this.demandUpdate(required);
    // Closing the alert is no way past it: configuration and version are read again until the
    // version suffices or the demand is gone.
    await this.check();
  }

  private async demandUpdate({ title, msg, button }: RequiredVersion): Promise<void> {
    const alert = await this.alertHelper.present({
      header: title,
      subHeader: msg,
      buttons: [{ text: button, handler: () => void this.openMarket() }],
      backdropDismiss: false,
      keyboardClose: false,
    });
    // The handler returns undefined, and not the false that keeps an Ionic alert open, so a tap on
    // the button closes it and `check` goes on.
    await alert.onDidDismiss();
  }

  private openMarket(): Promise<void> {
    const { iosStore, androidStore } = environment;
    return this.browserService.openUrl(this.platform.name === 'ios' ? iosStore : androidStore);
  }
}
