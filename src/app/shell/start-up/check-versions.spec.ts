/*
 * Tests the comparison of versions by itself, and then a whole run of `VersionCheck` with a mocked
 * phone, alert and remote configuration. The test changes the installed version and the configured
 * values while it runs, since the service reads both anew at every round.
 */
import { TestBed } from '@angular/core/testing';
import { AlertController } from '@ionic/angular/alert-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { AppInfoService } from '@app/core/phone/app-info.service';
import { PlatformService } from '@app/core/phone/platform.service';
import { BrowserService } from '@app/core/services/browser.service';
import { RemoteConfigService } from '@app/core/services/remote-config.service';
import { environment } from '@app/core/settings/environment';
import { isOlder, VersionCheck } from './check-versions';

describe('VersionCheck', () => {
  // As text, '3.9.5' would sort behind '3.10.0', so these pairs show that numbers are compared.
  // '3.10' lacks its third number, which counts as 0 and is below 1.
  it.each([
    ['3.9.5', '3.10.0', true],
    ['3.10.0', '3.9.5', false],
    ['3.9.12', '3.9.12', false],
    ['3.1.9', '3.1.10', true],
    ['9.0.0', '10.0.0', true],
    ['4.0.0', '3.99.99', false],
    ['3.10', '3.10.1', true],
  ])('%s is older than %s: %s', (version, than, older) => expect(isOlder(version, than)).toBe(older));

  it('demands an update, again and again, until the version is new enough', async () => {
    let version = '3.9.5';
    let values: string | undefined = 'not JSON';
    const demands: { subHeader: string; buttons: { handler: () => void }[] }[] = [];
    const openUrl = vi.fn();
    // `onDidDismiss` gives undefined here, so awaiting it goes on at once, as if the alert had
    // been closed.
    const create = async (demand: (typeof demands)[number]) => ({
      present: async () => {
        // `push` returns the new length: the second alert raises the version to 3.10.0, and the
        // third round ends the run.
        if (demands.push(demand) === 2) version = '3.10.0';
      },
      onWillDismiss: vi.fn(),
      onDidDismiss: vi.fn(),
    });
    const remoteConfig = { fetchAndActivate: async () => undefined, value: () => values };
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: RemoteConfigService, useValue: remoteConfig },
        { provide: AppInfoService, useValue: { version: async () => version } },
        { provide: PlatformService, useValue: { name: 'ios' } },
        { provide: AlertController, useValue: { create } },
        { provide: BrowserService, useValue: { openUrl } },
      ],
    });
    const check = TestBed.inject(VersionCheck);
    // The first value makes `JSON.parse` throw, undefined is read as '{}', and the last two lack
    // `majorChange` or its `minVersionRequired`.
    for (const unusable of ['not JSON', undefined, '{}', '{"majorChange":{}}']) {
      values = unusable;
      await check.checkVersions();
    }
    expect(demands).toEqual([]);

    values =
      '{"majorChange":{"minVersionRequired":"3.10.0","title":"New","msg":"Please update","button":"Go"}}';
    // The second call receives the promise of the first, so both alerts belong to one run.
    await Promise.all([check.checkVersions(), check.checkVersions()]);
    expect(demands.map(({ subHeader }) => subHeader)).toEqual(['Please update', 'Please update']);
    // The mocked alert presses no button, so the test does; the platform 'ios' then selects the
    // iOS store.
    demands[0].buttons[0].handler();
    expect(openUrl).toHaveBeenCalledWith(environment.iosStore);
  });
});
