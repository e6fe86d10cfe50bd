/*
 * Shows a picture, an explanation and two buttons, and hands the choice back to whoever opened the
 * dialogue. It does not open the form for a traveller itself: adding one closes it with
 * openCoTravelerModal set to true, and the opener has to act on that.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { RemoteConfigService } from '@app/core/services/remote-config.service';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';

/** Invites whoever has booked for themselves to take others along. */
@Component({
  selector: 'first-time-co-traveler',
  imports: [DialogueHeaderComponent, PAGE_PARTS, TranslatePipe],
  template: `
    <orvo-dialogue-header />
    <ion-content class="inset">
      <img [src]="picture" alt="" />
      <p>{{ 'co-travelers.bring_the_gang_explanation' | translate }}</p>
    </ion-content>
    <ion-footer>
      <ion-button fill="outline" (click)="dismiss()">
        {{ 'co-travelers.not_now_button' | translate }}
      </ion-button>
      <ion-button (click)="dismiss({ openCoTravelerModal: true })">{{
        'add_traveler' | translate
      }}</ion-button>
    </ion-footer>
  `,
  styles: `
    img {
      width: 100%;
      height: 240px;
      margin-bottom: 20px;
      border-radius: var(--orvo-radius-control);
      object-fit: cover;
    }
  `,
})
export class FirstTimeCoTravelerModalComponent {
  /**
   * Read once, when the dialogue is created. The bundled picture steps in where the remote value
   * is null or undefined.
   */
  protected readonly picture =
    inject(RemoteConfigService).value('firstTimeCoTraveler') ?? 'assets/images/pictures/coast-day.webp';

  /**
   * "Not now" calls it without a value, so the opener must cope with an undefined result.
   */
  readonly dismiss = dismissal<{ openCoTravelerModal: boolean }>();
}
