import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { defer, firstValueFrom, Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { DeviceInformation } from './device.model';

@Injectable({ providedIn: 'root' })
export class DeviceService {
  private readonly http = inject(HttpClient);
  private lastSent: Promise<unknown> = Promise.resolve();
  /** For whom the API has the phone since this run began. */
  private holder?: number;

  /**
   * The record itself names the member, so that a device can still be switched off after the logout. They go out one
   * after the other: the last one holds. Nobody switches off the phone of the next member.
   */
  setInformationDevice(device: DeviceInformation): Observable<unknown> {
    return defer(() => {
      const send = async () => {
        const isActive = device.status === 'active';
        if (!isActive && this.holder && this.holder !== device.member_id) return;
        await firstValueFrom(
          this.http.post(apiUrl`/api/v1/device.json`, device, {
            headers: { 'No-Auth': 'true', 'X-API-CALL-V2': 'true' },
          }),
        );
        this.holder = isActive ? device.member_id : undefined;
      };
      const sent = this.lastSent.then(send, send);
      this.lastSent = sent;
      return sent;
    });
  }
}
