import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { PAGE_PARTS } from '@app/core/widgets/page-parts';
import { TutorialSlide } from './tutorial-slide.model';

/** Slides to swipe through. */
@Component({
  selector: 'orvo-tutorial-modal',
  imports: [PAGE_PARTS, TranslatePipe],
  template: `
    <ion-content class="inset">
      @for (slide of slides(); track $index) {
        <h1>{{ slide.title | translate }}</h1>
      }
      <ion-button (click)="dismiss()">{{ 'skip' | translate }}</ion-button>
    </ion-content>
  `,
})
export class TutorialModalComponent {
  readonly slides = input<readonly TutorialSlide[]>([]);

  readonly dismiss = dismissal();
}
