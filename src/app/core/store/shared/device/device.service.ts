import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiUrl } from '@app/core/http/api-url';
import { DeviceInformation } from './device.model';

@Injectable({ providedIn: 'root' })
export class DeviceService {
  private readonly http = inject(HttpClient);

  /** The record itself names the member, so that a device can still be switched off after the logout. */
  setInformationDevice(device: DeviceInformation): Observable<unknown> {
    return this.http.post(apiUrl`/api/v1/device.json`, device, {
      headers: { 'No-Auth': 'true', 'X-API-CALL-V2': 'true' },
    });
  }
}
