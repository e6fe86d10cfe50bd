import { Component, computed, inject, input, linkedSignal, viewChild } from '@angular/core';
import { _, TranslatePipe } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { PictureRowComponent } from './picture-row.component';

const loadSlides = () => import('./image-slides.component').then((m) => m.ImageSlidesComponent);

/** The pictures at the head of a hotel's page. A tap shows them large. */
@Component({
  selector: 'orvo-hotel-gallery',
  imports: [PictureRowComponent, TranslatePipe],
  templateUrl: './hotel-gallery.component.html',
  styleUrl: './hotel-gallery.component.scss',
  host: { '(keydown.arrowLeft)': 'row()?.move(-1)', '(keydown.arrowRight)': 'row()?.move(1)' },
})
export class HotelGalleryComponent {
  private readonly dialogues = inject(DialogueService);

  /** Complete addresses. */
  readonly images = input.required<string[]>();

  protected readonly row = viewChild(PictureRowComponent);
  protected readonly slide = linkedSignal({ source: this.images, computation: () => 0 });

  protected readonly count = computed(() => `${this.slide() + 1} / ${this.images().length}`);

  constructor() {
    inject(BackgroundService).fetchAhead(loadSlides);
  }

  protected async enlarge(initialSlide: number): Promise<void> {
    const left = await this.dialogues.open(loadSlides(), {
      heading: _('hotel_gallery.photos'),
      inputs: { images: this.images(), initialSlide },
    });
    if (left) this.slide.set(left.index);
  }
}
