/*
 * Asks for the tracking permission on iOS, and does nothing on other platforms. The status is read
 * first, and only "unrequested" leads to the question, so later calls pass quietly once that has
 * changed.
 */
import { inject, Injectable } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { PlatformService } from './platform.service';

interface TrackingPlugin {
  getStatus(): Promise<{ status: string }>;
  requestPermission(): Promise<{ status: string }>;
}

const tracking = registerPlugin<TrackingPlugin>('AppTrackingTransparency');

@Injectable({ providedIn: 'root' })
export class TrackingPermissionService {
  private readonly platform = inject(PlatformService);

  /** iOS wants its members to be asked, once. */
  async getTrackingPermission(): Promise<void> {
    if (this.platform.name !== 'ios') return;
    const { status } = await tracking.getStatus();
    // The outcome isn't handed on: callers learn only that the request is over.
    if (status === 'unrequested') await tracking.requestPermission();
  }
}
