import { afterRenderEffect, DestroyRef, Directive, ElementRef, inject, model } from '@angular/core';

/** A row that has not moved for so many milliseconds is at rest. */
const REST = 150;

/**
 * A row that rests at one of its slides, which are equally wide: `<ul [(orvoSlide)]="index">`. Its styles let it scroll
 * and snap. Arrow keys lead from a slide to the heading or first button of its neighbours.
 */
@Directive({
  selector: '[orvoSlide]',
  host: {
    '(focusin)': 'follow($event)',
    '(pointerdown)': 'release()',
    '(keydown.arrowLeft)': 'focus($event, -1)',
    '(keydown.arrowRight)': 'focus($event, 1)',
  },
})
export class SlideDirective {
  /** Which one shows. */
  readonly orvoSlide = model.required<number>();

  private readonly row: HTMLElement = inject(ElementRef).nativeElement;
  private shown = 0;
  private width = 0;
  /** Runs while the row is held where it has jumped to. */
  private hold?: ReturnType<typeof setTimeout>;

  constructor() {
    afterRenderEffect(() => this.show(this.orvoSlide()));
    // As a host listener it would have the page checked all along the way.
    this.row.addEventListener('scroll', () => this.settle(), { passive: true });
    const resizes = new ResizeObserver(() => this.settle());
    resizes.observe(this.row);
    // A finger that was down before the row has jumped, or was there at all, begins elsewhere.
    const release = () => this.release();
    document.addEventListener('touchmove', release, { passive: true });
    inject(DestroyRef).onDestroy(() => {
      resizes.disconnect();
      document.removeEventListener('touchmove', release);
    });
  }

  /** The browser would only bring the button into view. */
  protected follow({ target }: FocusEvent): void {
    const index = [...this.row.children].findIndex((slide) => slide.contains(target as Node));
    // It was the row itself.
    if (index < 0) return;
    this.show(index);
    this.orvoSlide.set(index);
  }

  protected focus(event: Event, step: number): void {
    event.preventDefault();
    this.row.children
      .item(this.shown + step)
      ?.querySelector<HTMLElement>('h1, button')
      ?.focus();
  }

  /** A finger may take the row along at any time. */
  protected release(): void {
    clearTimeout(this.hold);
    this.hold = undefined;
  }

  private settle(): void {
    const { clientWidth, scrollLeft, children } = this.row;
    // When the phone turns, or the row shows again, all slides lie elsewhere.
    const isResized = clientWidth !== this.width;
    this.width = clientWidth;
    if (this.hold || isResized) return this.jump();
    // Where several fit side by side, the last ones share a place.
    if (Math.abs(scrollLeft - this.placeOf(this.shown)) < 1) return;
    // A finger can pull it beyond its ends.
    this.shown = Math.min(Math.max(Math.round(scrollLeft / this.stride), 0), children.length - 1);
    this.orvoSlide.set(this.shown);
  }

  private show(index: number): void {
    if (index === this.shown) return;
    this.shown = index;
    this.jump();
  }

  /** It may still glide from a swipe, and would glide on to where that led. */
  private jump(): void {
    this.release();
    this.hold = setTimeout(() => this.release(), REST);
    this.row.scrollLeft = this.placeOf(this.shown);
  }

  private placeOf(index: number): number {
    return Math.min(index * this.stride, this.row.scrollWidth - this.row.clientWidth);
  }

  /** From one slide to the next, to a part of a pixel. */
  private get stride(): number {
    const slides = this.row.children as HTMLCollectionOf<HTMLElement>;
    const last = slides.length - 1;
    return last > 0 ? (slides[last].offsetLeft - slides[0].offsetLeft) / last : this.row.clientWidth;
  }
}
