import { CdkFixedSizeVirtualScroll, CdkVirtualForOf, CdkVirtualScrollViewport } from '@angular/cdk/scrolling';
import {
  afterNextRender,
  afterRenderEffect,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
  viewChild,
  viewChildren,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { animationFrameScheduler, auditTime, debounceTime, Subject } from 'rxjs';
import { HotelCardComponent } from '@app/hotels/card/hotel-card.component';
import { Hotel, isAllInclusive } from '@app/hotels/card/hotel.model';
import { AddWatcherEvent, RemoveWatcherEvent } from '@app/hotels/card/watchlist-button.component';
import { HotelsMeta } from '@app/hotels/results/hotel-results.model';

/** In pixels: between the cards of a row, and under each. */
const COLUMN_GAP = 32;
const ROW_GAP = 40;
const NARROWEST_CARD = 320;
/** How high a card is before one has been drawn. */
const FIRST_GUESS = 400;
/** How far cards exist beyond the screen, in pixels: fast fingers find them drawn. */
const BUFFER = 800;
/** In milliseconds, after the last movement. */
const REST = 300;

/**
 * The hotels of a search as cards, as many to a row as fit. It fills the height that its host leaves free, and scrolls.
 * Only the cards near the screen exist; all rows are as high as the highest card.
 */
@Component({
  selector: 'orvo-hotel-list',
  imports: [CdkFixedSizeVirtualScroll, CdkVirtualForOf, CdkVirtualScrollViewport, HotelCardComponent],
  templateUrl: './hotel-list.component.html',
  styleUrl: './hotel-list.component.scss',
})
export class HotelListComponent {
  readonly hotels = input.required<Hotel[]>();
  readonly meta = input<HotelsMeta | null>();
  readonly guests = input('');
  readonly isFromStreaming = input(false);
  readonly streamingEnd = input(false);
  readonly applyCredits = input(false);
  readonly isMinimalInformation = input(true);
  readonly isRateComparison = input(true);

  readonly hotelSelected = output<Hotel>();
  readonly addWatcher = output<AddWatcherEvent>();
  readonly removeWatcher = output<RemoveWatcherEvent>();
  /** Those whose cards stand wholly on the screen, each time the list has come to rest. */
  readonly seen = output<Hotel[]>();

  private readonly language = inject(TranslateService).currentLang;
  private readonly viewport = viewChild.required(CdkVirtualScrollViewport);
  /** Those that exist now. */
  private readonly cards = viewChildren(HotelCardComponent);

  /** What the list leaves to its rows. */
  private readonly size = signal({ width: 0, height: 0 });
  protected readonly columns = computed(() =>
    Math.max(1, Math.floor((this.size().width + COLUMN_GAP) / (NARROWEST_CARD + COLUMN_GAP))),
  );
  protected readonly rows = computed(() => {
    const [hotels, columns] = [this.hotels(), this.columns()];
    return Array.from({ length: Math.ceil(hotels.length / columns) }, (_, row) =>
      hotels.slice(row * columns, (row + 1) * columns),
    );
  });
  protected readonly firstId = (_index: number, [first]: Hotel[]) => first.id;
  protected readonly someAllInclusive = computed(() => this.hotels().some(isAllInclusive));
  protected readonly buffer = BUFFER;

  /** What makes all cards higher or lower. */
  private readonly kind = computed(() =>
    [
      ...Object.values(this.size()),
      this.isMinimalInformation(),
      this.isRateComparison(),
      this.language(),
    ].join(),
  );
  /** The highest so far of this kind. */
  private readonly cardHeight = linkedSignal({ source: this.kind, computation: () => 0 });
  protected readonly rowHeight = linkedSignal<number, number>({
    source: this.cardHeight,
    computation: (height, before) => (height ? height + ROW_GAP : (before?.value ?? FIRST_GUESS)),
  });

  /** A hotel of the row at the top, how much of that row is scrolled away, and where the list then stands. */
  private top = { hotel: 0, hidden: 0, offset: 0 };
  /** How high the rows above the list are. What comes above a list that begins anew moves it down. */
  private offsetTop?: number;
  private readonly movements = new Subject<void>();
  protected readonly isMoving = signal(false);

  constructor() {
    const resizes = new ResizeObserver(([{ contentRect }]) => this.onResize(contentRect));
    const destroyRef = inject(DestroyRef);
    destroyRef.onDestroy(() => resizes.disconnect());
    afterNextRender(() => {
      resizes.observe(this.element);
      this.viewport()
        .elementScrolled()
        // With the viewport, which reads the position too: each reading between new cards costs a layout.
        .pipe(auditTime(0, animationFrameScheduler), takeUntilDestroyed(destroyRef))
        .subscribe(() => this.onScroll());
    });

    const hasCards = computed(() => !!this.cards().length);
    afterRenderEffect({
      earlyRead: () => {
        this.rows();
        this.kind();
        if (hasCards()) untracked(() => this.measureCards());
        this.movements.next();
      },
    });
    afterRenderEffect({
      write: () => {
        this.size();
        this.keepTop(this.columns(), this.rowHeight());
      },
    });
    // In the midst of a movement a new height would stop it. The gap between rows has room for an unusual card.
    this.movements.pipe(debounceTime(REST), takeUntilDestroyed()).subscribe(() => {
      this.isMoving.set(false);
      this.measureCards();
      this.seen.emit(this.wholeCards());
    });
  }

  scrollToTop(): void {
    this.top = { hotel: 0, hidden: 0, offset: 0 };
    this.offsetTop = undefined;
    this.viewport().scrollToOffset(0);
  }

  private get element(): HTMLElement {
    return this.viewport().elementRef.nativeElement;
  }

  private onResize({ width, height }: DOMRectReadOnly): void {
    // While another page lies over this one, it has no size.
    if (!width) return;
    // Not its place on the screen: the page may still be gliding in.
    const { offsetTop } = this.element;
    if (width === this.size().width) this.scrollUnder(offsetTop - (this.offsetTop ?? offsetTop));
    this.offsetTop = offsetTop;
    this.size.set({ width, height });
  }

  private onScroll(): void {
    // The list has moved itself.
    if (Math.abs(this.element.scrollTop - this.top.offset) < 1) return;
    this.noteTop();
    this.isMoving.set(true);
    this.movements.next();
  }

  /** What comes late above the list covers a part of it, and moves no card under the member's finger. */
  private scrollUnder(height: number): void {
    this.element.scrollTop = this.top.offset + height;
    this.noteTop();
  }

  private noteTop(): void {
    const offset = this.element.scrollTop;
    const row = Math.floor(offset / this.rowHeight());
    this.top = { hotel: row * this.columns(), hidden: offset - row * this.rowHeight(), offset };
  }

  private measureCards(): void {
    const heights = this.cards().map(({ element }) => element.offsetHeight);
    this.cardHeight.update((highest) => Math.max(highest, ...heights));
  }

  /** After a change of the rows the same hotel stands at the top. */
  private keepTop(columns: number, rowHeight: number): void {
    const row = Math.floor(this.top.hotel / columns);
    this.top.offset = row * rowHeight + Math.min(this.top.hidden, rowHeight);
    this.viewport().scrollToOffset(this.top.offset);
    this.viewport().checkViewportSize();
  }

  private wholeCards(): Hotel[] {
    const screen = this.element.getBoundingClientRect();
    return this.cards()
      .filter(({ element }) => {
        const { top, bottom } = element.getBoundingClientRect();
        // Nothing has a height while another page lies over this one.
        return bottom > top && top >= screen.top && bottom <= screen.bottom;
      })
      .map(({ hotel }) => hotel());
  }
}
