import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';

/** One picture at a time on the whole screen. It closes with the one that was shown last. */
@Component({
  selector: 'image-slides',
  imports: [DialogueHeaderComponent, IonContent],
  template: `
    <orvo-dialogue-header />
    <ion-content>
      @for (image of images(); track $index) {
        <img [src]="image" alt="" />
      }
    </ion-content>
  `,
})
export class ImageSlidesComponent {
  /** Complete addresses. */
  readonly images = input<string[]>([]);
  readonly initialSlide = input(0);

  readonly dismiss = dismissal(() => ({ index: this.initialSlide() }));
}
