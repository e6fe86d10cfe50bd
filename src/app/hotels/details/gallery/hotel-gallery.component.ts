/*
 * Shows a hotel's pictures in a row and opens them large in a dialogue. The index of the current
 * picture goes into the dialogue and comes back when it closes, so both views stay at the same
 * place.
 */
import { Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { _, TranslatePipe } from '@ngx-translate/core';
import { BackgroundService } from '@app/core/background/background.service';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { PictureDirective } from '@app/core/widgets/picture.directive';
import { PictureRowComponent } from './picture-row.component';

/**
 * Imported on demand, to keep the slides out of the page's own bundle. Fetching ahead and opening
 * share this function, so a tap can use what is already loaded.
 */
const loadSlides = () => import('./image-slides.component').then((m) => m.ImageSlidesComponent);

/** The pictures at the head of a hotel's page. A tap shows them large. */
@Component({
  selector: 'orvo-hotel-gallery',
  imports: [PictureDirective, PictureRowComponent, TranslatePipe],
  templateUrl: './hotel-gallery.component.html',
  styleUrl: './hotel-gallery.component.scss',
  host: { '(keydown.arrowLeft)': 'row()?.move(-1)', '(keydown.arrowRight)': 'row()?.move(1)' },
})
export class HotelGalleryComponent {
  private readonly dialogues = inject(DialogueService);

  /** Complete addresses, once they are known. */
  readonly images = input.required<string[] | undefined>();
  /** Those that show until then. */
  readonly firstImages = input<string[]>();

  protected readonly row = viewChild(PictureRowComponent);
  /**
   * An empty `images` counts as known and replaces the first images; only undefined or null falls
   * back to them.
   */
  protected readonly shownImages = computed(() => this.images() ?? this.firstImages() ?? []);
  protected readonly slide = signal(0);
  /**
   * The slide counts from 0, the label from 1: slide 0 of 12 reads "1 / 12".
   */
  protected readonly count = computed(() => `${this.slide() + 1} / ${this.shownImages().length}`);

  constructor() {
    inject(BackgroundService).fetchAhead(loadSlides);
  }

  protected async enlarge(initialSlide: number): Promise<void> {
    const left = await this.dialogues.open(loadSlides(), {
      heading: _('photos'),
      inputs: { images: this.shownImages(), initialSlide },
    });
    // A dialogue that closes without a result leaves the row where it was.
    if (left) this.slide.set(left.index);
  }
}
