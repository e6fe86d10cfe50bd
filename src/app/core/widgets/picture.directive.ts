import { Directive, ElementRef, inject } from '@angular/core';

/**
 * A picture that fades in once it is there, and says so where it fails. Its place has its size and the tray's ground
 * from the start: see the theme's `_pictures.scss`.
 */
@Directive({ selector: 'img[orvoPicture]' })
export class PictureDirective {
  constructor() {
    const picture: HTMLImageElement = inject(ElementRef).nativeElement;
    // Not by `host`: each picture of a long list would have the page checked for changes.
    for (const end of ['load', 'error']) {
      picture.addEventListener(end, () => (picture.dataset['end'] = end));
    }
  }
}
