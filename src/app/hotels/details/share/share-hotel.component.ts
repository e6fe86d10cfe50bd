/*
 * Builds the link at the tap and offers it to the share service; if that comes to no end, the link
 * is copied, and a toast confirms a copy that worked. The invite code is requested when the button
 * is created, and until it is there the link goes out without one.
 */
import { Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { shareOutline } from 'ionicons/icons';
import { catchError, EMPTY } from 'rxjs';
import { ShareService } from '@app/core/phone/share.service';
import { AlertHelper } from '@app/core/services/alert.helper';
import { CopyHelper } from '@app/core/services/copy.helper';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { HotelDetailsParams } from '@app/hotels/details/hotel-details-params';
import { HotelDetails } from '@app/hotels/details/hotel-details.model';
import { InviteFriendService } from '@app/rewards/invitations/invite-friend.service';
import { hotelLink } from './hotel-link';

/** A button for a page's header. It shares the hotel with the stay that the page shows at the tap. */
@Component({
  selector: 'orvo-share-hotel',
  imports: [PAGE_PARTS, TranslatePipe],
  template: `
    <ion-button [attr.aria-label]="'share' | translate" (click)="share()">
      <ion-icon slot="icon-only" name="share-outline" aria-hidden="true" />
    </ion-button>
  `,
})
export class ShareHotelComponent {
  private readonly router = inject(Router);
  private readonly shareService = inject(ShareService);
  private readonly alertHelper = inject(AlertHelper);
  private readonly copyHelper = inject(CopyHelper);
  private readonly translate = inject(TranslateService);

  readonly hotel = input.required<HotelDetails>();
  readonly params = input.required<HotelDetailsParams>();

  /**
   * Undefined until the answer comes, and for good if the request fails. `toSignal` would throw a
   * stream's error again at each read, which would break `share()`; `EMPTY` completes without a
   * value instead.
   */
  private readonly invitation = toSignal(
    inject(InviteFriendService)
      .getInviteCode()
      .pipe(catchError(() => EMPTY)),
  );

  constructor() {
    addIcons({ shareOutline });
  }

  protected async share(): Promise<void> {
    // Reads the inputs now, so a stay changed since the last tap counts. Nothing is awaited before
    // the service is called, as the Web Share API demands a recent user gesture.
    const url = hotelLink(this.router, this.hotel(), this.params(), this.invitation()?.code);
    const end = await this.shareService.share({
      title: this.translate.instant('share_hotel_title'),
      text: this.translate.instant('share_hotel_text'),
      url,
    });
    // `end` is truthy also when the member has closed the sheet, so a cancelled share copies
    // nothing. Where `copy` gives false, no toast claims otherwise.
    if (!end && (await this.copyHelper.copy(url))) {
      await this.alertHelper.presentToast(this.translate.instant('copied_link'));
    }
  }
}
