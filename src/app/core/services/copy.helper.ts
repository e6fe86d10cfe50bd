import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ShareService } from '@app/core/phone/share.service';
import { AlertHelper } from './alert.helper';

@Injectable({ providedIn: 'root' })
export class CopyHelper {
  private readonly shareService = inject(ShareService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly translate = inject(TranslateService);

  /** The text stands before the link. False where the browser lets no page copy: the link then shows, to do it by hand. */
  async copy(link: string, text = ''): Promise<boolean> {
    const isCopied = await this.shareService.copy(`${text} ${link}`.trim());
    if (!isCopied) {
      const header = this.translate.instant('share');
      const attributes = { readOnly: true, 'aria-label': header };
      await this.alertHelper.present({ header, inputs: [{ value: link, attributes }] });
    }
    return isCopied;
  }
}
