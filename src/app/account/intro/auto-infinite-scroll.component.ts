import { Component, inject, signal } from '@angular/core';
import { PageInFrontService } from '@app/core/background/page-in-front.service';
import { PicturePool } from './picture-pool';

/** Small portrait crops of the app's pictures. */
const scenes = [
  'clouds',
  'coast',
  'dunes',
  'facade',
  'harbour',
  'island',
  'mountains',
  'oldtown',
  'pool',
  'road',
  'room',
  'ship',
  'skyline',
  'terrace',
];
const pictures = scenes.flatMap((scene) =>
  ['dawn', 'day', 'dusk', 'night'].map((time) => `${scene}-${time}`),
);

/**
 * Three columns of cabin windows that rise without end. A column has four of them: as many as show, and the next one
 * below the edge, whose picture comes when the others are there. One that has left at the top comes again from below
 * with a new picture, so nothing piles up however long the page is open.
 */
@Component({
  selector: 'orvo-auto-infinite-scroll',
  templateUrl: './auto-infinite-scroll.component.html',
  styleUrl: './auto-infinite-scroll.component.scss',
  host: { 'aria-hidden': 'true' },
})
export class AutoInfiniteScrollComponent {
  private readonly pool = new PicturePool(pictures.length);

  protected readonly columns = Array.from({ length: 3 }, () =>
    Array.from({ length: 4 }, (_, row) => signal(row < 3 ? this.drawPicture() : '')),
  );

  constructor() {
    const drawNext = () => this.columns.forEach(([, , , next]) => next.set(this.drawPicture()));
    void inject(PageInFrontService).complete().then(drawNext);
  }

  protected drawPicture(): string {
    return `assets/images/intro/${pictures[this.pool.getRandomNumber() - 1]}.webp`;
  }
}
