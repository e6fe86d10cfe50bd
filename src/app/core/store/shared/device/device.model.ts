import { DeviceInfo } from '@app/core/phone/device-info.service';

/** Registers the phone as one of the member's devices, or switches it off. */
export interface DeviceInformation {
  application: string;
  cordova_version: string;
  /** The push token; "" when the device is being switched off. */
  firebaseToken: string;
  isVirtual: boolean;
  member_id?: number;
  model: string;
  platform: string;
  /** The push token; null when the device is being switched off. */
  registrationId: string | null;
  serial: string;
  status: 'active' | 'disabled';
  /** Hours from UTC as text: "-5", "5.5". */
  timezone: string;
  uuid: string;
  version: string;
}

/** Without a token the device is switched off. */
export function deviceRecord(
  { isVirtual, model, platform, uuid, osVersion }: DeviceInfo,
  appVersion: string,
  member_id?: number,
  token?: string,
): DeviceInformation {
  return {
    application: '',
    cordova_version: appVersion,
    firebaseToken: token ?? '',
    isVirtual,
    member_id,
    model,
    platform,
    registrationId: token ?? null,
    serial: '',
    status: token ? 'active' : 'disabled',
    timezone: String(-new Date().getTimezoneOffset() / 60),
    uuid,
    version: osVersion,
  };
}
