import { inject, Injectable } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { PlatformService } from './platform.service';

interface BeaconPlugin {
  resetFlags(): Promise<void>;
  deleteSessionToken(): Promise<void>;
}

const beacon = registerPlugin<BeaconPlugin>('Beacon');

/** The phone's part of the fraud screening; on the web it is a script. */
@Injectable({ providedIn: 'root' })
export class FraudBeaconService {
  private readonly platform = inject(PlatformService);

  async resetFlags(): Promise<void> {
    if (this.platform.isNative) await beacon.resetFlags();
  }

  async deleteSessionToken(): Promise<void> {
    if (this.platform.isNative) await beacon.deleteSessionToken();
  }
}
