import { Component, input } from '@angular/core';

/** The pictures at the head of a hotel's page. A tap shows them large. */
@Component({
  selector: 'orvo-hotel-gallery',
  template: `
    @for (image of images(); track $index) {
      <img [src]="image" alt="" loading="lazy" />
    }
  `,
})
export class HotelGalleryComponent {
  /** Complete addresses. */
  readonly images = input.required<string[]>();
}
