import { Injectable } from '@angular/core';
import { Device } from '@capacitor/device';

export interface DeviceInfo {
  /** Stays the same from start to start; on the web, in one browser. Empty where that keeps nothing. */
  uuid: string;
  model: string;
  platform: 'web' | 'ios' | 'android';
  osVersion: string;
  /** The app runs in a simulator. */
  isVirtual: boolean;
}

@Injectable({ providedIn: 'root' })
export class DeviceInfoService {
  async read(): Promise<DeviceInfo> {
    const [{ identifier }, { model, platform, osVersion, isVirtual }] = await Promise.all([
      Device.getId().catch(() => ({ identifier: '' })),
      Device.getInfo(),
    ]);
    return { uuid: identifier, model, platform, osVersion, isVirtual };
  }
}
