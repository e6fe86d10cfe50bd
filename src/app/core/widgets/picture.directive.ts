import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, take } from 'rxjs';
import { NetworkStatusService } from '@app/core/phone/network-status.service';

/**
 * A picture that fades in once it is there, and says so where it fails, until there is a network again. Its place has
 * its size and the tray's ground from the start: see the theme's `_pictures.scss`.
 */
@Directive({ selector: 'img[orvoPicture]' })
export class PictureDirective {
  constructor() {
    const picture: HTMLImageElement = inject(ElementRef).nativeElement;
    const network = inject(NetworkStatusService);
    const destroyRef = inject(DestroyRef);
    // Not by `host`: each picture of a long list would have the page checked for changes.
    picture.addEventListener('load', () => (picture.dataset['end'] = 'load'));
    picture.addEventListener('error', () => {
      picture.dataset['end'] = 'error';
      network.changes$
        .pipe(filter(Boolean), take(1), takeUntilDestroyed(destroyRef))
        .subscribe(() => picture.setAttribute('src', picture.src));
    });
    // On a slow line those that show would wait for it. Without the attribute Chromium would keep it in memory, with
    // all that stood around it.
    destroyRef.onDestroy(() => picture.complete || (picture.src = ''));
  }
}
