import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter, merge, take, timer } from 'rxjs';
import { isRefusal } from '@app/core/http/failed-response';
import { AppInfoService } from '@app/core/phone/app-info.service';
import { DeviceInfoService } from '@app/core/phone/device-info.service';
import { readLocal, removeLocal } from '@app/core/phone/local-storage';
import { NetworkStatusService } from '@app/core/phone/network-status.service';
import { selectMember } from '@app/core/store/auth/auth.selectors';
import { OutcomeService } from '@app/core/store/outcome.service';
import { deviceRecord } from '@app/core/store/shared/device/device.model';
import { DeviceActions } from '@app/core/store/shared/shared.actions';

/** Milliseconds until the API is told once more, unless the network returns before. */
const PAUSE = 60_000;

/**
 * Where a session has ended, the phone gets no more messages of its member. The entry `signed_off` holds the member
 * until the API has taken that, also over a restart.
 */
@Injectable({ providedIn: 'root' })
export class DeviceSignOff {
  private readonly outcomes = inject(OutcomeService);
  private readonly deviceInfo = inject(DeviceInfoService);
  private readonly appInfo = inject(AppInfoService);
  private readonly network = inject(NetworkStatusService);
  private readonly member = inject(Store).selectSignal(selectMember);

  async send(): Promise<void> {
    const [device, version] = await Promise.all([this.deviceInfo.read(), this.appInfo.version()]);
    const signedOff = readLocal('signed_off');
    // They may be back by now.
    if (!signedOff || signedOff === String(this.member()?.member_id)) return;

    const end = await this.outcomes.of(
      DeviceActions.updateInformation({ request: deviceRecord(device, version, Number(signedOff)) }),
      DeviceActions.updateInformationSuccess,
      DeviceActions.updateInformationFailure,
    );
    // Another session has ended since, and is signed off by itself.
    if (!end || readLocal('signed_off') !== signedOff) return;
    if (!('error' in end) || isRefusal(end.error)) return removeLocal('signed_off');
    merge(this.network.changes$.pipe(filter(Boolean)), timer(PAUSE))
      .pipe(take(1))
      .subscribe(() => void this.send());
  }
}
