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
  private readonly picture: HTMLImageElement = inject(ElementRef).nativeElement;

  constructor() {
    const network = inject(NetworkStatusService);
    const destroyRef = inject(DestroyRef);
    // Not by `host`: each picture of a long list would have the page checked for changes.
    for (const end of ['load', 'error']) {
      this.picture.addEventListener(end, () => (this.picture.dataset['end'] = end));
    }
    this.picture.addEventListener('error', () =>
      network.changes$
        .pipe(filter(Boolean), take(1), takeUntilDestroyed(destroyRef))
        .subscribe(() => this.loadAgain()),
    );
    // On a slow line those that show would wait for it.
    destroyRef.onDestroy(() => this.picture.complete || this.picture.removeAttribute('src'));
  }

  private loadAgain(): void {
    this.picture.setAttribute('src', this.picture.getAttribute('src') ?? '');
  }
}
