import { inject, Injectable } from '@angular/core';
import { PlatformService } from '@app/core/phone/platform.service';
import { BrowserService } from '@app/core/services/browser.service';

/** Opens the receipt of a stay. Android's browser within the app shows no documents: the phone's own does. */
@Injectable({ providedIn: 'root' })
export class ReceiptService {
  private readonly browser = inject(BrowserService);
  private readonly isAndroid = inject(PlatformService).name === 'android';

  open(url: string): void {
    if (this.isAndroid) {
      this.browser.openWindow(url, '_system', 'location=no,toolbar=yes,toolbarposition=top');
    } else {
      void this.browser.openUrl(url);
    }
  }
}
