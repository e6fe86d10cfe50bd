/*
 * Shows a row of pictures in a dialogue, starting at the slide it is given, and counts them in the
 * header. Swipes and arrow keys both end in `slide`, which the closing result reads.
 */
import { Component, input, linkedSignal, viewChild } from '@angular/core';
import { dismissal } from '@app/core/dialogues/dialogue';
import { DialogueHeaderComponent } from '@app/core/dialogues/dialogue-header.component';
import { PictureRowComponent } from './picture-row.component';

/** One picture at a time on the whole screen. It closes with the one that was shown last. */
@Component({
  selector: 'image-slides',
  imports: [DialogueHeaderComponent, PictureRowComponent],
  template: `
    <orvo-dialogue-header>
      @if (images().length) {
        <span slot="end" role="status">{{ slide() + 1 }} / {{ images().length }}</span>
      }
    </orvo-dialogue-header>
    <orvo-picture-row [images]="images()" [(slide)]="slide" />
  `,
  styleUrl: './image-slides.component.scss',
  host: {
    '(document:keydown.arrowLeft)': 'row().move(-1)',
    '(document:keydown.arrowRight)': 'row().move(1)',
  },
})
export class ImageSlidesComponent {
  /** Complete addresses. */
  readonly images = input<string[]>([]);
  readonly initialSlide = input(0);

  protected readonly row = viewChild.required(PictureRowComponent);
  /**
   * Follows the input, yet the row can write to it. A plain signal filled at construction would
   * miss the input, which is set later, and start at 0.
   */
  protected readonly slide = linkedSignal(this.initialSlide);

  /**
   * Read at closing time; the gallery takes `index` to move its own row.
   */
  readonly dismiss = dismissal(() => ({ index: this.slide() }));
}
