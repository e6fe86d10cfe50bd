import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { ReviewPages } from './review-pages';

/** The dialogue with all reviews of a hotel. */
@Component({
  selector: 'hotel-reviews',
  imports: [DialogueHeaderComponent, IonContent],
  template: `
    <orvo-dialogue-header />
    <ion-content class="inset">{{ pages().reviews().length }}</ion-content>
  `,
})
export class HotelReviewsComponent {
  readonly pages = input.required<ReviewPages>();

  readonly dismiss = dismissal();
}
