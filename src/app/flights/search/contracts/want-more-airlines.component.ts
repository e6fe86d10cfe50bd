/*
 * Posts one feedback item as the dialogue opens and shows a thank-you text that does not wait for
 * it. ngOnInit starts vote, which gathers the app version and the device, joins them with the
 * session and the chosen airline, and hands the result to the feedback service. The template reads
 * the inputs and dismiss but nothing of the vote, so a slow or failed post leaves the screen as it
 * is.
 */
import { Component, inject, input, OnInit } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmarkCircle } from 'ionicons/icons';
import { firstValueFrom } from 'rxjs';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { AppInfoService } from '@app/core/phone/app-info.service';
import { DeviceInfoService } from '@app/core/phone/device-info.service';
import { selectCurrentSession } from '@app/core/store/auth/auth.selectors';
import { FeedbackService } from '@app/core/services/feedback.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { ListingContractsFeedback } from './listing-contracts-feedback';

/** Sends the wish for more airlines as soon as it opens, and gives thanks for it. */
@Component({
  selector: 'want-more-airlines',
  imports: [DialogueHeaderComponent, PAGE_PARTS, TranslatePipe],
  template: `
    <orvo-dialogue-header>
      <ion-button (click)="dismiss()">{{ 'cancel' | translate }}</ion-button>
    </orvo-dialogue-header>
    <ion-content>
      <div class="empty-state">
        <ion-icon name="checkmark-circle" color="success" aria-hidden="true" />
        <h2>{{ 'flights.other_airlines.we_hear_you' | translate }}</h2>
        <p>
          {{ 'flights.other_airlines.we_hear_you_text' | translate }} {{ airlineName() }}
          {{ 'flights.other_airlines.we_hear_you_text_cont' | translate }}
        </p>
      </div>
    </ion-content>
    <ion-footer>
      <ion-button expand="block" (click)="dismiss()">
        {{ 'flights.other_airlines.back_to_listing' | translate }}
      </ion-button>
    </ion-footer>
  `,
  styles: '.empty-state ion-icon { font-size: 3.5rem; }',
})
export class WantMoreAirlinesComponent implements OnInit {
  private readonly user = inject(Store).selectSignal(selectCurrentSession);
  private readonly appInfo = inject(AppInfoService);
  private readonly deviceInfo = inject(DeviceInfoService);
  private readonly feedbackService = inject(FeedbackService);

  /** That of the member. */
  readonly airlineName = input('');
  /** The code of the one that the member would like to list on, if any. */
  readonly selectedAirline = input('');
  protected readonly dismiss = dismissal();

  constructor() {
    // The key checkmarkCircle is also registered as "checkmark-circle", the name by which the
    // template asks for the icon.
    addIcons({ checkmarkCircle });
  }

  /**
   * The vote starts here and not in the constructor, where selectedAirline() would still give its
   * default.
   */
  ngOnInit(): void {
    // One vote among thousands: nobody has to know that it was lost.
    this.vote().catch(() => undefined);
  }

  private async vote(): Promise<void> {
    // The two reads run side by side; if either rejects, nothing is posted.
    const [appVersion, device] = await Promise.all([this.appInfo.version(), this.deviceInfo.read()]);
    // The airline and the session are read after the wait, so they are those of this moment, not
    // of the opening.
    const feedback = new ListingContractsFeedback(this.selectedAirline(), this.user(), device, appVersion);
    // firstValueFrom subscribes and rejects on an error or on completion without a value; ngOnInit
    // swallows both.
    await firstValueFrom(this.feedbackService.post(feedback));
  }
}
