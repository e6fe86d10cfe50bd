import { Injectable } from '@angular/core';
import { registerPlugin } from '@capacitor/core';

const inAppReview = registerPlugin<{ requestReview(): Promise<void> }>('InAppReview');

@Injectable({ providedIn: 'root' })
export class ReviewSheetService {
  /** Has the phone's app store ask for a review. False where it can't: on the web, for one. */
  async requestReview(): Promise<boolean> {
    try {
      await inAppReview.requestReview();
      return true;
    } catch {
      return false;
    }
  }
}
