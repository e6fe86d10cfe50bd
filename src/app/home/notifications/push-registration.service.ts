import { Injectable } from '@angular/core';

/** Makes the phone one of those that get the member's push messages. */
@Injectable({ providedIn: 'root' })
export class PushRegistrationService {
  async turnNotifications(): Promise<void> {
    // Follows.
  }
}
