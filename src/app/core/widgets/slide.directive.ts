import { afterRenderEffect, DestroyRef, Directive, ElementRef, inject, model } from '@angular/core';

/** A row that has not moved for so many milliseconds is at rest. */
const REST = 150;

/**
 * A row that rests at one of its slides, which are equally wide: `<ul [(orvoSlide)]="index">`. Its styles let it scroll
 * and snap. Arrow keys lead from a button of one slide to its neighbours'.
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
  /** Runs while the row is held where it has jumped to. */
  private hold?: ReturnType<typeof setTimeout>;

  constructor() {
    afterRenderEffect(() => this.show(this.orvoSlide()));
    // As a host listener it would have the page checked all along the way.
    this.row.addEventListener('scroll', () => this.settle(), { passive: true });
    // Before it shows, a row has no width and cannot scroll. Its height may change while it glides.
    let width = 0;
    const resizes = new ResizeObserver(([{ contentRect }]) => {
      if (contentRect.width !== width) this.jump();
      width = contentRect.width;
    });
    resizes.observe(this.row);
    inject(DestroyRef).onDestroy(() => resizes.disconnect());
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
      ?.querySelector('button')
      ?.focus();
  }

  /** A finger may take the row along at any time. */
  protected release(): void {
    clearTimeout(this.hold);
    this.hold = undefined;
  }

  private settle(): void {
    // Under another page there is nothing to see of it.
    if (!this.row.clientWidth) return;
    if (this.hold) return this.holdAndJump();
    // Where several fit side by side, the last ones share a place.
    if (Math.abs(this.row.scrollLeft - this.placeOf(this.shown)) < 1) return;
    // A finger can pull it beyond its ends.
    const last = this.row.children.length - 1;
    this.shown = Math.min(Math.max(Math.round(this.row.scrollLeft / this.stride), 0), last);
    this.orvoSlide.set(this.shown);
  }

  private show(index: number): void {
    if (index === this.shown) return;
    this.shown = index;
    // Between two slides it still glides from a swipe, and would glide on to where that led.
    if (this.row.scrollLeft % this.stride) this.holdAndJump();
    else this.jump();
  }

  private holdAndJump(): void {
    this.release();
    this.hold = setTimeout(() => this.release(), REST);
    this.jump();
  }

  private jump(): void {
    this.row.scrollLeft = this.placeOf(this.shown);
  }

  private placeOf(index: number): number {
    return Math.min(index * this.stride, this.row.scrollWidth - this.row.clientWidth);
  }

  /** From one slide to the next. */
  private get stride(): number {
    const [first, second] = this.row.children as HTMLCollectionOf<HTMLElement>;
    return second ? second.offsetLeft - first.offsetLeft : this.row.clientWidth;
  }
}
