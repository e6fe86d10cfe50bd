import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { defer, firstValueFrom, Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { DeviceInformation } from './device.model';

@Injectable({ providedIn: 'root' })
export class DeviceService {
  private readonly http = inject(HttpClient);
  private lastSent: Promise<unknown> = Promise.resolve();

  /**
   * The record itself names the member, so that a device can still be switched off after the logout. They go out one
   * after the other: the last one holds.
   */
  setInformationDevice(device: DeviceInformation): Observable<unknown> {
    return defer(() => {
      const send = () =>
        firstValueFrom(
          this.http.post(apiUrl`/api/v1/device.json`, device, {
            headers: { 'No-Auth': 'true', 'X-API-CALL-V2': 'true' },
          }),
        );
      const sent = this.lastSent.then(send, send);
      this.lastSent = sent;
      return sent;
    });
  }
}
