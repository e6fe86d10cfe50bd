import {
  afterNextRender,
  Component,
  ElementRef,
  input,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronBackOutline, chevronForwardOutline } from './tab-icons';

/**
 * Cards side by side that a finger moves and that rest at one of them. On a phone they run from edge to edge of the
 * screen, and a part of the next one shows that there is more; on wide screens there is room for three.
 *
 *     <div orvoSwiper [config]="{ slidesPerView: 1.1, spaceBetween: 10 }"><div>…</div> <div>…</div></div>
 */
@Component({
  selector: '[orvoSwiper]',
  imports: [IonIcon],
  templateUrl: './swiper.component.html',
  styleUrl: './swiper.component.scss',
  encapsulation: ViewEncapsulation.None,
  // There may be other cards by now, or another width.
  host: { '(mouseenter)': 'follow()' },
})
export class SwiperComponent {
  /** How many cards fit, and the pixels between them. */
  readonly config = input.required<{ slidesPerView: number; spaceBetween: number }>();

  private readonly row = viewChild.required<ElementRef<HTMLElement>>('row');
  protected readonly isAtStart = signal(true);
  protected readonly isAtEnd = signal(false);

  constructor() {
    addIcons({ chevronBackOutline, chevronForwardOutline });
    afterNextRender(() => {
      // As a host listener it would have the page checked all along the way.
      this.row().nativeElement.addEventListener('scroll', () => this.follow(), { passive: true });
    });
  }

  /** The browser is content with a card that shows in part. A finger or a mouse wants it to stay where it is. */
  protected showFocused({ target }: FocusEvent): void {
    const card = target as HTMLElement;
    if (card.matches(':focus-visible')) card.scrollIntoView({ block: 'nearest', inline: 'nearest' });
  }

  protected move(pages: number): void {
    const row = this.row().nativeElement;
    row.scrollBy({ left: pages * row.clientWidth });
  }

  protected follow(): void {
    const { clientWidth, scrollLeft, scrollWidth } = this.row().nativeElement;
    this.isAtStart.set(scrollLeft < 2);
    this.isAtEnd.set(scrollLeft > scrollWidth - clientWidth - 2);
  }
}
