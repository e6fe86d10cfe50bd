/*
 * Shows a confirmation code on a button and copies it on a tap. The share service reports whether
 * the copying worked, and the toast depends on that answer.
 */
import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { copyOutline } from 'ionicons/icons';
import { ShareService } from '@app/core/phone/share.service';
import { AlertHelper } from '@app/core/services/alert.helper';

/** What airlines ask for. A tap copies it. */
@Component({
  selector: 'confirmation-code',
  imports: [IonIcon, TranslatePipe],
  template: `
    <button type="button" (click)="copyPnr()">
      {{ 'trips.confirmation_code' | translate }}:
      <b class="type-time">
        {{ pnr() }}<ion-icon name="copy-outline" role="img" [attr.aria-label]="'copy' | translate" />
      </b>
    </button>
  `,
  styleUrl: './confirmation-code.component.scss',
})
export class ConfirmationCodeComponent {
  private readonly alertHelper = inject(AlertHelper);
  private readonly shareService = inject(ShareService);
  private readonly translate = inject(TranslateService);

  readonly pnr = input.required<string>();

  constructor() {
    // The template asks for the icon by its name, copy-outline, so it has to be registered before
    // the first rendering.
    addIcons({ copyOutline });
  }

  protected async copyPnr(): Promise<void> {
    // A copy that did not succeed ends here without a message, so the toast cannot claim something
    // that is not on the clipboard.
    if (!(await this.shareService.copy(this.pnr()))) return;
    await this.alertHelper.presentToast(this.translate.instant('trips.confirmation_code_copied'));
  }
}
