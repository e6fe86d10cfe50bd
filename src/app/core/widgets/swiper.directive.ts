import { afterNextRender, Directive, ElementRef, inject, input, signal } from '@angular/core';
import type { SwiperContainer } from 'swiper/element';
import type { SwiperOptions } from 'swiper/types';

/**
 * Sets a carousel up and starts it: `<swiper-container orvoSwiper [config]="{ slidesPerView: 1.1 }">`.
 * The carousel's code is loaded when the first one shows; until then its slides stand in a row that scrolls.
 */
@Directive({
  selector: '[orvoSwiper]',
  host: {
    init: 'false',
    '[style]': "started() ? '' : 'display: grid; grid: auto / auto-flow 100%; overflow-x: auto'",
  },
})
export class SwiperDirective {
  /** Read once, at the start. */
  readonly config = input<SwiperOptions>();

  protected readonly started = signal(false);
  private readonly carousel = inject<ElementRef<SwiperContainer>>(ElementRef).nativeElement;

  constructor() {
    afterNextRender(() => {
      this.start().catch((error) => console.warn('The carousel did not load', error));
    });
  }

  private async start(): Promise<void> {
    const { register } = await import('swiper/element/bundle');
    register();
    Object.assign(this.carousel, this.config());
    this.carousel.initialize();
    this.started.set(true);
  }
}
