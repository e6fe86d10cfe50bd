/*
 * Sends the phone's record to the API. The service, not this effect, puts several records in
 * order.
 */
import { inject, Injectable } from '@angular/core';
import { requestEffect } from '@app/core/store/request-effect';
import * as DeviceActions from './device.actions';
import { DeviceService } from './device.service';

@Injectable()
export class DeviceEffects {
  private readonly deviceService = inject(DeviceService);

  readonly updateInformation$ = requestEffect({
    on: DeviceActions.updateInformation,
    call: ({ request }) => this.deviceService.setInformationDevice(request),
    success: () => DeviceActions.updateInformationSuccess(),
    // Unlike creators that take the failure's fields directly, this one expects `{ error }` and
    // cannot be passed as it is.
    failure: (error) => DeviceActions.updateInformationFailure({ error }),
    // A logout must not keep it from switching the device off.
    forEveryone: true,
  });
}
